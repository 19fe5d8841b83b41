import {clamp, lerp} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import {
  type Bottle,
  HELD_S,
  HOP_MS,
  homeOf,
  mouthAt,
  RACK_BOTTOM,
  STREAM_ENDS_MS,
  tipAngle,
} from './bottles.ts'
import {eOut} from './easing.ts'
import type {Ellipse} from './world.ts'

/** How high above the finger a bottle hangs. */
const LIFTED = 30
const HOME_MS = 380

type Pose = Point & {a: number; s: number}
/** The way from the bottle's mouth into the wok. */
type Fall = {x0: number; y0: number; x1: number; y1: number}
type Stream = Fall & {k: number; end?: number}

/** One of the bottles: on the rack, in the hand, or on its way home. */
export class RackBottle {
  readonly home: Point
  x: number
  y: number
  a = 0
  s = 1
  held = false
  /** Where and when its flight home began. */
  back: Readonly<Pose & {t0: number}> | undefined
  /** When it hops to be noticed. */
  hop: number | undefined
  /** Which way it is tipped over the wok; 0 if it isn't. */
  side: -1 | 0 | 1 = 0
  stream: Readonly<Stream> | undefined
  /** Where the finger pulls it. It follows a little later. */
  private tx = 0
  private ty = 0

  constructor(
    readonly cfg: Bottle,
    /** Its index on the rack. */
    i: number,
  ) {
    this.home = homeOf(cfg, i)
    this.x = this.home.x
    this.y = this.home.y
  }

  hopAt(time: number) {
    this.hop = time
  }

  // The hand

  isTakenAt({x, y}: Point) {
    const {w, h} = this.cfg
    const isHome = !this.held && !this.back
    const isBeside = Math.abs(x - this.x) < w / 2 + 8
    return isHome && isBeside && y > this.y - h / 2 - 12 && y < RACK_BOTTOM + 3
  }

  take({x, y}: Point) {
    this.held = true
    this.back = undefined
    this.tx = x
    this.ty = y - LIFTED
  }

  pull({x, y}: Point) {
    this.tx = clamp(x, 18, 342)
    this.ty = clamp(y - LIFTED, 28, 530)
  }

  letGo(now: number) {
    const {x, y, a, s} = this
    this.held = false
    this.stopStream(now)
    this.back = {t0: now, x, y, a, s}
  }

  // What comes out

  /** Where its contents fall: straight down into the wok. */
  fallInto(wok: Ellipse): Fall {
    const {x: x0, y: y0} = mouthAt(this.cfg, this, this.a, this.s)
    return {x0, y0, x1: clamp(x0, wok.x - 0.8 * wok.rx, wok.x + 0.8 * wok.rx), y1: wok.y + 4}
  }

  /** `k` is how strongly it pours, up to 1. */
  pour(fall: Fall, k: number) {
    this.stream = {...fall, y1: Math.max(fall.y0 + 8, fall.y1), k}
  }

  stopStream(now: number) {
    const {stream} = this
    if (stream && stream.end === undefined) this.stream = {...stream, end: now}
  }

  // Time

  /** Moves it after the finger, and tips it over the wok. Returns how strongly it pours, from 0 to 1. */
  carry(dt: number, wok: Ellipse, sway: number) {
    const {cfg} = this
    const follow = Math.min(1, 28 * dt)
    this.x += (this.tx - this.x) * follow
    this.y += (this.ty - this.y) * follow
    this.s += (HELD_S - this.s) * Math.min(1, 14 * dt)
    this.side = this.sideOver(wok)
    const tip = tipAngle(cfg)
    const turn = this.side ? this.side * tip : sway
    this.a += (turn - this.a) * Math.min(1, (this.side ? 9 : 12) * dt)
    if (cfg.mode !== 'pour' || !this.side) return 0
    return clamp((Math.abs(this.a) / tip - 0.7) / 0.3, 0, 1)
  }

  /** Which way to tip it to bring its mouth over the wok; 0 if neither does. */
  private sideOver(wok: Ellipse) {
    const {cfg, x, y} = this
    if (y > wok.y + 6 || y < wok.y - 270) return 0
    const opensOver = (way: number) =>
      Math.abs(mouthAt(cfg, {x, y}, way * tipAngle(cfg), HELD_S).x - wok.x) < 0.86 * wok.rx
    const ways = x <= wok.x ? ([1, -1] as const) : ([-1, 1] as const)
    return ways.find(opensOver) ?? 0
  }

  /** Moves it on its way home. Returns true in the frame in which it arrives. */
  flyHome(now: number) {
    const {back, home} = this
    if (!back) return false
    const part = clamp((now - back.t0) / HOME_MS, 0, 1)
    const way = eOut(part)
    this.x = lerp(back.x, home.x, way)
    this.y = lerp(back.y, home.y, way) - 26 * Math.sin(Math.PI * part)
    this.a = lerp(back.a, 0, way)
    this.s = lerp(back.s, 1, way)
    if (part < 1) return false
    Object.assign(this, {...home, a: 0, s: 1, side: 0, back: undefined})
    return true
  }

  /** Whether it moves, or anything falls from it. */
  isBusy(now: number) {
    const {held, back, hop, stream} = this
    if (stream?.end !== undefined && now - stream.end > STREAM_ENDS_MS) this.stream = undefined
    return held || !!back || !!this.stream || (hop !== undefined && now < hop + HOP_MS)
  }
}
