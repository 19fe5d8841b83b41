/** Paints the bottles, and what comes out of them. */
import type {Context} from '../../platform/canvas.ts'
import {clamp, lerp} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import {colors} from '../../theme/theme.ts'
import {configOf, HOP_MS, RACK_BOTTOM, STREAM_ENDS_MS} from './bottles.ts'
import {type Pictures, stamp} from './drawIn.ts'
import {eOut} from './easing.ts'
import type {KitchenScene} from './kitchenScene.ts'
import {BUBBLE_MS, FLARE_MAX, GLINT_MS, GRAINS_MS} from './Seasoning.ts'
import {WOK} from './world.ts'

/** The bottles that stand in their places, and the shadows of those that don't. */
export function paintRack(context: Context, pictures: Pictures, {bottles, now}: KitchenScene) {
  for (const {id, home, hop, away} of bottles) {
    const {w} = configOf(id)
    const part = hop === undefined ? 0 : (now - hop) / HOP_MS
    const bounce = part > 0 && part < 1 && !away ? -10 * Math.sin(Math.PI * part) : 0
    const wide = away ? 0.84 * w : 0.92 * w * (1 + bounce / 40)
    context.fillStyle = `rgba(33,24,15,${away ? 0.12 : 0.16})`
    context.beginPath()
    const middle = home.x + (away ? 0 : 2)
    context.ellipse(middle, RACK_BOTTOM - (away ? 1 : 0), wide / 2, 3.5, 0, 0, 2 * Math.PI)
    context.fill()
    if (!away) stamp(context, pictures, `season-${id}`, {x: home.x, y: home.y + bounce})
  }
}

/** Bottles in the hand or on their way home, with what falls from them. */
export function paintHeldBottles(context: Context, pictures: Pictures, scene: KitchenScene) {
  const {bottles, curtains, now} = scene
  for (const curtain of curtains) paintCurtain(context, curtain, now)
  for (const {id, x, y, a, s, away, stream} of bottles) {
    if (stream) paintStream(context, stream, configOf(id).stream, now)
    if (away) stamp(context, pictures, `season-${id}`, {x, y, a, sx: s})
  }
}

function line(context: Context, points: readonly Point[], wide: number, color: string) {
  context.lineCap = context.lineJoin = 'round'
  context.lineWidth = wide
  context.strokeStyle = color
  context.beginPath()
  for (const {x, y} of points) context.lineTo(x, y)
  context.stroke()
}

function outlined(
  context: Context,
  points: readonly Point[],
  wide: number,
  color: string,
  rim: number,
  rimColor: string,
) {
  line(context, points, wide + 2 * rim, rimColor)
  line(context, points, wide, color)
}

/** Grains of one shake: how far aside each lands, and when it leaves the bottle, as a part of the whole fall. */
const GRAINS = Array.from({length: 18}, (_, i) => ({
  aside: 22 * ((0.755 * i) % 1) - 11,
  wait: 0.45 * ((0.57 * i) % 1),
}))

function paintCurtain(context: Context, curtain: KitchenScene['curtains'][number], now: number) {
  const {x0, y0, x1, y1, t0, col} = curtain
  const part = (now - t0) / GRAINS_MS
  const falling = GRAINS.flatMap(({aside, wait}) => {
    const way = (part - wait) / 0.55
    if (way < 0 || way > 1) return []
    return {x: lerp(x0 + 0.4 * aside, x1 + aside, way), y: lerp(y0, y1, way * (0.5 + 0.5 * way))}
  })
  const fill = (radius: number, color: string) => {
    context.fillStyle = color
    context.beginPath()
    for (const {x, y} of falling) {
      context.moveTo(x + radius, y)
      context.arc(x, y, radius, 0, 2 * Math.PI)
    }
    context.fill()
  }
  fill(2.3, 'rgba(33,24,15,0.6)')
  fill(1.5, col)
}

