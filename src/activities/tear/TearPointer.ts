import type {Finger} from '../../platform/touch.ts'
import type {Point} from '../../services/points.ts'

/** A move of the hand: what a finger does from when it takes hold of something until it lets go. */
export interface TearMode {
  /** The finger has moved. */
  move?(finger: TearPointer): void
  /** One display frame. */
  frame?(finger: TearPointer, dt: number): void
  /** What it drags at the toy with. */
  readonly tug?: Point
  /** The finger lifts, or `stirs` up the wind from now on. */
  end?(finger: TearPointer, stirs: boolean): void
}

/** A finger on the stage. How fast it moves is smoothed: phones tell of its places in bursts. */
export class Pointer implements Point {
  readonly id: number
  x: number
  y: number
  /** Where it was before, and when it came from there. */
  px: number
  py: number
  t: number
  vx = 0
  vy = 0
  ax = 0
  mode: TearMode | undefined
  /** Where it landed on something that doesn't come off there. */
  stuckAt: Point | undefined

  constructor({id, x, y, time}: Finger) {
    this.id = id
    this.x = this.px = x
    this.y = this.py = y
    this.t = time
  }

  /** From now on it does that. */
  does(mode: TearMode | undefined) {
    this.mode = mode
  }

  stick() {
    this.stuckAt = {x: this.x, y: this.y}
  }

  follow({x, y, time}: Finger) {
    const dt = Math.max(1, time - this.t) / 1000
    const vx = (x - this.x) / dt
    const vy = (y - this.y) / dt
    this.ax = 0.7 * this.ax + (0.075 * (vx - this.vx)) / dt
    this.vx = 0.6 * this.vx + 0.4 * vx
    this.vy = 0.6 * this.vy + 0.4 * vy
    this.px = this.x
    this.py = this.y
    this.x = x
    this.y = y
    this.t = time
  }

  /** How far it went with its last step. */
  get step() {
    return Math.hypot(this.x - this.px, this.y - this.py)
  }
}

/** What others see of a finger: only it changes itself. */
export type TearPointer = Readonly<Pointer>
