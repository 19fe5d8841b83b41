/** How days move when they appear, and when they are picked. */
import {type Move, springing} from '../platform/flights.ts'

const APPEAR_MS = 480

/** Stamps pop up one after another, from the first day to the last. */
export function appearMoves(day: number): Move[] {
  const start = ((day - 1) / 30) * 0.55
  const frames: Keyframe[] = [
    {offset: start, opacity: 0, transform: 'scale(0.3)'},
    {offset: start + 0.12, opacity: 1},
    {offset: start + 0.3, transform: 'scale(1.15)'},
    {offset: start + 0.45, opacity: 1, transform: 'scale(1)'},
  ]
  if (start > 0) frames.unshift({...frames[0], offset: 0})
  if (start < 0.55) frames.push({...frames.at(-1), offset: 1})
  return [{frames, duration: APPEAR_MS, fill: 'backwards'}]
}

/** A picked day is squashed for a moment, and wobbles back into shape. */
export const SQUASH = [
  springing({friction: 4, tension: 170}, part => ({
    transform: `scale(${1.2 - 0.2 * part}, ${0.8 + 0.2 * part})`,
  })),
]
