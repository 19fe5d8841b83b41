/**
 * What blows leave in plaster: dents that grow and join, and cracks that run from one to the next. Nothing here is
 * drawn. Measures are those of the room; dents are ellipses, lower than wide by `RY`.
 */
import {eitherSide, rnd, rndWhole} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'

export type Level = 1 | 2 | 3

/** Lists have a place for every level; there is no level 0. */
export const WALL = {
  /** Radius of a new dent. */
  RE: [0, 18.5, 22, 26.5],
  /** So much of it is added when it is struck again. */
  AGAIN: [0, 0.3, 0.5, 0.7],
  /** Blows make no dent larger than this. */
  RMAX: 90,
  RY: 0.8,
  /** So much farther than its rim the plaster is loose. */
  SPALL: [0, 1.18, 1.3, 1.4],
  /** How likely it is that so many new cracks start. */
  CRACKS: [[], [0, 0, 0.6, 0.4], [0, 0, 0.5, 0.5], [0, 0, 0.2, 0.5, 0.3]],
  REACH: [0, 12, 17, 25],
  W: [0, 1, 1.2, 1.4],
  /** Pieces of cracks for each dent, and for the wall. */
  SEG_MAX: 24,
  SEG_ALL: 360,
  /** A crack may aim at a dent that is nearer than this. */
  PULL: 80,
  /** No crack runs lower. */
  WALL_FOOT: 356,
  /** From so many dents on, two that almost touch become one; from so many, any two. */
  MAX: 50,
  HARD: 90,
  LINKS: 3,
  MERGE_QUIET: 2,
  OVERLAP: 0.8,
  BURIED: 0.78,
  FLOOR_IN: 5.5,
  PIT_LOOKS: 6,
  BAND_LOOKS: 3,
} as const

type Crack = {
  id: number
  /** Of a branch: the crack that it left. */
  parent?: number
  /** Where it set off to, and where it is heading now, in radians. */
  a0: number
  dir: number
  /** It runs in a zigzag. */
  turn: 1 | -1
  /** How many pieces it has. */
  n: number
  tip: Point
  w: number
  alive: boolean
  /** The dent that it is aimed at. */
  to?: number
}

export type CrackSegment = {
  id: number
  x1: number
  y1: number
  x2: number
  y2: number
  /** 1 where the crack begins; less, the farther it has run. */
  k: number
  w: number
  /** Number of the blow that made it. */
  g: number
  crack: number
  /** The dent that it belongs to. */
  owner: number
}

export type Crater = Point & {
  id: number
  r: number
  /** The hardest blow that it took. */
  emax: Level
  look: number
  cracks: Crack[]
  nseg: number
}

/** The plaster between two dents has gone, too. */
export type CraterBridge = {
  id: number
  a: number
  b: number
  look: number
  /** Dents that lie in each other need none. */
  show: boolean
}

export type WallState = {
  craters: Crater[]
  segs: CrackSegment[]
  bridges: CraterBridge[]
  /** The last number given to anything of this wall. */
  seq: number
  /** How many blows it took. */
  gen: number
}

type WallHitResult = {
  crater: Crater
  /** Two dents have joined. */
  merge: boolean
  /** How much was knocked out. */
  bite: number
}

export const emptyWall = (): WallState => ({craters: [], segs: [], bridges: [], seq: 0, gen: 0})

const coin = (chance = 0.5) => Math.random() < chance

/** How far apart on the wall, in the measure of dents. */
export const wallDistance = (a: Point, b: Point) => Math.hypot(a.x - b.x, (a.y - b.y) / WALL.RY)

const spall = ({r, emax}: Crater) => r * WALL.SPALL[emax]

/** The bottom of a dent lies deeper, which shows as lower. */
export function floorOf({r}: {r: number}) {
  const down = Math.min(0.2 * r, WALL.FLOOR_IN)
  return {r: r - down, down}
}

