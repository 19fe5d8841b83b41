/** A blow on plaster: it makes a dent or deepens one, from which cracks run, and dents that meet become one. */
import {rndWhole} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {type Crater, type Level, type WallState, wallDistance} from './craters.ts'
import {bridge, hideCovered, mergeTwo, shift} from './meetingCraters.ts'
import {crackOn, MOST_PIECES} from './wallCracks.ts'

/** Radius of a new dent. */
const NEW_RADIUS = [0, 18.5, 22, 26.5]
/** So much of a blow is added to a dent that is there. */
const DEEPENS = [0, 0.3, 0.5, 0.7]
/** Blows make no dent larger than this. */
const MOST_RADIUS = 90
/** From so many dents on, two that almost touch become one; from so many, any two. */
const CROWDED = 50
export const MOST_CRATERS = 90
const QUIET_GROWTH = 2
/** How many pictures there are of dents. */
const PIT_LOOKS = 6
/** Cracks are gone with the plaster in so much of a dent. */
const BURIED = 0.78

type WallHitResult = {
  crater: Crater
  /** Two dents have joined. */
  merge: boolean
  /** How much was knocked out. */
  bite: number
}

export function wallHit(wall: WallState, at: Point, level: Level): WallHitResult {
  wall.blows++
  const struck = craterAt(wall, at)
  const crater = struck ?? addCrater(wall, at, level)
  const bite = deepen(crater, at, level)
  crackOn(wall, crater, level, !struck)
  const merge = bridge(wall, crater)
  hideCovered(wall)
  dropBuried(wall)
  dropOldest(wall, crater)
  countPieces(wall)
  return {crater, merge, bite}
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

function addCrater(wall: WallState, {x, y}: Point, hardest: Level) {
  const count = wall.craters.length
  if (count >= CROWDED)
    mergeTwo(wall, count >= MOST_CRATERS ? Number.POSITIVE_INFINITY : QUIET_GROWTH)
  const look = rndWhole(0, PIT_LOOKS - 1)
  const crater: Crater = {id: ++wall.lastId, x, y, r: 0, hardest, look, cracks: [], pieces: 0}
  wall.craters.push(crater)
  return crater
}

/** Answers how much came out. */
function deepen(crater: Crater, at: Point, level: Level) {
  const before = crater.r
  const [old, blow] = [before ** 2, NEW_RADIUS[level]! ** 2]
  const grown = Math.max(old, blow) + DEEPENS[level]! * Math.min(old, blow)
  const area = Math.max(old, Math.min(MOST_RADIUS ** 2, grown))
  crater.r = Math.sqrt(area)
  crater.hardest = Math.max(crater.hardest, level) as Level
  const distance = wallDistance(crater, at)
  if (distance > 0.01 && before > 0)
    shift(crater, at, (Math.min(1, distance / before) * (crater.r - before)) / distance)
  return Math.max(0.6 * NEW_RADIUS[level]!, Math.sqrt(area - old))
}

/** Cracks inside a dent have gone with the plaster. */
function dropBuried(wall: WallState) {
  const isBuried = (point: Point) =>
    wall.craters.some(crater => wallDistance(crater, point) < BURIED * crater.r)
  wall.cracks = wall.cracks.filter(({from, to}) => !isBuried(from) || !isBuried(to))
}

/** Too many cracks: the dents that have had theirs longest lose them. */
function dropOldest(wall: WallState, newest: Crater) {
  const counts = new Map<number, number>()
  for (const {owner} of wall.cracks) counts.set(owner, (counts.get(owner) ?? 0) + 1)
  counts.delete(newest.id)
  let count = wall.cracks.length
  const dropped = new Set<number>()
  for (const [owner, own] of counts) {
    if (count <= MOST_PIECES.ofWall) break
    dropped.add(owner)
    count -= own
  }
  if (!dropped.size) return
  wall.cracks = wall.cracks.filter(({owner}) => !dropped.has(owner))
  for (const crater of wall.craters) if (dropped.has(crater.id)) crater.cracks = []
}

function countPieces({craters, cracks}: WallState) {
  for (const crater of craters) crater.pieces = 0
  const owners = new Map(craters.map(each => [each.id, each]))
  for (const {owner} of cracks) {
    const own = owners.get(owner)
    if (own) own.pieces++
  }
}
