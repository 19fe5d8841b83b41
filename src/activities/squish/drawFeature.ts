/**
 * The blob's face, drawn in the same style as the mascots. Its five parts move separately, so each is a drawing of its
 * own.
 */
import {radians} from '../../services/points.ts'
import {type Drawing, getDrawing} from '../../ui/faces/Drawing.ts'
import {Grid, type Place} from '../../ui/faces/Grid.ts'
import type {Piece} from '../../ui/faces/pieces.ts'
import type {Slot, SquishExpression} from './BlobFace.ts'

/**
 * Builds the drawing of one slot of the face, a cheek, an eye or the mouth, for one expression.
 * `FACES` maps each expression to functions by slot; `drawFeature` looks one up and runs it with a
 * pen, which carries the grid, the ink and the line width. Shapes are given in units of a grid 30
 * wide, so the wanted size comes in only through `Grid`.
 */
const UNITS = 30
const CHEEK = '#FF75A0'

type Pen = {grid: Grid; ink: string; line: number}
type Part = (pen: Pen) => Piece[]

const dot =
  (x: number): Part =>
  ({grid, ink}) => [grid.disc(ink, x - 2, 10, 4)]

const oval =
  (...place: [number, number, number, number]): Part =>
  ({grid, ink}) => [grid.fill(ink, place, Math.min(place[2], place[3]) / 2)]

/**
 * A place is left, top, width and height. Half the shorter side as radius makes the ends fully
 * round, and `thin` scales the line, as for the dizzy eyes with 0.8.
 */
const ring =
  (place: Place, thin = 1): Part =>
  ({grid, ink, line}) => [grid.ring(ink, line * thin, place, Math.min(place[2], place[3]) / 2)]

const arch =
  (place: Place): Part =>
  ({grid, ink, line}) => [grid.cap(ink, line, place, place[3])]

/** Angry eyes have heavy brows. */
const brow =
  (x: number, turn: number): Part =>
  pen => [pen.grid.fill(pen.ink, [x - 4, 6, 8, 2], 1, turn), ...dot(x)(pen)]

/** An eye that is squeezed shut: two lines that meet on the inner side. */
const squint =
  (tip: number, side: 1 | -1): Part =>
  ({grid, ink}) =>
    [30, -30].map(turn => {
      const angle = radians(turn)
      // The middle of each line lies 2.5 back from the tip along its own direction. With tip 12.2
      // and side 1, a turn of 30 gives about (10.03, 10.55) and -30 gives (10.03, 13.05), so both
      // lines run towards (12.2, 11.8).
      const [x, y] = [tip - side * 2.5 * Math.cos(angle), 11.8 - side * 2.5 * Math.sin(angle)]
      return grid.fill(ink, [x - 2.9, y - 0.85, 5.8, 1.7], 0.85, turn)
    })
const leftSquint = squint(12.2, 1)
const rightSquint = squint(17.8, -1)

const flat =
  (turn = 0): Part =>
  ({grid, ink}) => [grid.fill(ink, [11, 18, 8, 2], 1, turn)]

const smile: Part = ({grid, ink, line}) => [grid.cup(ink, line, [10, 15.5, 10, 5], 5)]

const slantedSmile =
  (side: 1 | -1): Part =>
  ({grid, ink, line}) => {
    // Side 1 spans 8.9 to 17.9 and side -1 spans 12.1 to 21.1, which mirror each other about the
    // face's middle at 15.
    const place = [10.5 - 1.6 * side, 15.6, 9, 4.2] as const
    return [grid.turned(grid.cup(ink, line, place, 4.2), place, -13 * side)]
  }

/** Pouting lips, seen from the side. */
const pout: Part = ({grid, ink, line}) =>
  [15.1, 18.3].map(top => {
    const place = [13.3, top + 0.1, 3.6, 3.4] as const
    return grid.turned(grid.cup(ink, line, place, 1.8), place, -90)
  })

const cheek =
  (...place: [number, number, number, number]): Part =>
  ({grid}) => [grid.fill(CHEEK, place, 2.5)]
const small = {cl: cheek(3.5, 15, 5, 3.5), cr: cheek(21.5, 15, 5, 3.5)}
const big = {cl: cheek(2.8, 14.4, 6.2, 4.4), cr: cheek(21, 14.4, 6.2, 4.4)}

/**
 * An expression may leave slots out: boom, mad and flat have no cheeks. The outer record must name
 * every expression, so a new one doesn't compile until it has a face here.
 */
const FACES: Record<SquishExpression, Partial<Record<Slot, Part>>> = {
  smile: {...small, el: dot(10), er: dot(20), mo: smile},
  happy: {...small, el: arch([6.5, 9.5, 7, 3.5]), er: arch([16.5, 9.5, 7, 3.5]), mo: smile},
  squint: {...small, el: leftSquint, er: rightSquint, mo: ring([13, 16.6, 4, 4.2])},
  hard: {...big, el: leftSquint, er: rightSquint, mo: ring([12.1, 16, 5.8, 5.4])},
  stretch: {
    ...small,
    el: oval(8.2, 8.6, 3.6, 6),
    er: oval(18.2, 8.6, 3.6, 6),
    mo: ring([13.2, 17, 3.6, 4.2]),
  },
  dizzy: {
    ...small,
    el: pen => [...ring([7.4, 8.9, 5.2, 5.2], 0.8)(pen), ...oval(9.1, 10.6, 1.8, 1.8)(pen)],
    er: pen => [...ring([17.4, 8.9, 5.2, 5.2], 0.8)(pen), ...oval(19.1, 10.6, 1.8, 1.8)(pen)],
    mo: flat(-10),
  },
  boom: {el: brow(10, 20), er: brow(20, -20), mo: arch([10, 17, 10, 5])},
  mad: {el: brow(10, 20), er: brow(20, -20), mo: flat()},
  flat: {el: dot(10), er: dot(20), mo: flat()},
  pout: {...big, el: leftSquint, er: rightSquint, mo: pout},
  crookR: {cl: small.cl, cr: big.cr, el: dot(10), er: rightSquint, mo: slantedSmile(1)},
  crookL: {cl: big.cl, cr: small.cr, el: leftSquint, er: dot(20), mo: slantedSmile(-1)},
}

/** One part of the face, for a face `size` wide, or nothing if the expression hasn't got that part. */
export function drawFeature(
  slot: Slot,
  expression: SquishExpression,
  size: number,
  ink: string,
): Drawing | undefined {
  const part = FACES[expression][slot]
  if (!part) return
  // The key has to name everything the drawing depends on apart from `ratio`, which is handed to
  // the callback. Another input to the parts would have to go in here too.
  return getDrawing(`blob ${slot} ${expression} ${size} ${ink}`, ratio => {
    const grid = new Grid(UNITS, size, ratio)
    return part({grid, ink, line: grid.line(1.6, 1.7)})
  })
}