export function wallHit(wall: WallState, at: Point, level: Level): WallHitResult {
  wall.gen++
  const struck = craterAt(wall, at)
  const crater = struck ?? addCrater(wall, at, level)
  const bite = deepen(crater, at, level)

  for (const {cracks} of wall.craters)
    for (const crack of cracks)
      if (wallDistance(crack.tip, crater) < 0.9 * crater.r) crack.alive = false
  for (const crack of crater.cracks)
    if (crack.alive && coin()) run(wall, crater, crack, 3 + 4 * level)
  for (let i = weighted(WALL.CRACKS[level]); i > 0; i--)
    if (!struck || coin()) startCrack(wall, crater, level)
  if (!struck)
    for (let i = 0; i < 3 && countReaching(wall, crater) < 2; i++) startCrack(wall, crater, level)

  const merge = link(wall, crater)
  hideCovered(wall)
  dropBuried(wall)
  dropOldest(wall, crater)
  for (const each of wall.craters) each.nseg = 0
  const owners = new Map(wall.craters.map(each => [each.id, each]))
  for (const {owner} of wall.segs) {
    const own = owners.get(owner)
    if (own) own.nseg++
  }
  return {crater, merge, bite}
}

function weighted(chances: readonly number[]) {
  let rest = Math.random()
  const found = chances.findIndex(chance => {
    rest -= chance
    return rest < 0
  })
  return found < 0 ? chances.length - 1 : found
}

/** The dent that the point lies deepest in. */
function craterAt({craters}: WallState, at: Point) {
  let least = 0
  let found: Crater | undefined
  for (const crater of craters) {
    const outside = wallDistance(crater, at) - crater.r
    if (outside < least) [least, found] = [outside, crater]
  }
  return found
}

function addCrater(wall: WallState, {x, y}: Point, emax: Level) {
  const count = wall.craters.length
  if (count >= WALL.MAX)
    mergeTwo(wall, count >= WALL.HARD ? Number.POSITIVE_INFINITY : WALL.MERGE_QUIET)
  const look = rndWhole(0, WALL.PIT_LOOKS - 1)
  const crater: Crater = {id: ++wall.seq, x, y, r: 0, emax, look, cracks: [], nseg: 0}
  wall.craters.push(crater)
  return crater
}

/** Answers how much came out. */
function deepen(crater: Crater, at: Point, level: Level) {
  const before = crater.r
  const [old, blow] = [before ** 2, WALL.RE[level] ** 2]
  const grown = Math.max(old, blow) + WALL.AGAIN[level] * Math.min(old, blow)
  const area = Math.max(old, Math.min(WALL.RMAX ** 2, grown))
  crater.r = Math.sqrt(area)
  crater.emax = Math.max(crater.emax, level) as Level
  const distance = wallDistance(crater, at)
  if (distance > 0.01 && before > 0)
    shift(crater, at, (Math.min(1, distance / before) * (crater.r - before)) / distance)
  return Math.max(0.6 * WALL.RE[level], Math.sqrt(area - old))
}

function shift(crater: Crater, to: Point, part: number) {
  crater.x += part * (to.x - crater.x)
  crater.y += part * (to.y - crater.y)
}

// Cracks

/** Those that are long enough to be seen outside the dent. */
function countReaching({segs}: WallState, {cracks}: Crater) {
  return cracks.filter(({id}) => {
    const own = segs.filter(({crack}) => crack === id)
    return own.reduce((sum, {x1, y1, x2, y2}) => sum + Math.hypot(x2 - x1, y2 - y1), 0) >= 3
  }).length
}

