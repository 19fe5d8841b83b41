import type {DrawContext} from '../../../services/drawing.ts'
import type {BreachGrid} from './breach.ts'
import {BREACH_LOOK, type BreachLook} from './breachLook.ts'
import {BACK, breachPaint, VP} from './breachPaths.ts'

/** Undefined for an empty text. */
const path = (data: string) => (data ? new Path2D(data) : undefined)

/** Paints the worn places of a wall and its holes. */
export class Scars {
  private readonly look: BreachLook
  private readonly open
  private readonly rings
  private readonly grain
  private readonly stress
  private readonly stressHi
  private readonly reveal
  private readonly edges

  constructor(grid: BreachGrid) {
    const paths = breachPaint(grid)
    this.look = BREACH_LOOK[grid.scene]
    this.open = path(paths.open)
    this.rings = paths.rings.map(({d, ...colors}) => ({area: new Path2D(d), ...colors}))
    this.grain = path(paths.grain)
    this.stress = path(paths.stress.lo)
    this.stressHi = path(paths.stress.hi)
    this.reveal = paths.reveal.map(({d, color}) => ({faces: new Path2D(d), color}))
    this.edges = path(paths.edges)
  }

  /** Paints the worn places on the wall itself. */
  paint(context: DrawContext) {
    for (const {area, top, low, fill} of this.rings)
      for (const [y, color] of [
        [-0.9, top],
        [1.1, low],
        [0, fill],
      ] as const) {
        context.save()
        context.translate(0, y)
        context.fillStyle = color
        context.fill(area)
        context.restore()
      }
    if (this.grain) {
      context.globalAlpha = 0.5
      context.fillStyle = this.look.grain
      context.fill(this.grain)
      context.globalAlpha = 1
    }
    if (!this.stress || !this.stressHi) return
    context.lineCap = context.lineJoin = 'round'
    context.strokeStyle = this.look.stressHi
    context.lineWidth = 1.33
    context.stroke(this.stressHi)
    context.strokeStyle = this.look.stress
    context.lineWidth = 1.9
    context.stroke(this.stress)
  }

  /** Paints the holes: the thickness of the wall, and within that whatever is `behind`. */
  paintOpening(context: DrawContext, behind: () => void) {
    if (!this.open) return
    context.save()
    context.clip(this.open)
    context.lineJoin = 'round'
    context.lineWidth = 0.6
    for (const {faces, color} of this.reveal) {
      context.fillStyle = context.strokeStyle = color
      context.fill(faces)
      context.stroke(faces) // or the wall would show between them
    }
    // The far side of each hole is as large, but seems smaller.
    context.translate(VP.x, VP.y)
    context.scale(BACK, BACK)
    context.translate(-VP.x, -VP.y)
    context.clip(this.open)
    context.translate(VP.x, VP.y)
    context.scale(1 / BACK, 1 / BACK)
    context.translate(-VP.x, -VP.y)
    behind()
    context.restore()
    if (!this.edges) return
    context.strokeStyle = this.look.edge
    context.lineWidth = 1.15
    context.lineCap = 'round'
    context.stroke(this.edges)
  }
}
