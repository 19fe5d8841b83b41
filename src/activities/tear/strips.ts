/** What the wind tears in two: the halves swing apart, and are blown away. */
import {eitherSide, rnd} from '../../services/numbers.ts'
import {type Point, plus, rot} from '../../services/points.ts'
import {fade} from './fading.ts'
import type {HeapClass, HeapItem} from './heapItems.ts'
import type {TearLabel} from './labels.ts'
import type {TearWind} from './TearWind.ts'

export type WindStrip = Point & {
  id: number
  L: TearLabel
  kind: HeapClass
  /** What it shows of the label's width, from its middle. */
  u0: number
  u1: number
  a: number
  sc: number
  vx: number
  vy: number
  va: number
  /** Turned about its own upright axis, and how fast. */
  ph: number
  fl: number
  t0: number
  /** Along the torn edge, each with its size. */
  teeth: [at: number, size: number][]
  /** Both halves hang together at the lower end of the tear at first. */
  hx: number
  hy: number
  hvx: number
  hvy: number
  ox: number
  oy: number
  a0: number
  s: number
}

/** In seconds. */
const TEARING = 0.2
const DRIFT = 0.18
export const STRIP_LIFE = 3.5

let lastId = 0

export function rip(item: HeapItem, wind: TearWind, t: number) {
  const {L, kind, w, h, a, flip} = item
  item.st = 'gone'
  wind.ripAt = t
  const sc = (0.82 + 0.12 * item.depth) * item.k
  const side = Math.cos(flip) < 0 ? -1 : 1
  const fx = side * Math.max(0.07, Math.abs(Math.cos(flip)))
  const cut = rnd(-0.08, 0.08) * w
  const hinge = plus(item, rot(a, {x: cut * sc * fx, y: (h / 2) * sc}))
  const speed = Math.hypot(item.vx, item.vy)
  const held = speed > 800 ? 800 / speed : 1
  const [hvx, hvy] = [item.vx * held, item.vy * held]
  const teeth = Array.from({length: 5}, (_, i): [number, number] => [
    -h / 2 + (h * (i + 0.5)) / 5 + rnd(-2, 2),
    rnd(2.4, 4.6),
  ])
  for (const half of [-1, 1]) {
    const [u0, u1] = half < 0 ? [-w / 2, cut] : [cut, w / 2]
    const middle = (u0 + u1) / 2
    const ox = (middle - cut) * sc * fx
    const out = (Math.sign(ox) || half) * (280 + 260 * wind.tor.P)
    const s = half * side
    const left = fade(TEARING, DRIFT)
    wind.pieces.push({
      ...plus(item, rot(a, {x: middle * sc * fx, y: 0})),
      id: ++lastId,
      L,
      kind,
      u0,
      u1,
      a,
      sc,
      vx: hvx * left + out * Math.cos(a),
      vy: hvy * left + out * Math.sin(a) - 100 - rnd(0, 120),
      va: s * rnd(2.5, 4),
      ph: flip,
      fl: rnd(2.5, 4.5) * eitherSide(),
      t0: t,
      teeth,
      hx: hinge.x,
      hy: hinge.y,
      hvx,
      hvy,
      ox,
      oy: (-h / 2) * sc,
      a0: a,
      s,
    })
  }
  wind.ripped()
}

/** False once it is gone. */
export function fly(piece: WindStrip, {W, H}: TearWind, dt: number, t: number) {
  const e = t - piece.t0
  if (e < TEARING) {
    const drift = DRIFT * (1 - fade(e, DRIFT))
    piece.a = piece.a0 + piece.s * 0.55 * (1 - (1 - e / TEARING) ** 2)
    const {x, y} = rot(piece.a, {x: piece.ox, y: piece.oy})
    piece.x = piece.hx + piece.hvx * drift + x
    piece.y = piece.hy + piece.hvy * drift + y
  } else {
    piece.vy += 420 * dt
    piece.vx *= 1 - 0.2 * dt
    piece.x += piece.vx * dt
    piece.y += piece.vy * dt
    piece.a += piece.va * dt
    piece.ph += piece.fl * dt
  }
  return e < STRIP_LIFE && piece.x > -60 && piece.x < W + 60 && piece.y < H + 60
}
