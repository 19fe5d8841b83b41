/** Breaks and sizes words so that they fit on a label. */
import {CJK, charactersOf, HANGUL, NO_LINE_START} from '../../../text/characters.ts'
import {textWidth} from '../../../text/fit.ts'
import {KANA} from '../../../text/jaPhrases.ts'
import {KIND, LABEL_WEIGHT, type LabelKind} from './labelKinds.ts'

const SMALLEST = 16

const widest = (lines: string[], size: number) =>
  Math.max(...lines.map(line => textWidth(line, size, LABEL_WEIGHT)))

/**
 * Returns the lines, their font size and the width of the widest. A "|" in the text marks the best place for a line
 * break.
 */
export function textLines(kind: LabelKind, text: string, maxW: number) {
  const full = KIND[kind].fs
  const flat = text.replaceAll('|', '')
  const fits = (lines: string[], size: number) => widest(lines, size) <= maxW
  const sized = (lines: string[], from: number) => {
    let fs = from
    while (fs > SMALLEST && !fits(lines, fs)) fs--
    return {lines, fs, tw: widest(lines, fs)}
  }
  // Clear tape has one line, whatever it says.
  const least = kind === 'clear' ? SMALLEST : Math.ceil(0.85 * full)
  for (let fs = full; fs >= least; fs--)
    if (fits([flat], fs)) return {lines: [flat], fs, tw: widest([flat], fs)}
  if (kind === 'clear') return sized([flat], SMALLEST)
  if (text.includes('|')) return sized(text.split('|'), full)
  if (CJK.test(flat)) {
    const {lines, fs} = breakCjk(flat, full, fits)
    return sized(lines, fs)
  }
  if (flat.includes(' ')) return sized(breakWords(flat), full)
  if (HANGUL.test(flat) && !fits([flat], SMALLEST)) return sized(halve(flat), full)
  return sized([flat], full)
}

const nearestMiddle = (places: number[], length: number) =>
  places.reduce((a, b) => (Math.abs(b - length / 2) < Math.abs(a - length / 2) ? b : a))

function breakWords(text: string) {
  const spaces = Array.from(text.matchAll(/ /g), ({index}) => index)
  const cut = nearestMiddle(spaces, text.length)
  return [text.slice(0, cut), text.slice(cut + 1)]
}

function halve(text: string) {
  const characters = charactersOf(text)
  const half = Math.ceil(characters.length / 2)
  return [characters.slice(0, half).join(''), characters.slice(half).join('')]
}

function breakCjk(text: string, full: number, fits: (lines: string[], size: number) => boolean) {
  const {cuts, byWord} = cjkCuts(text)
  const halves = (cut: number) => [text.slice(0, cut), text.slice(cut)]
  for (let fs = full; fs >= SMALLEST; fs--) {
    const fitting = cuts.filter(cut => fits(halves(cut), fs))
    if (!fitting.length) continue
    const roomy = fitting.filter(cut => halves(cut).every(half => [...half].length >= 2))
    const good = roomy.length ? roomy : fitting
    return {lines: halves(byWord ? good.at(-1)! : nearestMiddle(good, text.length)), fs}
  }
  return {lines: halve(text), fs: SMALLEST}
}

/** Where a Chinese or Japanese text may break. */
function cjkCuts(text: string) {
  const words = wordStarts(text)
  const all = words.length ? words : characterStarts(text)
  return {
    cuts: all.filter(cut => !NO_LINE_START.includes([...text.slice(cut)][0]!)),
    byWord: words.length > 0,
  }
}

function wordStarts(text: string) {
  try {
    const words = new Intl.Segmenter(KANA.test(text) ? 'ja' : 'zh', {granularity: 'word'})
    return Array.from(words.segment(text), ({index}) => index).filter(index => index > 0)
  } catch {
    return [] // not every phone can split text into words
  }
}

function characterStarts(text: string) {
  let at = 0
  return charactersOf(text)
    .map(char => (at += char.length))
    .slice(0, -1)
}
