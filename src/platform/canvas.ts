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

/** Begins a path round a box. Old canvases know no such call. */
export function addRoundBox(
  context: Context,
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
) {
  context.beginPath()
  context.moveTo(x + radius, y)
  context.arcTo(x + width, y, x + width, y + height, radius)
  context.arcTo(x + width, y + height, x, y + height, radius)
  context.arcTo(x, y + height, x, y, radius)
  context.arcTo(x, y, x + width, y, radius)
  context.closePath()
}
