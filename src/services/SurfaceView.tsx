import {type Ref, useImperativeHandle, useRef} from 'react'
import {repaint} from '../platform/canvas.ts'
import {getPaintScale, type Paint} from './drawing.ts'

/** Each call of `draw` paints the whole scene anew, in units of the view. */
export type SurfaceHandle = {draw(paint: Paint): void}

/** Shows what was drawn last. Gets a new handle when its size changes, and must then be drawn again. */
export function SurfaceView({
  width,
  height,
  ref,
}: {
  width: number
  height: number
  ref: Ref<SurfaceHandle>
}) {
  const canvas = useRef<HTMLCanvasElement>(null)
  useImperativeHandle(
    ref,
    () => ({
      draw(paint) {
        const context = canvas.current?.getContext('2d')
        if (!context) return
        const scale = getPaintScale()
        resize(context.canvas, Math.ceil(width * scale), Math.ceil(height * scale))
        repaint(context, scale, () => paint(context))
      },
    }),
    [width, height],
  )
  return <canvas ref={canvas} style={{position: 'absolute', top: 0, left: 0, width, height}} />
}

/** Setting a size, even the same one again, would give the canvas new memory. */
function resize(canvas: HTMLCanvasElement, width: number, height: number) {
  if (canvas.width !== width) canvas.width = width
  if (canvas.height !== height) canvas.height = height
}
