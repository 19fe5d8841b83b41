import type {Context} from '../../services/ThreadPainter.ts'
import type {Season, Tod} from '../scenes.ts'
import {SILHOUETTE} from '../world.ts'
import {disk, line, oval, patch} from './brush.ts'

const {sin, cos, floor, PI} = Math

/** A flight past the window, at one moment of it. */
type Pass = {
  context: Context
  /** How much of the way is done, 0 to 1. */
  p: number
  t: number
  tod: Exclude<Tod, 'night'>
  season: Season
  /** Returns random number `k` of this flight, 0 to 1. It is the same in every frame. */
  r(k: number): number
}

/** Both wings in one stroke, from tip to tip through the body. */
function wings(
  context: Context,
  [x, y]: readonly [number, number],
  tip: readonly [number, number],
  bend: readonly [number, number],
) {
  context.beginPath()
  context.moveTo(x - tip[0], y + tip[1])
  context.quadraticCurveTo(x - bend[0], y + bend[1], x, y)
  context.quadraticCurveTo(x + bend[0], y + bend[1], x + tip[0], y + tip[1])
  context.stroke()
}

const M_PLACES = [
  [0, 0],
  [-12, 6],
  [-21, -3],
  [10, 7],
  [-31, 9],
] as const

/** A loose group, far away: each bird looks like an m. */
function m({context, p, t, tod, season, r}: Pass) {
  const few = season === 'winter' || tod === 'dusk'
  const count = few ? 2 + floor(2 * r(1)) : 3 + floor(3 * r(1))
  const height = 150 + 70 * r(2)
  context.strokeStyle = SILHOUETTE[tod]
  context.lineWidth = 0.85
  context.globalAlpha *= 0.9
  for (const [i, [dx, dy]] of M_PLACES.slice(0, count).entries()) {
    const s = 0.82 + 0.09 * ((7 * i) % 3)
    const x = -24 + 372 * p + dx + 1.2 * sin(0.6 * t + 2.1 * i)
    const y = height - 58 * p + 6 * sin(3 * p) + dy + 0.8 * cos(0.5 * t + i)
    const glides = sin(0.8 * t + 1.7 * i) > 0.7
    const w = glides ? 0.45 : (sin(9 * t + 1.3 * i) + 1) / 2
    wings(context, [x, y], [4.4 * s, (1.4 - 3.8 * w) * s], [2 * s, (-1 - 1.6 * w) * s])
  }
}

const GEESE_PLACES = [
  [0, 0],
  [6.5, -3],
  [6.5, 3.2],
  [13, -6],
  [13, 6.4],
  [19.5, 9.6],
] as const

/** In a V, the first one on the left. */
function geese({context, p, t, tod, r}: Pass) {
  const color = SILHOUETTE[tod]
  const [left, top] = [346 - 384 * p, 112 + 46 * r(2) + 14 * p]
  context.globalAlpha *= 0.9
  for (const [i, [dx, dy]] of GEESE_PLACES.slice(0, 5 + floor(2 * r(1))).entries()) {
    const x = left + dx + 0.5 * sin(0.5 * t + 1.7 * i)
    const y = top + dy + 0.4 * cos(0.45 * t + i)
    const w = (sin(4.2 * t - 0.8 * i) + 1) / 2
    context.strokeStyle = color
    context.lineWidth = 0.8
    wings(context, [x, y], [4.8, 1.1 - 3.3 * w], [2, -0.5 - 1.4 * w])
    line(context, 0.75, color, [x + 1.7, y + 0.2], [x - 2.5, y - 0.1])
    disk(context, [x - 2.8, y - 0.15], 0.52, color)
  }
}

const EGRET = {morning: '#F3EEF6', day: '#FFFFFF', dusk: '#F6DCD3'}
const LEGS = '#4A4858'

