import type {Finger} from '../../platform/touch.ts'
import {Trail} from '../../services/Trail.ts'

/** How far a finger has moved since it landed, and how fast it moves. */
export class Drag {
  dx = 0
  dy = 0
  /** The farthest it has been from where it landed. */
  reach = 0
  private readonly trail: Trail

  constructor(private readonly start: Finger) {
    this.trail = new Trail(start)
  }

  isOf = ({id}: Finger) => id === this.start.id

  move(finger: Finger) {
    this.dx = finger.x - this.start.x
    this.dy = finger.y - this.start.y
    this.reach = Math.max(this.reach, Math.hypot(this.dx, this.dy))
    this.trail.add(finger)
  }

  /** How fast it moves downwards, in units a ms. */
  speedDown(now: number) {
    return this.trail.speed(now).y / 1000
  }
}
