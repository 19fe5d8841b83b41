export type TearGlue = 'wrap' | 'film' | 'velcro'

/**
 * How a label sticks. For a new kind, the type check finds all that is missing except where the label is on the toy
 * (`layouts.ts`), how large it is (`TearLabel.ts`), where it comes off (`findUnder.ts`) and how it looks
 * (`LabelFace.tsx`, `labelFills.ts`).
 */
export type LabelKind = 'sticker' | 'clear' | 'strong' | TearGlue

type KindOf = {
  /** How much it drags the toy along. */
  grip: number
  /** It can be heard and felt each time this much more has been peeled. */
  step: number
  /** The fastest that it can be peeled, in units a second. */
  maxSpeed: number
  maxTug: number
  fs: number
  padX: number
  padY: number
  /** Radius of its corners. */
  r: number
}

/**
 * In this order: paper, clear tape that is picked at its ends, super glue, tape wound round the toy, a screen
 * protector, and velcro.
 */
export const KIND: Record<LabelKind, KindOf> = {
  sticker: {grip: 0.12, step: 2.5, maxSpeed: 5000, maxTug: 5, fs: 22, padX: 14, padY: 8, r: 11},
  clear: {grip: 0.35, step: 3.2, maxSpeed: 1700, maxTug: 10, fs: 22, padX: 14, padY: 8, r: 2},
  strong: {grip: 1, step: 5, maxSpeed: 230, maxTug: 26, fs: 25, padX: 18, padY: 12, r: 8},
  wrap: {grip: 0, step: 5, maxSpeed: 0, maxTug: 0, fs: 15, padX: 10, padY: 0, r: 0},
  film: {grip: 0.22, step: 10, maxSpeed: 900, maxTug: 7, fs: 21, padX: 20, padY: 16, r: 18},
  velcro: {grip: 0.85, step: 2.4, maxSpeed: 650, maxTug: 20, fs: 17, padX: 16, padY: 0, r: 7},
}

export const LABEL_WEIGHT = 800

let lastId = 0
/** For labels, and for the glue they leave. */
export const nextId = () => ++lastId
