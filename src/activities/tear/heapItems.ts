/** Torn labels: how they fall, lie, hop, fly round the funnel, and fall again. */
import {clamp, rnd, smooth} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import {ease, fade} from './fading.ts'
import {axisX, funnelH, gustAt, radAt} from './funnel.ts'
import type {TearLabel} from './labels.ts'
import type {TearWind} from './TearWind.ts'

/** How heavy it is for the wind. */
export type HeapClass = 'sticker' | 'clear' | 'strong'

const CLASSES: Record<Exclude<TearLabel['kind'], 'wrap'>, HeapClass> = {
  sticker: 'sticker',
  film: 'sticker',
  clear: 'clear',
  strong: 'strong',
  velcro: 'strong',
}

/** The power that lifts it. */
const LIFT_AT: Record<HeapClass, number> = {sticker: 0.14, clear: 0.36, strong: 0.7}

export type HeapItem = Point & {
  L: TearLabel
  kind: HeapClass
  w: number
  h: number
  /** Its size, now and on the ground. */
  k: number
  gk: number
  st: 'toss' | 'settle' | 'ground' | 'air' | 'drop' | 'gone'
  a: number
  /** Turned about its own upright axis. */
  flip: number
  vx: number
  vy: number
  va: number
  /** Of the toss, then of the landing. */
  t0: number
  /** How it comes to rest. */
  tx: number
  ty: number
  ta: number
  tf: number
  restA: number
  restY: number
  /** The last one to land is the highest. */
  z: number
  /** The wind stirs it up this high, or makes it shiver so much. */
  hop: number
  jit: number
  seed: number
  /** In the air: how it goes round the funnel (before it, when `depth` is positive), and how high. */
  depth: number
  phi: number
  ah: number
  liftT: number
  topT: number
  gx: number
  gy: number
  rise: number
  orbit: number
  rank: number
}

type Pose = Point & {a: number; flip: number; vx: number; vy: number; va: number}

const HALF = Math.PI
const nearest = (value: number, unit: number) => unit * Math.round(value / unit)

const isLong = ({L}: HeapItem) => L.kind === 'film' || L.kind === 'velcro'

function groundK({kind, w, h}: TearLabel) {
  if (kind !== 'film' && kind !== 'velcro') return 0.82
  return Math.min(0.82, 120 / Math.max(w, h), 58 / Math.min(w, h))
}

/** Half of the box round it. */
function halfWH({w, h, ...item}: HeapItem, a = item.a, k = item.k) {
  const [cos, sin] = [Math.abs(Math.cos(a)), Math.abs(Math.sin(a))]
  return [((w * cos + h * sin) / 2) * k, ((w * sin + h * cos) / 2) * k] as const
}

/** A long tape lies nearly level. */
function tiltMax(item: HeapItem) {
  if (!isLong(item)) return 0.45
  return Math.min(0.45, Math.asin(Math.min(1, 16 / (Math.max(item.w, item.h) * item.gk))))
}

// The toss

export function toss(L: TearLabel, pose: Pose, t: number): HeapItem {
  const {x, y, a, flip} = pose
  return {
    ...pose,
    L,
    kind: CLASSES[L.kind as keyof typeof CLASSES],
    w: L.w,
    h: L.h,
    k: 1,
    gk: groundK(L),
    st: 'toss',
    t0: t,
    tx: x,
    ty: y,
    ta: a,
    tf: flip > HALF / 2 ? 2 * HALF : 0, // it always ends face up
    restA: rnd(-0.3, 0.3),
    restY: y,
    z: 0,
    hop: 0,
    jit: 0,
    seed: rnd(0, 10),
    depth: 1,
    phi: 0,
    ah: 0,
    liftT: 0,
    topT: 0,
    gx: x,
    gy: y,
    rise: 1,
    orbit: 1,
    rank: 0,
  }
}

/** Paper flutters down. */
export function flutter(item: HeapItem, wind: TearWind, dt: number, t: number) {
  const {seed, restA, tf, gk} = item
  const e = t - item.t0
  const g = smooth(0.08, 0.5, e)
  item.vy += 1300 * dt
  if (item.vy > 300) item.vy += (300 - item.vy) * ease(dt, 0.1)
  item.vx *= Math.exp(-2.2 * dt)
  item.x += (item.vx + 46 * g * Math.sin(4.4 * e + seed)) * dt
  item.y += item.vy * dt
  item.va *= Math.exp(-2.6 * dt)
  const calm = g * (1 - Math.min(1, Math.abs(item.va) / 3))
  const rest = nearest(item.a, HALF) + restA
  item.a +=
    item.va * dt + (rest - item.a) * ease(dt, 0.45) * calm + 0.8 * g * Math.cos(4.4 * e + seed) * dt
  item.flip += (tf - item.flip) * ease(dt, 0.35)
  item.k += (gk - item.k) * ease(dt, 0.35)
  const [hw, hh] = halfWH(item)
  const beyond = item.x < hw ? hw : item.x > wind.W - hw ? wind.W - hw : undefined
  if (beyond !== undefined) {
    item.vx = (item.x < beyond ? 0.3 : -0.3) * Math.abs(item.vx)
    item.x = beyond
  }
  const lowest = wind.floor - 0.58 * baseAt(wind, item.x, hw) - hh
  if (item.vy > 0 && e > 0.12 && item.y >= lowest) land(item, wind, t)
}

