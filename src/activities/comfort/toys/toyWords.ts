/** What the comfort toys say, and what they write on things. */
import type {Lang} from '../../../copy/language.ts'
import {shuffle} from '../../../services/lists.ts'
import {BREAK} from '../../../text/characters.ts'
import {keepJaPhrases} from '../../../text/jaPhrases.ts'
import {widthUnits} from '../../../text/widthUnits.ts'
import {comfortPool} from '../../packs/packs.ts'
import type {ComfortModeId} from '../comfortCopy.ts'
import {pickComfort} from '../comfortLine.ts'

/** Deals `length` words in random order. Each comes once before any comes again. */
export function dealWords(length: number, words: readonly string[]) {
  const dealt = shuffle([...new Set(words)])
  return Array.from({length}, (_, i) => dealt[i % dealt.length] ?? '')
}

/** Width of the widest line that fits in the speech bubble, in width units. */
const SAY_MAX_UNITS: Record<Lang, number> = {zh: 44, en: 56, ja: 44, ko: 56}

/** A line for the speech bubble. */
export function pickSay(
  mode: ComfortModeId,
  lang: Lang,
  base: string[],
  exclude: readonly string[] = [],
) {
  const short = comfortPool(mode, lang, base).filter(
    line => widthUnits(line) <= SAY_MAX_UNITS[lang],
  )
  return pickComfort(mode, lang, short, exclude)
}

/** A line for the card at the end, where even the longest fits. */
export const pickEndLine = (
  mode: ComfortModeId,
  lang: Lang,
  base: string[],
  exclude: readonly string[] = [],
) => pickComfort(mode, lang, comfortPool(mode, lang, base), exclude)

export const unmarkWord = (word: string) => word.replaceAll(BREAK, '')

const CJK_CHAR = /[\u3040-\u30FF\u3400-\u9FFF\uF900-\uFAFF]/
const CJK_STOP = '，、。！？：；'

/** Sets a word on one line, or on two: split at its own mark, after a stop near the middle, or between words. */
export function splitWord(word: string, maxUnits: number): string[] {
  const mark = word.indexOf(BREAK)
  const plain = unmarkWord(word)
  if (widthUnits(plain) <= maxUnits) return [plain]
  if (mark > 0 && mark < plain.length) return [plain.slice(0, mark), plain.slice(mark).trimStart()]
  return CJK_CHAR.test(plain) ? halve([...plain]) : splitAtSpace(plain.split(' '))
}

function halve(chars: string[]) {
  const half = chars.length / 2
  let cut = Math.floor(half)
  chars.slice(0, -1).forEach((char, i) => {
    if (CJK_STOP.includes(char) && Math.abs(i + 1 - half) <= Math.abs(cut - half) + 1) cut = i + 1
  })
  return [chars.slice(0, cut).join(''), chars.slice(cut).join('')]
}

function splitAtSpace(words: string[]) {
  const ways = words
    .slice(1)
    .map((_, i) => [words.slice(0, i + 1).join(' '), words.slice(i + 1).join(' ')])
  const widthOf = (lines: string[]) => Math.max(...lines.map(widthUnits))
  const narrowest = Math.min(...ways.map(widthOf))
  return ways.find(way => widthOf(way) === narrowest) ?? words
}

/** Breaks a text after the stop that gives the two most even lines, if both fit. */
export function jaTwoLines(text: string, maxUnits: number) {
  if (text.includes('\n') || widthUnits(text) <= maxUnits) return text
  let best = {cost: maxUnits + 1, cut: 0}
  for (let cut = 1; cut < text.length; cut++) {
    if (!'、。！？'.includes(text[cut - 1]!)) continue
    const cost = Math.max(widthUnits(text.slice(0, cut)), widthUnits(text.slice(cut)))
    if (cost < best.cost) best = {cost, cut}
  }
  return best.cut
    ? `${text.slice(0, best.cut)}\n${text.slice(best.cut)}`
    : keepJaPhrases(text, Math.floor(maxUnits / 2))
}
