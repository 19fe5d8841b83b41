/** Movement on the compositor: started once, then no script per frame. For presses, loops, shards, pops. */
import {type Curve, type Ease, type Spring, springCurve, timingCurve} from './curves.ts'
import {time} from './time.ts'

const easings = new Map<string, string>()

/** The curve as easing text, a point every 10 ms; 25 ms would cut the peaks of springs. */
function easingOf(curve: Curve, key?: string) {
  const known = key && easings.get(key)
  if (known) return known
  const steps = Math.max(2, Math.ceil(curve.ms / 10))
  const way = curve.to - curve.from || 1
  const points = Array.from({length: steps + 1}, (_, i) =>
    i === steps ? '1' : ((curve.at((i / steps) * curve.ms) - curve.from) / way).toFixed(3),
  )
  const text = `linear(${points.join()})`
  if (key) easings.set(key, text)
  return text
}

type Styles = Record<string, string | number>
type Tied = {element: HTMLElement | SVGElement; styles: (value: number) => Styles; run?: Animation}

/**
 * One number that moves tied elements on the compositor. Styles must change evenly with the number, as
 * `translate(2px)` and `opacity` do; springs may carry it beyond its target. A new flight starts from the value
 * and speed reached.
 */
export class Flight {
  private tied = new Set<Tied>()
  private curve: Curve | undefined
  private startedAt = 0
  private value: number

  constructor(value = 0) {
    this.value = value
  }

  get() {
    const gone = time.now() - this.startedAt
    return this.curve && gone < this.curve.ms ? this.curve.at(gone) : this.value
  }

  /** Returns the call that unties it; good as a `ref`. */
  tie(element: HTMLElement | SVGElement, styles: (value: number) => Styles) {
    const tied: Tied = {element, styles}
    this.tied.add(tied)
    Object.assign(element.style, styles(this.get()))
    return () => {
      tied.run?.cancel()
      this.tied.delete(tied)
    }
  }

  set(value: number) {
    this.curve = undefined
    this.value = value
    for (const each of this.tied) {
      each.run?.cancel()
      Object.assign(each.element.style, each.styles(value))
    }
  }

  /** `done` is called for a flight that reached its end. */
  spring(to: number, spring: Spring, done?: () => void) {
    const speed = this.speed()
    const from = this.get()
    const curve = springCurve(from, to, speed, spring)
    // From rest, all ways of one length in time have the same shape.
    this.fly(curve, speed === 0 ? JSON.stringify([spring, curve.ms]) : undefined, done)
  }

  timing(to: number, ms: number, easing?: Ease, done?: () => void) {
    this.fly(timingCurve(this.get(), to, ms, easing), undefined, done)
  }

  private speed() {
    const gone = time.now() - this.startedAt
    return this.curve && gone < this.curve.ms ? this.curve.speed(gone) : 0
  }

  private fly(curve: Curve, key: string | undefined, done?: () => void) {
    this.curve = curve
    this.startedAt = time.now()
    this.value = curve.to
    const easing = easingOf(curve, key)
    let first = true
    for (const each of this.tied) {
      each.run?.cancel()
      Object.assign(each.element.style, each.styles(curve.to))
      each.run = each.element.animate([each.styles(curve.from), each.styles(curve.to)], {
        duration: curve.ms,
        easing,
      })
      // The time of the last frame: some way back, if there is much to do. The number must keep to it.
      each.run.startTime = document.timeline.currentTime
      if (first) {
        this.startedAt = Number(each.run.startTime)
        each.run.onfinish = () => done?.()
      }
      first = false
    }
  }
}

/** Plays keyframes once; `done` is called when they came to their end. Returns the call that ends them. */
export function play(
  element: Element,
  frames: Keyframe[] | PropertyIndexedKeyframes,
  options: KeyframeAnimationOptions,
  done?: () => void,
) {
  const run = element.animate(frames, options)
  run.onfinish = () => done?.()
  return () => run.cancel()
}

/** Keyframes, how they are played, and what follows them. `Playing` is a box that makes such moves. */
export type Move = KeyframeAnimationOptions & {
  frames: Keyframe[] | PropertyIndexedKeyframes
  done?: () => void
}

/** For `play`: the plain curves of `ease`. */
export const cssEase = {
  inQuad: 'cubic-bezier(0.3333, 0, 0.6667, 0.3333)',
  outQuad: 'cubic-bezier(0.3333, 0.6667, 0.6667, 1)',
  inOutQuad: 'cubic-bezier(0.455, 0.03, 0.515, 0.955)',
  outCubic: 'cubic-bezier(0.3333, 1, 0.6667, 1)',
}

/** The same for a spring, with the time that it takes. */
export function springEase(spring: Spring) {
  const curve = springCurve(0, 1, 0, spring)
  return {duration: curve.ms, easing: easingOf(curve, JSON.stringify(spring))}
}

/**
 * Keyframes of one property from a table of moments, 0 to 1, and values. Before the first moment and after the last
 * one the value stays.
 */
export function keyframes(property: string, table: Record<number, string | number>): Keyframe[] {
  const moments = Object.keys(table)
    .map(Number)
    .sort((a, b) => a - b)
  const [first, last] = [moments[0]!, moments.at(-1)!]
  const frame = (offset: number, moment = offset) => ({offset, [property]: table[moment]!})
  return [
    ...(first > 0 ? [frame(0, first)] : []),
    ...moments.map(moment => frame(moment)),
    ...(last < 1 ? [frame(1, last)] : []),
  ]
}
