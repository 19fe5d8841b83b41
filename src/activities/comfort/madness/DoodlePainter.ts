import {addRoundBox} from '../../../platform/canvas.ts'
import type {Picture} from '../../../services/drawing.ts'
import {type Patch, radians} from '../../../services/points.ts'
import type {Area, Context, ThreadPainter} from '../../../services/ThreadPainter.ts'
import {DoodleMotion} from './DoodleMotion.ts'
import {
  DOODLE_ART,
  type DoodleArt,
  type DoodleLayer,
  type DoodlePart,
  type MoveId,
  SQUARE,
} from './doodleArt.ts'

/** The picture of each layer, and its place. */
export type DoodleDrawing = ({picture: Picture; box: Patch} | undefined)[]

type DoodleNews =
  | {
      move: MoveId
      half: number
      still: boolean
      /** Side of the square that the doodle fills, centred at the bottom of the canvas. */
      size: number
    }
  /** One more of the three drawings of the move. */
  | {drawing: DoodleDrawing}
  | {half: number}

/** A transform, its numbers in the order that a canvas expects. */
type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number]

const times = (m: Matrix, n: Matrix): Matrix => [
  m[0] * n[0] + m[2] * n[1],
  m[1] * n[0] + m[3] * n[1],
  m[0] * n[2] + m[2] * n[3],
  m[1] * n[2] + m[3] * n[3],
  m[0] * n[4] + m[2] * n[5] + m[4],
  m[1] * n[4] + m[3] * n[5] + m[5],
]

/** Animates one move: its pictures hang on a rig that goes from pose to pose. */
export class DoodlePainter implements ThreadPainter<DoodleNews> {
  private art: DoodleArt | undefined
  private motion: DoodleMotion | undefined
  private drawings: DoodleDrawing[] = []
  private size = 0
  /** What was heard since the last frame. */
  private news: DoodleNews[] = []

  hear(news: DoodleNews) {
    this.news.push(news)
  }

  private take(news: DoodleNews, now: number) {
    if ('drawing' in news) return this.drawings.push(news.drawing)
    if (!('move' in news)) return this.motion?.beat(news.half, now)
    const {move, half, still, size} = news
    this.drop()
    this.size = size
    this.art = DOODLE_ART[move]
    this.motion = new DoodleMotion(this.art, still, half, now)
  }

  drop() {
    for (const layer of this.drawings.flat()) layer?.picture.close()
    this.drawings = []
  }

  paint(context: Context, {width, height, ratio}: Area, now: number) {
    for (const each of this.news.splice(0)) this.take(each, now)
    const {art, motion, size, drawings} = this
    if (!art || !motion || !drawings.length) return false
    const k = (size / SQUARE) * ratio
    const whole: Matrix = [k, 0, 0, k, ((width - size) / 2) * ratio, (height - size) * ratio]
    const jolted: Matrix = times(whole, [1, 0, 0, 1, 0, motion.jolt(now)])
    const nodes = this.pose(art.parts, motion, now)
    const pose = motion.shownPose(now)
    const drawing = drawings[motion.boil(now) % drawings.length]!
    art.layers.forEach((layer, i) => {
      if (layer.show && !layer.show.includes(pose)) return
      const alpha = layer.fx ? motion.flash(layer.fx.id, now) : 1
      if (alpha <= 0) return
      const shown = drawing[i]
      if (!shown) return
      const {picture, box} = shown
      context.globalAlpha = alpha
      const base = layer.shake ? jolted : whole
      const place = placeOf(layer, nodes, motion, now)
      const draw = () => {
        context.setTransform(...times(base, place))
        context.drawImage(picture, box.x, box.y, box.w, box.h)
      }
      if (layer.clip) within(context, layer.clip, base, draw)
      else draw()
    })
    return motion.next(now)
  }

  /** Returns where each node is. A node moves along with its parent. */
  private pose(parts: DoodlePart[], motion: DoodleMotion, now: number) {
    const nodes: Matrix[] = []
    for (const {name, cx, cy, k, parent} of parts) {
      const {r, x, y, sx, sy} = motion.joint(name, now)
      const angle = radians(r)
      const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
      const [a, b, c, d] = [cos * sx, sin * sx, -sin * sy, cos * sy]
      const own: Matrix = [a, b, c, d, cx + x * k - a * cx - c * cy, cy + y * k - b * cx - d * cy]
      nodes.push(parent < 0 ? own : times(nodes[parent]!, own))
    }
    return nodes
  }
}

const IDENTITY: Matrix = [1, 0, 0, 1, 0, 0]

function placeOf({p, anim}: DoodleLayer, nodes: Matrix[], motion: DoodleMotion, now: number) {
  const node = p < 0 ? IDENTITY : nodes[p]!
  if (!anim) return node
  const {x, y, scale} = motion.flight(anim, now)
  const [cx, cy] = [anim.cx * (1 - scale) + x, anim.cy * (1 - scale) + y]
  return times(node, [scale, 0, 0, scale, cx, cy])
}

/** Draws in each of the boxes, and nowhere else. */
function within(context: Context, boxes: readonly Patch[], base: Matrix, draw: () => void) {
  for (const {x, y, w, h} of boxes) {
    context.save()
    context.setTransform(...base)
    addRoundBox(context, x, y, w, h, Math.min(w, h) / 2)
    context.clip()
    draw()
    context.restore()
  }
}
