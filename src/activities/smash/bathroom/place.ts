/** The bathroom's things were drawn at another size and place, and are put where they belong. */
import type {Box, Point} from '../room/geometry.ts'
import type {ClipRect, RoomItemDef} from '../room/scene.ts'

/** A point (x, y) goes to (sx·(x − x0) + x1, sy·(y − y0) + y1). `sx` is negative for what is mirrored. */
type Placement = readonly [sx: number, sy: number, x0: number, y0: number, x1: number, y1: number]

const BATH_PLACE = {
  stand: [0.84, 0.84, 165, 497, 187, 425],
  mirror: [0.84, 0.84, 187, 96, 187, 84],
  shelf: [0.84, 0.84, 90, 300, 187, 258],
  toilet: [0.84, 0.84, 37, 504, 44, 428],
  tub: [0.9, 0.9, 534, 540, 530, 492],
  shower: [1, 1, 0, 0, 12, 0],
  dryer: [-1, 1, 330, 0, 62, 62],
} satisfies Record<string, Placement>

export function placer(key: keyof typeof BATH_PLACE) {
  const [sx, sy, x0, y0, x1, y1] = BATH_PLACE[key]
  const x = (value: number) => sx * (value - x0) + x1
  const y = (value: number) => sy * (value - y0) + y1
  const at = (px: number, py: number): Point => ({x: x(px), y: y(py)})
  const box = ([left, top, right, bottom]: Box): Box => [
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
    cx: x(def.cx),
    cy: y(def.cy),
    h: def.h * sy,
    pivot: def.pivot && at(def.pivot.x, def.pivot.y),
    cb: def.cb.map(box),
    clip: def.clip.map(clip),
  })
  /** `s`: how much smaller it is now. */
  return {at, x, y, box, thing, s: sy}
}

export const standAt = placer('stand')
export const mirrorAt = placer('mirror')
export const shelfAt = placer('shelf')
export const toiletAt = placer('toilet')
export const tubAt = placer('tub')
export const showerAt = placer('shower')
export const dryerAt = placer('dryer')
