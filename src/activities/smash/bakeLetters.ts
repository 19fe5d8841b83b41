import {getPaintScale} from '../../services/drawing.ts'
import type {DebrisColors, LetterSheet} from './DebrisPainter.ts'
import {LETTER_WEIGHT, type LetterType} from './slabLine.ts'

const COLUMNS = 8
/** Room for what reaches beyond its line, by the line's height. */
const ROOMY = 1.4
/** How much of the slab breaks out with a letter, and the line round that, by the height of its type. */
const EDGE = 0.11
const OUTLINE = 0.045

/** Paints the letters one by one, as they break out of the slab: where debris is painted, there are no fonts of ours. */
export function bakeLetters(
  letters: readonly string[],
  {fontSize, lineHeight}: LetterType,
  family: string,
  {ink, slab}: DebrisColors,
): LetterSheet | undefined {
  const scale = getPaintScale()
  const side = Math.ceil(ROOMY * lineHeight * scale)
  const rows = Math.ceil(letters.length / COLUMNS)
  if (!rows) return
  const canvas = new OffscreenCanvas(COLUMNS * side, rows * side)
  const context = canvas.getContext('2d')
  if (!context) return
  context.font = `${LETTER_WEIGHT} ${fontSize * scale}px ${family}`
  context.fillStyle = ink
  context.textAlign = 'center'
  context.lineJoin = 'round'
  letters.forEach((letter, i) => {
    const {fontBoundingBoxAscent: up, fontBoundingBoxDescent: down} = context.measureText(letter)
    const x = ((i % COLUMNS) + 0.5) * side
    const y = (Math.floor(i / COLUMNS) + 0.5) * side + (up - down) / 2
    for (const [reach, color] of [
      [EDGE + OUTLINE, ink],
      [EDGE, slab],
    ] as const) {
      context.lineWidth = 2 * reach * fontSize * scale
      context.strokeStyle = color
      context.strokeText(letter, x, y)
    }
    context.fillText(letter, x, y)
  })
  return {picture: canvas.transferToImageBitmap(), cell: side / scale, columns: COLUMNS}
}
