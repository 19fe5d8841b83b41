import {type Curve, ease, timingCurve} from '../../../platform/curves.ts'
import {time} from '../../../platform/time.ts'
import {mod} from '../../../services/numbers.ts'
import type {Beat} from './beatClock.ts'

/** Beats in a cycle: three lights take turns. */
const CYCLE = 3
/** In seconds. Nobody sees a smaller drift. */
const DRIFT = 0.04
const RISE_MS = 260
const FALL_MS = 320
/** Time between two frames of a glow that rises or falls, in ms. */
const STEP_MS = 20

/** How something looks at this point of the cycle, `beat` 0 to 3. `glow` is 0 at rest, and rises to 1 for a dance. */
export type Look = (beat: number, glow: number) => {opacity?: number; transform?: string}

type Dancer = {
  element: HTMLElement
  look: Look
  /** Points of the cycle between which the look changes evenly; none if it depends only on the glow. */
  moments: readonly number[]
  run?: Animation
}

/** Moves elements with the music. The animations run by themselves, and are corrected when they drift. */
export class BeatLights {
  private readonly dancers = new Set<Dancer>()
  private anchor: (Beat & {at: number}) | undefined
  private glow: {curve: Curve; at: number} = {curve: timingCurve(0, 0, 0), at: 0}

  /** Ties an element to the beat. Returns a function that unties it. The look and the moments must stay the same. */
  tie(element: HTMLElement, look: Look, moments: readonly number[]) {
    const dancer: Dancer = {element, look, moments}
    Object.assign(element.style, look(0, 0))
    this.dancers.add(dancer)
    if (this.anchor) this.set(dancer, time.now())
    return () => {
      halt(dancer)
      this.dancers.delete(dancer)
    }
  }

  /** Starts the lights unless they already run. */
  begin(beat: Beat) {
    if (!this.anchor) this.run(beat)
  }

  /** Starts the lights, or corrects them if they have drifted or the tempo has changed. */
  follow(beat: Beat) {
    const same = this.anchor?.beatSeconds === beat.beatSeconds
    const drift = Math.abs(beat.beat - this.beatAt(time.now())) * beat.beatSeconds
    if (!same || drift >= DRIFT) this.run(beat)
  }

  /** Fades everything to how it looks without music. */
  rest() {
    if (!this.anchor) return
    const now = time.now()
    const beat = place(this.beatAt(now))
    this.turnTo(0, FALL_MS, now)
    this.anchor = undefined
    for (const dancer of this.dancers) {
      halt(dancer)
      Object.assign(dancer.element.style, dancer.look(0, 0))
      dancer.run = this.fade(dancer, now, () => beat)
      // An animation held at its end would stay as the phone last drew it, which may be half lit.
      dancer.run.onfinish = () => halt(dancer)
    }
  }

  private run(beat: Beat) {
    const now = time.now()
    if (!this.anchor) this.turnTo(1, RISE_MS, now)
    this.anchor = {...beat, at: now}
    for (const dancer of this.dancers) this.set(dancer, now)
  }

  /** First the glow rises, then the cycle starts. With both at once, the compositor couldn't run the animations. */
  private set(dancer: Dancer, now: number) {
    halt(dancer)
    if (now < this.glow.at + this.glow.curve.ms) {
      dancer.run = this.fade(dancer, now, at => place(this.beatAt(at)))
      dancer.run.onfinish = () => this.goRound(dancer)
    } else this.goRound(dancer)
  }

  private goRound(dancer: Dancer) {
    const {element, look, moments} = dancer
    const now = time.now()
    halt(dancer)
    Object.assign(element.style, look(0, 1))
    if (!moments.length) return
    const frames = moments.map(moment => ({offset: moment / CYCLE, ...look(moment, 1)}))
    dancer.run = element.animate(frames, {
      fill: 'backwards', // the time of the current frame is a little before `now`
      duration: CYCLE * this.anchor!.beatSeconds * 1000,
      iterations: Number.POSITIVE_INFINITY,
      iterationStart: place(this.beatAt(now)) / CYCLE,
    })
    dancer.run.startTime = now
  }

  private fade({element, look}: Dancer, now: number, beatAt: (at: number) => number) {
    const {curve, at: begun} = this.glow
    const ms = begun + curve.ms - now
    const steps = Math.ceil(ms / STEP_MS)
    const frames = Array.from({length: steps + 1}, (_, i) => {
      const at = now + (ms * i) / steps
      return {...look(beatAt(at), curve.at(at - begun))}
    })
    const run = element.animate(frames, {duration: ms, fill: 'both'})
    run.startTime = now
    return run
  }

  private turnTo(to: number, ms: number, now: number) {
    const {curve, at} = this.glow
    this.glow = {curve: timingCurve(curve.at(now - at), to, ms, ease.out(ease.quad)), at: now}
  }

  private beatAt(now: number) {
    const {beat, beatSeconds, at} = this.anchor ?? {beat: 0, beatSeconds: 1, at: now}
    return beat + (now - at) / 1000 / beatSeconds
  }
}

/** Where a beat is in the cycle. It may be negative, as before the first beat. */
const place = (beat: number) => mod(beat, CYCLE)

function halt(dancer: Dancer) {
  dancer.run?.cancel()
  dancer.run = undefined
}
