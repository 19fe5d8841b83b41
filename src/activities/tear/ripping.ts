/** How a label sounds while it is ripped off: a short sound, played again for every few units that come off. */
import type {LabelKind} from './labels/labelKinds.ts'

/**
 * A rip gets louder with its speed, in units a second: faintest at `least`, loudest when `span` faster. It sounds at
 * most once every `gap` ms.
 */
export const TEAR_TICKS: Record<LabelKind, {least: number; span: number; gap: number}> = {
  sticker: {least: 30, span: 1200, gap: 45},
  clear: {least: 30, span: 1000, gap: 45},
  strong: {least: 8, span: 230, gap: 75},
  wrap: {least: 40, span: 1100, gap: 45},
  film: {least: 20, span: 700, gap: 90},
  velcro: {least: 10, span: 500, gap: 32},
}

/** How much the pitch varies from sound to sound. If they were all alike, a long rip would sound like a motor. */
export const RIP_SPREAD = 0.12
