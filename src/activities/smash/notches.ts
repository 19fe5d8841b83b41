/** Bites out of the slab's edge. */
import {rnd} from '../../services/numbers.ts'
import {distance, type Point, type Size} from '../../services/points.ts'
import type {SlabCrack} from './cracks.ts'
import type {MaterialKind} from './smashMaterials.ts'

/** A rectangle within the notch's square, turned about its own middle. */
export type NotchShard = Point & {w: number; h: number; angle: number; radius: number}

export type SlabNotch = Point & {
  id: number
  /** Side of its square; `x` and `y` are the upper left corner of that on the slab. */
  size: number
  angle: number
  shards: NotchShard[]
}

const NEAR_EDGE = 52
const BEYOND_EDGE = -20
const TRIES = 40

export const notchCentre = ({x, y, size}: SlabNotch) => ({x: x + size / 2, y: y + size / 2, size})

/** How far the middles of two notches of these sizes stay apart. */
const notchGap = (a: number, b: number) => (a + b) * 0.62

export const isSpaced = (point: Point, size: number, taken: readonly (Point & {size: number})[]) =>
  taken.every(other => distance(point, other) > notchGap(other.size, size))

/** Notches open where cracks run out to an edge (with `anywhere`, at the end of any crack), then along the edge. */
export function notchSpots(
  count: number,
  size: number,
  {width, height}: Size,
  cracks: readonly SlabCrack[],
  notches: readonly SlabNotch[],
  anywhere: boolean,
) {
  const taken = notches.map(notchCentre)
  const spots: Point[] = []
  const take = (point: Point) => {
    if (spots.length >= count || !isSpaced(point, size, taken)) return
    spots.push(point)
    taken.push({...point, size})
  }
  const ends = cracks
    .map(({ex: x, ey: y}) => ({x, y, edge: Math.min(x, y, width - x, height - y)}))
    .filter(({edge}) => edge > BEYOND_EDGE && (anywhere || edge < NEAR_EDGE))
    .map(end => ({...end, rank: anywhere ? Math.random() : end.edge}))
    .sort((a, b) => a.rank - b.rank)
  for (const {x, y} of ends) take({x, y})
  for (let i = 0; i < TRIES && spots.length < count; i++) {
    const part = rnd(0.14, 0.86)
    const far = Math.random() < 0.5
    take(
      Math.random() < 0.5
        ? {x: width * part, y: far ? height - 4 : 4}
        : {x: far ? width - 4 : 4, y: height * part},
    )
  }
  return spots
}

/** Wood leaves splinters, jelly blobs, all else chips. */
export function makeNotchShards(size: number, kind?: MaterialKind): NotchShard[] {
  const count = Math.random() < 0.5 ? 2 : 3
  return Array.from({length: count}, (_, k) => {
    if (kind === 'grain') {
      const w = size * rnd(0.95, 1.45)
      const h = size * rnd(0.22, 0.36)
      return {
        w,
        h,
        x: (size - w) / 2 + rnd(-0.15, 0.15) * size,
        y: size / 2 - h / 2 + (k - (count - 1) / 2) * 0.72 * h + rnd(-1.5, 1.5),
        angle: rnd(-4, 4),
        radius: Math.random() < 0.8 ? 0 : 1,
      }
    }
    const blob = kind === 'goo'
    const w = size * (blob ? rnd(0.52, 0.82) : rnd(0.52, 1.04))
    const h = blob ? w : size * rnd(0.4, 0.96)
    const loose = (blob ? 0.17 : 0.14) * size
    return {
      w,
      h,
      x: (size - w) / 2 + rnd(-loose, loose),
      y: (size - h) / 2 + rnd(-loose, loose),
      angle: blob ? 0 : rnd(0, 90),
      radius: blob ? w / 2 : Math.random() < 0.7 ? 0 : rnd(1, 4),
    }
  })
}
