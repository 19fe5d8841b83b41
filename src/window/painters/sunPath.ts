/** Where the sun and the moon are. `phase` counts the times of the day, from 0 at the start of the morning. */
import {clamp} from '../../services/numbers.ts'
import type {Tod} from '../scenes.ts'

type Point = readonly [x: number, y: number]

/** Where the sun is in a still picture. */
export const STILL_SUN: Partial<Record<Tod, Point>> = {
  morning: [298, 186],
  day: [64, 66],
  dusk: [84, 240],
}

/** A place for every half phase, the first one half a phase before the morning. */
const SUN_PATH: readonly Point[] = [
  [312, 284],
  [306, 268],
  [288, 198],
  [238, 118],
  [156, 70],
  [100, 112],
  [86, 196],
  [74, 276],
  [70, 292],
]

/** The sun rises on the right, and sets on the left. */
export function sunAt(phase: number): Point | undefined {
  if (phase < -0.15 || phase > 3.15) return
  const u = 2 * (phase + 0.5)
  const i = clamp(Math.floor(u), 1, 6)
  const f = u - i
  const [p0, p1, p2, p3] = SUN_PATH.slice(i - 1, i + 3) as [Point, Point, Point, Point]
  // A smooth curve through all places of the path.
  const along = (k: 0 | 1) =>
    0.5 *
    (2 * p1[k] +
      (p2[k] - p0[k]) * f +
      (2 * p0[k] - 5 * p1[k] + 4 * p2[k] - p3[k]) * f ** 2 +
      (3 * p1[k] - p0[k] - 3 * p2[k] + p3[k]) * f ** 3)
  return [along(0), along(1)]
}

/** The moon climbs through the night. */
export function moonAt(phase: number): Point {
  const p = clamp(phase - 2.92, 0, 1.15)
  return [48 + 52 * p, 250 - 170 * (1 - (1 - Math.min(1, p)) ** 2)]
}