function land(item: HeapItem, wind: TearWind, t: number) {
  const level = nearest(item.a, HALF)
  const most = tiltMax(item)
  item.ta = level + clamp(item.a - level, -most, most)
  place(item, wind)
  item.st = 'settle'
  item.t0 = t
  item.z = ++wind.zc
  wind.sound('land')
}

/** How high the heap is under something so wide. */
function baseAt({hm}: TearWind, x: number, hw: number) {
  const first = Math.max(0, Math.floor((x - 0.8 * hw) / 4))
  const last = Math.min(hm.length - 1, Math.ceil((x + 0.8 * hw) / 4))
  let most = 0
  for (let i = first; i <= last; i++) most = Math.max(most, hm[i]!)
  return most
}

/** Where it has come down, or lower beside it where the heap is high. The heap grows under it. */
function place(item: HeapItem, wind: TearWind) {
  const [hw, hh] = halfWH(item, item.ta, item.gk)
  const [lo, hi] = [hw + 6, wind.W - hw - 6]
  let x = clamp(item.x, lo, hi)
  if (baseAt(wind, x, hw) > 0.14 * wind.H) {
    let least = Infinity
    for (let c = lo; c <= hi; c += 8) {
      const cost = baseAt(wind, c, hw) + 0.06 * Math.abs(c - item.x)
      if (cost >= least) continue
      least = cost
      x = c
    }
  }
  const sunk = 0.58 * baseAt(wind, x, hw)
  item.tx = x
  item.ty = wind.floor - sunk - hh
  const {hm} = wind
  const last = Math.min(hm.length - 1, Math.ceil((x + hw) / 4))
  for (let i = Math.max(0, Math.floor((x - hw) / 4)); i <= last; i++)
    hm[i] = Math.max(hm[i]!, (sunk + 1.7 * hh) * (1 - 0.3 * ((4 * i - x) / hw) ** 2))
}

export function settle(item: HeapItem, dt: number, t: number) {
  const done = t - item.t0 > 0.3
  const f = done ? 1 : ease(dt, 0.06)
  item.x += (item.tx - item.x) * f
  item.y += (item.ty - item.y) * f
  item.a += (item.ta - item.a) * f
  item.flip += (item.tf - item.flip) * f
  item.k += (item.gk - item.k) * f
  if (done) item.st = 'ground'
}

// In the wind

/** On the ground. Says whether it was moved, or lifted. */
export function stir(
  item: HeapItem,
  wind: TearWind,
  dt: number,
  t: number,
  hasRoom: boolean,
): boolean | 'lifted' {
  const {kind, seed} = item
  const {P, x} = wind.tor
  const th = LIFT_AT[kind]
  const far = x - item.x
  const reach = 40 + 230 * P
  item.jit = 0
  let stirred = false
  if (P > 0.02) {
    if (Math.abs(far) < 1.7 * reach && P > 0.5 * th) {
      item.x += Math.sign(far) * Math.min(Math.abs(far), (50 + 200 * P) * dt)
      item.a += 2 * P * Math.sin(17 * t + seed) * dt
      item.hop = Math.abs(Math.sin((8 + (seed % 3)) * t + seed)) * (3 + 12 * P)
      stirred = true
    }
    if (kind === 'clear' && P > 0.5 * th && P < th) {
      item.flip += 6 * dt
      stirred = true
    }
    if (kind === 'strong' && P > 0.4 && P < th) {
      item.jit = (P - 0.4) / (th - 0.4)
      stirred = true
    }
    if (Math.abs(far) < reach && P > th && t > wind.liftCD && hasRoom) {
      lift(item, wind, t)
      return 'lifted'
    }
  }
  return stirred || followGust(item, wind, t) || calmDown(item, dt)
}

/** Round over the heap after the gust, and back to its place. */
function followGust(item: HeapItem, {breeze, blown, floor}: TearWind, t: number) {
  const rank = blown.indexOf(item)
  if (breeze === undefined || rank < 0) return false
  const {x, y, rx, ry, angle} = gustAt(breeze, floor)
  const behind = angle - 0.5 - 0.9 * rank
  const off = smooth(0, 0.15, breeze) * smooth(1, 0.85, breeze)
  item.x = item.gx + (x + rx * Math.cos(behind) - item.gx) * off
  item.hop = (item.y - y - ry * Math.sin(behind)) * off
  item.flip = nearest(item.flip, 2 * HALF) + 0.8 * off * Math.sin(9 * t + item.seed)
  return true
}

