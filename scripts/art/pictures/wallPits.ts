// The dents that a hammer leaves in the wall, with a sheet for each layer: a light edge, a dark one, the plaster inside
// and the floor. They have no inked lines, as they are part of the wall. Nothing may cross the border of a cell, or it
// would show in the next dent.
import {createCanvas, type SKRSContext2D} from '@napi-rs/canvas'
import {FLATNESS} from '../../../src/activities/smash/wall/craters.ts'
import {
  PIT_LAYERS,
  type PitLayer,
  type PitSize,
  WALL_PIT_GEO,
  WALL_PIT_SHAPES,
  WALL_PIT_SHEET,
} from '../../../src/activities/smash/wall/pits.ts'
import {random} from '../kit/index.ts'

/** Pixels per unit: small dents are shown larger than they are drawn. */
const SCALE = {small: 4, big: 3}

const FLAT: Record<PitLayer, string> = {
  lip: '#FFF8E8',
  rim: '#A88462',
  fill: '#CDAE89',
  floor: '#E0C8A5',
}

type Pt = [x: number, y: number]

function trace(context: SKRSContext2D, points: Pt[]) {
  context.beginPath()
  for (const [x, y] of points) context.lineTo(x, y)
  context.closePath()
}

/** The outlines on a sheet, each with the cell that it is in. */
function outlines(size: PitSize) {
  const {PIT_CELL, PIT_R, BAND_CELL, BAND_H} = WALL_PIT_GEO[size]
  const {pits, bands} = WALL_PIT_SHAPES[size]
  const round = pits.map((pit, i) => {
    const middle = [(i + 0.5) * PIT_CELL.w, PIT_CELL.h / 2] as const
    return {
      cell: [i * PIT_CELL.w, 0, PIT_CELL.w, PIT_CELL.h] as const,
      points: pit.map(([x, y]): Pt => [middle[0] + x * PIT_R, middle[1] + y * PIT_R * FLATNESS]),
    }
  })
  const long = bands.map(({top, bottom}, i) => {
    const middle = PIT_CELL.h + BAND_CELL.h / 2
    const side = (widths: readonly number[], sign: number) =>
      widths.map(
        (width, k): Pt => [
          (i + k / (widths.length - 1)) * BAND_CELL.w,
          middle + sign * width * BAND_H,
        ],
      )
    return {
      cell: [i * BAND_CELL.w, PIT_CELL.h, BAND_CELL.w, BAND_CELL.h] as const,
      points: [...side(top, -1), ...side(bottom, 1).reverse()],
    }
  })
  return [...round, ...long]
}

const sheet = (size: PitSize, layer: PitLayer) => () => {
  const {w, h} = WALL_PIT_GEO[size].sheet
  const canvas = createCanvas(w * SCALE[size], h * SCALE[size])
  const context = canvas.getContext('2d')
  context.scale(SCALE[size], SCALE[size])
  const chance = random(layer === 'fill' ? 7 : 11)
  for (const {cell, points} of outlines(size)) {
    context.save()
    trace(context, points)
    context.clip()
    context.fillStyle = FLAT[layer]
    context.fillRect(...cell)
    if (layer === 'fill' || layer === 'floor') plaster(context, cell, layer, chance)
    context.restore()
  }
  return canvas
}

/** Sand in the plaster: a few grains, darker in the shade below the upper edge. */
function plaster(
  context: SKRSContext2D,
  [left, top, width, height]: readonly [number, number, number, number],
  layer: PitLayer,
  chance: () => number,
) {
  const shade = context.createLinearGradient(0, top, 0, top + height)
  const [dark, light] =
    layer === 'fill'
      ? ['rgba(122, 90, 60, 0.3)', 'rgba(255, 240, 214, 0.3)']
      : ['rgba(168, 132, 98, 0.22)', 'rgba(255, 248, 232, 0.28)']
  shade.addColorStop(0, dark)
  shade.addColorStop(0.5, 'rgba(205, 174, 137, 0)')
  shade.addColorStop(1, light)
  context.fillStyle = shade
  context.fillRect(left, top, width, height)
  for (let i = (width * height) / 70; i > 0; i--) {
    const [x, y, r] = [left + chance() * width, top + chance() * height, 0.35 + 0.6 * chance()]
    context.fillStyle = chance() < 0.6 ? 'rgba(126, 92, 61, 0.28)' : 'rgba(255, 248, 232, 0.5)'
    context.beginPath()
    context.ellipse(x, y, r * 1.2, r, 0, 0, 2 * Math.PI)
    context.fill()
  }
}

export const painted = true

export const pictures = Object.fromEntries(
  (['small', 'big'] as const).flatMap(size =>
    PIT_LAYERS.map(layer => [WALL_PIT_SHEET[size][layer], sheet(size, layer)]),
  ),
)
