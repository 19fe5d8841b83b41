/*
 * Builds the label shown for one knock, with its wording, its random place and tilt, and the
 * starting values of its animation.
 */
import {Val} from '../../../platform/values.ts'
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

/**
 * A random whole number with both ends included: `whole(18, 71)` can give 18 as well as 71.
 */
const whole = (from: number, to: number) => from + Math.floor(Math.random() * (to - from + 1))

/** Merit and rage take turns. */
export function makeFloatingText(id: number, copy: FloatCopy, gold: boolean): FloatingText {
  // Even ids get merit, odd ones rage, so the first knock of a round, with id 0, is merit.
  const plain = id % 2 ? copy.rageFloat : copy.meritFloat
  return {
    id,
    label: gold ? copy.goldFloat : plain,
    gold,
    left: `${gold ? 26 : whole(18, 71)}%`,
    tilt: `${gold ? -4 : whole(-12, -4)}deg`,
    opacity: new Val(1),
    translateY: new Val(0),
    scale: new Val(0.88),
  }
}
