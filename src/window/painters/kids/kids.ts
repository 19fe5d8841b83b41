/** Children on the meadow. Their places depend on the time alone, and all of their game stays within `KIDS_X`. */
import {pick} from '../../../services/lists.ts'
import type {Context} from '../../../services/ThreadPainter.ts'
import type {Season, Tod} from '../../scenes.ts'
import {ball} from './ball.ts'
import {bubbles} from './bubbles.ts'
import {KID_COLORS} from './kidFig.ts'
import {kite} from './kite.ts'
import {leaves} from './leaves.ts'
import {rope} from './rope.ts'
import {sled} from './sled.ts'
import {snow} from './snow.ts'

const GAMES = {ball, bubbles, kite, leaves, rope, sled, snow}
export type KidGame = keyof typeof GAMES

const KID_GAMES: Record<Season, KidGame[]> = {
  spring: ['kite', 'bubbles', 'rope', 'ball'],
  summer: ['kite', 'bubbles', 'ball', 'rope'],
  autumn: ['kite', 'leaves', 'ball', 'rope'],
  winter: ['kite', 'snow', 'sled'],
}

/** Any game but the last. */
export const pickGame = (season: Season, last?: KidGame) =>
  pick(KID_GAMES[season].filter(game => game !== last))

export function drawKids(
  context: Context,
  game: KidGame,
  t: number,
  tod: Tod,
  season: Season,
  alpha: number,
) {
  if (tod === 'night' || alpha <= 0.01) return
  context.save()
  context.globalAlpha *= alpha
  context.lineCap = 'round'
  GAMES[game]({context, palette: KID_COLORS[tod], t, season, tod})
  context.restore()
}
