import type {Context} from '../services/ThreadPainter.ts'
import {GLASS_W} from './world.ts'

type LayerSpec = {
  /** Its upper edge and its height. */
  y: number
  height: number
  /** Time until it is painted again. Layers that differ in this are seldom due in the same frame. */
  seconds: number
  /** How it is blended with what is below. */
  mode: 'screen' | 'multiply' | 'source-over'
  /** Painted at a quarter of the resolution, for light without edges. */
  soft?: boolean
}

/** Pixels per unit, as in the pictures. */
const SHARP = 2
const SOFT = SHARP / 4

/** A layer across the whole glass that changes slowly: painted now and then, and copied into every frame. */
export class KeptLayer {
  private sharp: Context | undefined
  private soft: Context | undefined
  private due = Number.NEGATIVE_INFINITY

  constructor(private readonly spec: LayerSpec) {}

  /** `paint` works in units of the glass. `hurry` paints the layer anew, for something in it that moves fast. */
  lay(target: Context, t: number, paint: (context: Context) => void, hurry = false) {
    const {y, height, mode, seconds} = this.spec
    this.sharp ??= this.make(SHARP)
    const {canvas} = this.sharp
    if (t >= this.due || hurry) {
      this.renew(canvas, paint)
      this.due = t + seconds
    }
    target.globalCompositeOperation = mode
    target.drawImage(canvas, 0, y, GLASS_W, height)
    target.globalCompositeOperation = 'source-over'
  }

  /** Frees its memory now, not when the browser next tidies up. */
  drop() {
    for (const context of [this.sharp, this.soft]) if (context) context.canvas.width = 0
  }

  private renew(canvas: OffscreenCanvas, paint: (context: Context) => void) {
    if (!this.spec.soft) return this.paint(this.sharp!, SHARP, paint)
    this.soft ??= this.make(SOFT)
    this.paint(this.soft, SOFT, paint)
    // Enlarged here and not in each frame, where it would cost more than all the rest.
    this.sharp!.globalCompositeOperation = 'copy'
    this.sharp!.drawImage(this.soft.canvas, 0, 0, canvas.width, canvas.height)
  }

  private paint(context: Context, scale: number, paint: (context: Context) => void) {
    const {y, height, mode} = this.spec
    context.save()
    context.scale(scale, scale)
    context.translate(0, -y)
    context.clearRect(0, y, GLASS_W, height)
    if (mode === 'multiply') {
      context.fillStyle = '#FFF'
      context.fillRect(0, y, GLASS_W, height)
    }
    paint(context)
    context.restore()
  }

  private make(scale: number) {
    return new OffscreenCanvas(GLASS_W * scale, this.spec.height * scale).getContext('2d')!
  }
}
