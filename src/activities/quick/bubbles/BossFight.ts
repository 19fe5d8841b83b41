import {go, sequence, spring, timing, Val} from '../../../platform/values.ts'
import {RUBBER} from './bubbleMoves.ts'

/** Its size, and where it hangs, as a part of the play area's height. */
export const BOSS_SIZE = 156
export const BOSS_TOP = 0.3

const POPS = [18, 50, 86]
const POPS_TO_NEXT = 40
/** Seconds left at which the first ones come by themselves. */
const TIMES = [20, 12]
const TAPS = [6, 6, 8]

/** Number of pops at which boss `n` comes, counted from 0. */
export const bossAtPop = (n: number) =>
  POPS[n] ?? POPS.at(-1)! + (n - POPS.length + 1) * POPS_TO_NEXT

/** When the big ones come, how much they take, and how they take it. */
export class BossFight {
  readonly scale = new Val(0.4)
  readonly shake = new Val()
  /** Flat from the last jab, as a bubble under a finger. */
  readonly dent = new Val()
  private met = 0

  /** There are three, or no end to them. */
  isDue(popped: number, secondsLeft: number, endless: boolean) {
    if (!endless && this.met === TAPS.length) return false
    return popped >= bossAtPop(this.met) || secondsLeft <= (TIMES[this.met] ?? -Infinity)
  }

  /** Returns the number of jabs that this one takes. */
  enter() {
    this.scale.set(0.4)
    go(spring(this.scale, 1, {friction: 5, tension: 90}))
    return TAPS[this.met++] ?? TAPS.at(-1)!
  }

  /** `part` of the jabs have landed. */
  hit(part: number) {
    const {scale, shake, dent} = this
    go(spring(scale, 1 + 0.34 * part, {friction: 4, tension: 180}))
    dent.set(1)
    go(spring(dent, 0, RUBBER))
    const far = 4 + 10 * part
    go(
      sequence(
        timing(shake, far, 40),
        timing(shake, -far, 48),
        timing(shake, far / 2, 44),
        timing(shake, 0, 48),
      ),
    )
  }
}
