import type {Finger} from '../../platform/touch.ts'
import {Trail} from '../../services/Trail.ts'

type Place = Pick<Finger, 'x' | 'y' | 'time'>

/** The way of a finger since it landed, and how fast it goes. */
export class Drag {
  dx = 0
  dy = 0
  /** How far away it has been. */
  reach = 0
  private readonly trail: Trail

  constructor(private readonly start: Place) {
    this.trail = new Trail(start)
  }

  move(finger: Place) {
    this.dx = finger.x - this.start.x
    this.dy = finger.y - this.start.y
    this.reach = Math.max(this.reach, Math.hypot(this.dx, this.dy))
    this.trail.add(finger)
  }

  /** Downwards, in units a ms. */
  speedDown(now: number) {
    return this.trail.speed(now).y / 1000
  }
}
