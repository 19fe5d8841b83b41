/** Tape wound round the toy. It comes off like tape off a roll: pulled at its loose end, it turns the toy. */
import {clamp} from '../../../services/numbers.ts'
import {distance, type Point} from '../../../services/points.ts'
import {type Ball, onStage, TURN, wrapped} from '../body/ball.ts'
import {ease} from '../fading.ts'
import {KIND} from '../labels/labelKinds.ts'
import {type RingLook, TearLabel} from '../labels/TearLabel.ts'
import type {TearHost} from '../TearHost.ts'
import {
  type Axis,
  pullStrength,
  ringDir,
  ringFree,
  ringPt,
  ringTailGeom,
  rootPsi,
  turnOf,
  type Winding,
} from './ringGeometry.ts'

const QUARTER = TURN / 4
/** In radians. This near to an edge of the toy, the loose end counts as being there. */
const AT_EDGE = 0.02
/** In radians a second. */
const PULL = {top: 11, perUnit: 0.065}
const SLIDE = {top: 6.5, perRadian: 12, atRest: 7}

export class TearRing extends TearLabel implements Winding {
  ori: Axis = 'h'
  unw = 0
  lam0 = 0
  wind: 1 | -1 = 1
  liftEnd: -1 | 0 | 1 = 0
  /**
   * Where a finger pulls at the loose end, relative to the toy's middle, and how far from the finger the end may be.
   */
  pull: Point | undefined
  private reach = 0
  /**
   * How far the toy was turned when nothing was unwound yet, and whether the loose end is held at an edge of the toy.
   */
  private loopStart = 0
  private pinned = true
  /** When the end was last pinned. */
  liftAt = -Infinity
  /** How fast the end slides over the toy, and how much was unwound at the last sound. */
  private slideW = 0
  private heardAt = 0

  constructor(
    private readonly host: TearHost,
    ...made: ConstructorParameters<typeof TearLabel>
  ) {
    super(...made)
  }

  /** Winds it round the toy: horizontally, or vertically at `upright.x`. */
  lay(look: RingLook, wind: 1 | -1, tilt: number, upright?: {x: number; w: number}) {
    this.look = look
    this.wind = wind
    this.a = tilt
    if (!upright) return
    this.ori = 'v'
    this.a = Math.PI / 2 + tilt
    this.x = upright.x
    this.y = 0
    this.w = upright.w
  }

  /**
   * Call once it is the outermost ring: its loose end shows at that side of the toy. In the middle of a round, which is
   * when `ball` is given, the end lies flat at first.
   */
  showEnd(side: 1 | -1, ball?: Ball) {
    this.liftEnd = side
    this.lam0 = side * QUARTER
    this.unw = this.heardAt = 0
    this.loopStart = ball ? turnOf(this, ball) : 0
    this.pinned = !ball
  }

  // Pulled

  startPull(finger: Point, ball: Ball) {
    this.take()
    this.pullTo(finger)
    this.reach = clamp(distance(finger, ringTailGeom(this, ball).e), 20, 56)
  }

  pullTo(finger: Point) {
    this.pull = finger
  }

  override letGo() {
    super.letGo()
    this.pull = undefined
  }

  /**
   * Returns how fast the toy turns when the end is pulled outwards, or nothing when the end slides over the toy
   * instead.
   */
  drive(ball: Ball, speed: number, dt: number) {
    const {d, c, f} = pullStrength(ringTailGeom(this, ball), this.pull!)
    const dir = ringDir(this)
    const behind = ringPt(this, ball)(ringFree(this) - 0.12 * dir)[2] < 0
    const outwards = c >= -0.35
    if (!this.pinned || !(outwards || behind)) return
    this.slideW = 0
    this.tighten(this.liftEnd < 0 ? -1 : 1, ball, dt)
    const force = outwards ? f : Math.max(0, d - 8)
    return speed + (dir * Math.min(PULL.top, PULL.perUnit * force) - speed) * ease(dt, 1 / 4)
  }

  /** The loose end follows the finger over the toy, until it hangs from an edge. */
  slide(ball: Ball, dt: number) {
    const psi = rootPsi(this, ball)
    const target = this.slideTarget(ball, this.pull!, psi)
    const way = (psi - target) * ringDir(this)
    this.slideW = 0
    if (way <= 1e-6) return
    const step = Math.min(way, Math.min(SLIDE.top, SLIDE.perRadian * way) * dt)
    this.pinned = false
    this.slideW = step / Math.max(dt, 0.001)
    this.unw = Math.min(1, this.unw + step / TURN)
    this.host.redraw()
    if (Math.abs(target) > QUARTER - 1e-6 && way - step < 0.004 && this.unw < 1)
      this.pinAt(target < 0 ? -1 : 1, ball)
  }

