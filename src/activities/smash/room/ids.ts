/**
 * What the things of all rooms are called. The rooms have the same places, and a thing bears the id of its place, as its
 * pictures do: `sofa` is an armchair, a fridge or a tub.
 */

/** Which thing takes a blow: those in front come first. */
export const ORDER = [
  'vase',
  'bowl',
  'stool',
  'plant',
  'table',
  'tv',
  'lamp',
  'mug',
  'plateB',
  'plateA',
  'clock',
  'mirror',
  'sofa',
] as const

/** Only the kitchen has these, and an order of its own. */
type Food = 'meat' | 'milk' | 'bento' | 'broccoli' | 'apple' | 'chicken' | 'oil' | 'rice'
type Tool = 'drSpatula' | 'drPin' | 'drTowel' | 'drSticks' | 'drWhisk' | 'drMitt'
export type ThingId = (typeof ORDER)[number] | Food | Tool | 'bin' | 'cupA' | 'cupB' | 'cupC'

/** What hangs on a tiled wall. */
export type WallPart = 'win' | 'shelf' | 'lamp' | 'pipe' | 'tap'

type Fixed = 'stand' | 'towel' | 'shower' | 'toilet' | 'stub' | 'hood' | 'duct' | 'toaster' | 'cal'
type BathSpot = 'washer' | 'pothos' | 'scale' | 'paper' | 'bwin' | 'boutlet' | 'flush'
type KitchenSpot = 'micro' | 'jar' | 'basil' | 'wshelf' | 'cereal' | 'koutlet' | 'bucket' | 'water'
type Numbered = `drawer-${number}` | `tray-${number}` | `off-${WallPart}`
/** Whatever is damaged by stages. */
export type StageId = ThingId | Fixed | BathSpot | KitchenSpot | 'counter2' | 'shoved' | Numbered
