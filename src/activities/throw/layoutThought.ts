/** Breaks a thought into lines and chooses its type, so that the card holds all of it. */
import type {Lang} from '../../copy/language.ts'
import type {Size} from '../../services/points.ts'
import {
  type Fit,
  fitFont,
  fitType,
  fitTypeIn,
  type TypeRampStep,
  textWidth,
} from '../../text/fit.ts'
import {widthUnits} from '../../text/widthUnits.ts'
import type {Thought} from './ThoughtQueue.ts'

export const THOUGHT_TYPE: readonly TypeRampStep[] = [
  {upTo: 18, fontSize: 34, lineHeight: 42},
  {upTo: 30, fontSize: 31, lineHeight: 39},
  {upTo: 40, fontSize: 28, lineHeight: 35},
  {upTo: 52, fontSize: 26, lineHeight: 33},
  {upTo: 64, fontSize: 23, lineHeight: 29},
  {upTo: 78, fontSize: 21, lineHeight: 26},
  {fontSize: 19, lineHeight: 24},
]
export const THOUGHT_WEIGHT = 900
export const THOUGHT_LINES = 4
/** For the user's longest lines on the narrowest phones. */
const LEAST_FONT_SIZE = 13

/** Marks where a new line may begin in our own thoughts. */
const MARK = '|'
const ZH_STOPS = '，。！？；…'
const JA_STOPS = `${ZH_STOPS}、`

type Measure = (text: string) => number

const emsOf: Measure = text => widthUnits(text) / 2

/** Fills line after line. */
function fillLines(pieces: readonly string[], widest: number, measure: Measure) {
  const lines: string[] = []
  for (const piece of pieces) {
    const joined = (lines.at(-1) ?? '') + piece
    if (lines.length && measure(joined) <= widest) lines[lines.length - 1] = joined
    else lines.push(piece)
  }
  return lines
}

/** As few lines as possible, and those as even as possible. */
export function evenLines(pieces: readonly string[], widest: number, measure: Measure) {
  let best: {lines: string[]; most: number; least: number} | undefined
  for (let breaks = 0; breaks < 2 ** (pieces.length - 1); breaks++) {
    const lines: string[] = []
    pieces.forEach((piece, i) => {
      if (i === 0 || breaks & (1 << (i - 1))) lines.push(piece)
      else lines[lines.length - 1] += piece
    })
    const widths = lines.map(measure)
    const way = {lines, most: Math.max(...widths), least: Math.min(...widths)}
    if (way.most > widest) continue
    const order =
      best && (lines.length - best.lines.length || way.most - best.most || best.least - way.least)
    if (order === undefined || order < 0) best = way
  }
  return best?.lines ?? fillLines(pieces, widest, measure)
}

/** Cuts a text after stops, and at our own marks if it is `marked`. */
function piecesOf(text: string, marked: boolean, stops: string) {
  const pieces = ['']
  for (const char of text) {
    if (marked && char === MARK) pieces.push('')
    else {
      pieces[pieces.length - 1] += char
      if (stops.includes(char)) pieces.push('')
    }
  }
  return pieces.map(piece => piece.trim()).filter(Boolean)
}

type Laid = {text: string; fontSize: number; lineHeight: number}

/** Breaks Chinese and Japanese between phrases only. Returns undefined if that is impossible. */
export function layoutZh(
  text: string,
  steps: readonly TypeRampStep[],
  box: Size | undefined,
  marked: boolean,
  stops = ZH_STOPS,
): Laid | undefined {
  const pieces = piecesOf(text, marked, stops)
  if (!box || pieces.length < 2) return
  for (const {fontSize, lineHeight} of steps) {
    const widest = (box.width - 2) / fontSize
    if (pieces.some(piece => emsOf(piece) > widest)) continue
    const lines = (marked ? evenLines : fillLines)(pieces, widest, emsOf)
    const fits =
      lines.length <= THOUGHT_LINES &&
      lines.length * lineHeight <= box.height &&
      // Letters and marks among the ideographs may be wider than half of one.
      lines.every(line => textWidth(line, fontSize, THOUGHT_WEIGHT) <= box.width)
    if (fits) return {text: lines.join('\n'), fontSize, lineHeight}
  }
}

/** The type sizes to try for a text that the user wrote: the one for its length, then smaller ones. */
function mineSteps(text: string) {
  const {fontSize} = fitType(text, THOUGHT_TYPE)
  return THOUGHT_TYPE.filter(step => step.fontSize <= fontSize)
}

/** The largest type that shows the whole text. */
function fitCard(text: string, steps: readonly TypeRampStep[], box: Size | undefined): Fit {
  const first = fitTypeIn(text, steps, box)
  if (!box) return first
  const tried = steps.filter(({fontSize}) => fontSize <= first.fontSize)
  const shrink = (step: Fit, minFontSize: number) =>
    fitFont(text, {
      ...box,
      ...step,
      minFontSize,
      lines: THOUGHT_LINES,
      fontWeight: THOUGHT_WEIGHT,
    })
  const last = tried.at(-1)!
  const {fontSize, lineHeight} = tried.find(step => !shrink(step, step.fontSize)) ?? {
    ...last,
    ...shrink(last, LEAST_FONT_SIZE),
  }
  return {fontSize, lineHeight}
}

export const plainThought = ({text, own}: Thought) => (own ? text : text.replaceAll(MARK, ''))

/** The text as the card shows it. `box` is the space for text on the flat card. */
export function layoutThought(thought: Thought, lang: Lang, box: Size | undefined) {
  const {text, own} = thought
  const plain = plainThought(thought)
  const steps = own ? mineSteps(text) : THOUGHT_TYPE
  const stops = lang === 'ja' ? JA_STOPS : ZH_STOPS
  const laid = lang === 'zh' || lang === 'ja' ? layoutZh(text, steps, box, !own, stops) : undefined
  return laid ?? {text: plain, ...fitCard(plain, steps, box)}
}
