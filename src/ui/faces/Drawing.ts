import {getPixelRatio} from '../../platform/screen.ts'
import {boundsOf, type Outline} from './outline.ts'
import {merge, type Piece} from './pieces.ts'

export type Ink = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D

/** Whole numbers are shorter, and quicker to write and to read. */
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

function paintPieces(ink: Ink, pieces: readonly Piece[]) {
  for (const piece of pieces) {
    ink.save()
    if ('within' in piece) {
      ink.clip(new Path2D(pathOf(piece.within)))
      paintPieces(ink, piece.pieces)
    } else {
      ink.globalAlpha = piece.opacity ?? 1
      ink.fillStyle = piece.color
      ink.fill(new Path2D(pathOf(piece.outlines)))
    }
    ink.restore()
  }
}

/** What is cut off needs a name that no other face on the page has: `NAME` stands in its place. */
const NAME = '~'

function markupOf(pieces: readonly Piece[], name = NAME): string {
  return pieces
    .map((piece, i) => {
      if (!('within' in piece)) {
        const opacity = piece.opacity === undefined ? '' : ` opacity="${piece.opacity}"`
        return `<path fill="${piece.color}"${opacity} d="${pathOf(piece.outlines)}"/>`
      }
      const id = `${name}${i}`
      const clip = `<clipPath id="${id}"><path d="${pathOf(piece.within)}"/></clipPath>`
      return `${clip}<g clip-path="url(#${id})">${markupOf(piece.pieces, id)}</g>`
    })
    .join('')
}

/** Pieces ready to be shown, in a view or on a canvas. */
export class Drawing {
  /** Of a unit of the markup, in points. */
  readonly scale: number
  private readonly pieces: readonly Piece[]
  private readonly markup: string
  private bitmap: OffscreenCanvas | undefined

  constructor(
    pieces: readonly Piece[],
    private readonly ratio: number,
  ) {
    this.pieces = merge(pieces)
    this.markup = markupOf(this.pieces)
    this.scale = 1 / (ratio * FINE)
  }

  /** What an SVG element holds; `name` is its own on the page. */
  svg(name: string) {
    return this.markup.replaceAll(NAME, name)
  }

  /** Paints on a canvas whose unit is the point; the second time it only copies. */
  paint(ink: Ink) {
    const {ratio, pieces} = this
    if (!pieces.length) return
    const shown = pieces.flatMap(piece => ('within' in piece ? piece.within : piece.outlines))
    const {left, top, width, height} = boundsOf(shown.flat())
    const [x, y] = [Math.floor(left), Math.floor(top)]
    if (!this.bitmap) {
      this.bitmap = new OffscreenCanvas(Math.ceil(width) + 2, Math.ceil(height) + 2)
      const plate = this.bitmap.getContext('2d')!
      plate.setTransform(1 / FINE, 0, 0, 1 / FINE, -x, -y)
      paintPieces(plate, pieces)
    }
    const {bitmap} = this
    ink.drawImage(bitmap, x / ratio, y / ratio, bitmap.width / ratio, bitmap.height / ratio)
  }
}

/** A month and an atlas of officers, with room to spare. */
const MOST = 200

const drawings = new Map<string, Drawing>()

/** `key` names all that the pieces depend on but the screen. */
export function getDrawing(key: string, draw: (ratio: number) => readonly Piece[]) {
  const ratio = getPixelRatio()
  const name = `${ratio} ${key}`
  const drawing = drawings.get(name) ?? new Drawing(draw(ratio), ratio)
  // The last one used stands last, and the first one goes.
  drawings.delete(name)
  drawings.set(name, drawing)
  if (drawings.size > MOST) drawings.delete(drawings.keys().next().value!)
  return drawing
}
