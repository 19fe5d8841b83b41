/** Sets a phrase on its chip, on one line or two. */
import {
  CJK,
  charactersOf,
  JA_PARTICLES,
  NO_LINE_START,
  OPENING,
  STOPS,
  ZH_PARTICLES,
} from '../../text/characters.ts'
import {textWidth} from '../../text/fit.ts'
import {lineParts} from '../../text/lines.ts'
import {widthUnits} from '../../text/widthUnits.ts'

export type ChipText = {lines: string[]; fontSize: number; width: number}

/** Font sizes for one line and for two, padding and weight, for ordinary chips and for those that take several cuts. */
const TYPES = {
  small: {one: 22, two: 17, padding: 30, weight: 700},
  big: {one: 30, two: 25, padding: 44, weight: 900},
} as const

export const chipTypeOf = (big: boolean) => TYPES[big ? 'big' : 'small']

/** The user's own lines may be set this small, smaller than others. */
const SMALLEST = 21

/** Letters may shrink a little before a line is broken. */
const SQUEEZE = 0.85

/** Returns undefined if the phrase is too long. */
export function fitChip(
  text: string,
  big: boolean,
  room: number,
  two: number = chipTypeOf(big).two,
): ChipText | undefined {
  const {one, padding, weight} = chipTypeOf(big)
  const widthOf = (line: string, size: number) => textWidth(line, size, weight)
  const fits = (width: number) => SQUEEZE * width + padding <= room
  const width = widthOf(text, one)
  if (fits(width)) return {lines: [text], fontSize: one, width: Math.min(room, width + padding)}
  const findBest = (parts: string[]) =>
    breaksOf(parts)
      .map(lines => ({
        lines,
        width: Math.max(...lines.map(line => widthOf(line, two))),
        /** A break after a comma reads best. */
        rank: STOPS.includes(lines[0]!.at(-1)!) ? 0 : 1,
        cost: JA_PARTICLES.includes(lines[1]![0]!) ? 0.6 * two : 0,
      }))
      .filter(({width}) => fits(width))
      .sort((a, b) => a.rank - b.rank || a.width + a.cost - b.width - b.cost)[0]
  const best =
    findBest(lineParts(text)) ?? (CJK.test(text) ? findBest(charactersOf(text)) : undefined)
  return best && {lines: best.lines, fontSize: two, width: Math.min(room, best.width + padding)}
}

/** Every way to break a phrase into two lines. */
const breaksOf = (parts: string[]) =>
  parts
    .slice(1)
    .map((_, i) => [parts.slice(0, i + 1), parts.slice(i + 1)].map(line => line.join('').trim()))
    .filter(
      ([a, b]) =>
        !((NO_LINE_START + ZH_PARTICLES).includes(b![0]!) || OPENING.includes(a!.at(-1)!)),
    )

/** The user's own line always gets its chip, however small its letters. */
export function fitOwn(text: string, room: number): ChipText {
  const fitted = fitChip(text, true, room) ?? fitChip(text, true, room, SMALLEST)
  if (fitted) return fitted
  const units = widthUnits(text)
  const longest = (lines: string[]) => Math.max(...lines.map(widthUnits))
  const even = breaksOf(lineParts(text)).sort((a, b) => longest(a) - longest(b))[0]
  const lines = even && longest(even) < 0.7 * units ? even : halves(text, units / 2)
  return {lines, fontSize: chipTypeOf(true).two, width: room}
}

/** Splits one endless word in the middle. */
function halves(text: string, half: number) {
  const chars = charactersOf(text)
  let end = 1
  while (end < chars.length - 1 && widthUnits(chars.slice(0, end + 1).join('')) <= half) end++
  return [chars.slice(0, end).join(''), chars.slice(end).join('')].filter(Boolean)
}
