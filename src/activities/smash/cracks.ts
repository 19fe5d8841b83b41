/** Cracks run out from a blow and end where they meet an older one. */
import {eitherSide, rnd, rndWhole} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import type {SmashMaterial} from './smashMaterials.ts'

/** One straight stretch of a crack. It begins to show after `delay` ms. */
export type SlabCrack = {
  x0: number
  y0: number
  ex: number
  ey: number
  thick: number
  delay: number
}

/** What the cracks of one blow have in common. */
export type CrackField = {
  material: SmashMaterial
  power: number
  old: readonly SlabCrack[]
  /** The new cracks. */
  list: SlabCrack[]
}

type Crack = {
  dir: number
  steps: number
  thick: number
  /** 0 for a main crack, more for those that fork off it. */
  depth: number
  fork: number
  delay: number
}

const STEP_MS = 14
/** In this first share of a stretch nothing stops a crack, so that it can start from an older one. */
const FREE_START = 0.12
const TOO_SHORT = 2

export const directionOf = ({x0, y0, ex, ey}: SlabCrack) => Math.atan2(ey - y0, ex - x0)

export function growCrack(field: CrackField, from: Point, crack: Crack) {
  const {material, power, old, list} = field
  const {steps, depth, fork} = crack
  const forks = fork * (material.fork ?? 1)
  let {x, y} = from
  let {dir, thick} = crack
  for (let i = 0; i < steps; i++) {
    dir = turned(dir, material)
    const length = rnd(8, 21) * material.reach * (0.7 + 0.6 * power)
    const end = {x: x + Math.cos(dir) * length, y: y + Math.sin(dir) * length}
    const delay = crack.delay + STEP_MS * i
    thick = Math.max(0.5, thick * ((depth ? 0.82 : 0.86) + rnd(0, 0.05)))
    const met = crossPoint(x, y, end.x, end.y, old, list)
    if (met !== undefined) {
      pushSeg(list, x, y, x + (end.x - x) * met, y + (end.y - y) * met, thick, delay)
      return
    }
    pushSeg(list, x, y, end.x, end.y, thick, delay)
    if (depth < 2 && i > 0) {
      if (i < steps - 1 && Math.random() < forks)
        growCrack(field, end, {
          dir: dir + eitherSide() * rnd(0.5, 1.05),
          steps: Math.max(2, Math.round((steps - i) * rnd(0.3, 0.6))),
          thick: thick * 0.6,
          depth: depth + 1,
          fork: fork / 2,
          delay,
        })
      if (Math.random() < 0.2 * (material.fork ?? 1))
        growCrack(field, end, {
          dir: dir + eitherSide() * rnd(0.6, 1.3),
          steps: rndWhole(1, 2),
          thick: Math.max(0.5, thick * 0.45),
          depth: 2,
          fork: 0,
          delay,
        })
    }
    ;({x, y} = end)
  }
}

function turned(dir: number, {jitter = 1, kind}: SmashMaterial) {
  const kink = Math.random() < 0.16 ? eitherSide() * rnd(0.4, 0.9) : 0
  const next = dir + (rnd(-0.31, 0.31) + kink) * jitter
  if (kind !== 'grain') return next
  // Wood splits along its grain.
  const along = Math.cos(next) >= 0 ? 0 : Math.PI
  return next + Math.atan2(Math.sin(along - next), Math.cos(along - next)) / 2
}

/** The share of the way after which it first meets a crack in one of the lists. Undefined if it meets none. */
function crossPoint(
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  ...lists: (readonly SlabCrack[])[]
) {
  const [vx, vy] = [x1 - x0, y1 - y0]
  let first: number | undefined
  for (const list of lists)
    for (const other of list) {
      const [qx, qy] = [other.ex - other.x0, other.ey - other.y0]
      const cross = vx * qy - vy * qx
      if (Math.abs(cross) < 1e-6) continue
      const [dx, dy] = [other.x0 - x0, other.y0 - y0]
      const t = (dx * qy - dy * qx) / cross
      const u = (dx * vy - dy * vx) / cross
      if (t > FREE_START && t <= (first ?? 1) && u >= 0 && u <= 1) first = t
    }
  return first
}

export function pushSeg(
  list: SlabCrack[],
  x0: number,
  y0: number,
  ex: number,
  ey: number,
  thick: number,
  delay: number,
) {
  if (Math.hypot(ex - x0, ey - y0) >= TOO_SHORT) list.push({x0, y0, ex, ey, thick, delay})
}
