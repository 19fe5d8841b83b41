/** Moves things that were drawn at another size and place to where they belong. */
import type {Point} from '../../../services/points.ts'
import type {Bounds} from './geometry.ts'
import type {ClipRect, RoomItemDef} from './scene.ts'

/** A point (x, y) goes to (sx·(x − x0) + x1, sy·(y − y0) + y1). `sx` is negative for what is mirrored. */
type Placement = readonly [sx: number, sy: number, x0: number, y0: number, x1: number, y1: number]

export function placer([sx, sy, x0, y0, x1, y1]: Placement) {
  const x = (value: number) => sx * (value - x0) + x1
  const y = (value: number) => sy * (value - y0) + y1
  const at = (px: number, py: number): Point => ({x: x(px), y: y(py)})
  const box = ([left, top, right, bottom]: Bounds): Bounds => [
    Math.min(x(left), x(right)),
    y(top),
    Math.max(x(left), x(right)),
    y(bottom),
  ]
  const clip = ([left, top, w, h, r]: ClipRect): ClipRect => [
    Math.min(x(left), x(left + w)),
    y(top),
    w * Math.abs(sx),
    h * sy,
    r * sy,
  ]
  const thing = (def: RoomItemDef): RoomItemDef => ({
    ...def,
    bb: box(def.bb),
    bb2: def.bb2 && box(def.bb2),
    cx: x(def.cx),
    cy: y(def.cy),
    h: def.h * sy,
    pivot: def.pivot && at(def.pivot.x, def.pivot.y),
    cb: def.cb.map(box),
    clip: def.clip.map(clip),
  })
  /** `s` is the factor by which sizes change. */
  return {at, x, y, box, thing, s: sy}
}

export type Placed = ReturnType<typeof placer>

export const moved = (def: RoomItemDef, dx: number, dy: number) =>
  placer([1, 1, 0, 0, dx, dy]).thing(def)