/** A stream bends as it falls, and splashes. Once the bottle is upright, the upper end of the stream falls, too. */
function paintStream(
  context: Context,
  {x0, y0, x1, y1, k, end}: NonNullable<KitchenScene['bottles'][number]['stream']>,
  color: string,
  now: number,
) {
  const fallen = end === undefined ? 0 : clamp((now - end) / STREAM_ENDS_MS, 0, 1)
  const [top, left] = [lerp(y0, y1, fallen), lerp(x0, x1, fallen)]
  const points = [0, 0.25, 0.5, 0.75, 1].map(t => ({
    x: lerp(left, x1, t * t),
    y: lerp(top, y1, t),
  }))
  outlined(context, points, 2.5 + 5 * k, color, 1.36, colors.ink)
  if (end !== undefined) return
  const size = 9 + 7 * k + 1.5 * Math.sin(now / 40)
  context.beginPath()
  context.ellipse(x1, y1, size, 0.36 * size, 0, 0, 2 * Math.PI)
  context.fillStyle = color
  context.fill()
  context.lineWidth = 1.28
  context.strokeStyle = colors.ink
  context.stroke()
}

/** Steam from vinegar. The fills hide the outlines between the puffs, so that they look like one cloud. */
export function paintPuffs(context: Context, pictures: Pictures, {puffs, now}: KitchenScene) {
  for (const name of ['season-puff-line', 'season-puff'] as const)
    for (const {x, y, r, t0, dur, vx, rise} of puffs) {
      const part = (now - t0) / dur
      const alpha = 0.9 * (1 - part) * Math.min(1, 8 * part)
      const pin = {x: x + vx * part, y: y - rise * eOut(part), sx: (r * (1 + 1.3 * part)) / 30}
      stamp(context, pictures, name, {...pin, alpha})
    }
}

/** Bubbles in a bitter sauce, and salt that glitters on the food. */
export function paintWokBits(context: Context, pictures: Pictures, scene: KitchenScene) {
  const {rings, glints, now} = scene
  for (const {x, y, t0} of rings) {
    const part = (now - t0) / BUBBLE_MS
    const pin = {x: WOK.x + x, y: WOK.y + y, sx: (4 + 12 * eOut(part)) / 16}
    const alpha = 1 - clamp((part - 0.7) / 0.3, 0, 1)
    stamp(context, pictures, 'season-bubble', {...pin, alpha})
  }
  for (const {x, y, t0} of glints) {
    const part = (now - t0) / GLINT_MS
    if (part < 0 || part > 1) continue
    const sx = Math.max(0.01, Math.sin(Math.PI * part))
    stamp(context, pictures, 'season-glint', {x, y, a: 0.8 * part, sx})
  }
}

/** The chilli flame. `foot` is the middle of its lower end. */
export function paintFlare(context: Context, pictures: Pictures, scene: KitchenScene, foot: Point) {
  const {flare, now} = scene
  const frame = (Math.floor(now / 90) % 3) as 0 | 1 | 2
  const wide = (level: number) => 0.6 + 0.25 * level
  const high = (level: number) => 40 + 230 * level
  const sx = wide(flare) / wide(FLARE_MAX)
  const sy = Math.max(0.01, (high(flare) * eOut(Math.min(1, 3 * flare))) / high(FLARE_MAX))
  stamp(context, pictures, `season-flare-${frame}`, {...foot, sx, sy})
}

/** The sauce at the bottom of the wok. */
export function paintPool(context: Context, {pool: {rgb, a}}: KitchenScene) {
  if (a < 0.02) return
  context.save()
  context.globalAlpha = Math.min(0.75, 1.5 * a)
  context.fillStyle = `rgb(${rgb.map(Math.round)})`
  context.beginPath()
  context.ellipse(WOK.x + 4, WOK.y + 8, 0.66 * WOK.rx, 0.5 * WOK.ry, 0, 0, 2 * Math.PI)
  context.fill()
  context.restore()
}

/** The threads that sugared food pulls behind it. */
export function paintThreads(context: Context, {threads}: KitchenScene) {
  for (const {from, to, part} of threads) {
    const bend = {x: (to.x + from.x) / 2, y: (to.y + from.y) / 2 + 26 * (1 - part)}
    const points = [0, 1 / 6, 1 / 3, 1 / 2, 2 / 3, 5 / 6, 1].map(t => ({
      x: lerp(lerp(from.x, bend.x, t), lerp(bend.x, to.x, t), t),
      y: lerp(lerp(from.y, bend.y, t), lerp(bend.y, to.y, t), t),
    }))
    context.save()
    context.globalAlpha = 1 - clamp((part - 0.75) / 0.25, 0, 1)
    outlined(context, points, 1.1, '#FFE3A0', 0.75, '#C9812A')
    context.restore()
  }
}
