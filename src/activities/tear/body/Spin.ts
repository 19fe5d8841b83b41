import {clamp} from '../../../services/numbers.ts'

/** Smaller angles and speeds count as none. */
const STILL = 0.0001

/** How a turn comes to rest: from an angle and a speed at `t0`, in ms, to another angle within `D` seconds. */
type SettleCurve = {from: number; v0: number; to: number; t0: number; D: number}

/** How the toy turns about one axis, in radians and radians a second. */
export class Spin {
  angle = 0
  speed = 0
  curve: SettleCurve | undefined

  /** Keeps turning at that speed for `dt` seconds. */
  spin(speed: number, dt: number) {
    this.curve = undefined
    this.angle += speed * dt
    this.speed = speed
  }

  /** Turns with the finger. */
  follow(angle: number, speed: number) {
    this.curve = undefined
    this.angle = angle
    this.speed = speed
  }

  /**
   * Fades the speed at which the toy would be thrown. Call it in each frame in which a finger turns the toy: a finger
   * that moves sets that speed anew.
   */
  slow(rate: number, dt: number) {
    this.curve = undefined
    this.speed *= Math.exp(-rate * dt)
  }

  settle(to: number, D: number, now: number) {
    this.curve = {from: this.angle, v0: this.speed, to, t0: now, D}
  }

  /** Turns the side in front squarely to the viewer, wherever it was going. */
  stay(now: number) {
    const to = 2 * Math.PI * Math.round(this.angle / (2 * Math.PI))
    if (this.moves && this.curve?.to !== to) this.settle(to, 0.45, now)
  }

  /** Follows its curve. Returns true once it has come to rest. */
  arrives(now: number) {
    if (!this.curve) return true
    const {from, v0, to, t0, D} = this.curve
    const p = clamp((now - t0) / 1000 / D, 0, 1)
    const p2 = p * p
    const p3 = p2 * p
    this.angle = (2 * p3 - 3 * p2 + 1) * from + (p3 - 2 * p2 + p) * D * v0 + (3 * p2 - 2 * p3) * to
    this.speed =
      ((6 * p2 - 6 * p) * from + (3 * p2 - 4 * p + 1) * D * v0 + (6 * p - 6 * p2) * to) / D
    return p === 1
  }

  /** Stops, and counts the angle from 0 again. */
  rest() {
    this.curve = undefined
    this.angle = this.speed = 0
  }

  /** Where it would end if nothing stopped it. */
  get goal() {
    return this.angle + this.speed / 1.1
  }

  get moves() {
    return Math.abs(this.angle) > STILL || Math.abs(this.speed) > STILL
  }

  get rests() {
    return this.angle === 0 && this.speed === 0
  }
}
