import type {Context} from '../../platform/canvas.ts'
import type {Patch} from '../../services/points.ts'

/** A picture at its place, or nothing while there is none. */
export function drawIn(context: Context, picture: ImageBitmap | undefined, {x, y, w, h}: Patch) {
  if (picture) context.drawImage(picture, x, y, w, h)
}

type Pin = {x: number; y: number; a?: number; sx?: number; sy?: number; alpha?: number}

/** Draws round a point, turned and scaled about it. */
export function pinned(
  context: Context,
  {x, y, a = 0, sx = 1, sy = sx, alpha = 1}: Pin,
  draw: () => void,
) {
  if (alpha <= 0) return
  context.save()
  context.translate(x, y)
  if (a) context.rotate(a)
  context.scale(sx, sy)
  context.globalAlpha *= Math.min(1, alpha)
  draw()
  context.restore()
}
