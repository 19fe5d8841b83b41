import {Val} from '../../platform/values.ts'
import {rndWhole} from '../../services/numbers.ts'
import type {WoodfishCopy} from './woodfishCopy.ts'

/** A small label that rises from the fish at each knock. */
export type FloatingText = ReturnType<typeof makeFloatingText>

/** Where labels begin to rise, in per cent of the width. */
const WAYS = [42, 12, 72]

/** Labels for merit and for rage take turns. On a `narrow` stage there is only room for one way up. */
export function makeFloatingText(id: number, copy: WoodfishCopy, gold: boolean, narrow: boolean) {
  const way = narrow ? 0 : id % WAYS.length
  const plain = id % 2 ? copy.rageFloat : copy.meritFloat
  return {
    id,
    label: gold ? copy.goldFloat : plain,
    gold,
    /** Which of the `WAYS` up it takes. The next labels take the others, or none could be read. */
    way,
    left: `${gold ? 26 : WAYS[way]! + rndWhole(-2, 2)}%`,
    tilt: `${gold ? -4 : rndWhole(-12, -4)}deg`,
    opacity: new Val(1),
    translateY: new Val(0),
    scale: new Val(0.88),
  }
}
