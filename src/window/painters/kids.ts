import type {Context} from '../../services/ThreadPainter.ts'
import type {Season, Tod} from '../scenes.ts'

export type KidGame = string

export const pickGame = (_season: Season, _last?: KidGame): KidGame => 'ball'
export function drawKids(
  _: Context,
  _game: KidGame,
  _t: number,
  _tod: Tod,
  _season: Season,
  _alpha: number,
) {}
