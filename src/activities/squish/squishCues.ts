import type {HapticEffect} from '../../platform/PhoneApi.ts'
import type {MatId, ShellKind} from './materials.ts'

/** Time of the last touch or frame, in ms. */
export type SquishClock = {readonly now: number}

export type SquishSound =
  | 'press'
  | 'sink'
  | 'full'
  | 'release'
  | 'wob'
  | 'tap'
  | 'rub'
  | 'slip'
  | 'stretch'
  | 'snap'
  | 'crumble'
  | 'land'
  | 'puff'
  | 'win'
  | 'spin'

/** The word that a squeeze brings up says what the blob is made of. */
export type SqueezeWord = MatId | Exclude<ShellKind, 'choc'>
export type FloatWord = {word: SqueezeWord} | 'dizzy' | 'soft' | 'crunch'
type SquishToast = {line: SqueezeWord} | {mile: number} | 'peeled'

/** What happens to the blob. Places are on its stage. */
export type SquishCue =
  | {kind: 'haptic'; style: HapticEffect}
  | {kind: 'sound'; family: MatId | 'shared'; event: SquishSound; gain: number}
  | {kind: 'float'; text: FloatWord; x: number; y: number; big: boolean}
  /** Air leaves a blob of that radius at the top, or on both sides of it. */
  | {kind: 'puffs'; x: number; y: number; radius: number; aside: boolean}
  /** The blob has snapped back from a pull. */
  | {kind: 'boom'; x: number; y: number}
  | {kind: 'toast'; text: SquishToast}
