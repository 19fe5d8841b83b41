import {clamp} from '../../../services/numbers.ts'
import type {Area, Context, ThreadPainter} from '../../../services/ThreadPainter.ts'
import {colors} from '../../../theme/theme.ts'
import {CAMERA, type Camera, fly, project} from './camera.ts'
import {RIPPLE_MS, type SkipDrop, type SkipRipple} from './SkipEngine.ts'

type WaterNews = {
  camera: Camera
  /** Only those that are new. */
  ripples?: readonly SkipRipple[]
  drops?: readonly SkipDrop[]
  /** Clears the water first. */
  calm?: boolean
}

/** Paints the rings on the lake, and the drops that a stone throws up. */
export class WaterPainter implements ThreadPainter<WaterNews> {
  private camera: Camera = {width: 0, horizon: 0, focal: 0}
  private ripples: (SkipRipple & {since?: number})[] = []
  private drops: SkipDrop[] = []
  private last = 0

  hear({camera, ripples = [], drops = [], calm}: WaterNews) {
    this.camera = camera
    if (calm) this.ripples = this.drops = []
    this.ripples = [...this.ripples, ...ripples]
    this.drops = [...this.drops, ...drops]
  }

  paint(context: Context, _: Area, now: number) {
    const dt = Math.min(0.033, (now - this.last) / 1000)
    this.last = now
    this.ripples = this.ripples.filter(({since = now}) => now - since < RIPPLE_MS)
    for (const drop of this.drops) fly(drop, dt)
    this.drops = this.drops.filter(({y}) => y > 0)
    context.strokeStyle = context.fillStyle = colors.white
    for (const ripple of this.ripples) this.ring(context, ripple, now)
    context.globalAlpha = 1
    for (const {x, y, z} of this.drops) {
      const {sx, sy, s} = project(this.camera, x, y, z)
      context.beginPath()
      context.arc(sx, sy, Math.max(1, 0.03 * s), 0, 2 * Math.PI)
      context.fill()
    }
    return this.ripples.length + this.drops.length > 0
  }

  private ring(context: Context, ripple: SkipRipple & {since?: number}, now: number) {
    ripple.since ??= now
    const {x, z, size, since} = ripple
    const age = (now - since) / RIPPLE_MS
    const {sx, sy, s} = project(this.camera, x, 0, z)
    const flat = clamp((1.15 * CAMERA.height) / (z + CAMERA.behind), 0.07, 0.42)
    const radius = (0.15 + size * age) * s
    context.globalAlpha = 0.9 * (1 - age) ** 1.5
    context.lineWidth = Math.min(1.75, 0.1 * s)
    context.beginPath()
    context.ellipse(sx, sy, radius, radius * flat, 0, 0, 2 * Math.PI)
    context.stroke()
  }
}
