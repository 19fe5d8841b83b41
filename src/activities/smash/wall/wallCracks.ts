/** Cracks run out of a dent in a zigzag, on to the next one or to where there is room, and end where they meet another. */
import {eitherSide, rnd} from '../../../services/numbers.ts'
import {distance, type Point, plus} from '../../../services/points.ts'
import {
  type Crack,
  type Crater,
  FLATNESS,
  type Level,
  looseRadius,
  type WallState,
  wallDistance,
} from './craters.ts'

/** How likely it is that so many new cracks start. */
const NEW_CRACKS = [[], [0, 0, 0.6, 0.4], [0, 0, 0.5, 0.5], [0, 0, 0.2, 0.5, 0.3]]
const LENGTH = [0, 12, 17, 25]
const WIDTH = [0, 1, 1.2, 1.4]
export const MOST_PIECES = {ofCrater: 24, ofWall: 360}
/** A crack may aim at a dent that is nearer than this. */
const AIMS_WITHIN = 80
/** No crack runs lower. */
export const WALL_FOOT = 356

const coin = (chance = 0.5) => Math.random() < chance

/** A blow has fallen into the dent: its cracks run on, and others start. */
export function crackOn(wall: WallState, crater: Crater, level: Level, isNew: boolean) {
  for (const {cracks} of wall.craters)
    for (const crack of cracks)
      if (wallDistance(crack.tip, crater) < 0.9 * crater.r) crack.alive = false
  for (const crack of crater.cracks)
    if (crack.alive && coin()) run(wall, crater, crack, 3 + 4 * level)
  for (let i = weighted(NEW_CRACKS[level]!); i > 0; i--)
    if (isNew || coin()) startCrack(wall, crater, level)
  if (isNew)
    for (let i = 0; i < 3 && countReaching(wall, crater) < 2; i++) startCrack(wall, crater, level)
}

function weighted(chances: readonly number[]) {
  let rest = Math.random()
  const found = chances.findIndex(chance => {
    rest -= chance
    return rest < 0
  })
  return found < 0 ? chances.length - 1 : found
}

/** Those that are long enough to be seen outside the dent. */
function countReaching(wall: WallState, {cracks}: Crater) {
  return cracks.filter(({id}) => {
    const own = wall.cracks.filter(({crack}) => crack === id)
    return own.reduce((sum, {from, to}) => sum + distance(from, to), 0) >= 3
  }).length
}

function startCrack(wall: WallState, crater: Crater, level: Level) {
  let length = LENGTH[level]! * rnd(0.7, 1.3) + 0.2 * crater.r
  const near = nextTarget(wall, crater)
  let target: number | undefined
  let start: number
  if (near && coin(0.55)) {
    target = near.id
    start = Math.atan2(near.y - crater.y, near.x - crater.x) + rnd(-0.2, 0.2)
    const gap = distance(near, crater) - crater.r - 1.04 * near.r
    length = Math.max(length, gap * (level >= 2 ? 1.2 : 0.8))
  } else start = loneliest(crater)
  const crack: Crack = {
    id: ++wall.lastId,
    start,
    heading: start,
    turn: eitherSide(),
    pieces: 0,
    tip: {
      x: crater.x + Math.cos(start) * 0.8 * crater.r,
      y: crater.y + Math.sin(start) * 0.8 * crater.r * FLATNESS,
    },
    width: WIDTH[level]!,
    alive: true,
    target,
  }
  crater.cracks.push(crack)
  run(wall, crater, crack, length)
}

/** The nearest dent that no crack of this one aims at yet. */
function nextTarget({craters}: WallState, crater: Crater) {
  const aimed = new Set(crater.cracks.map(({target}) => target))
  let nearest = AIMS_WITHIN
  let found: Crater | undefined
  for (const other of craters) {
    if (other === crater || aimed.has(other.id)) continue
    const far = distance(other, crater)
    if (far > looseRadius(crater) + looseRadius(other) && far < nearest)
      [nearest, found] = [far, other]
  }
  return found
}

