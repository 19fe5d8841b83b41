import type {Context} from '../services/ThreadPainter.ts'
import {GLASS_W} from './world.ts'

type LayerSpec = {
  /** Its upper edge and its height. */
  y: number
  height: number
  /** Pixels a unit. Soft light needs few: nobody sees that it has no edges. */
  scale: number
  /** For so many seconds it stays as it was painted. Layers that differ in this are seldom due in the same frame. */
  seconds: number
  /** How it lies on what is below. */
  mode: 'screen' | 'multiply' | 'source-over'
}

/** What changes slowly, across the whole glass: painted now and then, and laid on in every frame. */
export class KeptLayer {
  private context: Context | undefined
  private due = Number.NEGATIVE_INFINITY

  constructor(private readonly spec: LayerSpec) {}

  /** `paint` works in units of the glass, as if it painted into it. */
  lay(target: Context, t: number, paint: (context: Context) => void) {
    const {y, height, mode} = this.spec
    if (t >= this.due) this.renew(t, paint)
    const {canvas} = this.context!
    target.globalCompositeOperation = mode
    target.drawImage(canvas, 0, 0, canvas.width, canvas.height, 0, y, GLASS_W, height)
    target.globalCompositeOperation = 'source-over'
  }

  private renew(t: number, paint: (context: Context) => void) {
    const {y, height, scale, seconds, mode} = this.spec
    this.context ??= new OffscreenCanvas(GLASS_W * scale, height * scale).getContext('2d')!
    const {context} = this
    context.save()
    context.scale(scale, scale)
    context.translate(0, -y)
    if (mode === 'multiply') {
      context.fillStyle = '#FFF'
      context.fillRect(0, y, GLASS_W, height)
    } else context.clearRect(0, y, GLASS_W, height)
    paint(context)
    context.restore()
    this.due = t + seconds
  }
}
