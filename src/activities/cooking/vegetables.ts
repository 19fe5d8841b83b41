/** The vegetables: where a line is written on each, and their colours inside. */
import type {VegKind} from './kitchenArt.ts'

/** `tx` and `ty` are the middle of the line, in the vegetable's own frame. */
type Vegetable = {
  /** Whether the line runs along its length. */
  long?: true
  /** Whether cutting it brings tears. */
  onion?: true
  /** Whether rings show where it is cut. */
  rings?: true
  textW: number
  maxLines: number
  maxSize: number
  tx: number
  ty: number
  flesh: string
  flesh2: string
}

const line = (textW: number, maxLines: number, maxSize: number, tx: number, ty: number) => ({
  textW,
  maxLines,
  maxSize,
  tx,
  ty,
})

/** To add a vegetable, begin in `VEG_ART`: the type check names what else it needs. */
export const VEG: Record<VegKind, Vegetable> = {
  cucumber: {long: true, ...line(182, 1, 24, -4, 1), flesh: '#EAF6CF', flesh2: '#C9E6A6'},
  eggplant: {long: true, ...line(150, 1, 23, 16, 2), flesh: '#F7F1DC', flesh2: '#E6DDB8'},
  carrot: {long: true, ...line(112, 1, 21, -34, 1), flesh: '#FFDCA8', flesh2: '#FFC274'},
  onion: {onion: true, ...line(84, 2, 21, 0, 16), flesh: '#FFF2FB', flesh2: '#EFC5E4'},
  tofu: {...line(90, 2, 21, 0, 2), flesh: '#FFFFFF', flesh2: '#F2EBD8'},
  tomato: {...line(84, 2, 21, 0, 10), flesh: '#FFC7B4', flesh2: '#FF9C82'},
  scallion: {
    long: true,
    rings: true,
    ...line(184, 1, 21, -16, 1),
    flesh: '#F8FAEC',
    flesh2: '#D2E9B2',
  },
}

/** The vegetables of each meal. The meals take turns. */
export const BATCH_MENU: readonly (readonly VegKind[])[] = [
  ['cucumber', 'onion', 'tofu'],
  ['scallion', 'tomato', 'tofu'],
  ['carrot', 'onion', 'tomato'],
  ['eggplant', 'tomato', 'tofu'],
]

/** The line written on a vegetable. `mine` marks one of the user's own, which stays as it was typed. */
export type KitchenLine = {text: string; mine: boolean}

/** A line as it fits on a vegetable. */
export type VegFit = {size: number; lines: readonly string[]}
