/** Smoke from the chimney of the house on the meadow, in winter. */
import type {Context} from '../../services/ThreadPainter.ts'
import {fading, keptSpot, spot} from '../gradients.ts'
import type {Tod} from '../scenes.ts'

type SmokePuff = {x: number; y: number; r: number; age: number}
/** `next`: seconds until another puff. */
export type ChimneySmoke = {puffs: SmokePuff[]; next: number}

const SMOKE_COLORS: Record<Tod, string> = {
  morning: '247,236,236',
  day: '255,255,255',
  dusk: '242,216,208',
  night: '138,144,184',
}
/** On the strip that carries the house. */
const CHIMNEY = [253, 372.6] as const
const LIFE = 4.6

export const makeSmoke = (): ChimneySmoke => ({puffs: [], next: 0})

export function stepSmoke(smoke: ChimneySmoke, dt: number) {
  smoke.next -= dt
  if (smoke.next <= 0 && smoke.puffs.length < 6) {
    smoke.puffs.push({x: CHIMNEY[0], y: CHIMNEY[1] - 1, r: 1.1, age: 0})
    smoke.next = 0.85
  }
  for (const puff of smoke.puffs) {
    puff.age += dt
    puff.y -= 5.5 * dt
    puff.x += (2.6 + 1.4 * Math.sin(1.4 * puff.age)) * dt
    puff.r += 1.05 * dt
  }
  smoke.puffs = smoke.puffs.filter(({age}) => age < LIFE)
}

/** Thick enough to be seen in front of the snow. */
export function drawSmoke(context: Context, {puffs}: ChimneySmoke, tod: Tod) {
  const soft = keptSpot(context, `smoke_${tod}`, () =>
    fading(SMOKE_COLORS[tod], [0, 1], [0.5, 0.7], [1, 0]),
  )
  for (const {x, y, r, age} of puffs) {
    const alpha = 0.75 * (1 - age / LIFE) * Math.min(1, 3 * age)
    spot(context, [x, y], [1.5 * r, 1.5 * r], soft, alpha)
  }
}
