import {getPaintScale} from '../../services/drawing.ts'
import type {Sheet} from './DebrisPainter.ts'
import {LETTER_WEIGHT, type LetterType} from './slabLine.ts'

const COLUMNS = 8
/** Side of a letter's cell in line heights, as some letters reach beyond their line. */
const ROOMY = 1.4

/** Paints the letters one by one, as they look on the slab: the thread that paints the debris lacks the app's fonts. */
export function bakeLetters(
  letters: readonly string[],
  {fontSize, lineHeight}: LetterType,
  family: string,
  color: string,
): Sheet | undefined {
  const scale = getPaintScale()
  const side = Math.ceil(ROOMY * lineHeight * scale)
  const rows = Math.ceil(letters.length / COLUMNS)
  if (!rows) return
  const canvas = new OffscreenCanvas(COLUMNS * side, rows * side)
  const context = canvas.getContext('2d')
  if (!context) return
  context.font = `${LETTER_WEIGHT} ${fontSize * scale}px ${family}`
  context.fillStyle = color
  context.textAlign = 'center'
  letters.forEach((letter, i) => {
    const {fontBoundingBoxAscent: up, fontBoundingBoxDescent: down} = context.measureText(letter)
    const x = ((i % COLUMNS) + 0.5) * side
    const y = (Math.floor(i / COLUMNS) + 0.5) * side
    context.fillText(letter, x, y + (up - down) / 2)
  })
  return {picture: canvas.transferToImageBitmap(), cell: side / scale, columns: COLUMNS}
}
