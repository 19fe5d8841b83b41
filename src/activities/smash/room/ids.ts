/**
 * The ids of the things in all rooms. The rooms have the same places, and things and their pictures are named after
 * these: `sofa` is an armchair, a fridge or a tub.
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

/** Only the kitchen has these things, and it has an order of its own. */
type Food = 'meat' | 'milk' | 'bento' | 'broccoli' | 'apple' | 'chicken' | 'oil' | 'rice'
type Tool = 'drSpatula' | 'drPin' | 'drTowel' | 'drSticks' | 'drWhisk' | 'drMitt'
export type ThingId = (typeof ORDER)[number] | Food | Tool | 'bin' | 'cupA' | 'cupB' | 'cupC'

/** Fixtures that hang on a tiled wall. */
export type WallPart = 'win' | 'shelf' | 'lamp' | 'pipe' | 'tap'

type Fixed = 'stand' | 'towel' | 'shower' | 'toilet' | 'stub' | 'hood' | 'duct' | 'toaster' | 'cal'
type BathSpot = 'washer' | 'pothos' | 'scale' | 'paper' | 'bwin' | 'boutlet' | 'flush'
type KitchenSpot = 'micro' | 'jar' | 'basil' | 'wshelf' | 'cereal' | 'koutlet' | 'bucket' | 'water'
type Numbered = `drawer-${number}` | `tray-${number}` | `off-${WallPart}`
/** Everything that is damaged in stages. */
export type DamageId = ThingId | Fixed | BathSpot | KitchenSpot | 'counter2' | 'shoved' | Numbered
