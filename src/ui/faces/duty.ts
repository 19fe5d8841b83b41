/** The officers on duty: a disc with a face, what floats around it, and what it holds or wears. */
import {colors} from '../../theme/theme.ts'
import {getDrawing} from './Drawing.ts'
import {dutyFaceColors} from './dutyFaceColors.ts'
import {Grid, type Place} from './Grid.ts'
import {type DutyGear, gearLayers} from './gear.ts'
import {coolHair, maidHair} from './hair.ts'
import type {Layer} from './layers.ts'
import {type DutyMark, drawMark} from './marks.ts'
import {type Pen, WHOLE} from './pen.ts'
import type {Piece} from './pieces.ts'

export type DutyExpression = keyof typeof FEATURES

/**
 * `dutyLayers` makes the key of a drawing from all of it, so a field must survive
 * `JSON.stringify`: one that it dropped would change the picture but not the key.
 */
export type DutyInput = {
  /** Without it the disc is empty. */
  expression?: DutyExpression
  /** Diameter, in points like all lengths here. */
  size: number
  /**
   * Painted last and in this order, above the gear and the hair.
   */
  marks?: readonly DutyMark[]
  burstColor?: string
  ink?: string
  fill?: string
  cheek?: string
  /** Width of the line around the disc. It grows inwards, and doesn't move the features. */
  outline?: number
  gear?: DutyGear
  /**
   * On unless it is `false`. The cheeks need a known expression too, except on the television,
   * which draws its own.
   */
  blush?: boolean
  /** With the details that only a big portrait has room for. */
  full?: boolean
  /** Draws only the features, for another head. */
  bare?: boolean
}

/**
 * The middles of the eyes, each 12.2 units from the middle of the face at 32.
 */
const [LEFT, RIGHT] = [19.8, 44.2]

const both = (eye: (c: number) => Piece[]) => [...eye(LEFT), ...eye(RIGHT)]

/**
 * The glints come after the ink, or the eyes would cover them. They lie up and to the left of the
 * middle in both eyes, so they aren't mirrored.
 */
const dotEyes = ({grid, ink, fill}: Pen) => [
  ...both(c => [grid.disc(ink, c - 4, 25.6, 8)]),
  ...both(c => [grid.disc(fill, c - 2.6, 26.8, 2.2)]),
]

const arcEye = ({grid, ink, line}: Pen, c: number) =>
  grid.cap(ink, line, [c - 5.9, 26.2, 11.8, 5.9], 5.9)

const smile = ({grid, ink, line}: Pen, width = 10.4, top = 37.4) =>
  grid.cup(ink, line, [32 - width / 2, top, width, 4.6], width / 2)

const surprise = ({grid, ink}: Pen) => grid.fill(ink, [28.8, 38.2, 6.4, 4.8], [1.2, 1.2, 3.2, 3.2])

const OPEN_MOUTH: Place = [26.4, 36, 11.2, 8.6]
const OPEN_ROUND = [1.6, 1.6, 5.6, 5.6] as const

const cheeks = ({grid, cheek}: Pen) => [
  grid.fill(cheek, [9.2, 35, 9.8, 6], 3),
  grid.fill(cheek, [45, 35, 9.8, 6], 3),
]

