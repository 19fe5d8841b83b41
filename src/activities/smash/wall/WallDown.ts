import {ease} from '../../../platform/curves.ts'
import type {DrawContext, Paint} from '../../../services/drawing.ts'
import {clamp} from '../../../services/numbers.ts'
import {closed} from '../../../services/pathText.ts'
import {type Point, radians} from '../../../services/points.ts'
import {colors} from '../../../theme/theme.ts'
import type {Bounds} from '../room/geometry.ts'
import {Baked} from './Baked.ts'
import type {BreachLook} from './breachLook.ts'
import type {Collapse, CollapsePiece} from './collapse.ts'
import {Heap} from './Heap.ts'
import {contour} from './outline.ts'
import {WallPiece} from './WallPiece.ts'

const easeOut = ease.out(ease.quad)

type Scene = {
  look: BreachLook
  ratio: number
  surface: Paint
  /** The left end of what shows of the room, where the dust rises first. */
  left: number
}

const BUSY_MS = 3000
const PUFF_EVERY = 46

type Piece = CollapsePiece & {shape: Path2D; cut?: WallPiece}

/** The whole wall falls, piece by piece, and leaves a heap along its foot in a cloud of dust. */
export class WallDown {
  private pieces: Piece[]
  /** A picture of the wall with all its cracks and holes. It shows what still stands, and pieces are cut out of it. */
  private readonly wall
  private readonly holes
  private readonly ratio
  private readonly heap
  private readonly puffs: (Point & {nth: number})[]

  constructor(
    {pieces, pre, heap}: Collapse,
    {look, ratio, surface, left}: Scene,
    private readonly since: number,
  ) {
    this.ratio = ratio
    this.holes = new Path2D(contour(pre, 1))
    this.pieces = pieces.map(piece => ({...piece, shape: new Path2D(closed(piece.pts))}))
    const xs = pieces.flatMap(({pts}) => pts).map(({x}) => x)
    this.wall = new Baked([Math.min(...xs), -92, Math.max(...xs), 362], ratio, context => {
      surface(context)
      for (const {shape} of this.pieces) drawCrack(context, shape)
      this.cutHoles(context)
    })
    this.heap = new Heap(heap, look)
    const first = Math.ceil((Math.min(...xs) - left) / PUFF_EVERY)
    const last = Math.floor((Math.max(...xs) - left) / PUFF_EVERY)
    this.puffs = Array.from({length: last - first + 1}, (_, i) => {
      const nth = Math.abs(first + i)
      return {
        nth,
        x: left + 4 + PUFF_EVERY * (first + i) + ((37 * nth) % 13),
        y: 340 + ((17 * nth) % 14),
      }
    })
  }

  drop() {
    this.wall.drop()
    for (const {cut} of this.pieces) cut?.drop()
  }

  private cutHoles(context: DrawContext) {
    context.globalCompositeOperation = 'destination-out'
    context.fill(this.holes)
  }

  private cutOut(piece: Piece) {
    return new WallPiece(boxOf(piece), this.ratio, context => {
      context.save()
      context.clip(piece.shape)
      this.wall.put(context)
      context.restore()
      drawCrack(context, piece.shape)
      this.cutHoles(context)
    })
  }

  age = (now: number) => now - this.since
  isBusy = (now: number) => this.age(now) < BUSY_MS

  paint(context: DrawContext, now: number) {
    const ms = this.age(now)
    context.save()
    context.beginPath()
    context.rect(-400, -100, 1800, 464)
    context.clip()
    const standing = this.pieces.filter(({delay}) => ms < delay)
    if (standing.length) this.paintStanding(context, standing)
    this.pieces = this.pieces.filter(piece => {
      if (ms < piece.delay) return true
      piece.cut ??= this.cutOut(piece)
      const falls = this.paintPiece(context, piece, piece.cut, (ms - piece.delay) / 1000)
      if (!falls) piece.cut.drop()
      return falls
    })
    if (!this.pieces.length) this.wall.drop()
    context.restore()
    this.heap.paint(context, easeOut(clamp((ms - 180) / 800, 0, 1)))
    if (this.isBusy(now)) this.paintDust(context, ms)
  }

  private paintStanding(context: DrawContext, pieces: readonly Piece[]) {
    const shapes = new Path2D()
    for (const {shape} of pieces) shapes.addPath(shape)
    context.save()
    context.clip(shapes)
    this.wall.put(context)
    context.restore()
  }

  /** Returns false once the piece is out of sight. */
  private paintPiece(
    context: DrawContext,
    {cx, by, rot, drift, tilt}: Piece,
    cut: WallPiece,
    seconds: number,
  ) {
    const drop = 850 * seconds ** 2
    if (drop > 520) return false
    const tipped = Math.min(1.25, tilt * 9 * seconds ** 2)
    context.save()
    context.translate(cx + drift * seconds, by + drop)
    context.rotate(radians(rot * Math.min(1, 2.4 * seconds)))
    context.scale(1, Math.cos(tipped))
    context.translate(-cx, -by)
    cut.put(context, 1, 0.42 * Math.sin(tipped))
    context.restore()
    return true
  }

  private paintDust(context: DrawContext, ms: number) {
    context.lineWidth = 1.2
    context.strokeStyle = '#E2CDAB'
    context.fillStyle = '#F3E6CF'
    for (const {nth, x, y} of this.puffs) {
      const part = (ms - 260 - 45 * nth) / 1500
      if (part <= 0 || part >= 1) continue
      context.globalAlpha = 0.95 * (1 - part)
      context.beginPath()
      context.arc(x, y, 4 + (30 + ((11 * nth) % 14)) * easeOut(part), 0, 2 * Math.PI)
      context.fill()
      context.stroke()
    }
    context.globalAlpha = 1
  }
}

function drawCrack(context: DrawContext, shape: Path2D) {
  context.strokeStyle = colors.ink
  context.lineWidth = 1.6
  context.lineJoin = 'round'
  context.globalAlpha = 0.85
  context.stroke(shape)
  context.globalAlpha = 1
}

function boxOf({pts}: CollapsePiece): Bounds {
  const xs = pts.map(({x}) => x)
  const ys = pts.map(({y}) => y)
  return [
    Math.floor(Math.min(...xs)) - 2,
    Math.floor(Math.min(...ys)) - 2,
    Math.ceil(Math.max(...xs)) + 2,
    Math.ceil(Math.max(...ys)) + 2,
  ]
}
