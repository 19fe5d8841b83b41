import type {Context} from '../../platform/canvas.ts'
import {getPixelRatio} from '../../platform/pixels.ts'
import {boundsOf, type Outline, type Rect} from './outline.ts'
import {merge, type Piece} from './pieces.ts'

/** Paths are in eighths of a pixel, as whole numbers are shorter, and quicker to write and to read. */
const FINE = 8

function pathOf(outlines: readonly Outline[]) {
  let path = ''
  for (const outline of outlines) {
    path += 'M'
    for (let i = 0; i < outline.length; i++) {
      const [x, y] = outline[i]!
      path += `${i === 1 ? 'C' : ' '}${Math.round(x * FINE)} ${Math.round(y * FINE)}`
    }
    path += 'z'
  }
  return path
}

/** Pieces with their outlines written as paths, which views and canvases both read. */
export type Plate =
  {path: string; color: string; opacity?: number} | {within: string; plates: readonly Plate[]}

const platesOf = (pieces: readonly Piece[]): Plate[] =>
  merge(pieces).map(piece =>
    'within' in piece
      ? {within: pathOf(piece.within), plates: platesOf(piece.pieces)}
      : {path: pathOf(piece.outlines), color: piece.color, opacity: piece.opacity},
  )

function print(context: Context, plates: readonly Plate[]) {
  for (const plate of plates) {
    context.save()
    if ('within' in plate) {
      context.clip(new Path2D(plate.within))
      print(context, plate.plates)
    } else {
      context.globalAlpha = plate.opacity ?? 1
      context.fillStyle = plate.color
      context.fill(new Path2D(plate.path))
    }
    context.restore()
  }
}

/** Pieces ready to be shown, in a view or on a canvas. */
export class Drawing {
  readonly plates: readonly Plate[]
  /** The length of one unit of the plates, in points. */
  readonly scale: number
  private readonly bounds: Rect
  private bitmap: OffscreenCanvas | undefined

  constructor(
    pieces: readonly Piece[],
    private readonly ratio: number,
  ) {
    this.plates = platesOf(pieces)
    this.scale = 1 / (ratio * FINE)
    const shown = pieces.flatMap(piece => ('within' in piece ? piece.within : piece.outlines))
    this.bounds = boundsOf(shown.flat())
  }

  /** Paints on a canvas whose unit is the point. From the second time on, it only copies a bitmap. */
  paint(context: Context) {
    if (!this.plates.length) return
    const {ratio, bounds} = this
    const [left, top] = [Math.floor(bounds.left), Math.floor(bounds.top)]
    if (!this.bitmap) {
      this.bitmap = new OffscreenCanvas(Math.ceil(bounds.width) + 2, Math.ceil(bounds.height) + 2)
      const plain = this.bitmap.getContext('2d')!
      plain.setTransform(1 / FINE, 0, 0, 1 / FINE, -left, -top)
      print(plain, this.plates)
    }
    const {width, height} = this.bitmap
    context.drawImage(this.bitmap, left / ratio, top / ratio, width / ratio, height / ratio)
  }
}

/** How many drawings are kept: enough for a month and an atlas of officers, with room to spare. */
const MOST = 200

const drawings = new Map<string, Drawing>()

/** `key` must name everything that the pieces depend on, except for the screen's `ratio`. */
export function getDrawing(key: string, draw: (ratio: number) => readonly Piece[]) {
  const ratio = getPixelRatio()
  const name = `${ratio} ${key}`
  const drawing = drawings.get(name) ?? new Drawing(draw(ratio), ratio)
  // The last one used moves to the end of the list; the first one is dropped.
  drawings.delete(name)
  drawings.set(name, drawing)
  if (drawings.size > MOST) drawings.delete(drawings.keys().next().value!)
  return drawing
}
