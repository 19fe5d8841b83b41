/** Rain, and in winter snow. */
import {rnd} from '../../services/numbers.ts'
import type {Context} from '../../services/ThreadPainter.ts'
import {fading, keptSpot, spot} from '../gradients.ts'
import type {Season, Tod} from '../scenes.ts'
import {GLASS_H, GLASS_W} from '../world.ts'

type RainStreak = {x: number; y: number; len: number; v: number; a: number}
type Flake = {x: number; y: number; r: number; v: number; ph: number}
export type Fall = {streaks: RainStreak[]; flakes: Flake[]}

const RAIN_COLORS: Record<Tod, string> = {
  morning: '226,226,238',
  day: '232,238,246',
  dusk: '240,222,226',
  night: '170,176,214',
}
/** Rain falls a little to the right. */
const SLANT = 0.2

const anywhere = () => ({x: rnd(0, GLASS_W), y: rnd(0, GLASS_H)})

export const makeFall = (): Fall => ({
  streaks: Array.from({length: 22}, () => ({
    ...anywhere(),
    len: rnd(14, 32),
    v: rnd(300, 460),
    a: rnd(0.5, 1),
  })),
  flakes: Array.from({length: 12}, () => ({
    ...anywhere(),
    r: rnd(1.6, 3.4),
    v: rnd(18, 38),
    ph: rnd(0, 6),
  })),
})

export function drawFall(
  context: Context,
  {streaks, flakes}: Fall,
  t: number,
  dt: number,
  tod: Tod,
  season: Season,
  rainK: number,
) {
  if (rainK <= 0.02) return
  context.save()
  if (season === 'winter') for (const flake of flakes) snow(context, flake, t, dt, rainK)
  else {
    context.lineCap = 'round'
    context.lineWidth = 0.62
    for (const streak of streaks) rain(context, streak, dt, `rgba(${RAIN_COLORS[tod]}`, rainK)
  }
  context.restore()
}

function snow(context: Context, flake: Flake, t: number, dt: number, rainK: number) {
  flake.y += flake.v * dt
  flake.x += (9 * Math.sin(0.9 * t + flake.ph) + 16) * dt
  if (flake.y > 570) Object.assign(flake, {x: rnd(-20, GLASS_W), y: -6})
  else if (flake.x > 330) Object.assign(flake, {x: -8, y: rnd(0, 400)})
  const soft = keptSpot(context, 'flake', () => fading('255,255,255', [0, 1], [0.6, 0.7], [1, 0]))
  spot(context, [flake.x, flake.y], [flake.r, flake.r], soft, 0.85 * rainK)
}

/** `color` is 'rgba(r,g,b', without the alpha. */
function rain(context: Context, streak: RainStreak, dt: number, color: string, rainK: number) {
  streak.y += streak.v * dt
  streak.x += SLANT * streak.v * dt
  if (streak.y - streak.len > 570) Object.assign(streak, {x: rnd(-60, GLASS_W), y: rnd(-70, -10)})
  const {x, y, len, a} = streak
  context.strokeStyle = `${color},${(0.46 * a * rainK).toFixed(3)})`
  context.beginPath()
  context.moveTo(x, y)
  context.lineTo(x - SLANT * len, y - len)
  context.stroke()
}
