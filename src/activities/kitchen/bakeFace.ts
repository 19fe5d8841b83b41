/** Pictures with letters on them: where the kitchen is painted, there are no fonts of ours. */
import {addRoundBox} from '../../platform/canvas.ts'
import type {Picture} from '../../services/drawing.ts'
import {BOTTLES, type Flavor} from './bottles.ts'
import {type Box, drawIn} from './drawIn.ts'
import {KITCHEN_ART, VEG_ART, type VegKind} from './kitchenArt.ts'
import {VEG, type VegFit} from './vegetables.ts'

const INK = '#21180F'
const PAPER = '#FFFDF6'

type Paint = (context: OffscreenCanvasRenderingContext2D) => void

/** `scale` is in pixels per unit of the box. */
function bake(picture: Picture, box: Box, scale: number, paint: Paint) {
  const canvas = new OffscreenCanvas(Math.ceil(box.w * scale), Math.ceil(box.h * scale))
  const context = canvas.getContext('2d')!
  context.scale(canvas.width / box.w, canvas.height / box.h)
  context.translate(-box.x, -box.y)
  drawIn(context, picture, box)
  context.textAlign = 'center'
  context.fillStyle = INK
  paint(context)
  return canvas.transferToImageBitmap()
}

/** Draws a line whose middle stands at that height. */
function write(
  context: OffscreenCanvasRenderingContext2D,
  text: string,
  x: number,
  middle: number,
) {
  const {fontBoundingBoxAscent: up, fontBoundingBoxDescent: down} = context.measureText('M')
  context.fillText(text, x, middle + (up - down) / 2)
}

/** A vegetable with its line: what is cut off it takes its letters along. */
export function bakeVegetable(
  picture: Picture,
  kind: VegKind,
  {size, lines}: VegFit,
  family: string,
  scale: number,
) {
  const {tx, ty} = VEG[kind]
  return bake(picture, VEG_ART[kind], scale, context => {
    context.font = `800 ${size}px ${family}`
    context.shadowColor = 'rgba(255,252,240,0.7)'
    context.shadowBlur = 3 * scale
    lines.forEach((line, i) => {
      write(context, line, tx, ty + (i - (lines.length - 1) / 2) * 1.18 * size)
    })
  })
}

/** A bottle and what is in it. */
export function bakeBottle(
  picture: Picture,
  id: Flavor,
  label: string,
  family: string,
  scale: number,
) {
  const {kind, w, h} = BOTTLES.find(bottle => bottle.id === id)!
  const [x, y] = kind === 'bottle' ? [1, 0.185 * h + 1] : [0, 0.12 * h + 1.5]
  const single = [...label].length === 1
  const [wide, high, radius] = single ? [21, 21, 5] : [w + 2, 14, 4]
  const border = 1.12
  return bake(picture, KITCHEN_ART[`season-${id}`], scale, context => {
    context.lineWidth = border
    context.strokeStyle = INK
    const [left, top] = [x - (wide - border) / 2, y - (high - border) / 2]
    addRoundBox(context, left, top, wide - border, high - border, radius)
    context.fillStyle = PAPER
    context.fill()
    context.stroke()
    context.fillStyle = INK
    context.font = `900 11px ${family}`
    const size = single ? 15 : Math.min(11, (11 * (wide - 6)) / context.measureText(label).width)
    context.font = `900 ${size}px ${family}`
    write(context, label, x, y)
  })
}
