export type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D

/** Paints a canvas anew, at `scale` pixels a unit. Nothing is left of what was painted or set before. */
export function repaint<Answer>(context: Context, scale: number, paint: () => Answer) {
  const {width, height} = context.canvas
  context.clearRect(0, 0, width, height)
  context.save()
  try {
    context.scale(scale, scale)
    return paint()
  } finally {
    context.restore()
  }
}
