import type {Flavor} from './bottles.ts'
import type {VegShape} from './outlines.ts'
import type {KitchenLine} from './vegetables.ts'

/** What happens in the kitchen. Strengths and levels run from 0 to 1. */
export type KitchenFx =
  /** A new vegetable falls onto the board. */
  | {kind: 'fresh'; shape: VegShape}
  | {kind: 'cut'; strength: number}
  /** The blade pushes what it doesn't cut. */
  | {kind: 'nudge'}
  | {kind: 'chop'; hit: boolean}
  | {kind: 'smack'; x: number; y: number}
  | {kind: 'shake'; amount: number}
  /** Food lands on the board or the plate. */
  | {kind: 'land'}
  | {kind: 'sizzle'}
  | {kind: 'wok'; on: boolean}
  | {kind: 'toss'}
  /** The plate comes. */
  | {kind: 'clink'}
  | {kind: 'served'; line: KitchenLine}
  | {kind: 'burnt'}
  /** Burnt food shrinks. */
  | {kind: 'shrink'}
  | {kind: 'dump'}
  /** A bottle is taken from the rack (`lift`), and is back in its place (`set`). */
  | {kind: 'lift'}
  | {kind: 'set'}
  | {kind: 'glug'}
  | {kind: 'rattle'}
  | {kind: 'hiss'}
  | {kind: 'blub'}
  /** A chilli flame flares up (`whoosh`), and burns on (`roar`). */
  | {kind: 'whoosh'}
  | {kind: 'roar'; level: number}
  | {kind: 'cough'}
  /** A remark above the wok, at height `y`. */
  | {kind: 'say'; key: 'cough' | Exclude<Flavor, 'spicy'>; y: number}
