/** How bubbles give way, burst and float off. */
import {ease} from '../../../platform/curves.ts'
import {delay, parallel, sequence, timing} from '../../../platform/values.ts'
import type {Bubble} from './makeBubble.ts'

/** What was pressed flat swings back beyond its shape. */
export const RUBBER = {friction: 4, tension: 200}

const braking = ease.out(ease.quad)

/** `boost` tells how far it was blown up. */
export function popCandy({scale, opacity}: Bubble, power: number, boost: number) {
  const grow = timing(scale, 1.25 + 0.3 * power + 0.4 * boost, 140, braking)
  return parallel(grow, timing(opacity, 0, 120))
}

export function popSoap({scale, opacity}: Bubble, boost: number) {
  const swell = timing(scale, boost ? 1.15 + 0.6 * boost : 1.1, 50)
  return sequence(swell, parallel(timing(scale, 0.2, 90, ease.quad), timing(opacity, 0, 90)))
}

export const clearAway = ({scale, opacity}: Bubble) =>
  parallel(timing(scale, 1.75, 200, braking), timing(opacity, 0, 200))

/** The mascot's way out. Touched, it wiggles first. */
export function floatAway({scale, lift, opacity}: Bubble, touched: boolean) {
  const rise = parallel(timing(lift, 1, 1100, ease.quad), timing(opacity, 0, 1100, ease.cubic))
  if (!touched) return rise
  return sequence(
    timing(scale, 0.84, 70),
    timing(scale, 1.08, 140, braking),
    timing(scale, 1, 120),
    delay(350),
    rise,
  )
}
