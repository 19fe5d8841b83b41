/** Movement on the compositor: started once, then no script per frame. For presses, loops, shards, pops. */
import {type Curve, type Ease, type Spring, springCurve, timingCurve} from './curves.ts'
import {time} from './time.ts'

type Styles = Partial<Record<Exclude<keyof CSSStyleDeclaration, number>, string | number>>

/** Values of the curve at even intervals of 10 ms: 25 ms would cut off the peaks of springs. */
function pointsOf({at, ms, to}: Curve) {
  const steps = Math.max(2, Math.ceil(ms / 10))
  return Array.from({length: steps + 1}, (_, i) => (i === steps ? to : at((i / steps) * ms)))
}

const easings = new Map<string, string>()

function easingOf(curve: Curve, key?: string) {
  const known = key && easings.get(key)
  if (known) return known
  const way = curve.to - curve.from || 1
  const text = `linear(${pointsOf(curve).map(value => ((value - curve.from) / way).toFixed(3))})`
  if (key) easings.set(key, text)
  return text
}

const knowsManyPoints = globalThis.CSS?.supports('transition-timing-function', 'linear(0, 1)')

/** Turns a curve into two keyframes with an easing of many points, or into many keyframes for older web views. */
function along(curve: Curve, styles: (value: number) => Styles, key?: string) {
  if (!knowsManyPoints) return {frames: pointsOf(curve).map(styles), duration: curve.ms}
  const frames = [styles(curve.from), styles(curve.to)]
  return {frames, duration: curve.ms, easing: easingOf(curve, key)}
}
type Tied = {element: HTMLElement | SVGElement; styles: (value: number) => Styles; run?: Animation}

/**
 * A number that animates the elements tied to it, on the compositor. Their styles must change linearly with the number,
 * as `translate(2px)` and `opacity` do; springs may carry it beyond its target. A new flight starts from the value
 * reached, and a spring from the speed reached, too.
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

  /** Returns a function that unties the element, as a `ref` expects. */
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

  /** `done` is called only if the flight reaches its end. */
  spring(to: number, spring: Spring, done?: () => void) {
    const speed = this.speed()
    const from = this.get()
    const curve = springCurve(from, to, speed, spring)
    // From rest, all flights on this spring that take equally long have the same easing, and can share it.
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
    let first = true
    for (const each of this.tied) {
      each.run?.cancel()
      Object.assign(each.element.style, each.styles(curve.to))
      const {frames, ...options} = along(curve, each.styles, key)
      each.run = each.element.animate(frames, options)
      // The time of the last frame, which is a while ago if the page is busy. `get` must count from the same moment.
      each.run.startTime = document.timeline.currentTime
      if (first) {
        this.startedAt = Number(each.run.startTime)
        each.run.onfinish = () => done?.()
      }
      first = false
    }
  }
}

/** Plays keyframes once; `done` is called if they reach their end. Returns a function that cancels them. */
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

/** Plays all moves at the same time. The element has their first frame until they begin, and keeps their last one. */
export function playMoves(element: Element, moves: Move[]) {
  const ends = moves.map(({frames, done, ...options}) =>
    play(element, frames, {fill: 'both', ...options}, done),
  )
  return () => {
    for (const end of ends) end()
  }
}

/** Keyframes, how to play them, and what to call at the end. `Playing` is a box that plays such moves. */
export type Move = KeyframeAnimationOptions & {
  frames: Keyframe[] | PropertyIndexedKeyframes
  done?: () => void
}

/** The plain curves of `ease` as CSS, for `play`. */
export const cssEase = {
  inQuad: 'cubic-bezier(0.3333, 0, 0.6667, 0.3333)',
  outQuad: 'cubic-bezier(0.3333, 0.6667, 0.6667, 1)',
  inOutQuad: 'cubic-bezier(0.455, 0.03, 0.515, 0.955)',
  outCubic: 'cubic-bezier(0.3333, 1, 0.6667, 1)',
  /** Overshoots a little, and comes back. */
  outBack: 'cubic-bezier(0.34, 1.56, 0.64, 1)',
}

/** A move on a spring. `styles` must change linearly with `part`, the part of the way, which overshoots 1. */
export const springing = (spring: Spring, styles: (part: number) => Styles): Move =>
  along(springCurve(0, 1, 0, spring), styles, JSON.stringify(spring))

/**
 * Returns keyframes of one property, from a table of moments (0 to 1) and their values. Before the first moment and
 * after the last one, the value stays the same.
 */
export function keyframes(
  property: keyof Styles,
  table: Record<number, string | number>,
): Keyframe[] {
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
