import type {Context} from '../../services/ThreadPainter.ts'
import type {Season, Tod} from '../scenes.ts'

export type LightState = {flash: {at: number; next: number}}
type Point = readonly [x: number, y: number]

export const makeLight = (t: number): LightState => ({flash: {at: -9, next: t}})

export const STILL_SUN: Partial<Record<Tod, Point>> = {
  morning: [298, 186],
  day: [64, 66],
  dusk: [84, 240],
}
export function sunAt(_phase: number): Point | undefined {
  return undefined
}
export const moonAt = (_phase: number): Point => [48, 250]

export function drawSunSky(_: Context, _tod: Tod, _x: number, _y: number) {}
export function drawBloom(
  _: Context,
  _tod: Tod,
  _x: number,
  _y: number,
  _t: number,
  _alpha: number,
) {}
export function drawMoon(_: Context, _x: number, _y: number, _t: number, _alpha: number) {}
export function drawLakeColumn(_: Context, _x: number, _color: string, _alpha: number) {}
export function drawRays(
  _: Context,
  _tod: Tod,
  _x: number,
  _y: number,
  _t: number,
  _alpha: number,
) {}
export function drawMist(_: Context, _tod: Tod, _t: number, _alpha: number) {}
export function drawCloudShadows(_: Context, _tod: Tod, _t: number, _alpha: number) {}
export function drawMotes(
  _: Context,
  _light: LightState,
  _tod: Tod,
  _t: number,
  _dt: number,
  _alpha: number,
) {}
export function drawFlash(
  _: Context,
  _light: LightState,
  _t: number,
  _rainK: number,
  _season: Season,
) {}
export function drawGrade(_: Context, _tod: Tod, _phase: number) {}
