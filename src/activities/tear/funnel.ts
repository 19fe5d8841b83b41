/** The stage is this wide, whatever the phone; all lengths are in its units. */
export const STAGE_W = 366

/** The shape of the whirlwind: `u` runs from 0 at the floor to 1 at its top, `t` is in seconds. */
export type Tornado = {
  /** Its power, from 0 to 1. */
  P: number
  /** Where it stands, and where its top is. */
  x: number
  top: number
  /** Clockwise or not. */
  dir: 1 | -1
  spin: number
  seed: number
}

export const funnelH = (P: number, H: number) => 60 + (0.88 * H - 60) * Math.max(P, 0) ** 0.7

export const radAt = (P: number, u: number) => 6 + 14 * P + (24 + 116 * P) * u ** 1.4

export const axisX = ({P, x, top, seed}: Tornado, u: number, t: number) =>
  x +
  (top - x) * u ** 1.2 +
  14 * P * u * Math.sin(2.1 * t + 3.3 * u + seed) +
  26 * P * u * (1 - u) * Math.sin(0.9 * t + seed) +
  2.5 * P * Math.sin(3.6 * t + 6 * u)