function startCrack(wall: WallState, crater: Crater, level: Level) {
  let length: number = WALL.REACH[level] * rnd(0.7, 1.3) + 0.2 * crater.r
  const target = targetOf(wall, crater)
  let to: number | undefined
  let a0: number
  if (target && coin(0.55)) {
    to = target.id
    a0 = Math.atan2(target.y - crater.y, target.x - crater.x) + rnd(-0.2, 0.2)
    const gap = Math.hypot(target.x - crater.x, target.y - crater.y) - crater.r - 1.04 * target.r
    length = Math.max(length, gap * (level >= 2 ? 1.2 : 0.8))
  } else a0 = loneliest(crater)
  const tip = {
    x: crater.x + Math.cos(a0) * 0.8 * crater.r,
    y: crater.y + Math.sin(a0) * 0.8 * crater.r * WALL.RY,
  }
  const w = WALL.W[level]
  const crack: Crack = {
    id: ++wall.seq,
    a0,
    dir: a0,
    turn: eitherSide(),
    n: 0,
    tip,
    w,
    alive: true,
    to,
  }
  crater.cracks.push(crack)
  run(wall, crater, crack, length)
}

/** The nearest dent that no crack of this one aims at yet. */
function targetOf({craters}: WallState, crater: Crater) {
  const aimed = new Set(crater.cracks.map(({to}) => to))
  let nearest: number = WALL.PULL
  let found: Crater | undefined
  for (const other of craters) {
    if (other === crater || aimed.has(other.id)) continue
    const distance = Math.hypot(other.x - crater.x, other.y - crater.y)
    if (distance > spall(crater) + spall(other) && distance < nearest)
      [nearest, found] = [distance, other]
  }
  return found
}

/** Of a few directions, the one with the most room to the other cracks. */
function loneliest({cracks}: Crater) {
  const room = (angle: number) =>
    Math.min(
      Math.PI,
      ...cracks.map(({a0}) => {
        const apart = Math.abs(angle - a0) % (2 * Math.PI)
        return Math.min(apart, 2 * Math.PI - apart)
      }),
    )
  const angles = Array.from({length: 6}, () => rnd(0, 2 * Math.PI))
  return angles.reduce((best, angle) => (room(angle) > room(best) ? angle : best))
}

/** Lays pieces from the tip on, until the crack is so much longer or meets something. */
function run(wall: WallState, crater: Crater, crack: Crack, length: number) {
  let rest = length
  while (rest > 0.5 && crack.alive && crater.nseg < WALL.SEG_MAX) {
    crack.dir += rnd(-0.15, 0.15)
    crack.turn = crack.turn > 0 ? -1 : 1
    const heading = crack.dir + crack.turn * rnd(0.2, 0.5)
    const step = Math.min(rest, rnd(3.5, 6))
    const {x, y} = crack.tip
    const to = {x: x + step * Math.cos(heading), y: y + step * Math.sin(heading)}
    const met = meets(wall, crater, crack, to)
    if (met < 1) {
      to.x = x + met * (to.x - x)
      to.y = y + met * (to.y - y)
      crack.alive = false
    }
    wall.segs.push({
      id: ++wall.seq,
      x1: x,
      y1: y,
      x2: to.x,
      y2: to.y,
      k: Math.max(0.4, 1 - 0.13 * crack.n),
      w: crack.w,
      g: wall.gen,
      crack: crack.id,
      owner: crater.id,
    })
    crack.tip = to
    crack.n++
    crater.nseg++
    rest -= step
    if (crack.alive && crack.n === 2 && coin(0.25)) branch(wall, crater, crack, step)
  }
}

function branch(wall: WallState, crater: Crater, {id, dir, tip, w}: Crack, step: number) {
  const a0 = dir + eitherSide() * rnd(0.7, 1.1)
  const twig = {id: ++wall.seq, parent: id, a0, dir: a0, n: 3, tip, w: 0.7 * w, alive: true}
  run(wall, crater, {...twig, turn: 1}, step * rnd(0.6, 1))
}

