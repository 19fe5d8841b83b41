/** What the blob looks like at this moment. */
import {clamp, smooth} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import type {Dimple} from './dimples.ts'
import {angerFill, deepen, flavorColor, type MatId, materialOf, mix, SHELLS} from './materials.ts'
import type {Felt} from './pressing.ts'
import {angDiff, COS, gauss, leanOf, meanOf, NODES, type Ring, ring, SIN, valueAt} from './ring.ts'
import type {SquishEngine} from './SquishEngine.ts'
import {twirl} from './spinning.ts'
import {relaxOf} from './springs.ts'
import {findSurface, type Surface, sway} from './water.ts'

/**
 * Works out the blob's look for one frame from the engine's state and writes it into the one
 * `look` object that the blob keeps. The outline comes first, because the ground, the ellipses,
 * the dents and the face are measured on it. The face ellipse must be there before dents and
 * features are placed, and the crook before the expression is chosen. At the end the look is
 * rounded to whole numbers and compared with that of the frame before, to tell whether anything
 * visible has changed.
 */
const EXPRESSIONS = [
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

/** An ellipse about the blob's middle: moved by (x, y), and stretched along `phi` and across it. */
export type EllipseFit = Point & {phi: number; s1: number; s2: number}

/** Left and right cheek, left and right eye, mouth. */
export const SLOTS = ['cl', 'cr', 'el', 'er', 'mo'] as const
export type Slot = (typeof SLOTS)[number]
/** Where each has its place, on a grid of 30 that is 1.5 radii wide. */
export const FACE_ANCHORS: Record<Slot, readonly [number, number]> = {
  cl: [6, 16.7],
  cr: [24, 16.7],
  el: [10, 12],
  er: [20, 12],
  mo: [15, 18],
}
/**
 * Shifts are in units of the blob at rest, `rot` is in radians, and scales and opacity are 1 for a
 * feature left alone.
 */
type FeatureTransform = {
  tx: number
  ty: number
  rot: number
  sx: number
  sy: number
  op: number
}

type PitView = Point & {a: number; op: number; kind: 'pit' | 'light' | 'edge'}

export type BlobLook = {
  /** How far out it reaches at every node, and between it and the next. */
  rho: Ring
  mid: Ring
  fam: MatId
  /** The flavour in its mood, and what the body is painted with. */
  shown: string
  fill: string
  expr: SquishExpression
  /**
   * Also read back in the next frame, so that a slight lean keeps the crook it had.
   */
  crook: 'crookL' | 'crookR' | undefined
  face: EllipseFit
  shell: EllipseFit
  feat: Record<Slot, FeatureTransform>
  ground: {x: number; y: number; w: number; h: number}
  surface: Surface
  shake: Point
  pits: readonly PitView[]
  /** All of it in whole numbers, to see whether anything has changed. */
  seen: readonly number[]
}

const still = (): FeatureTransform => ({tx: 0, ty: 0, rot: 0, sx: 1, sy: 1, op: 1})
const circle = (): EllipseFit => ({x: 0, y: 0, phi: 0, s1: 1, s2: 1})

/**
 * `seen` starts empty, so the first `lookAt` always reports a change.
 */
export const newLook = (): BlobLook => ({
  rho: ring(),
  mid: ring(),
  fam: 'jelly',
  shown: '#FFFFFF',
  fill: '#FFFFFF',
  expr: 'mad',
  crook: undefined,
  face: circle(),
  shell: circle(),
  feat: {cl: still(), cr: still(), el: still(), er: still(), mo: still()},
  ground: {x: 0, y: 0, w: 0, h: 0},
  surface: {y: 0, a: 0, x0: 0, x1: 0},
  shake: {x: 0, y: 0},
  pits: [],
  seen: [],
})

/** True when it is another one than before. */
export function lookAt(blob: SquishEngine, dt: number, felt: Felt) {
  const {look, offsets, radius, shell, now} = blob
  look.shake = shakeOf(blob)
  look.fam = blob.lookFam
  const {rho, mid} = look
  for (let i = 0; i < NODES; i++) rho[i] = radius + offsets[i]!
  // Weights of 9, 9, -1 and -1 follow the curve better than a plain average. If one node is at 110
  // and the others at 100, the point beside it gets (9 * 210 - 200) / 16 = 105.6 instead of 105.
  for (let i = 0; i < NODES; i++)
    mid[i] =
      (9 * (rho[i]! + rho[(i + 1) % NODES]!) -
        rho[(i + NODES - 1) % NODES]! -
        rho[(i + 2) % NODES]!) /
      16
  if (look.fam === 'water') {
    sway(blob, dt)
    look.surface = findSurface(blob)
  }
  look.ground = groundOf(blob)
  look.shell = fitEllipse(blob, 1)
  // The face's middle moves only nine tenths as far as the body's.
  look.face = soften(fitEllipse(blob, 0.9), radius / blob.restRadius)
  fadeDimples(blob, dt)
  // Fading comes first, so that dimples which have just gone are no longer drawn. Under a shell no
  // dents are shown.
  look.pits = shell.on ? [] : blob.dimples.flatMap(dimple => pitsOf(blob, dimple))
  look.crook = crookOf(blob)
  look.expr = expressionOf(blob, felt)
  moveFace(blob)
  paintBody(blob)
  // Needs the colour that `paintBody` has just set.
  shell.frame(dt, now, look.shown)
  return hasChanged(blob)
}

function shakeOf(blob: SquishEngine): Point {
  const {shake, now} = blob
  const gone = shake ? (now - shake.since) / 1000 : 0
  if (gone > 0.3) blob.shake = undefined
  if (!shake || gone <= 0 || gone > 0.3) return {x: 0, y: 0}
  // 18 swings a second that die away quickly: the first peak is about 4.1 units, and after 0.3
  // seconds less than 0.07 is left, so stopping there makes no visible jump.
  const far = 5 * Math.exp(-gone / 0.07) * Math.sin(2 * Math.PI * 18 * gone)
  return {x: far * Math.cos(shake.angle), y: far * Math.sin(shake.angle)}
}

function paintBody({look, view, family, crispKind}: SquishEngine) {
  const {flavor, anger} = view.getState()
  const color = flavorColor(flavor)
  // Cloud and gel keep their plain flavour whatever the anger.
  look.shown = look.fam === 'cloud' || look.fam === 'gel' ? color : angerFill(anger, color)
  if (look.fam === 'crisp') look.fill = SHELLS[crispKind].base
  else if (materialOf(family).glossy) look.fill = mix(deepen(look.shown), look.shown, 0.22)
  else look.fill = look.shown
}

function groundOf({look: {rho}, middle, radius}: SquishEngine) {
  let [left, right, bottom] = [0, 0, 0]
  for (let i = 0; i < NODES; i++) {
    const [x, y] = [rho[i]! * COS[i]!, rho[i]! * SIN[i]!]
    bottom = Math.max(bottom, y)
    // Only nodes below this height count for the width, so a bulge at the top doesn't widen the
    // ground. `y` grows downwards.
    if (y <= -0.2 * radius) continue
    left = Math.min(left, x)
    right = Math.max(right, x)
  }
  const w = 0.9 * (right - left)
  const h = Math.max(10, 0.24 * radius)
  return {x: middle.x + (right + left) / 2 - w / 2, y: middle.y + bottom - 0.48 * h, w, h}
}

/** The ellipse that is most like the outline. */
function fitEllipse({look: {rho}, radius, restRadius}: SquishEngine, follow: number): EllipseFit {
  let [x, y] = [0, 0]
  for (let i = 0; i < NODES; i++) {
    x += (rho[i]! * COS[i]! * follow) / NODES
    y += (rho[i]! * SIN[i]! * follow) / NODES
  }
  let [xx, yy, xy] = [0, 0, 0]
  // Chosen so that a circle of this radius gives 1 for both `xx` and `yy`, and so a scale of
  // `radius / restRadius` both ways.
  const unit = (NODES * radius * radius) / 2
  for (let i = 0; i < NODES; i++) {
    const [dx, dy] = [rho[i]! * COS[i]! - x, rho[i]! * SIN[i]! - y]
    xx += (dx * dx) / unit
    yy += (dy * dy) / unit
    xy += (dx * dy) / unit
  }
  // Half the difference between the spread along the longest and the shortest axis. With `xx`
  // 1.44, `yy` 0.64 and `xy` 0 it is 0.4, which gives 1.44 and 0.64 again, and roots of 1.2 and
  // 0.8.
  const r = Math.hypot((xx - yy) / 2, xy)
  const along = (part: number) => (Math.sqrt(Math.max(0.2, part)) * radius) / restRadius
  return {
    x,
    y,
    phi: Math.atan2(2 * xy, xx - yy) / 2,
    s1: along((xx + yy) / 2 + r),
    s2: along((xx + yy) / 2 - r),
  }
}

/** A face is never pulled quite as far as the body. */
function soften(fit: EllipseFit, size: number): EllipseFit {
  // Four fifths of the stretch is kept, within limits. At size 1, 1.5 becomes 1.4, while 2 would
  // become 1.8 and is held at 1.6.
  const softer = (s: number) => clamp(1 + 0.8 * (s / size - 1), 0.55, 1.6) * size
  return {...fit, s1: softer(fit.s1), s2: softer(fit.s2)}
}

// Dents

function fadeDimples(blob: SquishEngine, dt: number) {
  const relax = relaxOf(blob)
  for (const dimple of blob.dimples)
    if (!dimple.live) dimple.depth *= Math.exp((-dt / dimple.fadeTime) * (dimple.hold ? relax : 1))
  // A live dimple stays however shallow it is, since its finger may still press deeper.
  blob.dimples = blob.dimples.filter(({live, depth}) => live || depth >= 0.02)
}

function pitsOf({radius, offsets, look: {face}}: SquishEngine, dimple: Dimple): PitView[] {
  const {depth, edge, angle, live} = dimple
  if (depth < 0.02) return []
  if (edge) {
    const size = (0.11 + 0.06 * depth) * radius
    const r = radius + valueAt(offsets, angle) - 1.2 * size
    // Written back to the dimple, so that an edge dent follows the rim as it moves.
    Object.assign(dimple, {x: r * Math.cos(angle), y: r * Math.sin(angle)})
    const op = Math.min(1, 0.95 * depth * smooth(0.3, 0.5, r / radius))
    return [{x: dimple.x, y: dimple.y, a: 1.15 * size, op, kind: 'edge'}]
  }
  const {x, y} = dimple
  const size = (0.15 + 0.09 * depth) * radius
  // 1 in the middle of the face, 0 on an ellipse around it and negative beyond. Dents on the face
  // are drawn fainter, down to 30 percent.
  const onFace = 1 - Math.hypot((x - face.x) / (0.5 * radius), (y - face.y) / (0.38 * radius))
  const shown = depth * (1 - 0.7 * smooth(0, 0.35, Math.max(0, onFace)))
  const pit = {x: x - 0.08 * size, y: y - 0.1 * size, a: 1.05 * size}
  const light = {x: x + 0.3 * size, y: y + 0.36 * size, a: 0.8 * size}
  return [
    {...pit, op: Math.min(1, shown * (live ? 0.75 : 0.9)), kind: 'pit'},
    {...light, op: Math.min(1, shown * (live ? 0.1 : 0.5)), kind: 'light'},
  ]
}

// The face

/** It is pushed out of shape, to one side. */
function crookOf({offsets, radius, look: {crook}}: SquishEngine) {
  const {x, y} = leanOf(offsets)
  const lean = Math.hypot(x, y)
  const side = -x / (lean + 1e-6)
  // A crook starts above 0.085 of the radius and ends below 0.06, so it doesn't flicker around one
  // limit. At radius 100, a lean of 7 keeps an earlier crook but starts none. Leans that are
  // mostly up or down don't count.
  if (lean / radius < 0.06 || Math.abs(side) < 0.45) return undefined
  if (lean / radius <= 0.085) return crook
  return side > 0 ? 'crookR' : 'crookL'
}

/** Squeezed from two sides. */
function pouts({spots}: SquishEngine) {
  const firm = spots.filter(({strength}) => strength >= 0.35)
  // More than 2 radians apart, about 115 degrees. A spot compared with itself gives 0, so one
  // finger is never enough.
  return firm.some(a => firm.some(b => Math.abs(angDiff(a.angle, b.angle)) > 2))
}

/**
 * The first match wins, so the order is the priority. A crooked blob shows its crook at a squeeze
 * of 0.9, squints at 0.4, and at 0.1 shows the crook again unless it is happy.
 */
function expressionOf(blob: SquishEngine, {squeeze, stretch}: Felt): SquishExpression {
  const {now, spin, anger} = blob
  const {crook} = blob.look
  if (now < blob.dizzyUntil) return 'dizzy'
  if (stretch > 0.12) return 'stretch'
  if (spin.on && Math.abs(spin.speed) > 4) return 'happy'
  if (pouts(blob)) return 'pout'
  if (crook && squeeze >= 0.5) return crook
  if (squeeze >= 0.85) return 'hard'
  if (squeeze >= 0.3) return 'squint'
  if (now < blob.happyUntil) return 'happy'
  if (crook) return crook
  if (anger >= 90) return 'boom'
  if (anger >= 60) return 'mad'
  return anger >= 30 ? 'flat' : 'smile'
}

/** Every feature rides on the skin, gives way to dents, and turns with a spin. */
function moveFace({look, offsets, radius, restRadius, dimples, squash, spin}: SquishEngine) {
  const mean = meanOf(offsets)
  const q = Math.max(0, squash.amount) / 0.13
  const moved = SLOTS.map(slot => {
    const [gx, gy] = FACE_ANCHORS[slot]
    // From the grid to units from the middle: 15 becomes 0, and the left eye at (10, 12) lands at
    // (-0.25, -0.15) radii.
    const [x, y] = [(0.05 * gx - 0.75) * radius, (0.05 * gy - 0.75) * radius]
    const angle = Math.atan2(y, x)
    // Only the difference from the mean counts, so swelling evenly moves nothing. Features near
    // the middle move less than those near the rim.
    const out = (0.6 * (valueAt(offsets, angle) - mean) * Math.hypot(x, y)) / radius
    let [dx, dy, pressed] = [out * Math.cos(angle), out * Math.sin(angle), 0]
    for (const dimple of dimples) {
      if (dimple.edge || dimple.depth < 0.03) continue
      const [rx, ry] = [x + look.face.x - dimple.x, y + look.face.y - dimple.y]
      // The small addition avoids dividing by zero when a dimple lies exactly on a feature.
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
  // Relies on the order of `SLOTS`, where the eyes are third and fourth.
  const [left, right] = [moved[2]!, moved[3]!]
  const rise = right.y + right.dy - left.y - left.dy
  const tilt = clamp(Math.atan2(rise, right.x + right.dx - left.x - left.dx), -0.35, 0.35)
  // The face ellipse already contains this scale, so the shifts are divided by it.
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
    look.feat[slot] = feature
  }
}

// What is seen

/** In quarters of a unit: less than that nobody sees. */
function hasChanged({look, middle, radius, spin, slosh, shell}: SquishEngine) {
  // `fill` must be a hash and hex digits. A text that parses to NaN would differ from itself and
  // count as a change in every frame.
  const {rho, shake, pits, feat, fill, expr} = look
  const seen = [
    EXPRESSIONS.indexOf(expr),
    Number.parseInt(fill.slice(1), 16),
    ...[middle.x, middle.y, radius, shake.x, shake.y].map(value => Math.round(4 * value)),
    Math.round(200 * spin.angle),
    Math.round(300 * slosh.angle),
    shell.version,
    shell.flakes.length,
  ]
  for (const value of rho) seen.push(Math.round(4 * value))
  for (const {x, y, a, op} of pits)
    seen.push(Math.round(4 * x), Math.round(4 * y), Math.round(4 * a), Math.round(100 * op))
  for (const slot of SLOTS) {
    const {tx, ty, rot, sx, sy} = feat[slot]
    seen.push(Math.round(4 * tx), Math.round(4 * ty))
    seen.push(Math.round(300 * rot), Math.round(300 * sx), Math.round(300 * sy))
  }
  // Replaced in every frame, changed or not. Flying flakes always count as a change, and the frame
  // in which the last one goes still differs by their number.
  const before = look.seen
  look.seen = seen
  return (
    shell.flakes.length > 0 ||
    seen.length !== before.length ||
    seen.some((value, i) => value !== before[i])
  )
}
