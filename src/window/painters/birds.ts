/** Every so often a few birds cross the window, of a kind that the season has. */
import {rnd} from '../../services/numbers.ts'
import type {Context} from '../../services/ThreadPainter.ts'
import type {Season, Tod} from '../scenes.ts'
import {BIRDS, type BirdKind} from './birdKinds.ts'

/** Seconds from one pass to the next, and how long each takes. */
const FLOCK_PERIOD = 46
const FLOCK_FLIGHT = 22

const FLOCK_KINDS: Record<Season, BirdKind[]> = {
  spring: ['m', 'swallow', 'geese', 'egret'],
  summer: ['m', 'swallow', 'egret'],
  autumn: ['m', 'geese', 'magpie'],
  winter: ['m', 'magpie'],
}

export type Flock = {
  seed: number
  /** Scene time of the first pass. */
  off: number
  /** The kind of each pass, kept so that birds don't turn into others when the season changes. */
  kinds: Map<number, BirdKind>
}

export const makeFlock = (): Flock => ({seed: rnd(0, 100), off: rnd(5, 13), kinds: new Map()})

export function drawFlock(
  context: Context,
  flock: Flock,
  t: number,
  tod: Tod,
  season: Season,
  alpha: number,
) {
  if (tod === 'night' || alpha <= 0.02) return
  const n = Math.floor((t - flock.off) / FLOCK_PERIOD)
  const p = (t - flock.off - FLOCK_PERIOD * n) / FLOCK_FLIGHT
  if (n < 0 || p > 1) return
  const kind = kindOf(flock, n, season)
  if (!kind) return
  const r = (k: number) => {
    const x = Math.sin((n + 1) * 91.7 + flock.seed + 37.1 * k) * 43758.5
    return x - Math.floor(x)
  }
  context.save()
  context.lineCap = context.lineJoin = 'round'
  context.globalAlpha *= alpha * Math.min(1, p / 0.06, (1 - p) / 0.06)
  BIRDS[kind]({context, p, t, tod, season, r})
  context.restore()
}

function kindOf({seed, kinds}: Flock, n: number, season: Season) {
  const list = FLOCK_KINDS[season]
  const kind = kinds.get(n) ?? list[(n + Math.floor(seed)) % list.length]!
  kinds.set(n, kind)
  return list.includes(kind) ? kind : undefined
}
