import type {Finger} from '../../platform/touch.ts'
import type {Point} from '../../services/points.ts'
import {angDiff, fromMiddle} from './ring.ts'
import {Gesture, rimShare, SquishFinger, type Touched} from './SquishFinger.ts'
import type {Temper} from './Temper.ts'

/** A finger that lands this soon after the first one squeezes together with it, in ms. */
const TOGETHER = 350
/** Where fingers rub the blob, in radii from its middle. */
const RUBBED = {least: 0.18, most: 1.05}
const DIZZY = {rub: 7, ms: 1700, left: 3}

/**
 * All fingers on the blob, and what comes of them: squeezes, taps, rubbing, flicks. How one of them presses or pulls is
 * in `SquishFinger`.
 */
export class Fingers {
  private readonly held = new Map<number, SquishFinger>()
  private gesture: Gesture | undefined
  /** How much the blob has been rubbed lately, and how much since that was last felt. */
  private rubbed = 0
  private unfeltRub = 0

  constructor(
    private readonly blob: Touched,
    private readonly temper: Temper,
  ) {}

  has = (id: number) => this.held.has(id)

  /** Whether no finger is down, and none has rubbed the blob lately. */
  get rest() {
    return !this.held.size && !this.rubbed
  }

  /** Forgets all fingers without treating them as lifted. */
  cancelAll() {
    this.held.clear()
    this.gesture = undefined
  }

  /** One display frame: each finger presses or pulls the blob. */
  frame(dt: number) {
    const {held} = this
    const {body, shell} = this.blob
    body.kneading.begin(held.size > 0)
    for (const finger of held.values()) finger.knead()
    body.kneading.end()
    shell.tick(held.values())
    this.rubbed = Math.max(0, this.rubbed - 2 * dt)
  }

  // Landing

  down({id, x, y}: Finger) {
    const {body, shell} = this.blob
    this.up(id) // in case nobody reported that it lifted
    if (!this.held.size) body.remember()
    const finger = new SquishFinger(this.blob, {x, y}, this.joinGesture())
    this.held.set(id, finger)
    if (finger.away) return
    body.spin.brake()
    if (!shell.down(finger)) this.feelPress()
  }

  private joinGesture() {
    const {gesture, held} = this
    const {now} = this.blob.clock
    const isHeld = [...held.values()].some(finger => finger.gesture === gesture)
    if (gesture && isHeld && now - gesture.since < TOGETHER) return gesture
    this.gesture = new Gesture(now)
    return this.gesture
  }

  private feelPress() {
    const {material} = this.blob
    material.haptic('selection')
    material.sound('press')
  }

  // Moving

  move({id, x, y}: Finger) {
    const finger = this.held.get(id)
    if (!finger) return
    const step = Math.hypot(x - finger.x, y - finger.y)
    if (finger.mode === 'press') this.rub(finger, {x, y}, step)
    finger.move({x, y})
    this.blob.shell.rub(finger, step)
    if (finger.comeIn()) this.feelPress()
  }

  /** Rubbed round and round, the blob gets dizzy. */
  private rub(from: Point, to: Point, step: number) {
    const {body, material} = this.blob
    const {radius} = body
    const {distance, angle} = fromMiddle(body, to)
    if (distance < RUBBED.least * radius || distance > RUBBED.most * radius) return
    const turn = Math.abs(angDiff(angle, fromMiddle(body, from).angle))
    const rubbed = turn * Math.min(1, distance / radius) + (0.35 * step) / radius
    this.rubbed += rubbed
    this.unfeltRub += rubbed
    if (this.unfeltRub > 0.42) {
      this.unfeltRub = 0
      material.haptic('selection')
      material.sound('rub')
    }
    if (this.rubbed <= DIZZY.rub || this.temper.isDizzy) return
    this.rubbed = DIZZY.left
    this.temper.makeDizzy(DIZZY.ms)
  }

  // Lifting

  up(id: number) {
    const {held} = this
    const finger = held.get(id)
    held.delete(id)
    if (!finger || finger.away) return
    finger.up()
    const isLast = !held.size
    const kick = isLast ? finger.kick : 0
    if (isLast) this.blob.body.fling()
    if (kick) this.flick(finger, kick)
    else this.release(finger, isLast)
  }

  /** Spins the blob. It keeps no dent from a flick. */
  private flick(finger: SquishFinger, kick: number) {
    const {body, clock} = this.blob
    body.startSpin(kick)
    body.recall()
    finger.dropDimple()
    finger.gesture.up(clock.now)
  }

  private release(finger: SquishFinger, isLast: boolean) {
    const {body, clock, material} = this.blob
    const {gesture, peak, isTap} = finger
    const isFelt = gesture.up(clock.now) || isTap
    if (isTap) this.knock(finger)
    if (isFelt) {
      material.haptic(material.physics.releaseStyle)
      finger.sound(isTap ? 'tap' : 'release')
    }
    if ((isTap || peak >= 0.35) && gesture.count())
      this.temper.squeezed(isTap ? 0.25 : peak, finger.x, !isLast)
    if (peak >= 0.6) this.temper.cheer(650)
    if (isLast) body.startWobble()
  }

  /** A tap at the rim knocks the rim in; in the middle it makes the whole blob jump. */
  private knock(finger: SquishFinger) {
    const {body} = this.blob
    const {distance, angle} = fromMiddle(body, finger)
    body.knock(angle, rimShare(distance, body.radius))
  }
}
