import {ease, type Spring} from '../../platform/curves.ts'
import {isReducedMotion} from '../../platform/screen.ts'
import {from, type Motion, Val} from '../../platform/values.ts'
import {clamp, rnd} from '../../services/numbers.ts'
import type {Size} from '../../services/points.ts'
import type {Hammer} from './Hammer.ts'
import type {RoomClock} from './room/RoomClock.ts'
import type {SlabHit} from './Slab.ts'
import type {SmashMaterial} from './smashMaterials.ts'

/** How the slab is moved, and turned and squashed about its middle. */
export type SlabPose = {x: number; y: number; rotate: number; scaleX: number; scaleY: number}

const JOLT_MS = 34
const KNOCK_MS = 55
/** The share of its way that a knock or jolt covers at once, so that a blow is seen in its own frame. */
const HEAD_START = 0.35

/** The share of a spring's time to play. What is left of its swings after that is too small to be seen. */
const SEEN = {slab: 0.6, stage: 0.45}

/** Moves the slab as the hammer charges and strikes, and jolts the stage. None of that causes a render. */
export class SlabMotion {
  private readonly knockX = new Val()
  private readonly knockY = new Val()
  private readonly tilt = new Val()
  private readonly slant = new Val()
  private readonly squash = new Val()
  private readonly joltX = new Val()
  private readonly joltY = new Val()
  /** The slab's scale when it burst. */
  private heldScale?: number

  readonly stage: Motion = {x: this.joltX, y: this.joltY}
  readonly slab

  constructor(
    private readonly clock: RoomClock,
    {tremble, charge}: Hammer,
  ) {
    this.slab = {
      x: from([tremble, charge, this.knockX], (side, part, knock) => side * 3.5 * part + knock),
      y: this.knockY,
      rotate: from([this.tilt, this.slant], (tilt, slant) => tilt + slant),
      scale: from([charge], part => this.heldScale ?? 1 - 0.035 * part),
      scaleX: from([this.squash], by => 1 + 0.05 * by),
      scaleY: from([this.squash], by => 1 - 0.07 * by),
    }
  }

  /** Call this for each new slab. */
  reset() {
    const {knockX, knockY, tilt, slant, squash} = this
    this.heldScale = undefined
    for (const value of [knockX, knockY, tilt, slant, squash]) this.clock.set(value, 0)
  }

  /** The slab gives way to a blow and swings back. */
  knock({x, y, power}: SlabHit, {width, height}: Size, {wobble = 4, kind}: SmashMaterial) {
    const side = clamp((x - width / 2) / Math.max(1, width / 2), -1, 1)
    const isLow = y > height / 2
    const isGoo = kind === 'goo'
    const swing = {friction: wobble, tension: 150}
    const squeeze = {friction: wobble, tension: isGoo ? 110 : 140}
    this.hit(this.knockX, -side * (5 + 9 * power), swing)
    this.hit(this.knockY, 4 + 11 * power, swing)
    this.hit(this.tilt, side * (2.5 + 4 * power) * (isLow ? -1 : 1), swing)
    this.hit(this.squash, (0.5 + 0.5 * power) * (isGoo ? 2.4 : 1), squeeze)
  }

  private hit(value: Val, to: number, back: Spring) {
    const {clock} = this
    clock.set(value, value.get() + HEAD_START * (to - value.get()))
    clock.move(value, to, KNOCK_MS * (1 - HEAD_START), ease.out(ease.quad), () =>
      clock.spring(value, 0, back, SEEN.slab),
    )
  }

  slantTo(degrees: number) {
    this.clock.spring(this.slant, degrees, {friction: 4, tension: 90})
  }

  /** Stops the slab and returns its present pose, from which its pieces can start. */
  freeze(): SlabPose {
    const {clock, knockX, knockY, tilt, slant, squash, slab} = this
    for (const value of [knockX, knockY, tilt, slant, squash]) clock.stop(value)
    const scale = slab.scale.get()
    this.heldScale = scale
    return {
      x: slab.x.get(),
      y: slab.y.get(),
      rotate: slab.rotate.get(),
      scaleX: scale * slab.scaleX.get(),
      scaleY: scale * slab.scaleY.get(),
    }
  }

  shakeStage = (strength: number) => {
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
