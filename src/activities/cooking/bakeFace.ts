/** Makes pictures with letters on them: the thread that paints the kitchen doesn't have the app's fonts. */
import {addRoundBox} from '../../platform/canvas.ts'
import type {Picture} from '../../services/drawing.ts'
import type {Patch} from '../../services/points.ts'
import {colors} from '../../theme/theme.ts'
import {configOf, type Flavor} from './bottles.ts'
import {drawIn} from './drawIn.ts'
import {KITCHEN_ART, VEG_ART, type VegKind} from './kitchenArt.ts'
import {VEG, type VegFit} from './vegetables.ts'

const PAPER = '#FFFDF6'

type Paint = (context: OffscreenCanvasRenderingContext2D) => void

/** `scale` is in pixels per unit of the box. */
function bake(picture: Picture, box: Patch, scale: number, paint: Paint) {
  const canvas = new OffscreenCanvas(Math.ceil(box.w * scale), Math.ceil(box.h * scale))
  const context = canvas.getContext('2d')!
  context.scale(canvas.width / box.w, canvas.height / box.h)
  context.translate(-box.x, -box.y)
  drawIn(context, picture, box)
  context.textAlign = 'center'
  context.fillStyle = colors.ink
  paint(context)
  return canvas.transferToImageBitmap()
}

type Letters = {weight: number; size: number; family: string}

/** Small letters may be moved to whole pixels, which leaves gaps. So they are set this much larger, and scaled down. */
const FINER = 8

/** Writes a line of text with this point in its middle. */
function write(
  context: OffscreenCanvasRenderingContext2D,
  text: string,
  {weight, size, family}: Letters,
  x: number,
  y: number,
) {
  context.save()
  context.translate(x, y)
  context.scale(1 / FINER, 1 / FINER)
  context.font = `${weight} ${FINER * size}px ${family}`
  const {fontBoundingBoxAscent: up, fontBoundingBoxDescent: down} = context.measureText('M')
  context.fillText(text, 0, (up - down) / 2)
  context.restore()
}

/** A vegetable with its line written on it, so that a piece cut off takes its letters along. */
export function bakeVegetable(
  picture: Picture,
  kind: VegKind,
  {size, lines}: VegFit,
  family: string,
  scale: number,
) {
  const {tx, ty} = VEG[kind]
  return bake(picture, VEG_ART[kind], scale, context => {
    context.shadowColor = 'rgba(255,252,240,0.7)'
    context.shadowBlur = 3 * scale
    lines.forEach((line, i) => {
      const y = ty + (i - (lines.length - 1) / 2) * 1.18 * size
      write(context, line, {weight: 800, size, family}, tx, y)
    })
  })
}

/** A bottle with its label. */
export function bakeBottle(
  picture: Picture,
  id: Flavor,
  label: string,
  family: string,
  scale: number,
) {
  const {kind, w, h} = configOf(id)
  const [x, y] = kind === 'bottle' ? [1, 0.185 * h + 1] : [0, 0.12 * h + 1.5]
  const single = [...label].length === 1
  const [wide, high, radius] = single ? [21, 21, 5] : [w + 2, 14, 4]
  const border = 1.12
  return bake(picture, KITCHEN_ART[`season-${id}`], scale, context => {
    context.lineWidth = border
    context.strokeStyle = colors.ink
    const [left, top] = [x - (wide - border) / 2, y - (high - border) / 2]
    addRoundBox(context, left, top, wide - border, high - border, radius)
    context.fillStyle = PAPER
    context.fill()
    context.stroke()
    context.fillStyle = colors.ink
    context.font = `900 100px ${family}`
    const size = single ? 15 : Math.min(11, (100 * (wide - 6)) / context.measureText(label).width)
    write(context, label, {weight: 900, size, family}, x, y)
  })
}
