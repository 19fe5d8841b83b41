/** Where the land hides the sun and the moon. */
import {clamp, mod} from '../services/numbers.ts'
import type {Season} from './scenes.ts'
import {FAR_TOPS, HORIZON_STEP, MID_TOPS} from './skyline.ts'
import {GLASS_H, LAKE_Y, LAYERS, layerOrigins} from './world.ts'

function topAt(layer: 'far' | 'mid', tops: readonly (number | null)[], x: number, t: number) {
  const inTile = mod(x - layerOrigins(layer, t)[1], LAYERS[layer].P)
  return tops[Math.floor(inTile / HORIZON_STEP)] ?? GLASS_H
}

function horizonAt(x: number, season: Season, t: number) {
  const far = FAR_TOPS[season === 'winter' ? 'winter' : 'plain']
  return Math.min(LAKE_Y[0] + 1, topAt('far', far, x, t), topAt('mid', MID_TOPS[season], x, t))
}

/** How much of a disk can be seen above the land, 0 to 1. */
export function shownAbove(
  [x, y]: readonly [number, number],
  r: number,
  season: Season,
  t: number,
) {
  const columns = [x - 0.7 * r, x, x + 0.7 * r]
  const shares = columns.map(at => clamp((horizonAt(at, season, t) - (y - r)) / (2 * r), 0, 1))
  return shares.reduce((sum, share) => sum + share / 3, 0)
}
