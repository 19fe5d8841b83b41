import type {Context} from '../../platform/canvas.ts'
import type {Drawing} from './Drawing.ts'

/** A part of a face, and where it goes. It is turned about the origin of its drawing, in radians. */
export type Layer = {drawing: Drawing; x: number; y: number; turn?: number}

/** Paints on a canvas whose unit is the point. */
export function paintLayers(context: Context, layers: readonly Layer[], x: number, y: number) {
  for (const {drawing, turn = 0, ...at} of layers) {
    context.save()
    context.translate(x + at.x, y + at.y)
    context.rotate(turn)
    drawing.paint(context)
    context.restore()
  }
}
