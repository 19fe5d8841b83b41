import {clamp, db, type Sound, silence} from './dsp.ts'
import {finish} from './files.ts'

/** Two thumbs set off many sounds at once. Each leaves so many dB free, and their sum stays below full scale. */
const HEADROOM = 3.8

/** Brings an effect to its loudness, as `finish` does. */
export const finishEffect = (x: Sound, level: number) =>
  finish(x, level + HEADROOM).times(db(-HEADROOM))

/** A sound as long as its place in a sprite. What would go on beyond that fades over its last third. */
export function fitted(x: Sound, seconds: number) {
  const whole = silence(seconds).add(x)
  if (x.length <= whole.length) return whole
  return whole.times(t => clamp((3 * (seconds - t)) / seconds, 0, 1) ** 2)
}
