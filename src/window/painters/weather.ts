import type {Context} from '../../services/ThreadPainter.ts'
import type {Season, Tod} from '../scenes.ts'

export type Drift = {x: number}
export type Fall = {streaks: never[]}
export type GlassDrop = {x: number; y: number; r: number; sit: number}
export type Happening = {t0: number}
export type ChimneySmoke = {puffs: never[]; next: number}

export const makeDrifts = (_season: Season, _tod: Tod): Drift[] => []
export function drawDrifts(
  _: Context,
  _drifts: Drift[],
  _t: number,
  _dt: number,
  _tod: Tod,
  _alpha: number,
) {}
export const makeFall = (): Fall => ({streaks: []})
export function drawFall(
  _: Context,
  _fall: Fall,
  _t: number,
  _dt: number,
  _tod: Tod,
  _season: Season,
  _rainK: number,
) {}
export const newDrop = (x: number, y: number, r: number, sit: number): GlassDrop => ({x, y, r, sit})
export const drawDrops = (
  _: Context,
  _drops: GlassDrop[],
  _dt: number,
  _wet: boolean,
  _fade: number,
): GlassDrop[] => []
export const newHappening = (t0: number, _night: boolean): Happening => ({t0})
export const drawHappenings = (
  _: Context,
  _happenings: Happening[],
  _t: number,
  _tod: Tod,
): Happening[] => []
export const makeSmoke = (): ChimneySmoke => ({puffs: [], next: 0})
export function stepSmoke(_smoke: ChimneySmoke, _dt: number) {}
export function drawSmoke(_: Context, _smoke: ChimneySmoke, _tod: Tod) {}
