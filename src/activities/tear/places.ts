/** Where something lies on the toy, and how to get from there to the toy's middle and back. */
import {minus, type Point, plus, rot} from '../../services/points.ts'

/** The stage is this wide, whatever the phone; all lengths are in its units. */
export const STAGE_W = 366

/** From the toy's middle, and how it is turned. */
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