const FEATURES = {
  duty: pen => [smile(pen), ...dotEyes(pen)],
  maid: pen => [...both(c => [arcEye(pen, c)]), smile(pen)],
  whatever: ({grid, ink}) => [
    ...both(c => [grid.fill(ink, [c - 4.9, 28.2, 9.8, 2.9], 1.45)]),
    grid.fill(ink, [28.6, 39.6, 6.8, 2.7], 1.35),
  ],
  // The tongue is placed from the corner of the mouth and reaches down to 4.6 + 4.2 = 8.8, past
  // the mouth's height of 8.6. So it is cut with the same place and corners as the mouth.
  dance(pen) {
    const {grid, ink} = pen
    const tongue = grid.in(OPEN_MOUTH).fill(dutyFaceColors.tongue, [2.8, 4.6, 5.6, 4.2], 2.8)
    return [
      ...both(c => [arcEye(pen, c)]),
      grid.fill(ink, OPEN_MOUTH, OPEN_ROUND),
      {within: [grid.outline(OPEN_MOUTH, OPEN_ROUND)], pieces: [tongue]},
    ]
  },
  crazy(pen) {
    const {grid, ink, fill} = pen
    const eye = (c: number) => [
      ...grid.framed(ink, grid.line(1, 2.4), fill, [c - 5.8, 24.4, 11.6, 11.6], 5.8),
      grid.disc(ink, c - 2.3, 27.9, 4.6),
    ]
    return [...both(eye), surprise(pen)]
  },
  curious: pen => [surprise(pen), ...dotEyes(pen)],
  // The eyes are 1.6 units nearer to the middle than `LEFT` and `RIGHT`.
  squeezed: pen => [
    arcEye(pen, 21.4),
    arcEye(pen, 42.6),
    pen.grid.fill(pen.ink, [29.4, 38.6, 5.2, 5.2], [1.2, 1.2, 5.2 / 1.5, 5.2 / 1.5]),
  ],
  // Each eye is two bars with opposite tilts; `side` swaps the tilts, so that the right eye
  // mirrors the left.
  effort({grid, ink}) {
    const eye = (c: number, side: number) => [
      grid.fill(ink, [c - 4.6, 25.7, 9.4, 3.3], 1.65, 28 * side),
      grid.fill(ink, [c - 4.6, 30.5, 9.4, 3.3], 1.65, -28 * side),
    ]
    return [...eye(LEFT, 1), ...eye(RIGHT, -1), grid.fill(ink, OPEN_MOUTH, OPEN_ROUND)]
  },
  sleep: pen => [
    ...both(c => [pen.grid.cup(pen.ink, pen.line, [c - 5.4, 27.6, 10.8, 5.4], 5.4)]),
    smile(pen, 7.6, 38.4),
  ],
  // The parts of the glasses overlap by one unit, so that no gap shows: the left arm ends at 13.5
  // and its lens starts at 12.5, which ends at 27.1 where the bridge has begun at 26.1.
  cool(pen) {
    const {grid, ink, fill} = pen
    const lens = (c: number) => {
      const place: Place = [c - 7.3, 24.5, 14.6, 9.8]
      return [
        grid.fill(ink, place, [2.6, 2.6, 6, 6]),
        grid.in(place).fill(fill, [3, 1.6, 1.8, 4.6], 0.9, 35),
      ]
    }
    return [
      coolHair(pen),
      grid.fill(ink, [3.6, 25.6, 9.9, 2.5], 1.25),
      grid.fill(ink, [50.5, 25.6, 9.9, 2.5], 1.25),
      grid.fill(ink, [26.1, 25.6, 11.8, 2.5], 1.25),
      ...both(lens),
      smile(pen),
    ]
  },
  zip: pen => [
    pen.grid.fill(pen.ink, [24.6, 39.2, 14.8, 2.6], 1.3),
    ...[27.6, 31.1, 34.6].map(x => pen.grid.fill(pen.ink, [x, 36.8, 1.8, 7.4], 0.9)),
    ...dotEyes(pen),
  ],
} satisfies Record<string, (pen: Pen) => Piece[]>

export function drawDuty(input: DutyInput, ratio: number): Piece[] {
  const {expression, size, marks = [], gear, bare = false} = input
  const {ink = colors.ink, fill = colors.white, cheek = dutyFaceColors.cheek} = input
  const {burstColor = colors.orange, blush = true, full = false} = input
  const grid = new Grid(64, size, ratio)
  // An `outline` from the caller is in points, even a 0 that removes the line; the default is in
  // the grid's own measure.
  const border = input.outline === undefined ? grid.line(1.5, 3.5) : grid.points(input.outline)
  // What has to end at the edge of the face, such as hair, is cut with this outline. It lies half
  // a border inwards, or at the full radius if no border is drawn.
  const disc = grid.inner(WHOLE, 32, bare ? 0 : border / 2)
  const pen = {grid, ink, fill, cheek, line: grid.line(1, 3.4), border, disc, blush, full}

  const features = expression && FEATURES[expression]
  // Cheeks come before the features, which may cover them. An unknown expression gives neither.
  const face = [
    ...(bare ? [] : grid.framed(ink, border, fill, WHOLE, 32)),
    ...(features && blush ? cheeks(pen) : []),
    ...(features?.(pen) ?? []),
  ]
  const {under = [], replacesFace, wrapFace, clip = [], over = []} = gearLayers(gear, pen)
  // A gear that replaces the face wins over one that wraps it. Hair of the maid and marks are
  // added after that, so they are neither squeezed nor cut with the face.
  return [
    ...under,
    ...(replacesFace ?? wrapFace?.(face) ?? face),
    ...(clip.length ? [{within: [disc], pieces: clip}] : []),
    ...over,
    ...(expression === 'maid' ? maidHair(pen) : []),
    ...marks.flatMap(mark => drawMark(mark, pen, burstColor)),
  ]
}

/**
 * The pixel ratio isn't in the key, as `getDrawing` hands it to the callback. Fields in another
 * order make another key for the same picture.
 */
export function dutyLayers(input: DutyInput): Layer[] {
  const drawing = getDrawing(`duty ${JSON.stringify(input)}`, ratio => drawDuty(input, ratio))
  return [{drawing, x: 0, y: 0}]
}
