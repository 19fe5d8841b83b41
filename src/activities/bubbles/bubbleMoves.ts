/** How bubbles give way, strain, burst and float off. */
import {ease} from '../../platform/curves.ts'
import {delay, go, parallel, sequence, spring, timing} from '../../platform/values.ts'
import {type BubbleCue, FLOAT_MS, INFLATE_MS, POP_MS} from './bubbleCues.ts'
import {type Bubble, type BubbleMat, stopFloating} from './makeBubble.ts'

/** A spring for bubbles that were pressed flat: they swing back beyond their shape. */
export const RUBBER = {friction: 4, tension: 200}

const INFLATED: Record<BubbleMat, number> = {candy: 1.6, soap: 1.6, puffer: 1.45}

const braking = ease.out(ease.quad)

export function moveBubble(cue: BubbleCue, material: BubbleMat) {
  switch (cue.kind) {
    case 'press':
      go(timing(cue.bubble.scale, 0.92, 60))
      cue.bubble.dent.set(1)
      return
    case 'inflate':
      go(spring(cue.bubble.dent, 0, RUBBER))
      go(timing(cue.bubble.scale, INFLATED[material], INFLATE_MS, ease.linear))
      return
    case 'strain': {
      const far = 1 + 5 * cue.level
      go(timing(cue.bubble.wobble, cue.tick % 2 ? -far : far, 80))
      return
    }
    case 'let go':
      cue.bubble.scale.stop()
      go(timing(cue.bubble.wobble, 0, 60))
      go(spring(cue.bubble.dent, 0, RUBBER))
      return
    case 'pop':
      stopFloating(cue.bubble)
      if (material === 'candy') popCandy(cue.bubble, cue.power, cue.boost)
      if (material === 'soap') popSoap(cue.bubble, cue.boost)
      return
    case 'clear':
      if (material !== 'puffer') clearAway(cue.bubble)
      return
    case 'greet':
      go(sequence(wiggle(cue.bubble), floatAway(cue.bubble)))
      return
    case 'float':
      go(floatAway(cue.bubble))
  }
}

function popCandy({scale, opacity}: Bubble, power: number, boost: number) {
  if (!boost) scale.set(0.86)
  go(timing(scale, 1.25 + 0.3 * power + 0.4 * boost, POP_MS.candy, braking))
  go(timing(opacity, 0, 120))
}

function popSoap({scale, opacity}: Bubble, boost: number) {
  if (!boost) scale.set(0.86)
  const swell = timing(scale, boost ? 1.15 + 0.6 * boost : 1.1, 50)
  const ms = POP_MS.soap - 50
  go(sequence(swell, parallel(timing(scale, 0.2, ms, ease.quad), timing(opacity, 0, ms))))
}

function clearAway({scale, opacity}: Bubble) {
  go(timing(scale, 1.75, 200, braking))
  go(timing(opacity, 0, 200))
}

const floatAway = ({lift, opacity}: Bubble) =>
  parallel(timing(lift, 1, FLOAT_MS, ease.quad), timing(opacity, 0, FLOAT_MS, ease.cubic))

const wiggle = ({scale}: Bubble) =>
  sequence(
    timing(scale, 0.84, 70),
    timing(scale, 1.08, 140, braking),
    timing(scale, 1, 120),
    delay(350),
  )
