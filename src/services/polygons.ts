/** Shapes with straight sides, as lists of their corners, clockwise or anticlockwise. */
import {clamp} from './numbers.ts'
import {cross, distance, dot, minus, type Point, plus} from './points.ts'

export type Polygon = readonly Point[]

export const nextCorner = <Corner>(polygon: readonly Corner[], i: number) =>
  polygon[(i + 1) % polygon.length]!

/** Above 0 when the corners go clockwise. */
const signedArea = (polygon: Polygon) =>
  polygon.reduce((sum, corner, i) => sum + cross(corner, nextCorner(polygon, i)), 0) / 2

export const areaOf = (polygon: Polygon) => Math.abs(signedArea(polygon))

/** The point on which the shape would balance. */
export function centroidOf(polygon: Polygon): Point {
  const area = signedArea(polygon)
  if (Math.abs(area) < 1e-6) return {x: polygon[0]!.x, y: polygon[0]!.y}
  let [x, y] = [0, 0]
  polygon.forEach((corner, i) => {
    const next = nextCorner(polygon, i)
    const part = cross(corner, next)
    x += (corner.x + next.x) * part
    y += (corner.y + next.y) * part
  })
  return {x: x / (6 * area), y: y / (6 * area)}
}

/** The narrowest gap that a convex polygon fits through. */
export function thicknessOf(polygon: Polygon) {
  let least = Number.POSITIVE_INFINITY
  polygon.forEach((corner, i) => {
    const side = minus(nextCorner(polygon, i), corner)
    const length = Math.hypot(side.x, side.y)
    if (length < 1e-6) return
    let widest = 0
    for (const other of polygon)
      widest = Math.max(widest, Math.abs(cross(side, minus(other, corner))) / length)
    least = Math.min(least, widest)
  })
  return least
}

export function isInside(polygon: Polygon, {x, y}: Point) {
  let inside = false
  polygon.forEach((a, i) => {
    const b = nextCorner(polygon, i)
    if (a.y > y !== b.y > y && x < a.x + ((y - a.y) * (b.x - a.x)) / (b.y - a.y)) inside = !inside
  })
  return inside
}

/** The point of the outline that is nearest to `point`. */
export function nearestOn(polygon: Polygon, point: Point): Point {
  let nearest = {at: polygon[0]!, far: Number.POSITIVE_INFINITY}
  polygon.forEach((corner, i) => {
    const side = minus(nextCorner(polygon, i), corner)
    const part = dot(minus(point, corner), side) / (dot(side, side) || 1)
    const at = plus(corner, side, clamp(part, 0, 1))
    const far = distance(at, point)
    if (far < nearest.far) nearest = {at, far}
  })
  return nearest.at
}

/** The distance from a point to the outline, whether the point is inside or outside. */
export const edgeDist = (polygon: Polygon, point: Point) =>
  distance(nearestOn(polygon, point), point)

/** The distance from a point to the polygon; 0 inside it. */
export const polyDist = (polygon: Polygon, point: Point) =>
  isInside(polygon, point) ? 0 : edgeDist(polygon, point)
