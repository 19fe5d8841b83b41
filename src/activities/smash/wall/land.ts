/** How land and plants are drawn: hills, crests, patches of light, grass and daisies. */
import type {DrawContext} from '../../../services/drawing.ts'
import type {Point} from '../../../services/points.ts'
import {blendHex, withAlpha} from '../../../theme/theme.ts'
import {rngOf} from './breach.ts'
import {circle} from './clouds.ts'

/**
 * Builds canvas paths for hills, grass and light, with y growing downwards. `wave` gives a height
 * for an x, `ridge` samples such heights into points, and the land outline, the crest line and the
 * clumps of grass all follow those points. `hill`, `crest`, `streak`, `cloudShadow` and `daisy`
 * start paths of their own and paint them. `outlineLand` starts a path but leaves it unpainted,
 * and `grassClumps` and `tuft` add to the current one, so that a caller can stroke and fill land
 * and plants as one shape.
 */
export type Spot = readonly [x: number, y: number]
export type Streak = readonly [x: number, below: number, w: number, h: number, alpha: number]

/** The outline's colour for something of this colour. */
export const shade = (color: string, part = 0.4) => blendHex(color, '#1F3020', part)

// Land

export type Wave = readonly (readonly [height: number, length: number, phase: number])[]

/**
 * `length` is the distance in x after which a term repeats. The sum cannot go beyond the heights
 * added up: terms of 4, 3 and 2 stay within -9 and 9.
 */
export const wave = (x: number, terms: Wave) =>
  terms.reduce(
    (sum, [height, length, phase]) => sum + height * Math.sin((2 * Math.PI * x) / length + phase),
    0,
  )

export function ridge(x0: number, x1: number, step: number, height: (x: number) => number) {
  const points: Point[] = []
  // The extra 0.01 keeps the point at `x1` when rounding pushes the sum slightly over it. `step`
  // must be above zero. The last point lies at `x1` only if `step` divides the width: 960 in steps
  // of 12 gives 81 points.
  for (let x = x0; x <= x1 + 0.01; x += step) points.push({x, y: height(x)})
  return points
}

/** Adds a soft line through the points to the path. */
function curve(context: DrawContext, points: readonly Point[]) {
  // An end point stands in for its own missing neighbour. The list must not be empty.
  const at = (i: number) => points[Math.min(points.length - 1, Math.max(0, i))]!
  context.moveTo(at(0).x, at(0).y)
  for (let i = 0; i < points.length - 1; i++) {
    const [before, from, to, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)]
    // The direction at a point follows the line between its two neighbours, so pieces join without
    // a kink. With x at 0, 12, 24 and 36, the middle piece has its control points at 16 and 20.
    context.bezierCurveTo(
      from.x + (to.x - before.x) / 6,
      from.y + (to.y - before.y) / 6,
      to.x - (after.x - from.x) / 6,
      to.y - (after.y - from.y) / 6,
      to.x,
      to.y,
    )
  }
}

export function outlineLand(context: DrawContext, points: readonly Point[], bottom: number) {
  context.beginPath()
  curve(context, points)
  context.lineTo(points.at(-1)!.x, bottom)
  context.lineTo(points[0]!.x, bottom)
  context.closePath()
}

type Stop = readonly [at: number, color: string]

export function fade(context: DrawContext, top: number, bottom: number, stops: readonly Stop[]) {
  const gradient = context.createLinearGradient(0, top, 0, bottom)
  for (const [at, color] of stops) gradient.addColorStop(at, color)
  return gradient
}

export function hill(
  context: DrawContext,
  points: readonly Point[],
  colors: [string, string],
  ends: Spot,
) {
  // `ends` holds two heights, the top and bottom of the gradient, not a place.
  outlineLand(context, points, 380)
  context.fillStyle = fade(context, ...ends, [
    [0, colors[0]],
    [1, colors[1]],
  ])
  context.fill()
}

export function crest(
  context: DrawContext,
  points: readonly Point[],
  color: string,
  width: number,
) {
  context.beginPath()
  curve(context, points)
  context.strokeStyle = color
  context.lineWidth = width
  context.lineCap = context.lineJoin = 'round'
  context.stroke()
}

