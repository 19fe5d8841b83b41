/** Blends browning, sauce and burning into the one colour that is laid over a piece of food. */
import type {Rgb} from '../../theme/theme.ts'
import type {Cooked} from './food.ts'

type Layer = {rgb: Rgb; a: number}

const TOAST: Rgb = [150, 82, 28]
export const BLACK: Rgb = [30, 22, 17]

const over = (upper: Layer, lower: Layer): Layer => {
  const shines = lower.a * (1 - upper.a)
  const a = upper.a + shines
  if (a < 0.001) return {rgb: upper.rgb, a: 0}
  const channel = (i: number) => (upper.rgb[i]! * upper.a + lower.rgb[i]! * shines) / a
  return {rgb: [channel(0), channel(1), channel(2)], a}
}

/** A colour for a canvas; undefined for raw food. */
export function glazeOf({done, burn, sauce}: Cooked) {
  if (!done && !burn && !sauce) return
  const raw = 1 - burn
  const toast = {rgb: TOAST, a: 0.32 * done * raw}
  const cooked = sauce ? over({rgb: sauce.rgb, a: sauce.a * raw}, toast) : toast
  const {rgb, a} = over(cooked, {rgb: BLACK, a: burn})
  return a < 0.01 ? undefined : `rgba(${rgb.map(Math.round)},${a.toFixed(2)})`
}
