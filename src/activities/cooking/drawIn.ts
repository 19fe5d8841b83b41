import type {Context} from '../../platform/canvas.ts'
import type {Patch} from '../../services/points.ts'
import {KITCHEN_ART, type KitchenArtId} from './kitchenArt.ts'

/** Draws a picture at its place, or nothing until it is loaded. */
export function drawIn(context: Context, picture: ImageBitmap | undefined, {x, y, w, h}: Patch) {
  if (picture) context.drawImage(picture, x, y, w, h)
}

type Pin = {x: number; y: number; a?: number; sx?: number; sy?: number; alpha?: number}

/** Draws with a point as the origin, turned and scaled about it. */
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

/** Pictures by name, which is their id in `KITCHEN_ART`, or `burnt-` and the kind of vegetable. */
export type Pictures = Record<string, ImageBitmap | undefined>

/** Draws one of the kitchen's pictures at its own place, or pinned to another. */
export function stamp(context: Context, pictures: Pictures, name: KitchenArtId, pin?: Pin) {
  if (pin) pinned(context, pin, () => stamp(context, pictures, name))
  else drawIn(context, pictures[name], KITCHEN_ART[name])
}
