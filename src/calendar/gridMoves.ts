/** How days appear and are picked. */
import {keyframes, type Move, springing} from '../platform/flights.ts'

export const APPEAR_MS = 480

/** Stamps pop up one after another, from the first day to the last. */
export function appearMoves(day: number): Move[] {
  const start = ((day - 1) / 30) * 0.55
  return [
    {frames: keyframes('opacity', {[start]: 0, [start + 0.12]: 1}), duration: APPEAR_MS},
    {
      frames: keyframes('transform', {
        [start]: 'scale(0.3)',
        [start + 0.3]: 'scale(1.15)',
        [start + 0.45]: 'scale(1)',
      }),
      duration: APPEAR_MS,
    },
  ]
}

/** A picked day is flat for a moment, and wobbles back. */
export const SQUASH = [
  springing({friction: 4, tension: 170}, part => ({
    transform: `scale(${1.2 - 0.2 * part}, ${0.8 + 0.2 * part})`,
  })),
]