/** Up to which part of its next step a crack gets: 1 when nothing is in its way. */
function meets({segs, craters}: WallState, own: Crater, crack: Crack, to: Point) {
  const from = crack.tip
  const [dx, dy] = [to.x - from.x, to.y - from.y]
  let part = 1
  for (const {x1, y1, x2, y2, crack: id} of segs) {
    if (id === crack.id || id === crack.parent) continue
    const [ex, ey] = [x2 - x1, y2 - y1]
    const cross = dx * ey - dy * ex
    if (Math.abs(cross) < 1e-9) continue
    const t = ((x1 - from.x) * ey - (y1 - from.y) * ex) / cross
    const u = ((x1 - from.x) * dy - (y1 - from.y) * dx) / cross
    if (t > 0.02 && t < part && u >= 0 && u <= 1) part = t
  }
  for (const crater of craters) if (crater !== own) part = Math.min(part, enters(crater, from, to))
  if (dy > 0 && to.y > WALL.WALL_FOOT) {
    const t = (WALL.WALL_FOOT - from.y) / dy
    if (t > 0) part = Math.min(part, t)
  }
  return part
}

/** Where the way from a point outside the dent comes to it. */
function enters(crater: Crater, from: Point, to: Point) {
  const [dx, dy] = [to.x - from.x, (to.y - from.y) / WALL.RY]
  const [px, py] = [from.x - crater.x, (from.y - crater.y) / WALL.RY]
  const inside = px * px + py * py - (1.04 * crater.r) ** 2
  const [a, b] = [dx * dx + dy * dy, px * dx + py * dy]
  const root = b * b - a * inside
  if (inside < 0 || root < 0) return 1
  const t = (-b - Math.sqrt(root)) / a
  return t > 0 ? t : 1
}

// Dents that meet

/** Makes two dents one, the two that need to grow the least for it. */
function mergeTwo(wall: WallState, limit: number) {
  const {craters} = wall
  let least = Number.POSITIVE_INFINITY
  let pair: [Crater, Crater] | undefined
  for (const [i, first] of craters.entries())
    for (const second of craters.slice(i + 1)) {
      const [a, b] = first.r >= second.r ? [first, second] : [second, first]
      const growth = Math.max(0, (wallDistance(a, b) + b.r - a.r) / 2)
      if (growth < least) [least, pair] = [growth, [a, b]]
    }
  if (!pair || least > limit) return
  const [a, b] = pair
  const distance = wallDistance(a, b)
  if (distance + b.r > a.r && distance > 0.01) {
    const r = (distance + a.r + b.r) / 2
    shift(a, b, (r - a.r) / distance)
    a.r = r
  }
  a.emax = Math.max(a.emax, b.emax) as Level
  a.cracks.push(...b.cracks)
  for (const seg of wall.segs) if (seg.owner === b.id) seg.owner = a.id
  remove(wall, b)
  link(wall, a)
}

function remove(wall: WallState, {id}: Crater) {
  wall.craters = wall.craters.filter(crater => crater.id !== id)
  wall.bridges = wall.bridges.filter(({a, b}) => a !== id && b !== id)
}

/** Breaks the plaster between dents whose loose rims touch. True when it did. */
function link(wall: WallState, crater: Crater) {
  const linked = (id: number) => wall.bridges.filter(({a, b}) => a === id || b === id)
  const own = new Set(linked(crater.id).flatMap(({a, b}) => [a, b]))
  const gap = (other: Crater) => wallDistance(crater, other) - spall(crater) - spall(other)
  const near = wall.craters
    .filter(other => other !== crater && !own.has(other.id) && gap(other) < 0)
    .sort((a, b) => gap(a) - gap(b))
  let free = WALL.LINKS - linked(crater.id).length
  let added = false
  for (const {id} of near) {
    if (free <= 0) break
    if (linked(id).length >= WALL.LINKS) continue
    const look = rndWhole(0, WALL.BAND_LOOKS - 1)
    wall.bridges.push({id: ++wall.seq, a: crater.id, b: id, look, show: true})
    free--
    added = true
  }
  for (const bridge of linked(crater.id)) {
    const ends = endsOf(wall.craters, bridge)
    if (ends) bridge.show = wallDistance(...ends) > WALL.OVERLAP * (ends[0].r + ends[1].r)
  }
  return added
}

export function endsOf(
  craters: readonly Crater[],
  {a, b}: CraterBridge,
): [Crater, Crater] | undefined {
  const [from, to] = [a, b].map(id => craters.find(crater => crater.id === id))
  return from && to && [from, to]
}

