import {ease} from '../../../platform/curves.ts'
import {isReducedMotion} from '../../../platform/screen.ts'
import {Val} from '../../../platform/values.ts'
import {clamp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {
  type Framing,
  overviewFraming,
  type RoomFraming,
  roomFraming,
  type SlabRect,
  slabFraming,
} from './geometry.ts'
import type {RoomClock} from './RoomClock.ts'

const slow = ease.inOut(ease.sin)
const cubicOut = ease.out(ease.cubic)

/**
 * In ms after a finger has left: when the view moves on to where it was going, and when an overview ends. That is just
 * after the hammer has come down.
 */
const SETTLES_AFTER = 600
const LOOK_ENDS_AFTER = 60

/** What the stage shows: the wall behind the slab, the room from one end to the other, or all of it at once. */
export class RoomCamera {
  width = 0
  height = 0
  private room: RoomFraming = {s: 1, x: 0, y: 0, panMax: 0}
  private slab: Framing = this.room
  private all: Framing = this.room
  /** Goes up each time the stage changes its size. */
  readonly fitted = new Val()
  /** How far the view has gone to the right. */
  readonly pan = new Val()
  readonly overview = new Val()
  /** The pan that the view is moving to, or was when a finger stopped it. */
  private goal?: number
  private endWait = () => {}
  private held = false

  constructor(
    private readonly clock: RoomClock,
    private readonly roomW: number,
    /** 0 shows the wall behind the slab, 1 the room. */
    readonly pull: Val,
  ) {}

  fit(width: number, height: number, board: SlabRect) {
    this.width = width
    this.height = height
    this.room = roomFraming(width, height, this.roomW)
    this.slab = slabFraming(board)
    this.all = overviewFraming(this.room, width, height, this.roomW)
    // The view may have been moving to a place that is now outside the room.
    const rest = this.goal ?? this.pan.get()
    this.goal = undefined
    this.endWait()
    this.clock.set(this.pan, clamp(rest, 0, this.panMax))
    this.fitted.set(this.fitted.get() + 1)
  }

  /** How far the view can go to the right; 0 when the whole room shows. */
  get panMax() {
    return this.room.panMax
  }

  /** How large a unit of the room is on the stage, once the view is in the room. */
  get scale() {
    return this.room.s
  }

  /** Where the room's upper left corner is on the stage at the moment, and how large a unit is. */
  seen(): Framing {
    const pulled = clamp(this.pull.get(), 0, 1)
    const overview = this.overview.get()
    const at = (name: 'x' | 'y' | 's') =>
      this.slab[name] +
      (this.room[name] - this.slab[name]) * pulled +
      (this.all[name] - this.room[name]) * overview
    const s = at('s')
    return {s, x: at('x') - this.pan.get() * (1 - overview) * s, y: at('y')}
  }

  toRoom = ({x, y}: Point): Point => ({
    x: (x - this.room.x) / this.scale + this.pan.get(),
    y: (y - this.room.y) / this.scale,
  })

  /** The point of the room that shows at this place on the stage, even during the overview. */
  under(place: Point): Point {
    const {x, y, s} = this.seen()
    return {x: (place.x - x) / s, y: (place.y - y) / s}
  }

  toStage = ({x, y}: Point): Point => ({
    x: this.room.x + (x - this.pan.get()) * this.scale,
    y: this.room.y + y * this.scale,
  })

  /** The left and right ends of what shows of the room. */
  visible() {
    const left = -this.room.x / this.scale + this.pan.get()
    return [left, left + this.width / this.scale] as const
  }

  // The pull from the slab into the room

  /** Stops the pull where it is, and returns how far that is, 0 to 1. */
  holdPull() {
    this.clock.stop(this.pull)
    return this.pull.get()
  }

  pullTo(part: number) {
    this.pull.set(clamp(part, 0, 1))
  }

  /** Lets the view go back to the slab. */
  dropPull() {
    this.clock.move(this.pull, 0, 280, cubicOut)
  }

  pullDown(done: () => void) {
    const {clock, pull} = this
    clock.move(pull, 1, Math.max(420, 1200 * (1 - pull.get())), cubicOut, done)
  }

  /** Shows for a moment that there is more below. */
  nudge() {
    const {clock, pull} = this
    if (pull.get() > 0.01 || isReducedMotion()) return
    clock.move(pull, 0.16, 500, slow, () => clock.move(pull, 0, 500, slow))
  }

  // To the sides

  /** Pans the view. Beyond the room's ends it gives only a little. */
  panTo(pan: number) {
    this.goal = undefined
    this.clock.set(this.pan, stretch(pan, this.panMax))
  }

  snapPan(to: number) {
    this.endWait()
    this.goal = to
    this.clock.move(this.pan, to, 280, cubicOut, () => {
      this.goal = undefined
    })
  }

  /** Stops the view under a finger, which would otherwise miss what it aims at. */
  hold() {
    this.held = true
    this.endWait()
    this.clock.stop(this.pan)
    this.clock.stop(this.overview)
  }

  /** Lets the view move on to where it was going, once the hammer has struck and gone. */
  letGo() {
    const {goal, clock} = this
    this.held = false
    if (goal !== undefined) this.endWait = clock.after(SETTLES_AFTER, () => this.snapPan(goal))
    if (this.overview.get()) clock.after(LOOK_ENDS_AFTER, () => this.held || this.endLook())
  }

  get nearEnd() {
    return this.pan.get() > this.panMax / 2 ? this.panMax : 0
  }

  /** Shows for a moment that there is more to the right. */
  peek() {
    const {clock, pan} = this
    if (pan.get() || !this.panMax || isReducedMotion()) return
    this.goal = 0
    clock.move(pan, 46, 650, slow, () =>
      clock.move(pan, 0, 650, slow, () => {
        this.goal = undefined
      }),
    )
  }

  /** Shows the whole room at once, for a while. */
  lookAround() {
    const {clock, overview} = this
    const cubic = ease.inOut(ease.cubic)
    clock.move(overview, 1, 650, cubic, () =>
      clock.after(1500, () => {
        if (overview.get() === 1 && !this.held) clock.move(overview, 0, 650, cubic)
      }),
    )
  }

  /** Ends the overview, as players want to see what they do. */
  endLook() {
    if (this.overview.get()) this.clock.move(this.overview, 0, 160, ease.out(ease.quad))
  }
}

function stretch(pan: number, panMax: number) {
  const give = (beyond: number) => 28 * (1 - Math.exp(-beyond / 90))
  if (pan < 0) return -give(-pan)
  return pan > panMax ? panMax + give(pan - panMax) : pan
}
