import type {Context} from '../../services/ThreadPainter.ts'
import type {Tod} from '../scenes.ts'

export type MeteorShower = {end: number}
export const SHOWER_CHANCE = 1 / 6

export const makeShower = (t: number): MeteorShower => ({end: t})
export function drawShower(_: Context, _shower: MeteorShower, _t: number) {}
export function drawShoot(
  _: Context,
  _x: number,
  _y: number,
  _dx: number,
  _dy: number,
  _p: number,
  _s = 1,
) {}
export function drawBow(_: Context, _tod: Tod, _alpha: number) {}
export function drawStars(_: Context, _t: number, _k: number) {}
