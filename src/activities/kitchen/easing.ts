import {type Ease, ease} from '../../platform/curves.ts'
import {clamp} from '../../services/numbers.ts'

const held =
  (easing: Ease): Ease =>
  t =>
    easing(clamp(t, 0, 1))

export const eOut = held(ease.out(ease.cubic))
export const eIO = held(ease.inOut(ease.cubic))

export const lerp = (from: number, to: number, part: number) => from + (to - from) * part

/** A move that began at `t0` and takes `dur`, both in ms. */
export type Glide = {from: number; to: number; t0: number; dur: number}
