import {clamp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {ease, fade} from '../fading.ts'

type Sample = Point & {time: number}

const HALF_TURN = Math.PI
const RESTS_AFTER = 500

/** How a finger circles over the heap, or may begin to. */
export class Circles {
  private readonly samples: Sample[]
  /** The centre of its circles. */
  middle: Point
  /** In radians a second, clockwise. */
  speed = 0
  /** How far round it has gone, in radians: in all, and since its last full turn. */
  private gone = 0
  private part = 0
  private movedAt = 0
  /** It has gone so far round that it can't be doing anything else. */
  isSure = false

  constructor(at: Sample) {
    this.samples = [at]
    this.middle = at
  }

  /** `sure` is how far round, in radians, it must go to count as circling. Returns true once in each full turn. */
  move(at: Sample, sure: number) {
    const {samples} = this
    const last = samples.at(-1)!
    if (at.time - last.time < 4 && Math.hypot(at.x - last.x, at.y - last.y) < 1) return false
    samples.push(at)
    while (samples.length > 2 && at.time - samples[0]!.time > 450) samples.shift()
    const count = samples.length
    if (count < 4) return false
    const x = samples.reduce((sum, each) => sum + each.x, 0) / count
    const y = samples.reduce((sum, each) => sum + each.y, 0) / count
    this.middle = {x, y}
    const R = samples.reduce((sum, each) => sum + Math.hypot(each.x - x, each.y - y), 0) / count
    const [px, py, qx, qy] = [last.x - x, last.y - y, at.x - x, at.y - y]
    if (R < 12 || Math.hypot(px, py) < 6 || Math.hypot(qx, qy) < 6) return false
    const turn = clamp(Math.atan2(px * qy - py * qx, px * qx + py * qy), -0.9, 0.9)
    const dt = Math.max(0.006, (at.time - last.time) / 1000)
    this.speed += (turn / dt - this.speed) * ease(dt, 0.12)
    this.movedAt = at.time
    this.gone += turn
    this.part += turn
    if (Math.abs(this.gone) > sure) this.isSure = true
    if (Math.abs(this.part) < 2 * HALF_TURN) return false
    this.part -= Math.sign(this.part) * 2 * HALF_TURN
    return this.isSure
  }

  /** One display frame. The speed of a finger that rests fades. */
  slow(dt: number, now: number) {
    if (now - this.movedAt > 80) this.speed *= fade(dt, 0.15)
  }

  /** How much wind it makes, from 0 to 1. */
  get drive() {
    return this.isSure ? clamp((Math.abs(this.speed) - 1.5) / 4.5, 0, 1) : 0
  }

  rests(now: number) {
    return now - this.samples.at(-1)!.time > RESTS_AFTER
  }
}
