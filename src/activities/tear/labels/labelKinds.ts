export type TearGlue = 'wrap' | 'film' | 'velcro'

/**
 * How a label sticks. For a new kind, the type check finds all that is missing except where the label is on the toy
 * (`layouts.ts`), how large it is (`TearLabel.ts`), where it comes off (`findUnder.ts`) and how it looks
 * (`LabelFace.tsx`, `labelFills.ts`).
 */
export type LabelKind = 'sticker' | 'clear' | 'strong' | TearGlue

type KindOf = {
  /** How much it drags the toy along. */
  adh: number
  /** It can be heard and felt each time this much more has been peeled. */
  step: number
  /** The fastest that it can be peeled, in units a second. */
  vmax: number
  tugMax: number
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
  sticker: {adh: 0.12, step: 2.5, vmax: 5000, tugMax: 5, fs: 22, padX: 14, padY: 8, r: 11},
  clear: {adh: 0.35, step: 3.2, vmax: 1700, tugMax: 10, fs: 22, padX: 14, padY: 8, r: 2},
  strong: {adh: 1, step: 5, vmax: 230, tugMax: 26, fs: 25, padX: 18, padY: 12, r: 8},
  wrap: {adh: 0, step: 5, vmax: 0, tugMax: 0, fs: 15, padX: 10, padY: 0, r: 0},
  film: {adh: 0.22, step: 10, vmax: 900, tugMax: 7, fs: 21, padX: 20, padY: 16, r: 18},
  velcro: {adh: 0.85, step: 2.4, vmax: 650, tugMax: 20, fs: 17, padX: 16, padY: 0, r: 7},
}

export const LABEL_WEIGHT = 800

let lastId = 0
/** For labels, and for the glue they leave. */
export const nextId = () => ++lastId
