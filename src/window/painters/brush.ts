/** Small shapes. Each begins a path of its own, and sets its own fill or stroke. */
import type {Context} from '../../services/ThreadPainter.ts'
import {fading, keptSpot, spot} from '../gradients.ts'
import {TAU} from '../world.ts'

type Point = readonly [x: number, y: number]
type Color = string | CanvasGradient

export function disk(context: Context, [x, y]: Point, r: number, color: string) {
  oval(context, [x, y], [r, r], color)
}

export function oval(context: Context, [x, y]: Point, [rx, ry]: Point, color: string, turned = 0) {
  context.fillStyle = color
  context.beginPath()
  context.ellipse(x, y, rx, ry, turned, 0, TAU)
  context.fill()
}

export function ring(context: Context, [x, y]: Point, r: number, width: number, color: string) {
  context.strokeStyle = color
  context.lineWidth = width
  context.beginPath()
  context.arc(x, y, r, 0, TAU)
  context.stroke()
}

export function line(context: Context, width: number, color: Color, ...points: readonly Point[]) {
  context.strokeStyle = color
  context.lineWidth = width
  context.beginPath()
  for (const [x, y] of points) context.lineTo(x, y)
  context.stroke()
}

export function patch(context: Context, color: Color, ...points: readonly Point[]) {
  context.fillStyle = color
  context.beginPath()
  for (const [x, y] of points) context.lineTo(x, y)
  context.fill()
}

/** A soft, round light. `rgb` is written as 'r,g,b'. */
export function glow(context: Context, at: Point, r: number, rgb: string, alpha: number) {
  const fill = keptSpot(context, `glow${rgb}`, () => fading(rgb, [0, 1], [1, 0]))
  spot(context, at, [r, r], fill, alpha)
}

/** A tumbling leaf. `turned` is its angle; `tilt` decides how far it is seen from its edge. */
export function leaf(
  context: Context,
  at: Point,
  r: number,
  color: string,
  turned: number,
  tilt: number,
) {
  context.save()
  context.translate(...at)
  context.rotate(turned)
  context.scale(r, (0.55 + 0.45 * Math.abs(Math.sin(tilt))) * r)
  context.fillStyle = color
  context.beginPath()
  context.moveTo(-1, 0)
  context.quadraticCurveTo(0, -2 / 3, 1, 0)
  context.quadraticCurveTo(0, 2 / 3, -1, 0)
  context.fill()
  context.restore()
}

type Light = {r: number; alpha: number}

/** A dot that shines a little into the dark around it. */
export function firefly(context: Context, at: Point, halo: Light, dot: Light) {
  glow(context, at, halo.r, '240,218,128', halo.alpha)
  disk(context, at, dot.r, `rgba(255,240,170,${dot.alpha})`)
}
