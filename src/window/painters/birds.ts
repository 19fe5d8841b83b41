import type {Context} from '../../services/ThreadPainter.ts'
import type {Season, Tod} from '../scenes.ts'

export type Flock = {seed: number}

export const makeFlock = (): Flock => ({seed: 0})
export function drawFlock(
  _: Context,
  _flock: Flock,
  _t: number,
  _tod: Tod,
  _season: Season,
  _alpha: number,
) {}