  /**
   * Returns where on the band the end comes near enough to the finger. It can only move on, as tape doesn't wind itself
   * up again.
   */
  private slideTarget(ball: Ball, finger: Point, psi: number) {
    const at = ringPt(this, ball)
    const turned = turnOf(this, ball)
    const reach = (q: number) => distance(finger, onStage(at(q - turned), ball))
    if (reach(psi) <= this.reach) return psi
    const edge = -ringDir(this) * QUARTER
    let best = psi
    let least = Infinity
    for (let i = 0; i <= 48; i++) {
      const q = psi + ((edge - psi) * i) / 48
      if (reach(q) >= least) continue
      best = q
      least = reach(q)
    }
    const steps = Math.max(1, Math.ceil(Math.abs(best - psi) / 0.03))
    for (let k = 1; k < steps; k++) {
      const q = psi + ((best - psi) * k) / steps
      if (reach(q) <= this.reach) return q
    }
    return best
  }

  /** Holds the loose end at that side of the toy: from now on tape comes off there as the toy turns. */
  private pinAt(side: 1 | -1, ball: Ball) {
    const dir = ringDir(this)
    this.liftEnd = side
    this.wind = dir === side ? 1 : -1
    this.loopStart = turnOf(this, ball) - dir * TURN * this.unw
    this.lam0 = side * QUARTER - this.loopStart
    this.pinned = true
  }

  // At rest

  /** Call when the toy has come to rest and its turn counts from 0 again. What is unwound stays unwound. */
  forget(turn: number) {
    this.loopStart -= turn
  }

  /** While the toy rests, moves the loose end to an edge, where it can be pulled. */
  tidyEnd(ball: Ball, dt: number) {
    const side = rootPsi(this, ball) < 0 ? -1 : 1
    if (!this.tighten(side, ball, dt) || (this.pinned && this.liftEnd === side)) return
    this.pinAt(side, ball)
    this.liftAt = this.host.now
  }

  /**
   * After each tug the toy swings back and takes the loose end along. This makes the ring slip round the toy until the
   * end is at the edge again; what is unwound stays unwound. Returns true once it is there.
   */
  private tighten(side: 1 | -1, ball: Ball, dt: number) {
    const psi = rootPsi(this, ball)
    const way = wrapped(side * QUARTER - psi)
    if (Math.abs(way) < 1e-9) return true
    // Behind the toy nobody sees it jump.
    const most = Math.abs(psi) > QUARTER + AT_EDGE ? Infinity : SLIDE.atRest * dt
    const step = clamp(way, -most, most)
    this.lam0 += step
    this.loopStart -= step
    this.host.redraw()
    return step === way
  }

  // Unwinding

  /** Call in each frame, once the toy has turned. Returns true when all of the ring is off. */
  unwind(ball: Ball, speed: number) {
    const {host} = this
    const dir = ringDir(this)
    const angle = turnOf(this, ball)
    const turned = ((angle - this.loopStart) * dir) / TURN
    if (this.pinned) {
      if (turned <= this.unw) return false
      this.unw = turned
    } else {
      // While the end lies flat, turning the toy unwinds nothing.
      if (turned > this.unw) this.loopStart = angle - dir * TURN * this.unw
      if (this.unw <= this.heardAt && this.unw < 1) return false
    }
    host.redraw()
    if ((this.unw - this.heardAt) * TURN * ball.rx >= KIND.wrap.step) {
      this.heardAt = this.unw
      host.sound('tick', 'wrap', this.speedOff(speed) * ball.rx)
      host.hapticTick('wrap')
    }
    return this.unw >= 1
  }

  /** How fast it comes off while the toy turns at `speed`. */
  speedOff(speed: number) {
    return this.pinned ? Math.abs(speed) : this.slideW
  }

  // How it looks

  /** Whether the end lies flat, so that there is nothing to pull at. */
  get headLoose() {
    return !this.pinned && !this.pull
  }

  /** Whether the loose end hangs from the lower part of the toy. */
  hangsLow(ball: Ball) {
    return this.liftEnd !== 0 && ringTailGeom(this, ball).e.y > 0.7 * ball.ry
  }

  /** How far the loose end has sprung out since it was pinned, from 0 to 1. */
  headLift(now: number) {
    return 1 - (1 - clamp((now - this.liftAt) / 260, 0, 1)) ** 3
  }
}

export const isRing = (label: TearLabel): label is TearRing => label.kind === 'wrap'
