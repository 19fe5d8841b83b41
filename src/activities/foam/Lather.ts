import type {Context} from '../../services/ThreadPainter.ts'
import {type FoamLook, paintCrumbs, paintLather} from './paintFoam.ts'
import type {WipeDrawContext} from './WipeDrawContext.ts'

/** Foam is thin where it is no wider than twice this, in units. */
const THIN = 4
/** How far the lines round thick foam may be from it, and how far from a wiped spot foam can become thin. */
const REACH = 3 * THIN
/** Pixels per unit in `marks`, which are soft and needn't be finer. */
const SCALE = 1 / 2

type Places = readonly (readonly [x: number, y: number])[]
type Region = readonly [x: number, y: number, width: number, height: number]

const AROUND: Places = Array.from({length: 8}, (_, i) => {
  const angle = (i / 4) * Math.PI
  return [THIN * Math.cos(angle), THIN * Math.sin(angle)]
})
const THRICE: Places = [
  [0, 0],
  [0, 0],
  [0, 0],
]

/**
 * Paints a foam without its thinnest remains: two lines with nothing between them would look like a black splinter.
 * Small bubbles show where such remains must still be wiped. Once the foam has landed, only the surroundings of new
 * points on the sponge's way are painted anew; until then, everything that the sponge has touched.
 */
export class Lather {
  /** The foam as a plain shape. */
  private readonly shape: WipeDrawContext
  private readonly shown: WipeDrawContext
  /** The first shows where the shape is thick. Each step of `markThick` reads it, paints the second, and swaps both. */
  private marks: readonly [Context, Context]
  /** How many numbers of the sponge's way are in the picture of the landed foam; undefined until it has landed. */
  private known: number | undefined

  constructor(layer: (ratio: number) => WipeDrawContext, ratio: number) {
    this.shape = layer(ratio)
    this.shown = layer(ratio)
    this.marks = [layer(SCALE).context, layer(SCALE).context]
  }

  of(picture: WipeDrawContext, foam: FoamLook, now: number, ink: string) {
    const {w, h, R, erase} = foam
    const {context} = this.shown
    if (this.known === erase.length) return context.canvas
    const touched = (from: number) => around(erase, from, R + 2 * REACH)
    let region: Region = [0, 0, w, h]
    if (this.known) region = touched(this.known - 2)
    else if (!picture.settled) {
      lay(context, 'copy', picture.context.canvas, w, h)
      region = touched(0)
    }
    if (picture.settled) this.known = erase.length
    paintLather(this.shape, foam, now)
    const thick = this.markThick(grow(region, REACH + THIN), w, h)
    within(context, region, () => {
      lay(context, 'copy', picture.context.canvas, w, h)
      lay(context, 'destination-in', thick, w, h)
      context.globalCompositeOperation = 'destination-over'
      paintCrumbs(this.shown, foam, ink)
    })
    return context.canvas
  }

  private markThick(region: Region, w: number, h: number) {
    const step = (how: GlobalCompositeOperation, places: Places) => {
      const [now, next] = this.marks
      within(next, region, () => {
        lay(next, 'copy', now.canvas, w, h)
        lay(next, how, now.canvas, w, h, places)
      })
      this.marks = [next, now]
    }
    const [first] = this.marks
    within(first, region, () => lay(first, 'copy', this.shape.context.canvas, w, h))
    step('destination-in', AROUND)
    for (let way = 0; way < REACH; way += THIN) step('source-over', AROUND)
    // Hardens the soft edges.
    for (let i = 0; i < 2; i++) {
      step('source-over', THRICE)
      step('destination-in', THRICE)
    }
    return this.marks[0].canvas
  }
}

function lay(
  context: Context,
  how: GlobalCompositeOperation,
  picture: OffscreenCanvas,
  w: number,
  h: number,
  places: Places = [[0, 0]],
) {
  context.globalCompositeOperation = how
  for (const [x, y] of places) context.drawImage(picture, x, y, w, h)
}

function within(context: Context, region: Region, paint: () => void) {
  context.save()
  context.beginPath()
  context.rect(...region)
  context.clip()
  paint()
  context.restore()
}

const grow = ([x, y, width, height]: Region, by: number): Region => [
  x - by,
  y - by,
  width + 2 * by,
  height + 2 * by,
]

/** A box round the points from the index `from` on, with `room` on all sides. */
function around(points: readonly number[], from: number, room: number): Region {
  const known = points.slice(from)
  const across = known.filter((x, i) => i % 2 === 0 && !Number.isNaN(x))
  const down = known.filter((y, i) => i % 2 === 1 && !Number.isNaN(y))
  const [left, top] = [Math.min(...across), Math.min(...down)]
  return grow([left, top, Math.max(...across) - left, Math.max(...down) - top], room)
}
