/** When bosses come, and how many taps they take. Bosses are counted from 0. */

/** Diameter of a boss, and where its top is, as a share of the play area's height. */
export const BOSS_SIZE = 156
export const BOSS_TOP = 0.3

const POPS = [18, 50, 86]
const POPS_TO_NEXT = 40
/** With this many seconds left the first bosses come, however little was popped. */
const TIMES = [20, 12]
const TAPS = [6, 6, 8]

/** Number of pops at which boss `n` comes. */
export const bossAtPop = (n: number) =>
  POPS[n] ?? POPS.at(-1)! + (n - POPS.length + 1) * POPS_TO_NEXT

/** A round with an end has three bosses; an endless one never runs out of them. */
export function isBossDue(n: number, popped: number, secondsLeft: number, endless: boolean) {
  if (!endless && n === TAPS.length) return false
  return popped >= bossAtPop(n) || secondsLeft <= (TIMES[n] ?? -Infinity)
}

export const bossTaps = (n: number) => TAPS[n] ?? TAPS.at(-1)!
