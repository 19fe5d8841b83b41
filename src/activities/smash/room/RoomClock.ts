import {
  type Curve,
  type Ease,
  ease,
  type Spring,
  springCurve,
  timingCurve,
} from '../../../platform/curves.ts'
import {time} from '../../../platform/time.ts'
import type {Val} from '../../../platform/values.ts'
import {Agenda} from '../../toy/Agenda.ts'

/** In ms. A longer gap between two frames means that the app was in the background, where the room stands still. */
const LONGEST_FRAME = 100

/** How a value gets from where it is to another number. */
export type Way = Pick<Curve, 'to' | 'ms' | 'at'>

type Run = {from: number; ms: number; step: (part: number) => void; done?: () => void}

/** The room's own time. It runs what is due and moves values, so tests can play a room without a screen. */
export class RoomClock {
  private readonly agenda = new Agenda()
  private readonly runs = new Set<Run>()
  private readonly moving = new Map<Val, () => void>()
  private last: number | undefined
  private sleep: {since: number; until: number; wake: () => void} | undefined

  get now() {
    const {sleep, agenda} = this
    return sleep ? Math.min(sleep.until, agenda.now + time.now() - sleep.since) : agenda.now
  }

  /** Calls `run` after `ms`. Returns a function that cancels the call. */
  after(ms: number, run: () => void) {
    this.wake()
    return this.agenda.after(ms, run)
  }

  every(ms: number, run: () => void) {
    this.wake()
    return this.agenda.every(ms, run)
  }

  /** Calls `step` in each frame with the share of `ms` that has passed, up to 1. Returns a function that ends this. */
  animate(ms: number, step: (part: number) => void, done?: () => void) {
    this.wake()
    const run = {from: this.now, ms, step, done}
    this.runs.add(run)
    return () => void this.runs.delete(run)
  }

  /** `done` isn't called if something else stops the value on its way. */
  move(value: Val, to: number, ms: number, easing: Ease = ease.standard, done?: () => void) {
    this.follow(value, timingCurve(value.get(), to, ms, easing), done)
  }

  /** `seen` is the share of the spring's time to play: the last swings of a short movement are too small to see. */
  spring(value: Val, to: number, kind: Spring, seen = 1) {
    const curve = springCurve(value.get(), to, 0, kind)
    this.follow(value, {...curve, ms: curve.ms * seen})
  }

  /** Moves a value to and fro between two numbers, until it is stopped. */
  swing(value: Val, ends: readonly [number, number], ms: number, easing: Ease = ease.linear) {
    const [first, second] = ends
    this.move(value, first, ms, easing, () => this.swing(value, [second, first], ms, easing))
  }

  set(value: Val, to: number) {
    this.stop(value)
    value.set(to)
  }

  stop(value: Val) {
    this.moving.get(value)?.()
    this.moving.delete(value)
  }

  /** Moves a value along `way`, instead of whatever moved it before. */
  follow(value: Val, way: Way, done?: () => void) {
    this.stop(value)
    const end = this.animate(
      way.ms,
      part => value.set(part < 1 ? way.at(part * way.ms) : way.to),
      () => {
        this.moving.delete(value)
        done?.()
      },
    )
    this.moving.set(value, end)
  }

  /**
   * While nothing moves, the clock needs no frames. Returns for how many ms that will last, and calls `wake` if
   * something new comes up before. Returns undefined while something moves.
   */
  fallAsleep(wake: () => void) {
    if (this.runs.size) return
    const {next, now} = this.agenda
    this.sleep = {since: time.now(), until: next, wake}
    return Math.ceil(next - now)
  }

  private wake() {
    const {sleep} = this
    this.catchUp()
    sleep?.wake()
  }

  private catchUp() {
    const {sleep, now} = this
    if (!sleep) return
    this.sleep = undefined
    this.last = time.now()
    this.agenda.goTo(now)
  }

  /** One display frame, at `now` in ms on any clock. */
  frame(now: number) {
    this.catchUp()
    const gap = Math.min(LONGEST_FRAME, now - (this.last ?? now))
    this.last = now
    this.agenda.goTo(this.now + gap)
    for (const run of [...this.runs]) {
      if (!this.runs.has(run)) continue // ended by a run before it
      const part = run.ms > 0 ? Math.min(1, (this.now - run.from) / run.ms) : 1
      if (part === 1) this.runs.delete(run)
      run.step(part)
      if (part === 1) run.done?.()
    }
    return gap
  }
}
