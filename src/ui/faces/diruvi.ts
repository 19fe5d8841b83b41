/** The mascot: a disc with a few strokes of ink. */
import {toDevicePixel} from '../../platform/pixels.ts'
import {colors} from '../../theme/theme.ts'
import {getDrawing} from './Drawing.ts'
import {Grid, type Place} from './Grid.ts'
import type {Layer} from './layers.ts'
import {letters} from './letters.ts'
import {asHole, type Piece} from './pieces.ts'

export type DiruviExpression = keyof typeof FEATURES

export type DiruviInput = {
  /** Without it the disc is empty. */
  expression?: DiruviExpression
  /** Diameter, in points like all lengths here. */
  size: number
  fill?: string
  ink?: string
  cheek?: string
  /** Width of the line around the disc. It grows inwards, and doesn't move the features. */
  outline?: number
  /** How far the hard shadow falls to the right and down. */
  shadow?: number
  /** Turn of the dizzy eyes, in radians. */
  spin?: number
}

const UNITS = 30
const WHOLE: Place = [0, 0, UNITS, UNITS]

type Pen = {grid: Grid; ink: string; cheek: string; line: number}

const dotEye = ({grid, ink}: Pen, c: number) => grid.disc(ink, c - 2, 10, 4)

const scowl = (pen: Pen) => [
  pen.grid.fill(pen.ink, [6, 6, 8, 2], 1, 20),
  pen.grid.fill(pen.ink, [16, 6, 8, 2], 1, -20),
  dotEye(pen, 10),
  dotEye(pen, 20),
]

const flatMouth = ({grid, ink}: Pen) => grid.fill(ink, [11, 18, 8, 2], 1)

const smile = ({grid, ink, line}: Pen) => grid.cup(ink, line, [10, 15.5, 10, 5], 5)

const cheeks = ({grid, cheek}: Pen) => [
  grid.fill(cheek, [3.5, 15, 5, 3.5], 2.5),
  grid.fill(cheek, [21.5, 15, 5, 3.5], 2.5),
]

const FEATURES = {
  boom: pen => [...scowl(pen), pen.grid.cap(pen.ink, pen.line, [10, 17, 10, 5], 5)],
  mad: pen => [...scowl(pen), flatMouth(pen)],
  flat: pen => [dotEye(pen, 10), dotEye(pen, 20), flatMouth(pen)],
  fret({grid, ink}) {
    const eye = (c: number) => [
      grid.fill(ink, [c - 2.3, 11.2, 4.6, 1.3], 0.65),
      grid.fill(ink, [c - 1.3, 11.6, 2.6, 2.4], [0, 0, 1.3, 1.3]),
    ]
    return [
      grid.fill(ink, [5.8, 8.2, 5.4, 1.5], 0.75, -12),
      grid.fill(ink, [18.8, 8.2, 5.4, 1.5], 0.75, 12),
      ...eye(9.1),
      ...eye(21.4),
      grid.cap(ink, grid.line(1.5, 1.2), [12.2, 19, 5.6, 2.8], 2.8, 3),
    ]
  },
  smile: pen => [dotEye(pen, 10), dotEye(pen, 20), smile(pen), ...cheeks(pen)],
  sunny({grid, ink, cheek, line}) {
    // The glint is a hole, so that it has the colour of the disc, or of what is behind a transparent one.
    const eye = (c: number): Piece => ({
      color: ink,
      outlines: [
        grid.outline([c - 1.875, 12, 3.75, 3.75], 1.875),
        asHole(grid.outline([c - 1.22, 12.56, 1.1, 1.1], 0.55)),
      ],
    })
    return [
      eye(9.3),
      eye(20.7),
      grid.cup(ink, line, [10.5, 16.6, 9, 4.4], 4.5),
      grid.fill(cheek, [3.6, 16.2, 4.8, 3], 2.4),
      grid.fill(cheek, [21.6, 16.2, 4.8, 3], 2.4),
    ]
  },
  wink: pen => [
    dotEye(pen, 10),
    pen.grid.cap(pen.ink, pen.line, [16.5, 9.5, 7, 3.5], 3.5),
    smile(pen),
    ...cheeks(pen),
  ],
  wince({grid, ink}) {
    const length = Math.hypot(3.8, 2.2) + 2
    const eye = (c: number, side: number) => [
      grid.fill(ink, [c - length / 2, 9.9, length, 2], 1, 30 * side),
      grid.fill(ink, [c - length / 2, 12.1, length, 2], 1, -30 * side),
    ]
    return [...eye(10, 1), ...eye(20, -1), grid.fill(ink, [13.2, 17.9, 3.6, 3], 1.8)]
  },
  // The eyes turn, so they are drawings of their own.
  dizzy({grid, ink}) {
    const mouth = grid.in([11, 17.5, 8, 4])
    return [mouth.swirl(ink, mouth.line(1, 1.05), [0.1, 3.9, 7.7], 2)]
  },
  sleep: pen => [
    pen.grid.cup(pen.ink, pen.line, [6.5, 10.5, 7, 3.5], 3.5),
    pen.grid.cup(pen.ink, pen.line, [16.5, 10.5, 7, 3.5], 3.5),
    pen.grid.disc(pen.ink, 13.5, 18, 3),
    ...cheeks(pen),
  ],
} satisfies Record<string, (pen: Pen) => Piece[]>