/** A patch of light. */
export function streak(context: DrawContext, [x, , w, h, alpha]: Streak, y: number) {
  context.beginPath()
  context.moveTo(x - w / 2, y)
  context.quadraticCurveTo(x, y - h, x + w / 2, y - 0.3 * h)
  context.quadraticCurveTo(x + 0.05 * w, y + 0.4 * h, x - w / 2, y)
  context.fillStyle = withAlpha('#D3EEAF', alpha)
  context.fill()
}

export function cloudShadow(context: DrawContext, x: number, y: number, w: number, h: number) {
  context.save()
  context.translate(x, y)
  // The circle of radius 1 becomes an ellipse, so `w` and `h` are half its size: 170 and 17 give a
  // shadow 340 wide and 34 high. The gradient is stretched with it, which is why the fill comes
  // before `restore`.
  context.scale(w, h)
  const dark = context.createRadialGradient(0, 0, 0, 0, 0, 1)
  for (const [at, alpha] of [
    [0, 0.3],
    [0.65, 0.16],
    [1, 0],
  ] as const)
    dark.addColorStop(at, withAlpha('#2E6B3A', alpha))
  context.fillStyle = dark
  context.beginPath()
  circle(context, 0, 0, 1)
  context.fill()
  context.restore()
}

// Plants. Blades of grass are only added to the path: the caller fills them.

/** `tip`: how far it leans to the right. */
type Blade = {x: number; y: number; w: number; h: number; tip: number}

/**
 * `w` is half the width at the foot. The blade runs the same way round as `outlineLand`, so where
 * they overlap, a fill with the default rule leaves no holes.
 */
function blade(context: DrawContext, {x, y, w, h, tip}: Blade) {
  context.moveTo(x - w, y)
  context.quadraticCurveTo(x - 0.2 * w + 0.3 * tip, y - 0.6 * h, x + tip, y - h)
  context.quadraticCurveTo(x + 0.65 * w + 0.44 * tip, y - 0.5 * h, x + w, y)
  context.closePath()
}

export function grassClumps(
  context: DrawContext,
  points: readonly Point[],
  seed: number,
  height: number,
) {
  const rnd = rngOf(seed)
  // Takes the height of the nearest point without interpolating.
  const ridgeAt = (x: number) =>
    points.reduce((best, each) => (Math.abs(each.x - x) < Math.abs(best.x - x) ? each : best)).y
  const end = points.at(-1)!.x
  for (let x = points[0]!.x + 20 * rnd(); x < end; x += 16 + 26 * rnd()) {
    // The foot is 2 below the ridge, so that no gap shows under it.
    const y = ridgeAt(x) + 2
    const count = 2 + Math.floor(3 * rnd())
    for (let i = 0; i < count; i++) {
      // Four blades stand at -9, -4.5, 0 and 4.5 from `x`, each then moved by up to 1.5. The order
      // of the `rnd` calls matters: one more or one less changes all the grass after it.
      const foot = x + (i - count / 2) * 4.5 + (rnd() - 0.5) * 3
      const h = height * (0.4 + 0.6 * rnd())
      const lean = 0.45 * rnd()
      const w = 2.2 + 1.6 * rnd()
      blade(context, {x: foot, y, w, h, tip: (0.15 + lean) * h})
    }
  }
}

const LEAVES = [
  [-4, 20, -0.2, 2.8],
  [5, 17, 0.6, 2.6],
  [0, 30, 0.34, 3.2],
  [-1, 24, 0.08, 2.8],
] as const

export function tuft(context: DrawContext, x: number, y: number, size: number) {
  for (const [off, height, lean, width] of LEAVES) {
    // The lean is a share of the height, so a tuft keeps its shape at any size.
    const h = height * size
    blade(context, {x: x + off * size, y, w: width * size, h, tip: lean * h})
  }
}

export function daisy(context: DrawContext, x: number, y: number, size: number) {
  context.strokeStyle = shade('#FFFFFF', 0.5)
  context.lineWidth = 0.9 * size
  const dot = (cx: number, cy: number, r: number, color: string) => {
    context.beginPath()
    circle(context, cx, cy, r * size)
    context.fillStyle = color
    context.fill()
    context.stroke()
  }
  for (let i = 0; i < 5; i++) {
    const angle = (2 * Math.PI * i) / 5
    const far = 2.6 * size
    dot(x + far * Math.sin(angle), y - far * Math.cos(angle), 2.1, '#FFFFFF')
  }
  // The middle comes last, to cover the inner ends of the petals.
  dot(x, y, 1.6, '#FFD34D')
}
