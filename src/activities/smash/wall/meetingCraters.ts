/** Dents that meet: what stands between them breaks, and what lies in others is seen no more. */
import {rndWhole} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {
  bridgeHalf,
  type Crater,
  endsOf,
  FLATNESS,
  floorOf,
  type Level,
  looseRadius,
  type WallState,
  wallDistance,
} from './craters.ts'

const MOST_BRIDGES = 3
/** Dents so near to each other need none. */
const OVERLAP = 0.8
/** How many pictures there are of bridges. */
const BAND_LOOKS = 3

/** Moves a dent by a part of the way. */
export function shift(crater: Crater, to: Point, part: number) {
  crater.x += part * (to.x - crater.x)
  crater.y += part * (to.y - crater.y)
}

/** Makes two dents one, the two that need to grow the least for it. */
export function mergeTwo(wall: WallState, mostGrowth: number) {
  const {craters} = wall
  let least = Number.POSITIVE_INFINITY
  let pair: [Crater, Crater] | undefined
  for (const [i, first] of craters.entries())
    for (const second of craters.slice(i + 1)) {
      const [a, b] = first.r >= second.r ? [first, second] : [second, first]
      const growth = Math.max(0, (wallDistance(a, b) + b.r - a.r) / 2)
      if (growth < least) [least, pair] = [growth, [a, b]]
    }
  if (!pair || least > mostGrowth) return
  const [a, b] = pair
  const distance = wallDistance(a, b)
  if (distance + b.r > a.r && distance > 0.01) {
    const r = (distance + a.r + b.r) / 2
    shift(a, b, (r - a.r) / distance)
    a.r = r
  }
  a.hardest = Math.max(a.hardest, b.hardest) as Level
  a.cracks.push(...b.cracks)
  for (const piece of wall.cracks) if (piece.owner === b.id) piece.owner = a.id
  remove(wall, b)
  bridge(wall, a)
}

function remove(wall: WallState, {id}: Crater) {
  wall.craters = wall.craters.filter(crater => crater.id !== id)
  wall.bridges = wall.bridges.filter(({a, b}) => a !== id && b !== id)
}

/** Breaks the plaster between dents whose loose rims touch. True when it did. */
export function bridge(wall: WallState, crater: Crater) {
  const bridgesOf = (id: number) => wall.bridges.filter(({a, b}) => a === id || b === id)
  const joined = new Set(bridgesOf(crater.id).flatMap(({a, b}) => [a, b]))
  const gap = (other: Crater) =>
    wallDistance(crater, other) - looseRadius(crater) - looseRadius(other)
  const near = wall.craters
    .filter(other => other !== crater && !joined.has(other.id) && gap(other) < 0)
    .sort((a, b) => gap(a) - gap(b))
  let free = MOST_BRIDGES - bridgesOf(crater.id).length
  let added = false
  for (const {id} of near) {
    if (free <= 0) break
    if (bridgesOf(id).length >= MOST_BRIDGES) continue
    const look = rndWhole(0, BAND_LOOKS - 1)
    wall.bridges.push({id: ++wall.lastId, a: crater.id, b: id, look, show: true})
    free--
    added = true
  }
  for (const each of bridgesOf(crater.id)) {
    const ends = endsOf(wall.craters, each)
    if (ends) each.show = wallDistance(...ends) > OVERLAP * (ends[0].r + ends[1].r)
  }
  return added
}

/** Whatever lies wholly on the floor of others is seen no more. */
export function hideCovered(wall: WallState) {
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
        y: crater.y + Math.sin(angle) * 1.04 * crater.r * FLATNESS,
      }
    })
    if (!isCovered(rim, crater.id)) continue
    hidden.add(crater.id)
    remove(wall, crater)
  }
  wall.bridges = wall.bridges.filter(each => {
    const ends = endsOf(wall.craters, each)
    if (!ends) return false
    const half = 1.1 * bridgeHalf(...ends)
    return !each.show || !isCovered([0.25, 0.5, 0.75].flatMap(part => across(ends, part, half)))
  })
}

/** The two points beside the line between two dents, so far along it. */
function across([a, b]: [Crater, Crater], part: number, half: number): Point[] {
  const [dx, dy] = [b.x - a.x, (b.y - a.y) / FLATNESS]
  const length = Math.hypot(dx, dy) || 1
  return [half, -half].map(off => ({
    x: a.x + part * dx - (off * dy) / length,
    y: a.y + (part * dy + (off * dx) / length) * FLATNESS,
  }))
}