/** White and alone, low over the lake. */
function egret({context, p, t, tod, r}: Pass) {
  const wing = (flap: number, color: string, dx = 0, dy = 0) => {
    const at = (x: number, y: number) => [x + dx, y + dy] as const
    context.fillStyle = color
    context.beginPath()
    context.moveTo(...at(1.2, -0.4))
    context.quadraticCurveTo(...at(0.9, -0.6 - 3.4 * flap), ...at(-0.2, -0.6 - 5.4 * flap))
    context.quadraticCurveTo(...at(-1.6, -0.6 - 4.8 * flap), ...at(-2.3, -0.5 - 3.9 * flap))
    context.lineTo(...at(-1.6, -0.2))
    context.fill()
  }
  context.translate(-22 + 366 * p, 301 - 22 * p + 2.6 * sin(5 * p + 3 * r(3)))
  context.scale(1.35, 1.35)
  context.rotate(-0.05)
  wing(0.9 * sin(4.4 * t - 0.5), 'rgba(176,176,200,.95)', 0.5, -0.2)
  line(context, 0.3, LEGS, [-1.6, 0.35], [-5.4, 0.8])
  line(context, 0.3, LEGS, [-1.5, 0.55], [-5.2, 1.25])
  oval(context, [0, 0], [2.7, 1.05], EGRET[tod])
  disk(context, [2.7, -0.75], 0.78, EGRET[tod])
  line(context, 0.38, '#E2B241', [3.3, -0.75], [5.2, -0.45])
  wing(sin(4.4 * t), EGRET[tod])
}

/** When each swoop begins and ends, as parts of the flight, its direction, and how far down it goes. */
const SWOOPS = [
  {from: 0.06, to: 0.27, way: 1, dip: 24},
  {from: 0.54, to: 0.75, way: -1, dip: -20},
]

/** Two by two, low and quick over the fields: there, and back again. */
function swallow({context, p, t, tod, r}: Pass) {
  for (const [j, {from, to, way, dip}] of SWOOPS.entries())
    for (const bird of [0, 1]) {
      const q = (p - from - 0.028 * bird) / (to - from)
      if (q < 0 || q > 1) continue
      context.save()
      context.globalAlpha *= Math.min(1, q / 0.06, (1 - q) / 0.06)
      context.translate(
        way > 0 ? -16 + 352 * q : 336 - 352 * q,
        368 + 26 * r(3 + j) + 8 * bird + dip * sin(PI * q),
      )
      context.rotate(Math.atan2(dip * PI * cos(PI * q), 352 * way))
      paintSwallow(context, SILHOUETTE[tod], 0.72 + 0.28 * sin(24 * t + 2 * bird))
      context.restore()
    }
}

/** It flies to the right. `spread` is that of its wings. */
function paintSwallow(context: Context, color: string, spread: number) {
  oval(context, [0.3, 0], [1.9, 0.7], color)
  for (const side of [-1, 1]) {
    context.beginPath()
    context.moveTo(1, 0)
    context.quadraticCurveTo(0.2, 3.4 * side * spread, -2.9, 5 * side * spread)
    context.quadraticCurveTo(-0.6, 1.8 * side * spread, -0.9, 0)
    context.fill()
    line(context, 0.42, color, [-1.3, 0], [-4.5, 1.4 * side])
  }
}

const MAGPIE = {morning: '#2C2E46', day: '#23283A', dusk: '#221F33'}

/** Flaps twice, folds its wings and drops a little, and again. */
function magpie({context, p, t, tod, r}: Pass) {
  const count = r(4) > 0.45 ? 2 : 1
  for (let i = 0; i < count; i++) {
    const c = ((t + 0.43 * i) % 1.15) / 1.15
    const flaps = c < 0.6
    const bound = flaps ? -1.4 * sin((PI * c) / 0.6) : 1.6 * sin((PI * (c - 0.6)) / 0.4)
    context.save()
    context.translate(342 - 378 * p + 17 * i, 350 + 28 * r(5) - 18 * p + 6 * i + bound)
    context.scale(-1.35, 1.35)
    paintMagpie(context, tod, flaps ? sin((4 * PI * c) / 0.6) : -0.25)
    context.restore()
  }
}

/** Looks to the right; `w`: how far its wings are up. */
function paintMagpie(context: Context, tod: Pass['tod'], w: number) {
  const color = MAGPIE[tod]
  patch(context, color, [-1.4, -0.35], [-6.8, -1.1], [-6.9, -0.1], [-1.4, 0.35])
  oval(context, [0, 0], [2.1, 0.95], color, -0.08)
  disk(context, [2.1, -0.55], 0.8, color)
  oval(context, [0.2, 0.38], [1.15, 0.42], tod === 'dusk' ? '#F0DAD4' : '#F7F5F1')
  context.fillStyle = color
  context.beginPath()
  context.moveTo(0.8, -0.4)
  context.quadraticCurveTo(0.4, -0.5 - 2.6 * w, -0.6, -0.5 - 3.8 * w)
  context.quadraticCurveTo(-1.6, -0.5 - 3.3 * w, -1.9, -0.4 - 2.4 * w)
  context.lineTo(-1.3, -0.2)
  context.fill()
}

export const BIRDS = {m, geese, egret, swallow, magpie}
export type BirdKind = keyof typeof BIRDS
