/** The line on the slab: how it is set, and how its letters are pushed about. */
import {clamp} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import {charactersOf} from '../../text/characters.ts'
import {fitTypeIn, textWidth} from '../../text/fit.ts'
import {lineParts} from '../../text/lines.ts'
import {SLAB_BORDER} from './pieces.ts'

export const LINE_PADDING = 18
export const LETTER_WEIGHT = 900

const SLAB_RAMP = [
  {upTo: 30, fontSize: 30, lineHeight: 38},
  {upTo: 40, fontSize: 26, lineHeight: 33},
  {fontSize: 22, lineHeight: 28},
]

export type LetterType = {fontSize: number; lineHeight: number}
export type SlabLine = {
  type: LetterType
  /** Groups of characters that stay together in one row. */
  groups: string[][]
}

/** Sets the line in the largest type that fits the slab. Only words too long for the smallest type are broken. */
export function setLine(text: string, slab: {width: number; height: number}): SlabLine {
  const room = slab.width - 2 * (SLAB_BORDER + LINE_PADDING)
  const words = lineParts(text)
  const widthOf = (word: string, {fontSize}: LetterType) =>
    textWidth(word.trimEnd(), fontSize, LETTER_WEIGHT)
  const fitting = fitTypeIn(text, SLAB_RAMP, {width: room, height: slab.height})
  const type =
    SLAB_RAMP.find(
      step => step.fontSize <= fitting.fontSize && words.every(word => widthOf(word, step) <= room),
    ) ?? SLAB_RAMP.at(-1)!
  return {
    type: {fontSize: type.fontSize, lineHeight: type.lineHeight},
    groups: words.flatMap(word =>
      breakEvenly(charactersOf(word), Math.ceil(widthOf(word, type) / room)),
    ),
  }
}

function breakEvenly(characters: string[], count: number) {
  const length = Math.ceil(characters.length / Math.max(1, count))
  const parts: string[][] = []
  for (let i = 0; i < characters.length; i += length) parts.push(characters.slice(i, i + length))
  return parts
}

/** A letter and its place on the slab, measured from the inside of the border. */
type LetterBox = Point & {char: string; width: number; height: number}
/** A line that has been set, and the place of each of its letters. */
export type StandingLine = {type: LetterType; letters: readonly LetterBox[]}
type Nudge = {dx: number; dy: number; spin: number}

const NUDGE_REACH = 78
const MOST_NUDGE = 9

/** How far the blows near a letter have pushed it away. */
export function charNudge(
  box: Omit<LetterBox, 'char'>,
  hits: readonly (Point & {power: number})[],
): Nudge | undefined {
  const x = box.x + box.width / 2
  const y = box.y + box.height / 2
  const push = {dx: 0, dy: 0, spin: 0}
  for (const hit of hits) {
    const far = Math.hypot(x - hit.x, y - hit.y)
    if (far > NUDGE_REACH) continue
    const force = (1 - far / NUDGE_REACH) * (2.5 + 4 * hit.power)
    const angle = Math.atan2(y - hit.y, x - hit.x)
    push.dx += Math.cos(angle) * force
    push.dy += Math.sin(angle) * force
    push.spin += (x < hit.x ? -0.5 : 0.5) * force
  }
  if (!push.dx && !push.dy) return
  const within = (value: number) => clamp(value, -MOST_NUDGE, MOST_NUDGE)
  return {dx: within(push.dx), dy: within(push.dy), spin: within(push.spin)}
}
