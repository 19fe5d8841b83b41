import type {HapticEffect} from '../../platform/PhoneApi.ts'
import type {LabelKind} from './labels/labelKinds.ts'

export type TearSound =
  | 'tick'
  | 'pop'
  | 'lift'
  | 'pick'
  | 'thud'
  | 'bloop'
  | 'slip'
  | 'squeak'
  | 'clean'
  | 'crumple'
  | 'land'
  | 'restick'
  | 'whoosh'
  | 'breathIn'
  | 'gust'
  | 'shred'

export type BoomWord =
  'pick' | 'silky' | 'crackle' | 'clean' | 'slap' | 'loop' | 'dizzy' | 'phew' | 'pop'

export type TearTip =
  | 'turnHint'
  | 'velcroBack'
  | 'strongMid'
  | 'residue'
  | 'backSide'
  | 'clearSlip'
  | 'filmMid'
  | 'wrapTop'
  | 'wrapMid'
  | 'velcroMid'
  | 'wrapSpin'

/** What happens to the toy. Places are in its own units. */
export type TearCue =
  | {kind: 'haptic'; style: HapticEffect}
  /** `value` is the speed of a 'tick' in units a second, or the strength of a 'gust' from 0 to 1. */
  | {kind: 'sound'; event: TearSound; of?: LabelKind; value?: number}
  | {kind: 'boom'; word: BoomWord; x: number; y: number; scale: number}
  | {kind: 'toast'; tip: TearTip}
