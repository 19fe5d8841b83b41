import {clamp, db, type Sound, silence} from './dsp.ts'
import {finish} from './files.ts'

/** Two thumbs start many sounds at once. Each leaves this many dB free, so that their sum stays below full scale. */
const HEADROOM = 3.8

/** Does the same as `finish`, but leaves the headroom above the peaks. */
export const finishEffect = (x: Sound, level: number) =>
  finish(x, level + HEADROOM).times(db(-HEADROOM))

/** Makes a sound as long as its place in a sprite. One that is too long fades out over the last third. */
export function fitted(x: Sound, seconds: number) {
  const whole = silence(seconds).add(x)
  if (x.length <= whole.length) return whole
  return whole.times(t => clamp((3 * (seconds - t)) / seconds, 0, 1) ** 2)
}
