import {clamp} from '../../services/numbers.ts'
import {type BlobShape, COS, leanOf, NODES, SIN} from './ring.ts'

/**
 * The water's surface: the height at which it crosses the vertical line through the blob's middle, its angle, and the x
 * of its left and right end.
 */
export type Surface = {y: number; a: number; x0: number; x1: number}

/** The share of the body that the water fills, however the body is pressed. */
const SHARE = 0.27
const HALVINGS = 16

/** The water in the blob. It leans away from the side that bulges, a little late, and swings. */
export class Slosh {
  angle = 0
  private speed = 0
  surface: Surface = {y: 0, a: 0, x0: 0, x1: 0}

  push(speed: number) {
    this.speed += speed
  }

  frame(dt: number, body: BlobShape) {
    const {offsets, radius} = body
    const target = clamp((-2.2 * leanOf(offsets).x) / radius, -0.35, 0.35)
    const omega = 2 * Math.PI * 1.4
    const steps = Math.max(1, Math.ceil(240 * dt))
    const h = dt / steps
    for (let i = 0; i < steps; i++) {
      this.speed -= (omega * omega * (this.angle - target) + 0.24 * omega * this.speed) * h
      this.angle += this.speed * h
    }
    this.angle = clamp(this.angle, -0.5, 0.5)
    this.surface = findSurface(this.angle, body)
  }
}

function findSurface(angle: number, {rho, middle, radius}: BlobShape): Surface {
  const [sin, cos] = [Math.sin(angle), Math.cos(angle)]
  const xs = COS.map((x, i) => x * rho[i]!)
  const ys = SIN.map((y, i) => y * rho[i]!)
  /** The part below a level: its area, and where the line meets the outline. */
  const below = (level: number) => {
    let [sum, lo, hi] = [0, 1e9, -1e9]
    let first: [number, number] | undefined
    let last: [number, number] | undefined
    const add = (x: number, y: number) => {
      if (last) sum += last[0] * y - x * last[1]
      first ??= [x, y]
      last = [x, y]
    }
    for (let i = 0; i < NODES; i++) {
      const j = (i + 1) % NODES
      const from = cos * ys[i]! - sin * xs[i]! - level * cos
      const to = cos * ys[j]! - sin * xs[j]! - level * cos
      if (from >= 0) add(xs[i]!, ys[i]!)
      if (from >= 0 === to >= 0) continue
      const part = from / (from - to)
      const [x, y] = [xs[i]! + (xs[j]! - xs[i]!) * part, ys[i]! + (ys[j]! - ys[i]!) * part]
      add(x, y)
      const along = cos * x + sin * y
      lo = Math.min(lo, along)
      hi = Math.max(hi, along)
    }
    if (first) add(...first)
    return {area: Math.abs(sum) / 2, lo, hi}
  }
  const wanted = SHARE * below(-1e9).area
  let [low, high] = [-radius, 1.6 * radius]
  for (let i = 0; i < HALVINGS; i++) {
    const level = (low + high) / 2
    if (below(level).area > wanted) low = level
    else high = level
  }
  const level = (low + high) / 2
  const {lo, hi} = below(level)
  return {y: middle.y + level, a: angle, x0: lo - level * sin, x1: hi - level * sin}
}
