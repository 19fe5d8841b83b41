import type {Finger} from '../../platform/touch.ts'

/** Who holds still this long, in ms, no longer flicks. */
const MEMORY = 70

type Point = Pick<Finger, 'x' | 'y' | 'time'>

/** The way of a finger since it landed, and how fast it goes. */
export class Drag {
  dx = 0
  dy = 0
  /** How far away it has been. */
  reach = 0
  private trail: Point[]

  constructor(private readonly start: Point) {
    this.trail = [start]
  }

  move(finger: Point) {
    this.dx = finger.x - this.start.x
    this.dy = finger.y - this.start.y
    this.reach = Math.max(this.reach, Math.hypot(this.dx, this.dy))
    const recent = this.trail.filter(({time}) => finger.time - time <= MEMORY)
    this.trail = [...(recent.length ? recent : this.trail.slice(-1)), finger]
  }

  /** Downwards, in units a ms. */
  speedDown(now: number) {
    const [first, last] = [this.trail[0]!, this.trail.at(-1)!]
    const ms = last.time - first.time
    return ms > 0 && now - last.time <= MEMORY ? (last.y - first.y) / ms : 0
  }
}
