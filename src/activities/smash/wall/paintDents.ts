/** Paints dents and cracks on a canvas whose units are those of the room. Only the painting thread uses this. */
import type {DrawContext, Picture} from '../../../services/drawing.ts'
import {minus, plus} from '../../../services/points.ts'
import {
  bridgeHalf,
  type Crater,
  endsOf,
  FLATNESS,
  FLOOR_DEPTH,
  floorOf,
  type WallState,
} from './craters.ts'
import {deepFloors} from './deepFloors.ts'
import {bandOf, PIT_LAYERS, type PitLayer, type PitSize, pitOf, WALL_PIT_GEO} from './pits.ts'

/** A wall's dents, and the ids of those whose floors run together. */
export type Dents = WallState & {deep: ReadonlySet<number>}

export const dentsOf = (wall: WallState): Dents => ({
  ...wall,
  deep: deepFloors(wall.craters, wall.bridges),
})

export type PitSheets = Record<PitSize, Partial<Record<PitLayer, Picture>>>

/** Handed over once, as every wall is painted with the same ones. */
let sheets: PitSheets = {small: {}, big: {}}
export const setPitSheets = (lent: PitSheets) => {
  sheets = lent
}

/** How long cracks take to run out of the dent that a blow has just made, in ms. */
export const CRACK_GROW_MS = 380
const PIECE_MS = 110
const LAST_START_MS = 260

const DROP: Record<PitLayer, number> = {lip: 1.2, rim: -0.9, fill: 0, floor: 0}

/** `grown` is how long the cracks of the last blow have been growing, in ms. */
export function paintDents(context: DrawContext, dents: Dents, grown = Number.POSITIVE_INFINITY) {
  paintCracks(context, dents, grown)
  const {deep} = dents
  for (const layer of PIT_LAYERS) {
    for (const crater of dents.craters) paintPit(context, layer, crater, deep.has(crater.id))
    for (const bridge of dents.bridges) {
      const ends = bridge.show && endsOf(dents.craters, bridge)
      if (ends) paintBand(context, layer, bridge.look, ends, deep.has(bridge.id))
    }
  }
}

/** Every crack has a pale edge, to the lower right. */
const PASSES = [
  {color: '#FFF8EA', wider: 0.3, x: 0.6, y: 0.9},
  {color: '#A68768', wider: 0, x: 0, y: 0},
]

function paintCracks(context: DrawContext, {cracks, blows}: Dents, grown: number) {
  context.lineCap = 'round'
  for (const {color, wider, x, y} of PASSES) {
    context.strokeStyle = color
    for (const {from, to, strength, width, blow} of cracks) {
      const part = blow === blows ? grownPart(strength, grown) : 1
      if (part <= 0) continue
      const end = plus(from, minus(to, from), part)
      context.lineWidth = width * strength + wider
      context.beginPath()
      context.moveTo(from.x + x, from.y + y)
      context.lineTo(end.x + x, end.y + y)
      context.stroke()
    }
  }
}

/** How far a piece of a crack has grown. The farther it is from the dent, the later it starts. */
const grownPart = (strength: number, ms: number) =>
  Math.min(1, (ms - (1 - strength) * LAST_START_MS) / PIECE_MS)

function paintPit(context: DrawContext, layer: PitLayer, crater: Crater, deep: boolean) {
  const {size, cell, mirrored} = pitOf(crater)
  const {sheet, PIT_R, PIT_CELL} = WALL_PIT_GEO[size]
  const picture = sheets[size][layer]
  if (!picture) return
  const {r, down} = layer === 'floor' && !deep ? floorOf(crater) : {r: crater.r, down: DROP[layer]}
  const [w, h] = [(PIT_CELL.w * r) / PIT_R, (PIT_CELL.h * r) / PIT_R]
  const pixels = picture.width / sheet.w
  context.save()
  context.translate(crater.x, crater.y + down)
  if (mirrored) context.scale(-1, 1)
  context.drawImage(
    picture,
    cell * PIT_CELL.w * pixels,
    0,
    PIT_CELL.w * pixels,
    PIT_CELL.h * pixels,
    -w / 2,
    -h / 2,
    w,
    h,
  )
  context.restore()
}

function paintBand(
  context: DrawContext,
  layer: PitLayer,
  look: number,
  [a, b]: [Crater, Crater],
  deep: boolean,
) {
  const full = bridgeHalf(a, b)
  const inset = layer === 'floor' && !deep
  const half = inset ? full - Math.min(0.24 * (full / 0.74), 1.15 * FLOOR_DEPTH) : full
  const {size, cell} = bandOf(full, look)
  const {sheet, PIT_CELL, BAND_CELL, BAND_H} = WALL_PIT_GEO[size]
  const picture = sheets[size][layer]
  if (!picture) return
  const [dx, dy] = [b.x - a.x, (b.y - a.y) / FLATNESS]
  const length = Math.hypot(dx, dy)
  const part = inset ? 0.92 : 1
  const h = (BAND_CELL.h * half) / BAND_H
  const pixels = picture.width / sheet.w
  context.save()
  context.translate(a.x, a.y + (inset ? 1.2 : DROP[layer]))
  context.scale(1, FLATNESS)
  context.rotate(Math.atan2(dy, dx))
  context.drawImage(
    picture,
    cell * BAND_CELL.w * pixels,
    PIT_CELL.h * pixels,
    BAND_CELL.w * pixels,
    BAND_CELL.h * pixels,
    ((1 - part) / 2) * length,
    -h / 2,
    length * part,
    h,
  )
  context.restore()
}
