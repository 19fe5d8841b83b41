import {type Ease, ease} from '../../platform/curves.ts'
import {clamp} from '../../services/numbers.ts'

const held =
  (easing: Ease): Ease =>
  t =>
    easing(clamp(t, 0, 1))

export const eOut = held(ease.out(ease.cubic))
export const eIO = held(ease.inOut(ease.cubic))