/** Drawn only beside the disc, so that it can't be seen through a transparent face. */
function castShadow(grid: Grid, ink: string, outline: number, shadow: number): Piece {
  const around = grid.outline([-UNITS, -UNITS, 3 * UNITS, 3 * UNITS])
  return {
    within: [around, asHole(grid.inner(WHOLE, UNITS / 2, outline / 2))],
    pieces: [grid.from(shadow, shadow).fill(ink, WHOLE, UNITS / 2)],
  }
}

export function drawDiruvi(input: DiruviInput, ratio: number): Piece[] {
  const {size, expression, fill = colors.white, ink = colors.ink, cheek = colors.pink} = input
  const grid = new Grid(UNITS, size, ratio)
  const [outline, shadow] = [grid.points(input.outline ?? 0), grid.points(input.shadow ?? 0)]
  const pen = {grid, ink, cheek, line: grid.line(1.5, 2)}
  return [
    ...(shadow > 0 ? [castShadow(grid, ink, outline, shadow)] : []),
    ...grid.framed(ink, outline, fill, WHOLE, UNITS / 2),
    ...((expression && FEATURES[expression]?.(pen)) ?? []),
  ]
}

/** Drawn around its own middle, about which it turns. */
function drawDizzyEye(size: number, ink: string, ratio: number): Piece[] {
  const eye = new Grid(UNITS, size, ratio).in([-4, -4, 8, 8])
  return [eye.swirl(ink, eye.line(1, 1.05), [0.6, 7.4, 2.6, 5.2], 4)]
}

/** Returns the layers of a face: first all that stands still, then the eyes if they turn. */
export function diruviLayers(input: DiruviInput): Layer[] {
  const {expression, size, fill, ink = colors.ink, cheek, outline, shadow, spin = 0} = input
  const key = `diruvi ${expression} ${size} ${fill} ${ink} ${cheek} ${outline} ${shadow}`
  const face = {drawing: getDrawing(key, ratio => drawDiruvi(input, ratio)), x: 0, y: 0}
  if (expression !== 'dizzy') return [face]
  const drawing = getDrawing(`dizzy eye ${size} ${ink}`, ratio => drawDizzyEye(size, ink, ratio))
  const y = toDevicePixel((11.5 * size) / UNITS)
  return [
    face,
    {drawing, x: toDevicePixel((10 * size) / UNITS), y, turn: spin},
    {drawing, x: toDevicePixel((20 * size) / UNITS), y, turn: -spin},
  ]
}

export function nappingLayers(size: number, fill: string, ink: string, cheek: string): Layer[] {
  const line = Math.max(2, toDevicePixel(size / 16))
  const draw = (ratio: number) => {
    const grid = new Grid(UNITS, size, ratio)
    const letter = (left: number, top: number, fontSize: number) => {
      const place = [grid.points(left * size), grid.points(top * size)] as const
      return letters(grid, ink, 'z', place, fontSize * ratio, (fontSize + 2) * ratio)
    }
    const face = {expression: 'sleep', size, fill, ink, cheek, outline: line, shadow: line} as const
    return [
      ...drawDiruvi(face, ratio),
      ...letter(0.8, -0.2, Math.max(11, Math.round(0.27 * size))),
      ...letter(1.02, -0.42, Math.max(9, Math.round(0.2 * size))),
    ]
  }
  return [{drawing: getDrawing(`napping ${size} ${fill} ${ink} ${cheek}`, draw), x: 0, y: 0}]
}

/** Returns the face and its colour for an anger from 0 to 100, or a calm one if there is no `score`. */
export function faceForAnger(score = 0): {expression: DiruviExpression; fill: string} {
  if (score >= 90) return {expression: 'boom', fill: colors.red}
  if (score >= 60) return {expression: 'mad', fill: colors.orange}
  if (score >= 30) return {expression: 'flat', fill: colors.yellow}
  return {expression: 'smile', fill: colors.white}
}
