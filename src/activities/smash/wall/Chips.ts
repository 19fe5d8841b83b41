import {ease} from '../../../platform/curves.ts'
import type {DrawContext} from '../../../services/drawing.ts'
import {radians} from '../../../services/points.ts'
import {VP} from './breachPaths.ts'
import type {BreachChip} from './strikes.ts'

const CHIP_MS = 420
const easeOut = ease.out(ease.quad)

/** Chips fly off through the hole that they came from. */
export class Chips {
  constructor(
    private readonly chips: readonly BreachChip[],
    private readonly rim: string,
    private readonly since: number,
  ) {}

  isOver = (now: number) => now - this.since >= CHIP_MS

  paint(context: DrawContext, now: number) {
    const part = (now - this.since) / CHIP_MS
    const out = easeOut(part)
    context.strokeStyle = this.rim
    context.lineWidth = 0.7
    for (const {x, y, size, color, vx, rot} of this.chips) {
      context.save()
      context.translate(
        x + (VP.x - x) * 0.12 * out + vx * 0.15 * out,
        y + (VP.y - y) * 0.12 * out + 14 * part ** 2,
      )
      context.rotate(radians(rot * out))
      context.scale(1 - 0.75 * out, 1 - 0.75 * out)
      context.globalAlpha = 1 - part
      context.beginPath()
      context.moveTo(-size, -0.6 * size)
      context.lineTo(size, -0.8 * size)
      context.lineTo(0.4 * size, size)
      context.closePath()
      context.fillStyle = color
      context.fill()
      context.stroke()
      context.restore()
    }
  }
}
