import type {Point} from './points.ts'

type Step = Point & {time: number}

/** In ms. Steps older than this no longer count for the speed. */
const LATELY = 90
/** In ms. A finger that has held still for this long no longer flicks. */
const RESTS = 80
/** In ms. A page that was busy hears of several steps at once. Of steps this close together, only the last counts. */
const AT_ONCE = 4

/** The last steps of a finger, which tell how fast it moves. */
export class Trail {
  private steps: readonly Step[]

  constructor(start: Step) {
    this.steps = [start]
  }

  add(step: Step) {
    const before = this.steps.filter(({time}) => step.time - time >= AT_ONCE)
    const recent = before.filter(({time}) => step.time - time <= LATELY)
    // A slow phone reports so few steps that all may be older. The last one is kept, as a speed takes two.
    this.steps = [...(recent.length ? recent : before.slice(-1)), step]
  }

  /** The speed of a finger that lifts `now`, in units a second. */
  speed(now: number): Point {
    const [first, last] = [this.steps[0]!, this.steps.at(-1)!]
    if (now - last.time >= RESTS) return {x: 0, y: 0}
    const seconds = Math.max(16, last.time - first.time) / 1000
    return {x: (last.x - first.x) / seconds, y: (last.y - first.y) / seconds}
  }
}
