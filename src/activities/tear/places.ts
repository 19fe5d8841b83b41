/** Places on the toy, and how to convert between a label's own coordinates and the toy's. */
import {minus, type Point, plus, rot} from '../../services/points.ts'

/** Width of the stage in the toy's own units, whatever the phone. All lengths are in these units. */
export const STAGE_W = 366

/** A position relative to the toy's middle, and a rotation in radians. */
export type Place = Point & {a: number}
type Box = {w: number; h: number}

export const toLabel = (place: Place, point: Point) => rot(-place.a, minus(point, place))
export const fromLabel = (place: Place, point: Point) => plus(place, rot(place.a, point))

export const inRect = ({w, h}: Box, p: Point, margin = 0) =>
  Math.abs(p.x) <= w / 2 + margin && Math.abs(p.y) <= h / 2 + margin

/** Clockwise from the top left. */
export function corners({w, h}: Box): Point[] {
  const [x, y] = [w / 2, h / 2]
  return [
    {x: -x, y: -y},
    {x, y: -y},
    {x, y},
    {x: -x, y},
  ]
}
