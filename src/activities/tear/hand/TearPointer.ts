import type {Finger} from '../../../platform/touch.ts'
import {distance, type Point} from '../../../services/points.ts'
import type {TearLabel} from '../labels/TearLabel.ts'

/** A move of the hand: what a finger does from when it takes hold of something until it lets go. */
export interface TearMode {
  /** The finger has moved. */
  move?(finger: TearPointer): void
  /** One display frame. */
  frame?(finger: TearPointer, dt: number): void
  /** The label it has hold of. */
  readonly label?: TearLabel
  /** How far, and which way, it drags the toy. */
  readonly tug?: Point
  /** It works on the side that faces the viewer, so the toy must not turn meanwhile. */
  readonly isOnToy?: boolean
  /** It keeps the toy from turning by itself. */
  readonly holdsToy?: boolean
  /** It goes on even while the finger rests, as when glue gives way slowly. */
  readonly isTight?: boolean
  /** The finger lifts, or `stirs` up the wind from now on. */
  end?(finger: TearPointer, stirs: boolean): void
}

/** A finger counts as resting once it has stayed `within` this distance for `after` ms. */
const REST = {within: 8, after: 400}

/** A finger on the stage. Its speed is smoothed, as phones report positions in bursts. */
export class TearPointer implements Point {
  readonly id: number
  x: number
  y: number
  /** Where it was before its last move, and when that move came. */
  px: number
  py: number
  t: number
  vx = 0
  vy = 0
  ax = 0
  mode: TearMode | undefined
  /** Where and when it last moved too far to be resting. */
  private from: Finger
  /** Where it landed, if that was on something that doesn't come off there. */
  stuckAt: Point | undefined

  constructor(finger: Finger) {
    const {id, x, y, time} = finger
    this.id = id
    this.x = this.px = x
    this.y = this.py = y
    this.from = finger
    this.t = time
  }

  /** Sets what it does from now on. */
  does(mode: TearMode | undefined) {
    this.mode = mode
  }

  stick() {
    this.stuckAt = {x: this.x, y: this.y}
  }

  move(finger: Finger) {
    const {x, y, time} = finger
    const dt = Math.max(1, time - this.t) / 1000
    const vx = (x - this.x) / dt
    const vy = (y - this.y) / dt
    const frames = 60 * dt
    const [old, older] = [0.6 ** frames, 0.7 ** frames]
    this.ax = older * this.ax + (0.25 * (1 - older) * (vx - this.vx)) / dt
    this.vx = old * this.vx + (1 - old) * vx
    this.vy = old * this.vy + (1 - old) * vy
    this.px = this.x
    this.py = this.y
    this.x = x
    this.y = y
    this.t = time
    if (distance(this, this.from) > REST.within) this.from = finger
  }

  rests(now: number) {
    return !this.mode?.isTight && now - this.from.time > REST.after
  }

  /** The length of its last move. */
  get step() {
    return Math.hypot(this.x - this.px, this.y - this.py)
  }
}
