import {wakeFrames} from '../../platform/frames.ts'
import {LONGEST_FRAME} from '../toy/RoundClock.ts'

/** From this size on a thought trembles, and swells more slowly. */
export const ANGRY = 1.15
/** The largest size. */
export const SWOLLEN = 1.4

const FIRST_PACE = (ANGRY - 1) / 3000
const ANGRY_PACE = 0.000125

function swellAfter(from: number, ms: number) {
  const calm = Math.max(0, (ANGRY - from) / FIRST_PACE)
  if (ms <= calm) return from + ms * FIRST_PACE
  return Math.min(SWOLLEN, Math.max(from, ANGRY) + (ms - calm) * ANGRY_PACE)
}

/** Size of a thought, which swells while it is left alone: 1 at first. In the background it doesn't swell. */
export class Swell {
  private size = 1
  /** When `size` was last brought up to date; undefined while the thought doesn't swell. */
  private last: number | undefined

  get running() {
    return this.last !== undefined
  }

  /** Returns the size. Call it in every frame: a longer gap counts as time in the background. */
  at(now: number) {
    if (this.last === undefined || now <= this.last) return this.size
    const gap = now - this.last
    this.last = now
    if (gap <= LONGEST_FRAME) this.size = swellAfter(this.size, gap)
    return this.size
  }

  start(now: number) {
    this.last ??= now
    wakeFrames()
  }

  /** Stops growing at its present size. */
  stop(now: number) {
    this.at(now)
    this.last = undefined
  }

  reset() {
    this.size = 1
    this.last = undefined
  }
}
