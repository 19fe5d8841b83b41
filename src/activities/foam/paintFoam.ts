import type {Context} from '../../services/ThreadPainter.ts'
import {DROPS_MS, type Foam, type FoamBlob, landed, WET_MS} from './Foam.ts'
import {WipeDrawContext} from './WipeDrawContext.ts'

const FOAM = '#FFF0EF'
const SHADE = '#DCE3F8'
const LIGHT = '#FFFFFF'
const PINK = 'rgba(232,150,165,0.42)'
const LINE = 2.5

/** The parts of a foam that show, and so must be sent to the painter. */
export type FoamLook = Pick<
  Foam,
  'w' | 'h' | 'k' | 'R' | 't0' | 'circles' | 'drops' | 'erase' | 'crumbs' | 'wet' | 'clean'
>

/** The small puffs of a blob: where they peep out, in half turns, and their size as a share of the blob's. */
const PEEPING = [
  [0.8, 0.3],
  [1.1, 0.42],
  [1.45, 0.3],
  [1.75, 0.38],
] as const

/** Brings a picture of the foam up to the time `now`. Once all of it has landed, only what is wiped is painted. */
export function paintFoam(context: WipeDrawContext, foam: FoamLook, now: number, ink: string) {
  const {w, h, R, erase} = foam
  if (!context.settled) {
    context.clear(w, h)
    paintBlobs(context, foam, now, ink)
  }
  context.wipe(erase, 2 * R, LINE, ink)
  context.settled = hasLanded(foam, now)
}

/** The drops of the splash, over everything else. They cast a shadow, but not on one another. */
export function paintDrops(context: Context, {t0, drops}: FoamLook, now: number, ink: string) {
  if (now - t0 >= DROPS_MS) return
  const brush = new WipeDrawContext(context)
  brush.circles(drops, LINE / 2, ink)
  context.shadowColor = 'transparent'
  brush.circles(drops, -LINE / 2, FOAM)
}

const hasLanded = ({t0, circles}: FoamLook, now: number) =>
  circles.every(blob => landed(blob, now - t0) === 1)

/** The blobs that have begun to land, at their present size. */
const landing = ({t0, circles}: FoamLook, now: number) =>
  circles.map(blob => ({...blob, r: blob.r * landed(blob, now - t0)})).filter(({r}) => r > 0)

/** Each crumb as a small bubble. Expects a context that paints behind what is there. */
export function paintCrumbs(context: WipeDrawContext, {crumbs}: FoamLook, ink: string) {
  const bubbles = crumbs.map(({x, y}) => {
    const chance = (Math.sin(x + 3 * y) + 1) / 2 // the same one in every frame
    return {x, y: y + 4 * chance - 2, r: 4 + 3 * chance}
  })
  context.circles(bubbles, 0, FOAM)
  context.circles(bubbles, LINE, ink)
}

/** What is left of a foam, as a plain shape. */
export function paintLather(context: WipeDrawContext, foam: FoamLook, now: number) {
  const {w, h, R, erase} = foam
  if (!context.settled) {
    context.clear(w, h)
    context.circles(landing(foam, now).flatMap(puffsOf), 0, FOAM)
  }
  context.wipe(erase, 2 * R)
  context.settled = hasLanded(foam, now)
}

/** The wet streaks that the sponge leaves. */
export function paintStreaks(context: WipeDrawContext, foam: FoamLook, now: number) {
  for (const {pts, t} of foam.wet) {
    const fade = Math.min(1, 1 - (now - t) / WET_MS)
    if (fade > 0) context.trail(pts, 58 * foam.k, `rgba(255,255,255,${(0.5 * fade).toFixed(3)})`)
  }
}

function paintBlobs(context: WipeDrawContext, foam: FoamLook, now: number, ink: string) {
  // Each blob covers those to its right and below, where its shade and line show.
  const blobs = landing(foam, now).sort((a, b) => b.x + b.y - a.x - a.y)
  context.circles(blobs.flatMap(puffsOf), LINE, ink)
  for (const blob of blobs) paintBlob(context, blob, foam.k, ink)
}

/** A blob is one big puff, with small ones that peep out from behind its upper half. */
function puffsOf({x, y, r}: FoamBlob) {
  const turn = (x % 1) * 0.25 // each blob has them at places of its own
  const small = PEEPING.map(([angle, size]) => {
    const away = (1.12 - size) * r
    const direction = (angle + turn) * Math.PI
    return {x: x + away * Math.cos(direction), y: y + away * Math.sin(direction), r: size * r}
  })
  return [{x, y, r}, ...small]
}

/** A blob, which looks plump by its shade and by the line that curls round below. */
function paintBlob(context: WipeDrawContext, blob: FoamBlob, k: number, ink: string) {
  const {x, y, r, arc} = blob
  context.circles(puffsOf(blob), 0, FOAM)
  context.arc(x, y, r, -0.2 * Math.PI, 0.72 * Math.PI, 0.2 * r, SHADE)
  context.glow(x - 0.32 * r, y - 0.36 * r, 0.55 * r, LIGHT)
  if (arc) {
    context.arc(x, y, 0.72 * r, 0.15 * Math.PI, 0.55 * Math.PI, 3 * k, PINK)
    paintBubble(context, x - 0.4 * r, y + 0.42 * r, 0.15 * r, k, ink)
    paintBubble(context, x - 0.13 * r, y + 0.55 * r, 0.08 * r, k, ink)
  }
  context.arc(x, y, r + 0.5, -0.1 * Math.PI, 0.6 * Math.PI, 2.8 * k, ink)
}

function paintBubble(
  context: WipeDrawContext,
  x: number,
  y: number,
  r: number,
  k: number,
  ink: string,
) {
  context.circle(x, y, r, LIGHT)
  context.ring(x, y, r, 1.8 * k, ink)
}
