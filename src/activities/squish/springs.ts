/** How the body follows its fingers, and comes back. */
import {clamp, smooth} from '../../services/numbers.ts'
import {GEL, REST_CLAY} from './materials.ts'
import {COS2, meanOf, NODES} from './ring.ts'
import type {SquishEngine} from './SquishEngine.ts'

/** Drummed on, it would swing wider and wider. */
const MOST_SQUASH = 0.2

export function moveBody(blob: SquishEngine, dt: number) {
  const {physics, memory, bulges, lastBulges, now, fingers} = blob
  for (let i = 0; i < NODES; i++) {
    const shrunk = lastBulges[i]! - bulges[i]!
    if (shrunk > 0) memory[i]! += shrunk * physics.mold
  }
  lastBulges.set(bulges)
  if (fingers.size) blob.touchEnd = now
  if (now < blob.freezeUntil) return
  const relax = relaxOf(blob)
  const steps = Math.max(1, Math.ceil(240 * dt))
  for (let i = 0; i < steps; i++) {
    squashBody(blob, dt / steps, relax)
    spring(blob, dt / steps, relax)
  }
}

/** How fast dents go: what holds them waits a while first. */
export function relaxOf({physics, fingers, now, touchEnd}: SquishEngine) {
  if (fingers.size) return 0.3 * (1 - physics.keep)
  return physics.keep > 0
    ? smooth(physics.hold, physics.hold + physics.ease, (now - touchEnd) / 1000)
    : 1
}

/** All of it at once, wider and lower. */
function squashBody({squash, physics, isPressed, spin}: SquishEngine, h: number, relax: number) {
  const moldy = physics.mold > 0.5
  if (!isPressed && moldy) {
    squash.speed = 0
    squash.amount -= squash.amount * Math.min(1, h / physics.recover) * relax
    return
  }
  const omega = isPressed ? 2 * Math.PI * 3.4 : physics.squashRate
  const damping = isPressed ? (moldy ? 1 : 0.55) : physics.squashDamping
  const pressed = moldy ? Math.max(squash.wanted, squash.amount) : squash.wanted
  const target = isPressed ? pressed : spin.on ? 0.05 * smooth(4, 18, Math.abs(spin.speed)) : 0
  squash.speed -=
    (omega * omega * (squash.amount - target) + 2 * damping * omega * squash.speed) * h
  squash.amount = clamp(squash.amount + squash.speed * h, -MOST_SQUASH, MOST_SQUASH)
  if (Math.abs(squash.amount) === MOST_SQUASH) squash.speed = 0
}

const target = new Float64Array(NODES)
const error = new Float64Array(NODES)

/** Every node pulls at its neighbours, and all together hold the body's size. */
function spring(blob: SquishEngine, h: number, relax: number) {
  const {radius, offsets, speeds, memory, lowest, highest, bulges} = blob
  const {stiffness, damping, cohesion, fullness, sharedMold, mold, keep, recover} = blob.physics
  const {family} = blob
  const rest =
    family === 'clay' ? REST_CLAY : family === 'gel' ? GEL[blob.gelShape].rest : undefined
  let area = 0
  for (let i = 0; i < NODES; i++) {
    area += (radius + offsets[i]!) ** 2
    target[i] = bulges[i]! + radius * (blob.squash.amount * COS2[i]! + (rest?.[i] ?? 0))
    error[i] = offsets[i]! - sharedMold * memory[i]! - target[i]!
  }
  const lost = 1 - area / (NODES * radius * radius)
  const pressure = fullness * stiffness * radius * lost
  const mean = keep && meanOf(memory)
  const rate = blob.isPressed && !blob.isPulled ? blob.physics.dent : blob.physics.plastic
  for (let i = 0; i < NODES; i++) {
    const [offset, speed, remembered] = [offsets[i]!, speeds[i]!, memory[i]!]
    // What is dented deeper than the rest keeps its dent.
    const filled = 1 - keep * clamp((mean - remembered) / (0.06 * radius), 0, 1)
    const sides = error[(i + NODES - 1) % NODES]! + error[(i + 1) % NODES]! - 2 * error[i]!
    let force =
      cohesion * sides +
      pressure * filled -
      stiffness * (offset - remembered - target[i]!) -
      damping * speed
    if (offset > highest[i]!) force -= 3500 * (offset - highest[i]!) + 60 * speed
    if (offset < lowest[i]!) force += 3500 * (lowest[i]! - offset) - 60 * speed
    speeds[i] = speed + force * h
    offsets[i] = clamp(offset + speeds[i]! * h, -0.78 * radius, 1.4 * radius)
    let kept = remembered
    const shape = offsets[i]! - target[i]!
    if (blob.fingers.size && rate > 0) {
      const takes = shape < remembered ? (mold > 0 ? 1 : blob.pressed[i]!) : mold
      kept += (shape - remembered) * Math.min(1, (rate * h) / 0.2) * takes
    }
    kept -= kept * Math.min(1, h / recover) * relax
    if (kept < 0) kept -= kept * Math.min(1, 6 * h) * blob.pulled[i]! * keep
    memory[i] = kept
  }
}
