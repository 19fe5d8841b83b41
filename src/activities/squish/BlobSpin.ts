import {clamp, smooth} from '../../services/numbers.ts'
import type {BlobMaterial} from './BlobMaterial.ts'
import {SPIN} from './materials.ts'
import {angDiff} from './ring.ts'

/** Stiffness of the spring that turns the face to the front again. */
const STIFFNESS = (2 * Math.PI * 0.75) ** 2
const DIZZY_TURNS = 2.4

const lapOf = (angle: number) => Math.round(angle / (2 * Math.PI))

/** The spin of the blob about its vertical axis, after a flick. */
export class BlobSpin {
  on = false
  angle = 0
  /** In radians a second. */
  speed = 0
  /** How many turns it has made since it began. */
  private turns = 0
  /** The last full turn that was felt. */
  private lap = 0

  constructor(private readonly material: BlobMaterial) {}

  start(kick: number) {
    if (!this.on) {
      this.turns = 0
      this.lap = lapOf(this.angle)
    }
    this.on = true
    this.speed = clamp(this.speed + kick, -24, 24)
    this.material.haptic('light')
    this.material.playSnd('shared', 'spin')
  }

  /** Call when a finger touches the blob. */
  brake() {
    if (this.on) this.speed *= 0.15
  }

  /** Returns true when it ends, and was long enough to make the blob dizzy. */
  frame(dt: number) {
    if (!this.on) return false
    const [linear, friction, low] = SPIN[this.material.family]
    const steps = Math.max(1, Math.ceil(240 * dt))
    const h = dt / steps
    for (let i = 0; i < steps; i++) {
      const speed = Math.abs(this.speed)
      const pull = STIFFNESS * (1 - 0.92 * smooth(2.2, 7, speed)) * Math.sin(this.angle)
      const damping = linear + low * (1 - Math.min(1, speed / 5))
      this.speed -= (pull + damping * this.speed + friction * Math.tanh(this.speed / 0.6)) * h
      this.angle += this.speed * h
      this.turns += Math.abs(this.speed * h) / (2 * Math.PI)
    }
    const lap = lapOf(this.angle)
    if (lap !== this.lap && Math.abs(this.speed) > 3) this.material.haptic('selection')
    this.lap = lap
    if (Math.abs(this.speed) >= 0.3 || Math.abs(angDiff(this.angle, 0)) >= 0.05) return false
    this.on = false
    this.speed = this.angle = 0
    return this.turns >= DIZZY_TURNS
  }
}

/**
 * Where something painted at (x, y) shows while the body turns by `angle`, as if it were a ball of that radius: how far
 * it moves to the side, how narrow it gets, and how it fades at the edge.
 */
export function twirl(x: number, y: number, radius: number, angle: number) {
  const ring = Math.sqrt(Math.max(1e-4, radius * radius - y * y))
  const lon = Math.asin(clamp(x / ring, -0.999, 0.999))
  const front = Math.cos(lon + angle)
  return {
    dx: ring * Math.sin(lon + angle) - x,
    k: Math.max(0.04, front / Math.cos(lon)),
    op: smooth(0.02, 0.24, front),
  }
}