function calmDown(item: HeapItem, dt: number) {
  const hopped = item.hop > 0
  item.hop = item.hop < 0.1 ? 0 : item.hop * fade(dt, 0.08)
  const rest = nearest(item.flip, 2 * HALF)
  const turns = Math.abs(item.flip - rest) > 0.002
  if (turns || item.hop > 0) item.flip += (rest - item.flip) * ease(dt, 0.12)
  else item.flip = rest
  return turns || hopped
}

/** They don't all rise and go round alike. */
const RISE = [1.18, 0.8, 1.32, 0.94, 0.7, 1.06]
const ORBIT = [1, 1.22, 0.84, 1.12, 0.9, 1.3]

function lift(item: HeapItem, wind: TearWind, t: number) {
  const {tor} = wind
  const n = wind.liftN++ % 6
  item.ah = Math.max(6, wind.floor - item.y)
  const u = clamp(item.ah / funnelH(wind.tor.P, wind.H), 0, 1)
  const r = Math.max(1, 0.95 * radAt(wind.tor.P, u))
  Object.assign(item, {
    st: 'air',
    phi: Math.acos(clamp((item.x - axisX(wind.tor, u, t)) / r, -1, 1)),
    va: tor.dir * rnd(2, 4),
    liftT: t,
    topT: 0,
    gx: item.x,
    gy: item.y,
    jit: 0,
    rise: RISE[n]! * rnd(0.95, 1.05),
    orbit: ORBIT[n]! * rnd(0.95, 1.05),
  })
  wind.liftCD = t + 0.06
  wind.lifted(item)
}

/** Round the funnel and up. True once the highest one must rip. */
export function moveInAir(item: HeapItem, wind: TearWind, dt: number, t: number) {
  const {tor} = wind
  const {P} = tor
  const over = P - 0.8 * LIFT_AT[item.kind]
  if (P <= 0.03 || over <= 0) {
    letFall(item, wind)
    return false
  }
  const high = funnelH(wind.tor.P, wind.H)
  const ceiling = (0.96 - 0.13 * item.rank) * high
  item.phi += tor.dir * (4 + 7 * P) * item.orbit * dt
  if (item.ah > ceiling)
    item.ah = item.topT ? ceiling + (item.ah - ceiling) * fade(dt, 0.08) : ceiling
  else item.ah = Math.min(ceiling, item.ah + (230 + 520 * over) * item.rise * dt)
  if (item.ah >= ceiling) item.topT ||= t
  if (item.topT) {
    item.a += (nearest(item.a, 2 * HALF) - item.a) * ease(dt, 0.05)
    item.flip += (nearest(item.flip, 2 * HALF) - item.flip) * ease(dt, 0.05)
  } else {
    item.a += item.va * dt
    item.flip += (1.2 + 2.2 * P) * dt
  }
  item.k += (0.82 - item.k) * ease(dt, 0.3)
  const {x, y} = item
  goRound(item, wind, t)
  const atTop = item.rank === 0 && item.ah >= 0.96 * high - 1 && item.topT > 0
  const rips =
    atTop &&
    t - item.topT > 0.12 &&
    item.depth > 0.3 &&
    t - wind.ripAt >= 0.2 &&
    wind.pieces.length <= 8 &&
    dt > 0
  if (rips) Object.assign(item, {vx: (item.x - x) / dt, vy: (item.y - y) / dt})
  return rips
}

function goRound(item: HeapItem, wind: TearWind, t: number) {
  const u = clamp(item.ah / funnelH(wind.tor.P, wind.H), 0, 1)
  const r = 0.95 * radAt(wind.tor.P, u)
  item.x = axisX(wind.tor, u, t) + r * Math.cos(item.phi)
  item.y = wind.floor - item.ah + 0.24 * r * Math.sin(item.phi)
  item.depth = Math.sin(item.phi)
  const b = smooth(0, 0.35, t - item.liftT)
  if (b === 1) return
  item.x = item.gx + (item.x - item.gx) * b
  item.y = item.gy + (item.y - item.gy) * b
  item.depth = 1 + (item.depth - 1) * b
}

export function letFall(item: HeapItem, wind: TearWind) {
  const most = Math.min(0.4, tiltMax(item))
  item.st = 'drop'
  item.y -= item.hop
  item.hop = 0
  item.vx = rnd(-40, 40)
  item.vy = -20
  item.restA = rnd(-most, most)
  item.restY = wind.floor - halfWH(item, item.restA, item.gk)[1] - rnd(0, 22)
}

export function drop(item: HeapItem, wind: TearWind, dt: number) {
  item.vy += 1000 * dt
  item.k += (item.gk - item.k) * ease(dt, 0.2)
  const hw = (item.w * item.k) / 2
  item.x = clamp(item.x + item.vx * dt, hw, wind.W - hw)
  item.y += item.vy * dt
  item.a += (item.restA - item.a) * ease(dt, 0.25)
  const face = nearest(item.flip, 2 * HALF)
  item.flip += (face - item.flip) * ease(dt, 0.2)
  if (item.y < item.restY) return
  Object.assign(item, {y: item.restY, k: item.gk, st: 'ground', z: ++wind.zc, flip: face})
  wind.sound('land')
}
