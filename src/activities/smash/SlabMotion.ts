import {type Ease, ease} from '../../platform/curves.ts'
import {isReducedMotion} from '../../platform/screen.ts'
import {from, keyed, Val} from '../../platform/values.ts'
import {clamp, rnd} from '../../services/numbers.ts'
import {HAMMER_CHARGED, HAMMER_RAISED, HAMMER_RECOIL} from './hammerPose.ts'
import type {RoomClock} from './room/RoomClock.ts'
import type {SlabHit} from './Slab.ts'
import type {SmashMaterial} from './smashMaterials.ts'

export const CHARGE_MS = 700
const SWING_MS = 40

/** How the slab stands: moved, turned and squashed about its middle. */
export type SlabPose = {x: number; y: number; rotate: number; scaleX: number; scaleY: number}

const JOLT_MS = 34
const KNOCK_MS = 55
/** A blow is seen in its own frame: by then all that it moves is on its way. */
const HEAD_START = 0.35

/** Parts of a spring's time: what is left after them is less than the eye sees. */
const SEEN = {slab: 0.6, stage: 0.45}

const trembling = keyed([0.8, 1], [0, 1.8], true)

/** Whatever swings, trembles and gives way. Nothing renders for it. */
export class SlabMotion {
  readonly charge = new Val()
  readonly tremble = new Val()
  private readonly knockX = new Val()
  private readonly knockY = new Val()
  private readonly tilt = new Val()
  private readonly slant = new Val()
  private readonly squash = new Val()
  private readonly joltX = new Val()
  private readonly joltY = new Val()

  readonly hammer = {
    lift: new Val(HAMMER_RAISED),
    show: new Val(),
    pop: new Val(1),
    jitter: from([this.tremble, this.charge], (side, part) => side * trembling(part)),
  }
  readonly stage = {x: this.joltX, y: this.joltY}
  readonly slab = {
    x: from(
      [this.tremble, this.charge, this.knockX],
      (side, part, knock) => side * 3.5 * part + knock,
    ),
    y: this.knockY,
    rotate: from([this.tilt, this.slant], (tilt, slant) => tilt + slant),
    scale: from([this.charge], part => 1 - 0.035 * part),
    scaleX: from([this.squash], by => 1 + 0.05 * by),
    scaleY: from([this.squash], by => 1 - 0.07 * by),
  }

  constructor(private readonly clock: RoomClock) {}

  /** For a new slab. */
  reset() {
    const {charge, tremble, knockX, knockY, tilt, slant, squash, hammer} = this
    for (const value of [charge, tremble, knockX, knockY, tilt, slant, squash, hammer.show])
      this.clock.set(value, 0)
  }

  raise() {
    const {clock, charge, tremble, hammer} = this
    clock.set(charge, 0)
    clock.move(charge, 1, CHARGE_MS, ease.linear)
    clock.set(tremble, 0)
    if (!isReducedMotion()) clock.swing(tremble, [1, -1], 52, ease.standard)
    clock.set(hammer.show, 1)
    clock.set(hammer.pop, 0)
    clock.move(hammer.pop, 1, 60)
    clock.set(hammer.lift, HAMMER_RAISED)
    clock.move(hammer.lift, HAMMER_CHARGED, CHARGE_MS, ease.out(ease.quad))
  }

  /** Comes down, and strikes in the frame that shows it there. Without a blow it only fades. */
  letGo(strike?: () => void) {
    const {clock, charge, tremble, hammer} = this
    clock.set(tremble, 0)
    clock.move(charge, 0, 90)
    if (strike) clock.move(hammer.lift, 0, SWING_MS, ease.quad, strike)
    else {
      clock.stop(hammer.lift)
      clock.move(hammer.show, 0, 90)
    }
  }

  recoil() {
    const {clock, hammer} = this
    clock.set(hammer.lift, 0)
    clock.move(hammer.lift, HAMMER_RECOIL, 110, ease.out(ease.quad))
    clock.move(hammer.show, 0, 200, late(0.25))
  }

  /** The slab gives way to a blow and swings back. */
  knock(
    {x, y, power}: SlabHit,
    {width, height}: {width: number; height: number},
    m: SmashMaterial,
  ) {
    const side = clamp((x - width / 2) / Math.max(1, width / 2), -1, 1)
    const isLow = y > height / 2
    const friction = m.wobble ?? 4
    const isGoo = m.kind === 'goo'
    const swing = {friction, tension: 150}
    this.hit(this.knockX, -side * (5 + 9 * power), KNOCK_MS, swing)
    this.hit(this.knockY, 4 + 11 * power, KNOCK_MS, swing)
    this.hit(this.tilt, side * (2.5 + 4 * power) * (isLow ? -1 : 1), KNOCK_MS, swing)
    this.hit(this.squash, (0.5 + 0.5 * power) * (isGoo ? 2.4 : 1), KNOCK_MS, {
      friction,
      tension: isGoo ? 110 : 140,
    })
  }

  private hit(value: Val, to: number, ms: number, back: {friction: number; tension: number}) {
    const {clock} = this
    clock.set(value, value.get() + HEAD_START * (to - value.get()))
    clock.move(value, to, ms * (1 - HEAD_START), ease.out(ease.quad), () =>
      clock.spring(value, 0, back, SEEN.slab),
    )
  }

  slantTo(degrees: number) {
    this.clock.spring(this.slant, degrees, {friction: 4, tension: 90})
  }

  /** Holds the slab as it stands, for what flies off it. */
  freeze(): SlabPose {
    const {clock, charge, tremble, knockX, knockY, tilt, slant, squash, slab} = this
    for (const value of [charge, tremble, knockX, knockY, tilt, slant, squash]) clock.stop(value)
    const scale = slab.scale.get()
    return {
      x: slab.x.get(),
      y: slab.y.get(),
      rotate: slab.rotate.get(),
      scaleX: scale * slab.scaleX.get(),
      scaleY: scale * slab.scaleY.get(),
    }
  }

  shakeStage(strength: number) {
    if (isReducedMotion()) return
    const reach = 2.5 + 13 * strength
    const steps = strength > 0.7 ? 6 : 4
    for (const value of [this.joltX, this.joltY]) {
      const go = (step: number) => {
        if (step === steps)
          return this.clock.spring(value, 0, {friction: 5, tension: 220}, SEEN.stage)
        const to = rnd(-1, 1) * reach * (1 - step / steps)
        if (step === 0) this.clock.set(value, value.get() + HEAD_START * (to - value.get()))
        this.clock.move(value, to, JOLT_MS, undefined, () => go(step + 1))
      }
      go(0)
    }
  }
}

/** Nothing happens in the first part of the time. */
const late =
  (wait: number): Ease =>
  part =>
    ease.standard(Math.max(0, (part - wait) / (1 - wait)))
