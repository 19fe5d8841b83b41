import {getPaintScale} from '../../services/drawing.ts'
import {chipTypeOf} from './chipText.ts'
import {BORDER, type CutTarget} from './targets.ts'

/**
 * A picture of a chip's words, as large as the chip. It is made when the chip is launched: a cut can't wait for it, and
 * the painting thread doesn't have the app's fonts.
 */
export function bakeLetters(
  {width, height, big, type}: CutTarget,
  lines: readonly string[],
  ink: string,
  fontFamily: string,
): ImageBitmap | undefined {
  const scale = getPaintScale()
  const canvas = new OffscreenCanvas(Math.ceil(width * scale), Math.ceil(height * scale))
  const context = canvas.getContext('2d')
  if (!context || !type) return
  context.scale(canvas.width / width, canvas.height / height)
  const {weight} = chipTypeOf(big)
  const {fontSize} = type
  const lineHeight = 1.17 * fontSize
  context.font = `${weight} ${fontSize}px ${fontFamily}`
  context.textAlign = 'center'
  context.fillStyle = ink
  const {fontBoundingBoxAscent: up, fontBoundingBoxDescent: down} = context.measureText('M')
  const room = width - 2 * (BORDER + 10)
  const squeeze = Math.min(1, ...lines.map(line => room / context.measureText(line).width))
  lines.forEach((line, i) => {
    context.save()
    context.translate(width / 2, height / 2 + (i - (lines.length - 1) / 2) * squeeze * lineHeight)
    context.scale(squeeze, squeeze)
    context.fillText(line, 0, (up - down) / 2)
    context.restore()
  })
  return canvas.transferToImageBitmap()
}
