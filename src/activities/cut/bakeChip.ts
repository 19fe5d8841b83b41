import {addRoundBox} from '../../platform/canvas.ts'
import {getPaintScale} from '../../services/drawing.ts'
import type {Candy} from '../../ui/styles.ts'
import {blendHex} from '../../ui/theme.ts'
import type {ChipPicture} from './CutPainter.ts'
import {chipTypeOf} from './chipText.ts'
import {BORDER, type CutTarget} from './targets.ts'

const MARGIN = 14

export type ChipLook = {
  candy: Candy
  sand: boolean
  ink: string
  white: string
  shadow: string
  fontFamily: string
}

/** A chip with its words. It is painted when it is launched: a cut can't wait for letters. */
export function bakeChip(
  {width, height, radius, big, type}: CutTarget,
  lines: readonly string[],
  {candy: [deeper, paler], sand, ink, white, shadow, fontFamily}: ChipLook,
): ChipPicture | undefined {
  const scale = getPaintScale()
  const canvas = new OffscreenCanvas(
    Math.ceil((width + 2 * MARGIN) * scale),
    Math.ceil((height + 2 * MARGIN) * scale),
  )
  const context = canvas.getContext('2d')
  if (!context || !type) return
  context.scale(canvas.width / (width + 2 * MARGIN), canvas.height / (height + 2 * MARGIN))
  context.translate(MARGIN, MARGIN)

  context.save()
  context.shadowColor = shadow
  context.shadowBlur = 8 * scale
  context.shadowOffsetY = 4 * scale
  addRoundBox(context, 0, 0, width, height, radius)
  context.fillStyle = ink
  context.fill()
  context.restore()
  const fill = context.createLinearGradient(0, 0, 0, height)
  fill.addColorStop(0, paler)
  fill.addColorStop(1, blendHex(deeper, paler, sand ? 0.75 : 0.55))
  context.fillStyle = fill
  addRoundBox(context, BORDER, BORDER, width - 2 * BORDER, height - 2 * BORDER, radius - BORDER)
  context.fill()
  if (sand) {
    context.globalAlpha = 0.5
    context.fillStyle = white
    addRoundBox(context, 9, 4 + BORDER, width - 18, 5, 2.5)
    context.fill()
    context.globalAlpha = 1
  }

  const {weight} = chipTypeOf(big)
  const {fontSize} = type
  const lineHeight = 1.17 * fontSize
  context.font = `${weight} ${fontSize}px ${fontFamily}`
  context.textAlign = 'center'
  context.fillStyle = ink
  const {fontBoundingBoxAscent: up, fontBoundingBoxDescent: down} = context.measureText('M')
  const room = width - 2 * (BORDER + 10)
  lines.forEach((line, i) => {
    const squeeze = Math.min(1, room / context.measureText(line).width)
    context.save()
    context.translate(width / 2, height / 2 + (i - (lines.length - 1) / 2) * lineHeight)
    context.scale(squeeze, squeeze)
    context.fillText(line, 0, (up - down) / 2)
    context.restore()
  })
  return {picture: canvas.transferToImageBitmap(), margin: MARGIN}
}
