export type Context = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D

/** Clears a canvas and paints it again, at `scale` pixels per unit. What `paint` sets on the context is undone. */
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

/**
 * Begins a path around a box. `radius` is that of all corners, or a list, clockwise from the upper left. Older web
 * views have no `roundRect`.
 */
export function addRoundBox(
  context: Context,
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number | readonly number[],
) {
  const most = Math.min(width, height) / 2
  const corner = (i: number) => Math.min(typeof radius === 'number' ? radius : radius[i]!, most)
  context.beginPath()
  context.moveTo(x + corner(0), y)
  context.arcTo(x + width, y, x + width, y + height, corner(1))
  context.arcTo(x + width, y + height, x, y + height, corner(2))
  context.arcTo(x, y + height, x, y, corner(3))
  context.arcTo(x, y, x + width, y, corner(0))
  context.closePath()
}
