import {STAGE_W} from '../places.ts'

/**
 * The place of the gust that shows a player how to raise the wind, once it has gone `part` of its way. It circles over
 * the floor as a finger should.
 */
export const gustAt = (part: number, floor: number) => ({
  x: STAGE_W / 2,
  y: floor - 86,
  rx: 110,
  ry: 44,
  angle: 2 * Math.PI * GUST.rounds * part - Math.PI / 2,
})

/**
 * How long it is calm before a gust comes and how long the gust lasts, in ms; how often it goes round, and how many
 * labels it takes along.
 */
export const GUST = {after: 6000, lasts: 2400, rounds: 2, lifts: 3}

/** The shape of the whirlwind: `u` runs from 0 at the floor to 1 at its top. */
export type Tornado = {
  /** Its power, from 0 to 1. */
  P: number
  /** The x of its foot, and of its top. */
  x: number
  top: number
  /** 1 turns clockwise, -1 the other way. */
  dir: 1 | -1
  spin: number
  seed: number
}

export const funnelH = (P: number, height: number) =>
  60 + (0.88 * height - 60) * Math.max(P, 0) ** 0.7

export const radAt = (P: number, u: number) => 6 + 14 * P + (24 + 116 * P) * u ** 1.4

export function axisX({P, x, top, seed}: Tornado, u: number, now: number) {
  const t = now / 1000
  return (
    x +
    (top - x) * u ** 1.2 +
    14 * P * u * Math.sin(2.1 * t + 3.3 * u + seed) +
    26 * P * u * (1 - u) * Math.sin(0.9 * t + seed) +
    2.5 * P * Math.sin(3.6 * t + 6 * u)
  )
}
