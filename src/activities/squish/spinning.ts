/** A flick turns the blob about its upright axis. */
import {clamp, smooth} from '../../services/numbers.ts'
import {SPIN} from './materials.ts'
import {angDiff} from './ring.ts'
import type {SquishEngine} from './SquishEngine.ts'

/** Its angle, how fast that changes, turns since it began, and full turns that were felt. */
export type Spin = {angle: number; speed: number; turns: number; on: boolean; lap: number}

/** What turns the face to the front again. */
const STIFFNESS = (2 * Math.PI * 0.75) ** 2
const DIZZY = {turns: 2.4, ms: 1800}

const lapOf = (angle: number) => Math.round(angle / (2 * Math.PI))

export function startSpin(blob: SquishEngine, kick: number) {
  const {spin, slosh} = blob
  if (!spin.on) Object.assign(spin, {turns: 0, lap: lapOf(spin.angle)})
  spin.on = true
  spin.speed = clamp(spin.speed + kick, -24, 24)
  blob.haptic('light')
  blob.sound('spin')
  if (blob.lookFam === 'water') slosh.speed += 0.9 * Math.sign(kick)
}

export function spinOn(blob: SquishEngine, dt: number) {
  const {spin, middle, radius, now} = blob
  if (!spin.on) return
  const [linear, friction, low] = SPIN[blob.family]
  const steps = Math.max(1, Math.ceil(240 * dt))
  const h = dt / steps
  for (let i = 0; i < steps; i++) {
    const speed = Math.abs(spin.speed)
    const pull = STIFFNESS * (1 - 0.92 * smooth(2.2, 7, speed)) * Math.sin(spin.angle)
    const damping = linear + low * (1 - Math.min(1, speed / 5))
    spin.speed -= (pull + damping * spin.speed + friction * Math.tanh(spin.speed / 0.6)) * h
    spin.angle += spin.speed * h
    spin.turns += Math.abs(spin.speed * h) / (2 * Math.PI)
  }
  const lap = lapOf(spin.angle)
  if (lap !== spin.lap && Math.abs(spin.speed) > 3) blob.haptic('selection')
  spin.lap = lap
  if (Math.abs(spin.speed) >= 0.3 || Math.abs(angDiff(spin.angle, 0)) >= 0.05) return
  const {turns} = spin
  Object.assign(spin, {on: false, speed: 0, angle: 0, turns: 0})
  if (turns < DIZZY.turns) return
  blob.dizzyUntil = now + DIZZY.ms
  blob.float('dizzy', middle.x + 0.4 * radius, middle.y - radius - 6)
  blob.haptic('soft')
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
