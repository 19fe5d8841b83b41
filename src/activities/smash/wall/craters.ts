/** The state of the dents in plaster and of the cracks between them. Measures are those of the room. */
import type {Point} from '../../../services/points.ts'

/** How hard a blow is. Lists with a value for each level start with an unused one, for 0. */
export type Level = 1 | 2 | 3

/** Height of a dent divided by its width. */
export const FLATNESS = 0.8
/** The bottom of a dent lies no deeper than this. */
export const FLOOR_DEPTH = 5.5
/** How far from a dent's middle the plaster is loose, in radii, by the level of the hardest blow that it took. */
const LOOSE_RIM = [0, 1.18, 1.3, 1.4]

export type CrackPiece = {
  id: number
  from: Point
  to: Point
  /** 1 where the crack begins; less, the farther it has run. */
  strength: number
  width: number
  /** Number of the blow that made it. */
  blow: number
  crack: number
  /** The dent that it belongs to. */
  owner: number
}

export type Crater = Readonly<Point> & {
  readonly id: number
  readonly r: number
  /** The hardest blow that it took. */
  readonly hardest: Level
  /** Which of the pictures it has. */
  readonly look: number
}

/** Two dents between which the plaster has gone, too. */
export type CraterBridge = {
  readonly id: number
  readonly a: number
  readonly b: number
  readonly look: number
  /** False when the dents overlap so far that nothing needs to be drawn between them. */
  readonly show: boolean
}

export type WallState = {
  readonly craters: readonly Crater[]
  readonly cracks: readonly CrackPiece[]
  readonly bridges: readonly CraterBridge[]
  /** How many blows it took. */
  readonly blows: number
}

/** The distance between two points on the wall, measured so that dents, which are lower than wide, are circles. */
export const wallDistance = (a: Point, b: Point) => Math.hypot(a.x - b.x, (a.y - b.y) / FLATNESS)

/** How far from a dent's middle the plaster is loose. */
export const looseRadius = ({r, hardest}: Crater) => r * LOOSE_RIM[hardest]!

/** A dent's floor is smaller than the dent and drawn a little lower, which makes it look deep. */
export function floorOf({r}: {r: number}) {
  const down = Math.min(0.2 * r, FLOOR_DEPTH)
  return {r: r - down, down}
}

export function endsOf(
  craters: readonly Crater[],
  {a, b}: CraterBridge,
): [Crater, Crater] | undefined {
  const [from, to] = [a, b].map(id => craters.find(crater => crater.id === id))
  return from && to && [from, to]
}

/** Half the width of what has gone between two dents. */
export const bridgeHalf = (a: Crater, b: Crater) => (0.74 * (a.r + b.r)) / 2

/** Whether the plaster at this point has gone because it was between two dents. */
export function inBridge({craters, bridges}: WallState, point: Point) {
  return bridges.some(bridge => {
    const ends = bridge.show && endsOf(craters, bridge)
    if (!ends) return false
    const [a, b] = ends
    const [ux, uy] = [b.x - a.x, (b.y - a.y) / FLATNESS]
    const [px, py] = [point.x - a.x, (point.y - a.y) / FLATNESS]
    const length = Math.hypot(ux, uy) || 1
    const part = (px * ux + py * uy) / length ** 2
    const off = Math.abs(px * uy - py * ux) / length
    return part > 0 && part < 1 && off < 0.67 * bridgeHalf(a, b)
  })
}
