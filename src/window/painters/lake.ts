import type {Context} from '../../services/ThreadPainter.ts'
import type {Season, Tod} from '../scenes.ts'

export type LakeState = {glints: never[]}
/** Where glints gather, and how strong they are. */
export type LakeGleam = {x: number; a: number}
export type Boat = {x: number}

/** On the strip of the middle land. */
export const LIGHTHOUSE_X = -100

export const makeLake = (): LakeState => ({glints: []})
export function drawLake(
  _: Context,
  _lake: LakeState,
  _dt: number,
  _tod: Tod,
  _season: Season,
  _wet: boolean,
  _rainK: number,
  _light?: LakeGleam,
) {}
export const makeBoats = (): Boat[] => []
export function drawBoats(
  _: Context,
  _boats: readonly Boat[],
  _t: number,
  _tod: Tod,
  _season: Season,
) {}
export function drawLighthouse(_: Context, _x: number, _t: number, _tod: Tod, _season: Season) {}
