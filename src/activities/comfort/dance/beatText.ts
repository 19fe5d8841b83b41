/** In which size and on how many lines a shout is set on its panel. */
import type {Lang} from '../../../copy/language.ts'
import {BREAK} from '../../../text/characters.ts'
import {fitType, type TypeRampStep, textWidth} from '../../../text/fit.ts'
import {BIG_WEIGHT} from '../comfortLine.ts'
import {splitWord, unmarkWord} from '../toys/toyWords.ts'

const RAMP: TypeRampStep[] = [
  {upTo: 8, fontSize: 54, lineHeight: 64},
  {upTo: 16, fontSize: 40, lineHeight: 48},
  {upTo: 24, fontSize: 34, lineHeight: 42},
  {fontSize: 28, lineHeight: 36},
]

type BeatType = Pick<TypeRampStep, 'fontSize' | 'lineHeight'>

const beatTextStyle = (text: string): BeatType => fitType(unmarkWord(text), RAMP)

/**
 * One line, or two if it is too wide: split after a stop or at a space. Up to four letters always stay on one line, as
 * the panel can shrink them.
 */
export function setBeat(text: string, lang: Lang, width: number) {
  const type = beatTextStyle(text)
  if (lang === 'ja') return jaBeat(text, width, type)
  const fits = textWidth(text, type.fontSize, BIG_WEIGHT) <= width
  const lines = fits || text.length < 5 ? [text] : splitWord(text, 0)
  return {text: lines.join('\n'), lines: lines.length, type}
}

/** Splits a Japanese shout that is too wide after a stop or at a break mark, as evenly as possible. */
function jaBeat(text: string, width: number, type: BeatType) {
  const plain = unmarkWord(text)
  const widthOf = (part: string) => textWidth(part, type.fontSize, BIG_WEIGHT)
  const whole = {text: plain, lines: 1, type}
  if (width <= 0 || widthOf(plain) <= width) return whole
  const [best] = [...text]
    .map((char, i) => (`${BREAK}、！？`.includes(char) ? i + 1 : 0))
    .map(cut => [text.slice(0, cut), text.slice(cut)].map(unmarkWord))
    .filter(parts => parts.every(Boolean))
    .map(parts => ({parts, widest: Math.max(...parts.map(widthOf))}))
    .sort((a, b) => a.widest - b.widest)
  if (!best) return whole
  const {parts, widest} = best
  const fontSize = Math.min(
    type.fontSize,
    Math.floor(((width - 1) / widest) * type.fontSize * 2) / 2,
  )
  const lineHeight = Math.round((type.lineHeight * fontSize) / type.fontSize)
  return {text: parts.join('\n'), lines: 2, type: {fontSize, lineHeight}}
}