/** Of a few directions, the one with the most room to the other cracks. */
function loneliest({cracks}: Crater) {
  const room = (angle: number) =>
    Math.min(
      Math.PI,
      ...cracks.map(({start}) => {
        const apart = Math.abs(angle - start) % (2 * Math.PI)
        return Math.min(apart, 2 * Math.PI - apart)
      }),
    )
  const angles = Array.from({length: 6}, () => rnd(0, 2 * Math.PI))
  return angles.reduce((best, angle) => (room(angle) > room(best) ? angle : best))
}

/** Lays pieces from the tip on, until the crack is so much longer or meets something. */
function run(wall: WallState, crater: Crater, crack: Crack, length: number) {
  let rest = length
  while (rest > 0.5 && crack.alive && crater.pieces < MOST_PIECES.ofCrater) {
    crack.heading += rnd(-0.15, 0.15)
    crack.turn = crack.turn > 0 ? -1 : 1
    const angle = crack.heading + crack.turn * rnd(0.2, 0.5)
    const step = Math.min(rest, rnd(3.5, 6))
    const from = crack.tip
    const way = {x: step * Math.cos(angle), y: step * Math.sin(angle)}
    const free = freePart(wall, crater, crack, plus(from, way))
    if (free < 1) crack.alive = false
    const to = plus(from, way, free)
    wall.cracks.push({
      id: ++wall.lastId,
      from,
      to,
      strength: Math.max(0.4, 1 - 0.13 * crack.pieces),
      width: crack.width,
      blow: wall.blows,
      crack: crack.id,
      owner: crater.id,
    })
    crack.tip = to
    crack.pieces++
    crater.pieces++
    rest -= step
    if (crack.alive && crack.pieces === 2 && coin(0.25)) growTwig(wall, crater, crack, step)
  }
}

function growTwig(wall: WallState, crater: Crater, crack: Crack, step: number) {
  const start = crack.heading + eitherSide() * rnd(0.7, 1.1)
  const twig: Crack = {
    id: ++wall.lastId,
    parent: crack.id,
    start,
    heading: start,
    turn: 1,
    pieces: 3,
    tip: crack.tip,
    width: 0.7 * crack.width,
    alive: true,
  }
  run(wall, crater, twig, step * rnd(0.6, 1))
}

/** Up to which part of its next step a crack gets: 1 when nothing is in its way. */
function freePart({cracks, craters}: WallState, own: Crater, crack: Crack, to: Point) {
  const start = crack.tip
  const [dx, dy] = [to.x - start.x, to.y - start.y]
  let free = 1
  for (const other of cracks) {
    if (other.crack === crack.id || other.crack === crack.parent) continue
    const [ex, ey] = [other.to.x - other.from.x, other.to.y - other.from.y]
    const cross = dx * ey - dy * ex
    if (Math.abs(cross) < 1e-9) continue
    const [px, py] = [other.from.x - start.x, other.from.y - start.y]
    const along = (px * ey - py * ex) / cross
    const alongOther = (px * dy - py * dx) / cross
    if (along > 0.02 && along < free && alongOther >= 0 && alongOther <= 1) free = along
  }
  for (const crater of craters)
    if (crater !== own) free = Math.min(free, partOutside(crater, start, to))
  if (dy > 0 && to.y > WALL_FOOT) {
    const above = (WALL_FOOT - start.y) / dy
    if (above > 0) free = Math.min(free, above)
  }
  return free
}

/** Where the way from a point outside the dent comes to it. */
function partOutside(crater: Crater, from: Point, to: Point) {
  const [dx, dy] = [to.x - from.x, (to.y - from.y) / FLATNESS]
  const [px, py] = [from.x - crater.x, (from.y - crater.y) / FLATNESS]
  const outside = px * px + py * py - (1.04 * crater.r) ** 2
  const [a, b] = [dx * dx + dy * dy, px * dx + py * dy]
  const root = b * b - a * outside
  if (outside < 0 || root < 0) return 1
  const part = (-b - Math.sqrt(root)) / a
  return part > 0 ? part : 1
}
