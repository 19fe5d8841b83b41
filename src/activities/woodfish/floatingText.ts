import {Val} from '../../platform/values.ts'
import {rndWhole} from '../../services/numbers.ts'
import type {WoodfishCopy} from './woodfishCopy.ts'

/** A small label that rises from the fish at each knock. */
export type FloatingText = {
  id: number
  label: string
  gold: boolean
  left: string
  tilt: string
  opacity: Val
  translateY: Val
  scale: Val
}

type FloatCopy = Pick<WoodfishCopy, 'goldFloat' | 'meritFloat' | 'rageFloat'>

/** Merit and rage take turns. */
export function makeFloatingText(id: number, copy: FloatCopy, gold: boolean): FloatingText {
  const plain = id % 2 ? copy.rageFloat : copy.meritFloat
  return {
    id,
    label: gold ? copy.goldFloat : plain,
    gold,
    left: `${gold ? 26 : rndWhole(18, 71)}%`,
    tilt: `${gold ? -4 : rndWhole(-12, -4)}deg`,
    opacity: new Val(1),
    translateY: new Val(0),
    scale: new Val(0.88),
  }
}
