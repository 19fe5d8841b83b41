/** How the body follows its fingers, and comes back. */
import {clamp, smooth} from '../../services/numbers.ts'
import {GEL, REST_CLAY} from './materials.ts'
import {COS2, K, meanOf} from './ring.ts'
import type {SquishEngine} from './SquishEngine.ts'

/** Drummed on, it would swing wider and wider. */
const MOST_SQUASH = 0.2

export function moveBody(blob: SquishEngine, dt: number) {
  const {P, m, push, pushPrev, now, fingers} = blob
  for (let i = 0; i < K; i++) {
    const shrunk = pushPrev[i]! - push[i]!
    if (shrunk > 0) m[i]! += shrunk * P.mold
  }
  pushPrev.set(push)
  if (fingers.size) blob.touchEnd = now
  if (now < blob.freezeUntil) return
  const relax = relaxOf(blob)
  const steps = Math.max(1, Math.ceil(240 * dt))
  for (let i = 0; i < steps; i++) {
    squash(blob, dt / steps, relax)
    spring(blob, dt / steps, relax)
  }
}

/** How fast dents go: what holds them waits a while first. */
export function relaxOf({P, fingers, now, touchEnd}: SquishEngine) {
  if (fingers.size) return 0.3 * (1 - P.keep)
  return P.keep > 0 ? smooth(P.hold, P.hold + P.ease, (now - touchEnd) / 1000) : 1
}

/** All of it at once, wider and lower. */
function squash({sq, P, pressOn, spin}: SquishEngine, h: number, relax: number) {
  const moldy = P.mold > 0.5
  if (!pressOn && moldy) {
    sq.v = 0
    sq.b -= sq.b * Math.min(1, h / P.recover) * relax
    return
  }
  const omega = pressOn ? 2 * Math.PI * 3.4 : P.sqW
  const damping = pressOn ? (moldy ? 1 : 0.55) : P.sqZ
  const pressed = moldy ? Math.max(sq.t, sq.b) : sq.t
  const target = pressOn ? pressed : spin.on ? 0.05 * smooth(4, 18, Math.abs(spin.w)) : 0
  sq.v -= (omega * omega * (sq.b - target) + 2 * damping * omega * sq.v) * h
  sq.b = clamp(sq.b + sq.v * h, -MOST_SQUASH, MOST_SQUASH)
  if (Math.abs(sq.b) === MOST_SQUASH) sq.v = 0
}

const target = new Float64Array(K)
const error = new Float64Array(K)

/** Every node pulls at its neighbours, and all together hold the body's size. */
function spring(blob: SquishEngine, h: number, relax: number) {
  const {P, Rr, u, v, m, lo, hi, push, pressW, pullW, pressOn, pullOn, fingers, sq} = blob
  const {family} = blob
  const rest =
    family === 'clay' ? REST_CLAY : family === 'gel' ? GEL[blob.gelShape].rest : undefined
  let area = 0
  for (let i = 0; i < K; i++) {
    area += (Rr + u[i]!) ** 2
    target[i] = push[i]! + Rr * (sq.b * COS2[i]! + (rest?.[i] ?? 0))
    error[i] = u[i]! - P.ms * m[i]! - target[i]!
  }
  const lost = 1 - area / (K * Rr * Rr)
  const pressure = P.betaF * P.k * Rr * lost
  const mean = P.keep && meanOf(m)
  const rate = pressOn && !pullOn ? P.dent : P.plastic
  for (let i = 0; i < K; i++) {
    const [ui, vi, mi] = [u[i]!, v[i]!, m[i]!]
    // What is dented deeper than the rest keeps its dent.
    const filled = 1 - P.keep * clamp((mean - mi) / (0.06 * Rr), 0, 1)
    const sides = error[(i + K - 1) % K]! + error[(i + 1) % K]! - 2 * error[i]!
    let force = P.kap * sides + pressure * filled - P.k * (ui - mi - target[i]!) - P.c * vi
    if (ui > hi[i]!) force -= 3500 * (ui - hi[i]!) + 60 * vi
    if (ui < lo[i]!) force += 3500 * (lo[i]! - ui) - 60 * vi
    v[i] = vi + force * h
    u[i] = clamp(ui + v[i]! * h, -0.78 * Rr, 1.4 * Rr)
    let kept = mi
    const shape = u[i]! - target[i]!
    if (fingers.size && rate > 0) {
      const takes = shape < mi ? (P.mold > 0 ? 1 : pressW[i]!) : P.mold
      kept += (shape - mi) * Math.min(1, (rate * h) / 0.2) * takes
    }
    kept -= kept * Math.min(1, h / P.recover) * relax
    if (kept < 0) kept -= kept * Math.min(1, 6 * h) * pullW[i]! * P.keep
    m[i] = kept
  }
}