/** Half as wide as what has gone between two dents. */
export const bridgeHalf = (a: Crater, b: Crater) => (0.74 * (a.r + b.r)) / 2

/** Whatever lies wholly on the floor of others is seen no more. */
function hideCovered(wall: WallState) {
  const floors = wall.craters.map(crater => {
    const {r, down} = floorOf(crater)
    return {id: crater.id, x: crater.x, y: crater.y + down, r}
  })
  const hidden = new Set<number>()
  const isCovered = (points: Point[], except?: number) => {
    const least = Math.min(...points.map(({x}) => x))
    const most = Math.max(...points.map(({x}) => x))
    const over = floors.filter(
      ({id, x, r}) => id !== except && !hidden.has(id) && x + r > least && x - r < most,
    )
    return points.every(point => over.some(floor => wallDistance(floor, point) < 0.8 * floor.r))
  }
  for (const crater of [...wall.craters].reverse()) {
    const rim = Array.from({length: 10}, (_, k) => {
      const angle = (2 * Math.PI * k) / 10
      return {
        x: crater.x + Math.cos(angle) * 1.04 * crater.r,
        y: crater.y + Math.sin(angle) * 1.04 * crater.r * WALL.RY,
      }
    })
    if (!isCovered(rim, crater.id)) continue
    hidden.add(crater.id)
    remove(wall, crater)
  }
  wall.bridges = wall.bridges.filter(bridge => {
    const ends = endsOf(wall.craters, bridge)
    if (!ends) return false
    const half = 1.1 * bridgeHalf(...ends)
    return !bridge.show || !isCovered([0.25, 0.5, 0.75].flatMap(part => across(ends, part, half)))
  })
}

/** The two points beside the line between two dents, so far along it. */
function across([a, b]: [Crater, Crater], part: number, half: number): Point[] {
  const [dx, dy] = [b.x - a.x, (b.y - a.y) / WALL.RY]
  const length = Math.hypot(dx, dy) || 1
  return [half, -half].map(off => ({
    x: a.x + part * dx - (off * dy) / length,
    y: a.y + (part * dy + (off * dx) / length) * WALL.RY,
  }))
}

/** Cracks inside a dent have gone with the plaster. */
function dropBuried(wall: WallState) {
  const isBuried = (point: Point) =>
    wall.craters.some(crater => wallDistance(crater, point) < WALL.BURIED * crater.r)
  wall.segs = wall.segs.filter(
    ({x1, y1, x2, y2}) => !isBuried({x: x1, y: y1}) || !isBuried({x: x2, y: y2}),
  )
}

/** Too many cracks: the dents that have had theirs longest lose them. */
function dropOldest(wall: WallState, newest: Crater) {
  const counts = new Map<number, number>()
  for (const {owner} of wall.segs) counts.set(owner, (counts.get(owner) ?? 0) + 1)
  counts.delete(newest.id)
  let count = wall.segs.length
  const dropped = new Set<number>()
  for (const [owner, own] of counts) {
    if (count <= WALL.SEG_ALL) break
    dropped.add(owner)
    count -= own
  }
  if (!dropped.size) return
  wall.segs = wall.segs.filter(({owner}) => !dropped.has(owner))
  for (const crater of wall.craters) if (dropped.has(crater.id)) crater.cracks = []
}

/** Whether the point lies where the plaster between two dents has gone. */
export function inBridge({craters, bridges}: WallState, point: Point) {
  return bridges.some(bridge => {
    const ends = bridge.show && endsOf(craters, bridge)
    if (!ends) return false
    const [a, b] = ends
    const [ux, uy] = [b.x - a.x, (b.y - a.y) / WALL.RY]
    const [px, py] = [point.x - a.x, (point.y - a.y) / WALL.RY]
    const length = Math.hypot(ux, uy) || 1
    const part = (px * ux + py * uy) / length ** 2
    const off = Math.abs(px * uy - py * ux) / length
    return part > 0 && part < 1 && off < 0.67 * bridgeHalf(a, b)
  })
}
