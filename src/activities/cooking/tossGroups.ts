/** Food is tossed in a few groups, each of which flies as one body. The wok still looks full, and frames cost less. */
import {rnd} from '../../services/numbers.ts'

export const TOSS_GROUPS = 12

/** How a piece follows its group: it flies `h` times as high, and turns `m` times as far. */
export const TOSS_VARIANTS = [
  {h: 1, m: 1},
  {h: 0.86, m: -1},
  {h: 1.12, m: 0.6},
  {h: 0.94, m: -0.55},
] as const

/** Gravity of a toss, in units per second squared. */
const WOK_G = 1350
/** How long after its group a piece has landed, in seconds. */
export const TOSS_LAND_LAG = 0.08

/** One flight: up with `vz` from the height `z0`, for `L` seconds. It begins where the last one ended. */
export type TossGroup = {
  L: number
  vz: number
  z0: number
  /** Sideways speed, and spin, per second. */
  vwx: number
  va: number
  accX: number
  accA: number
}

export const restingGroup = (): TossGroup => ({L: 0, vz: 0, z0: 0, vwx: 0, va: 0, accX: 0, accA: 0})

/** Where a group is, `t` seconds after the toss. */
export function tossGroupAt({L, vz, z0, vwx, va, accX, accA}: TossGroup, t: number) {
  const s = Math.min(t, L)
  const z = t < L ? Math.max(0, z0 + vz * t - (WOK_G / 2) * t * t) : 0
  return {x: accX + vwx * s, a: accA + va * s, z}
}

/** Spreads the pieces over groups and variants. */
export const tossSlotOf = (id: number) => ({
  g: id % TOSS_GROUPS,
  v: Math.floor(id / TOSS_GROUPS) % TOSS_VARIANTS.length,
})

/** A new flight, from wherever the last one is. */
export function throwGroup(group: TossGroup, t: number): TossGroup {
  const {x, a, z} = tossGroupAt(group, t)
  const vz = rnd(380, 520)
  return {
    L: (vz + Math.sqrt(vz * vz + 2 * WOK_G * z)) / WOK_G,
    vz,
    z0: z,
    vwx: rnd(-30, 30),
    va: rnd(-5, 5),
    accX: x,
    accA: a,
  }
}
