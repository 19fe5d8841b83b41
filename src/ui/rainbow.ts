/** A colour as red, green and blue, its place between the inner edge (0) and the outer one (1), and its opacity. */
type RainbowStop = readonly [rgb: string, at: number, alpha: number]

export const RAINBOW: readonly RainbowStop[] = [
  ['150,110,220', 0, 0],
  ['150,110,220', 0.1, 0.5],
  ['90,140,235', 0.26, 0.55],
  ['110,200,150', 0.44, 0.55],
  ['250,226,120', 0.6, 0.6],
  ['250,164,96', 0.76, 0.55],
  ['236,98,98', 0.9, 0.5],
  ['236,98,98', 1, 0],
]

export const OUTER_RAINBOW: readonly RainbowStop[] = [
  ['236,98,98', 0, 0],
  ['236,98,98', 0.2, 0.14],
  ['250,226,120', 0.5, 0.14],
  ['90,140,235', 0.8, 0.14],
  ['90,140,235', 1, 0],
]
