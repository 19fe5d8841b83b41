import {clamp} from '../../services/numbers.ts'
import {twirl} from './BlobSpin.ts'
import type {Body} from './Body.ts'
import {type EllipseFit, fitEllipse, gauss, leanOf, meanOf, valueAt} from './ring.ts'
import type {Temper} from './Temper.ts'

export const EXPRESSIONS = [
  'boom',
  'mad',
  'flat',
  'smile',
  'happy',
  'squint',
  'hard',
  'stretch',
  'dizzy',
  'pout',
  'crookL',
  'crookR',
] as const
export type SquishExpression = (typeof EXPRESSIONS)[number]

/** Left and right cheek, left and right eye, mouth. */
export const SLOTS = ['cl', 'cr', 'el', 'er', 'mo'] as const
export type Slot = (typeof SLOTS)[number]
/** Where each part of the face is, on a grid of 30 by 30 that is 1.5 radii wide. */
export const FACE_ANCHORS: Record<Slot, readonly [number, number]> = {
  cl: [6, 16.7],
  cr: [24, 16.7],
  el: [10, 12],
  er: [20, 12],
  mo: [15, 18],
}

const still = () => ({tx: 0, ty: 0, rot: 0, sx: 1, sy: 1, op: 1})

/** The blob's expression, and where the parts of its face are. How they are drawn is in `drawFeature.ts`. */
export class BlobFace {
  expr: SquishExpression = 'mad'
  private crook: 'crookL' | 'crookR' | undefined
  /** How the body bends it. */
  fit: EllipseFit = {x: 0, y: 0, phi: 0, s1: 1, s2: 1}
  readonly feat: Record<Slot, ReturnType<typeof still>> = {
    cl: still(),
    cr: still(),
    el: still(),
    er: still(),
    mo: still(),
  }

  constructor(
    private readonly temper: Temper,
    private readonly body: Body,
  ) {}

  frame() {
    const {body} = this
    this.fit = soften(fitEllipse(body, 0.9), body.radius / body.restRadius)
    this.crook = this.findCrook()
    this.expr = this.findExpression()
    this.moveFace()
  }

  /** Whether the blob is pushed out of shape to one side, and to which. */
  private findCrook() {
    const {offsets, radius} = this.body
    const {x, y} = leanOf(offsets)
    const lean = Math.hypot(x, y)
    const side = -x / (lean + 1e-6)
    if (lean / radius < 0.06 || Math.abs(side) < 0.45) return undefined
    if (lean / radius <= 0.085) return this.crook
    return side > 0 ? 'crookR' : 'crookL'
  }

  private findExpression(): SquishExpression {
    const {crook, temper} = this
    const {kneading, spin} = this.body
    const {squeeze, stretch} = kneading
    if (temper.isDizzy) return 'dizzy'
    if (stretch > 0.12) return 'stretch'
    if (spin.on && Math.abs(spin.speed) > 4) return 'happy'
    if (kneading.isFromTwoSides()) return 'pout'
    if (crook && squeeze >= 0.5) return crook
    if (squeeze >= 0.85) return 'hard'
    if (squeeze >= 0.3) return 'squint'
    if (temper.isHappy) return 'happy'
    if (crook) return crook
    if (temper.anger >= 90) return 'boom'
    if (temper.anger >= 60) return 'mad'
    return temper.anger >= 30 ? 'flat' : 'smile'
  }

  /** Every part of the face moves with the skin, gives way to dents, and turns with a spin. */
  private moveFace() {
    const {fit} = this
    const {offsets, radius, restRadius, dimples, squash, spin} = this.body
    const mean = meanOf(offsets)
    const q = Math.max(0, squash) / 0.13
    const moved = SLOTS.map(slot => {
      const [gx, gy] = FACE_ANCHORS[slot]
      const [x, y] = [(0.05 * gx - 0.75) * radius, (0.05 * gy - 0.75) * radius]
      const angle = Math.atan2(y, x)
      const out = (0.6 * (valueAt(offsets, angle) - mean) * Math.hypot(x, y)) / radius
      let [dx, dy, pressed] = [out * Math.cos(angle), out * Math.sin(angle), 0]
      for (const dimple of dimples.all) {
        if (dimple.isEdge || dimple.depth < 0.03) continue
        const [rx, ry] = [x + fit.x - dimple.x, y + fit.y - dimple.y]
        const far = Math.hypot(rx, ry) + 0.001
        const weight = dimple.depth * gauss(far, 0.42 * radius)
        dx += (rx / far) * weight * 0.12 * radius
        dy += (ry / far) * weight * 0.12 * radius
        pressed = Math.max(pressed, weight)
      }
      const cheek = slot === 'cl' || slot === 'cr'
      const eye = slot === 'el' || slot === 'er'
      dx -= (cheek ? 0.1 : 0.14) * x * q
      dy += (cheek ? -0.015 : eye ? 0.05 : -0.035) * radius * q
      return {slot, x, y, dx, dy, pressed, cheek}
    })
    const [left, right] = [moved[2]!, moved[3]!]
    const rise = right.y + right.dy - left.y - left.dy
    const tilt = clamp(Math.atan2(rise, right.x + right.dx - left.x - left.dx), -0.35, 0.35)
    const k = radius / restRadius
    for (const {slot, x, y, dx, dy, pressed, cheek} of moved) {
      const shrunk = 1 - 0.28 * pressed
      const feature = {
        tx: dx / k,
        ty: dy / k,
        rot: cheek ? 0 : 0.9 * tilt,
        sx: shrunk * (1 + (cheek ? 0.22 : 0.16) * q),
        sy: shrunk * (1 + (cheek ? 0.12 : -0.2) * q),
        op: 1,
      }
      if (spin.angle) {
        const turned = twirl(x / k + feature.tx, y / k + feature.ty, 0.98 * restRadius, spin.angle)
        feature.tx += turned.dx
        feature.sx *= turned.k
        feature.op = turned.op
      }
      this.feat[slot] = feature
    }
  }
}

/** A face is never pulled quite as far as the body. */
function soften(fit: EllipseFit, size: number): EllipseFit {
  const softer = (s: number) => clamp(1 + 0.8 * (s / size - 1), 0.55, 1.6) * size
  return {...fit, s1: softer(fit.s1), s2: softer(fit.s2)}
}
