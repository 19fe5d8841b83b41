/** What is in the air: mist, dust and lightning. */
import {hash, mod, rnd} from '../../services/numbers.ts'
import type {Context} from '../../services/ThreadPainter.ts'
import {addStops, fading, keptGradient, keptSpot, spot} from '../gradients.ts'
import type {Season, Tod} from '../scenes.ts'
import {GLASS_W, LAYERS, TAU} from '../world.ts'

const {sin, exp, min} = Math

type Mote = {x: number; y: number; vx: number; ph: number; r: number}
export type LightState = {
  motes: Mote[]
  /** Scene times of the last lightning, and of the earliest next one. */
  flash: {at: number; next: number}
}

export const makeLight = (t: number): LightState => ({
  motes: Array.from({length: 5}, () => ({
    x: rnd(0, GLASS_W),
    y: rnd(150, 500),
    vx: rnd(3, 7),
    ph: rnd(0, TAU),
    r: rnd(1.3, 2.1),
  })),
  flash: {at: -9, next: t + rnd(3, 6)},
})

const MIST: Record<Tod, {rgb: string; alpha: number; y: number}> = {
  morning: {rgb: '255,242,238', alpha: 0.42, y: 346},
  day: {rgb: '238,246,255', alpha: 0.2, y: 344},
  dusk: {rgb: '255,214,186', alpha: 0.3, y: 344},
  night: {rgb: '150,160,212', alpha: 0.3, y: 348},
}

/** Four banks of mist over the valley, slower than the land below them. */
export function drawMist(context: Context, tod: Tod, t: number, alpha: number) {
  const mist = MIST[tod]
  const soft = keptSpot(context, `mist_${tod}`, () => fading(mist.rgb, [0, 1], [0.5, 0.55], [1, 0]))
  for (let i = 0; i < 4; i++) {
    const x = mod(170 * i + 60 * hash(i + 3) + 0.45 * LAYERS.valley.v * t, 680) - 180
    const strength = alpha * mist.alpha * (0.6 + 0.4 * sin(0.22 * t + 1.9 * i))
    const at = [x, mist.y + 14 * (hash(i + 9) - 0.5)] as const
    spot(context, at, [130 + 60 * hash(i), 15 + 6 * hash(i + 5)], soft, strength, 'screen')
  }
}

const MOTE_TINT: Partial<Record<Tod, string>> = {
  morning: '255,238,214',
  day: '255,252,236',
  dusk: '255,214,170',
}

/** Dust in the sun. */
export function drawMotes(
  context: Context,
  {motes}: LightState,
  tod: Tod,
  t: number,
  dt: number,
  alpha: number,
) {
  const tint = MOTE_TINT[tod]
  if (!tint || alpha <= 0.01) return
  const soft = keptSpot(context, `mote_${tod}`, () =>
    fading(tint, [0, 1], [0.18, 0.75], [0.45, 0.18], [1, 0]),
  )
  for (const mote of motes) {
    mote.x += mote.vx * dt
    if (mote.x > 340) Object.assign(mote, {x: -20, y: rnd(150, 500)})
    const {x, y, ph, r} = mote
    const twinkle = alpha * (0.36 + 0.44 * (0.5 + 0.5 * sin(1.3 * t + 3 * ph)) ** 2)
    spot(context, [x, y + 10 * sin(0.5 * t + ph)], [5 * r, 5 * r], soft, twinkle, 'screen')
  }
}

const FLASH_SECONDS = 0.9

export const isFlashing = ({flash}: LightState, t: number) => t - flash.at < FLASH_SECONDS

/** Lightning in strong rain: a sharp flash, and a second, softer one behind it. */
export function drawFlash(
  context: Context,
  {flash}: LightState,
  t: number,
  rainK: number,
  season: Season,
) {
  if (season === 'winter') return
  if (rainK > 0.7 && t > flash.next) Object.assign(flash, {at: t, next: t + rnd(7, 13)})
  const e = t - flash.at
  if (e < 0 || e > FLASH_SECONDS) return
  const first = exp(-e / 0.09) * min(1, e / 0.03)
  const second = e > 0.2 ? 0.7 * exp(-(e - 0.2) / 0.16) : 0
  context.save()
  context.globalCompositeOperation = 'screen'
  context.globalAlpha = min(1, first + second) * rainK
  context.fillStyle = keptGradient('flash', () =>
    addStops(
      context.createLinearGradient(0, 0, 0, 300),
      fading('236,236,255', [0, 0.5], [1, 0.05]),
    ),
  )
  context.fillRect(0, 0, GLASS_W, 300)
  context.restore()
}
