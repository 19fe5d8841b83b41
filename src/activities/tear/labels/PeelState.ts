import {clamp} from '../../../services/numbers.ts'
import {
  cross,
  distance,
  dot,
  lengthOf,
  minus,
  norm,
  type Point,
  plus,
  radians,
  rot,
} from '../../../services/points.ts'
import {corners, inRect} from '../places.ts'

/** How long the folded-back part of a label appears, as a share of its real length. */
export const FS = 0.45

/**
 * A lifted corner or end of a label, in coordinates from the label's middle. The fold crosses the direction `u` at the
 * distance `s` from `C`. Everything between `C` and the fold is folded back over the rest.
 */
export class PeelState {
  /** The direction in which it is peeled. */
  u: Point
  s: number
  /** The `s` at which it last made a sound. */
  private tick: number

  constructor(
    readonly C: Point,
    /** The direction from `C` into the label. */
    readonly n: Point,
    /** The least `s`: how far it is lifted by itself. */
    readonly s0: number,
  ) {
    this.u = n
    this.s = this.tick = s0
  }

  /**
   * Peels further, by no more than `most`, to bring the lifted tip to `tip`. Returns how far it lags behind. The
   * direction stays within `spread` degrees of `n`.
   */
  follow(tip: Point, most: number, spread: number) {
    const way = minus(tip, this.C)
    const far = lengthOf(way)
    this.u = clampDir({x: way.x / far, y: way.y / far}, this.n, spread)
    const want = Math.max(this.s0, far / (1 + FS))
    this.s = Math.min(want, this.s + most)
    return want - this.s
  }

  /** Returns true each time that another `step` has been peeled. */
  ticks(step: number) {
    const on = this.s - this.tick >= step
    if (on || this.s < this.tick - step) this.tick = this.s
    return on
  }

  /** Lowers it by this much. Returns true once it is as flat as it was at first. */
  sink(by: number) {
    this.s = Math.max(this.s0, this.s - by)
    if (this.s > this.s0) return false
    this.tick = this.s
    return true
  }
}

/** `dir`, kept within `most` degrees of `n`. */
function clampDir(dir: Point, n: Point, most: number): Point {
  const limit = radians(most)
  if (dot(dir, n) >= Math.cos(limit)) return dir
  return rot(cross(n, dir) < 0 ? -limit : limit, n)
}

type Sheet = {w: number; h: number; peel?: PeelState | undefined}

/** Where the lifted tip appears to be. */
export const cornerPos = ({C, u, s}: PeelState) => plus(C, u, (1 + FS) * s)

/** How far it must be peeled until nothing of it sticks any more. */
export const sDetach = (sheet: Sheet, {C, u}: PeelState) =>
  Math.max(...corners(sheet).map(corner => dot(minus(corner, C), u)))

/** Whether the point is on the part that is folded back. */
export function flapHit(sheet: Sheet, p: Point) {
  if (!sheet.peel) return false
  const {C, u, s} = sheet.peel
  const along = dot(minus(p, C), u)
  return along > s && inRect(sheet, plus(p, u, -(along - s) * (1 + 1 / FS)), 8)
}

/** The corner or edge from which a finger at `p` begins to peel. */
export function nearestGrab(sheet: Sheet, p: Point): {C: Point; n: Point} {
  const corner = corners(sheet).reduce((a, b) => (distance(b, p) < distance(a, p) ? b : a))
  if (distance(corner, p) <= 26) return {C: corner, n: norm({x: -corner.x, y: -corner.y})}
  const [right, bottom] = [sheet.w / 2, sheet.h / 2]
  const x = clamp(p.x, -right, right)
  const y = clamp(p.y, -bottom, bottom)
  const edges = [
    {far: p.x + right, C: {x: -right, y}, n: {x: 1, y: 0}},
    {far: right - p.x, C: {x: right, y}, n: {x: -1, y: 0}},
    {far: p.y + bottom, C: {x, y: -bottom}, n: {x: 0, y: 1}},
    {far: bottom - p.y, C: {x, y: bottom}, n: {x: 0, y: -1}},
  ]
  return edges.reduce((a, b) => (b.far < a.far ? b : a))
}
