import {DROPS_MS, type Foam, type FoamBlob, MELT_MS, SHINE_MS, WET_MS} from './Foam.ts'
import type {WipeDrawContext} from './WipeDrawContext.ts'

const FOAM = '#FFF0EF'
const SHADE = '#DCE3F8'
const LIGHT = '#FFFFFF'
const PINK = 'rgba(232,150,165,0.42)'
const SHINE = 'rgba(255,255,255,0.75)'
const SPONGE = ['#FFEA8E', '#F6C443'] as const
const SCRUBBER = '#8ECFF1'
const PORE = 'rgba(176,120,20,0.28)'
const LINE = 2.5

/** The small puffs of a blob: where they peep out, in half turns, and their part of its size. */
const PEEPING = [
  [0.8, 0.3],
  [1.1, 0.42],
  [1.45, 0.3],
  [1.75, 0.38],
] as const

/** Paints a foam as it stands at the time `now`. */
export function paintFoam(context: WipeDrawContext, foam: Foam, now: number, ink: string) {
  paintStreaks(context, foam, now)
  const fade = foam.clean ? 1 - (now - foam.clean) / MELT_MS : 1
  if (fade > 0) paintBlobs(context, foam, now, ink, Math.min(1, fade))
  if (now - foam.t0 < DROPS_MS)
    for (const {x, y, r} of foam.drops) {
      context.circle(x, y, r, FOAM)
      context.ring(x, y, r, LINE, ink)
    }
  if (foam.clean && !foam.silent) paintShine(context, foam, (now - foam.clean) / SHINE_MS)
  if (foam.sponge && !foam.clean) paintSponge(context, foam.sponge, ink)
}

function paintStreaks(context: WipeDrawContext, foam: Foam, now: number) {
  for (const {pts, t} of foam.wet) {
    const fade = 1 - (now - t) / WET_MS
    if (fade > 0)
      context.trail(pts, 58 * foam.k, `rgba(255,255,255,${(0.5 * Math.min(1, fade)).toFixed(3)})`)
  }
}

function paintBlobs(context: WipeDrawContext, foam: Foam, now: number, ink: string, fade: number) {
  const {circles, erase, R} = foam
  const swollen = circles.map(blob => foam.landed(blob, now))
  const settled = swollen.every(part => part === 1)
  const blobs = circles
    .map((blob, i) => ({...blob, r: blob.r * swollen[i]!}))
    // Each leans over those to its right and below, where its shade and line show.
    .sort((a, b) => b.x + b.y - a.x - a.y)
    .filter(blob => blob.r > 0)

  context.beginLayer(0.13 * fade)
  context.translate(2, 6)
  context.group('shadow', settled, () => {
    for (const blob of blobs) paintPuffs(context, blob, 0, ink)
  })
  context.erase(erase, 2 * R)
  context.endLayer()

  context.beginLayer(fade)
  context.group('edge', settled, () => {
    for (const blob of blobs) paintPuffs(context, blob, LINE, ink)
  })
  context.erase(erase, 2 * R - 2 * LINE)
  context.endLayer()

  context.beginLayer(fade)
  context.group('fill', settled, () => {
    for (const blob of blobs) paintBlob(context, blob, foam.k, ink)
  })
  context.erase(erase, 2 * R)
  context.endLayer()
}

/** A blob is one big puff, with small ones that peep out from behind its upper half. */
function paintPuffs(context: WipeDrawContext, {x, y, r}: FoamBlob, more: number, color: string) {
  const turn = (x % 1) * 0.25 // each blob has them at places of its own
  for (const [angle, size] of PEEPING) {
    const away = (1.12 - size) * r
    const direction = (angle + turn) * Math.PI
    const smallX = x + away * Math.cos(direction)
    const smallY = y + away * Math.sin(direction)
    context.circle(smallX, smallY, size * r + more, color)
  }
  context.circle(x, y, r + more, color)
}

/** Plump by its shade, and by the line that curls round below. */
function paintBlob(context: WipeDrawContext, blob: FoamBlob, k: number, ink: string) {
  const {x, y, r, arc} = blob
  paintPuffs(context, blob, 0, FOAM)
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

/** Light that crosses the clean area once. */
function paintShine(context: WipeDrawContext, {w, h}: Foam, part: number) {
  if (part <= 0 || part >= 1) return
  const way = part < 0.5 ? 2 * part * part : 1 - (2 - 2 * part) ** 2 / 2
  context.band(-160 + (w + 320) * way, h / 2, 120, 2.6 * h, -0.5, SHINE)
}

function paintSponge(
  context: WipeDrawContext,
  {x, y, ang}: NonNullable<Foam['sponge']>,
  ink: string,
) {
  const line = {width: LINE, color: ink}
  context.save()
  context.translate(x, y)
  context.rotate(ang)
  context.rrect(-32, -24, 64, 48, 13, SPONGE, line)
  context.rrect(-32, -24, 64, 14, 10, SCRUBBER, line)
  context.circle(-14, 6, 3.5, PORE)
  context.circle(6, 12, 3.5, PORE)
  context.circle(16, 2, 3.5, PORE)
  context.restore()
}
