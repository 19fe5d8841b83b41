import {db, type Sound} from './dsp.ts'
import {finish} from './files.ts'

/** Two thumbs set off many sounds at once. Each leaves so many dB free, and their sum stays below full scale. */
const HEADROOM = 3.8

/** Brings an effect to its loudness, as `finish` does. */
export const finishEffect = (x: Sound, level: number) =>
  finish(x, level + HEADROOM).times(db(-HEADROOM))
