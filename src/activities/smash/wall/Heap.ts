import type {DrawContext} from '../../../services/drawing.ts'
import {closed, polyline} from '../../../services/pathText.ts'
import {colors} from '../../../theme/theme.ts'
import type {BreachLook} from './breachLook.ts'
import type {RubbleHeap} from './collapse.ts'

const HEAP_Y = 366

type Layer = {path: Path2D; fill?: string; line?: string; width?: number}

/** Rubble along the foot of the wall. */
export class Heap {
  private readonly layers: Layer[]

  constructor({mound, lumps}: RubbleHeap, {mound: color, lump, paper}: BreachLook) {
    const [first, last] = [mound[0]!, mound.at(-1)!]
    const hill = [{x: first.x, y: HEAP_Y}, ...mound, {x: last.x, y: HEAP_Y}]
    const some = (test: (each: (typeof lumps)[number]) => boolean) =>
      new Path2D(
        lumps
          .filter(test)
          .map(({pts}) => closed(pts))
          .join(''),
      )
    const scraps = lumps.filter(each => each.paper).map(({pts}) => polyline(pts.slice(0, 3)))
    this.layers = [
      {path: new Path2D(closed(hill)), fill: color, line: colors.ink, width: 1.8},
      ...lump.map((fill, tone) => ({
        path: some(each => !each.paper && each.tone === tone),
        fill,
      })),
      {path: some(each => each.paper), fill: paper[0]},
      {path: some(() => true), line: colors.ink, width: 1.5},
      {path: new Path2D(scraps.join('')), line: paper[1], width: 1.6},
    ]
  }

  /** `grown` is how much of its full height it has reached, 0 to 1. */
  paint(context: DrawContext, grown: number) {
    if (!grown) return
    context.save()
    context.translate(0, HEAP_Y)
    context.scale(1, grown)
    context.translate(0, -HEAP_Y)
    context.lineJoin = 'round'
    for (const {path, fill, line, width} of this.layers) {
      if (fill) {
        context.fillStyle = fill
        context.fill(path)
      }
      if (!line || !width) continue
      context.strokeStyle = line
      context.lineWidth = width
      context.stroke(path)
    }
    context.restore()
  }
}
