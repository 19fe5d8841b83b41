/** All sounds of the rooms are in one file, one after another. */
import {pick} from '../../../services/lists.ts'
import type {SpriteSpan} from '../../../services/sfx.ts'
import type {Material} from './scene.ts'

export const ROOM_SPRITE_SRC = 'assets/sfx/room/room.ogg'

export type SoundKind = 'hit' | 'crack' | 'crack-big' | 'smash' | 'debris'

/** Seconds of silence before each sound. */
const GAP = 0.3

/**
 * In the order of the file, with their lengths in seconds. Add new ones at the end: a sound's place in the list is also
 * the seed for its random parts, so the others would come out different.
 */
const LENGTHS = {
  'glass/hit-1': 0.1403,
  'glass/hit-2': 0.3037,
  'glass/hit-3': 0.2857,
  'glass/crack-1': 0.392,
  'glass/crack-2': 0.329,
  'glass/crack-3': 0.366,
  'glass/crack-big': 0.7335,
  'glass/smash': 1.5436,
  'glass/debris-1': 0.236,
  'glass/debris-2': 0.238,
  'glass/debris-3': 0.237,
  'wood/hit-1': 0.3,
  'wood/hit-2': 0.3,
  'wood/hit-3': 0.3,
  'wood/crack-1': 0.48,
  'wood/crack-2': 0.48,
  'wood/crack-3': 0.48,
  'wood/crack-big': 0.9,
  'wood/smash': 1.4,
  'wood/debris-1': 0.24,
  'wood/debris-2': 0.24,
  'wood/debris-3': 0.24,
  'stone/hit-1': 0.24,
  'stone/hit-2': 0.24,
  'stone/hit-3': 0.24,
  'stone/crack-big': 0.86,
  'stone/debris-1': 0.17,
  'stone/debris-2': 0.17,
  'stone/debris-3': 0.17,
  'plastic/hit-1': 0.46,
  'plastic/hit-2': 0.46,
  'plastic/hit-3': 0.46,
  'ceramic/hit-1': 0.55,
  'ceramic/hit-2': 0.55,
  'ceramic/hit-3': 0.55,
  'ceramic/crack-1': 0.5,
  'ceramic/crack-2': 0.5,
  'ceramic/crack-3': 0.5,
  'fx/crumble-b': 1.165,
  'fx/pole-b': 0.495,
  'fx/plate-a': 0.915,
  'fx/pot-a': 0.625,
  'fx/spin-a': 0.595,
  'fx/boing-b': 0.45,
  'fx/water-b': 1.155,
  'fx/fruit-a': 0.355,
  'fx/static-a': 0.6,
  'fx/tvoff-a': 0.815,
  'fx/buzz-b': 0.5,
  'fx/bulb-a': 0.865,
  'fx/lift-b': 0.595,
  'fx/land-a': 0.445,
  'fx/sweep-a': 0.325,
  'fx/toss-a-1': 0.215,
  'fx/toss-a-2': 0.195,
  'fx/toss-a-3': 0.235,
  'fx/egg-a': 0.705,
  'fx/slap-a': 0.485,
  'toy/clang': 1.4,
  'toy/ding': 1.3,
  'toy/fdoor': 0.6,
  'toy/whoosh': 0.95,
  'toy/spray': 0.75,
  'toy/quack': 0.36,
  'toy/leak': 1.6,
  'toy/squirt': 0.32,
  'toy/drawer': 0.42,
  'toy/tile-a': 0.445,
  'toy/tile-b': 0.33,
  'toy/tile-c': 0.86,
  'toy/pop': 0.25,
  'ceramic/smash': 1.35,
  'ceramic/crack-big': 0.8,
  'ceramic/debris-1': 0.26,
  'plastic/crack-1': 0.8,
  'plastic/crack-2': 0.8,
  'plastic/crack-3': 0.8,
  'plastic/smash': 1.7,
  'plastic/debris-1': 0.26,
  'stone/crack-1': 0.4,
  'stone/smash': 1.2,
  'fx/crumble-c': 1.165,
  'fx/crumble-d': 1.165,
}

export type SpanName = keyof typeof LENGTHS

export const ROOM_SPRITE = (() => {
  let end = 0
  const spans = Object.entries(LENGTHS).map(([name, length]): [string, SpriteSpan] => {
    const start = end + GAP
    end = start + length
    return [name, [start, length]]
  })
  return Object.fromEntries(spans) as Record<SpanName, SpriteSpan>
})()

const isSpan = (name: string): name is SpanName => name in LENGTHS

/** One of the variants, or nothing: not every material has every sound. */
export function spanOf(material: Material, what: SoundKind): SpanName | undefined {
  const name = `${material === 'metal' ? 'stone' : material}/${what}`
  if (isSpan(name)) return name
  const variants = [1, 2, 3].map(variant => `${name}-${variant}`).filter(isSpan)
  return variants.length ? pick(variants) : undefined
}

/** One sound of an effect. It plays at its own volume or else that of the call, and `after` this many ms. */
export type SoundPart = {span: SpanName | [Material, SoundKind]; volume?: number; after?: number}

const one = (span: SpanName): SoundPart[] => [{span}]

export const EFFECTS = {
  wall: [{span: ['stone', 'hit'], volume: 0.4}],
  mug: [{span: ['glass', 'smash']}, {span: ['glass', 'debris'], volume: 0.35, after: 320}],
  pot: [{span: 'fx/pot-a'}, {span: 'fx/crumble-b', volume: 0.4, after: 200}],
  wood: [{span: ['wood', 'smash']}, {span: ['wood', 'debris'], volume: 0.4, after: 320}],
  static: [{span: ['glass', 'hit'], volume: 0.45}, {span: 'fx/static-a'}],
  buzz: [{span: ['glass', 'hit'], volume: 0.3}, {span: 'fx/buzz-b'}],
  shade: [{span: ['glass', 'smash']}, {span: ['glass', 'debris'], volume: 0.35, after: 300}],
  brick: [
    {span: ['stone', 'crack-big'], volume: 0.95},
    {span: ['stone', 'debris'], volume: 0.4, after: 280},
  ],
  pole: one('fx/pole-b'),
  plate: one('fx/plate-a'),
  spin: one('fx/spin-a'),
  boing: one('fx/boing-b'),
  water: one('fx/water-b'),
  fruit: one('fx/fruit-a'),
  tvoff: one('fx/tvoff-a'),
  bulb: one('fx/bulb-a'),
  lift: one('fx/lift-b'),
  land: one('fx/land-a'),
  sweep: one('fx/sweep-a'),
  egg: one('fx/egg-a'),
  slap: one('fx/slap-a'),
  clang: one('toy/clang'),
  ding: one('toy/ding'),
  fdoor: one('toy/fdoor'),
  whoosh: one('toy/whoosh'),
  quack: one('toy/quack'),
  leak: one('toy/leak'),
  squirt: one('toy/squirt'),
  drawer: one('toy/drawer'),
  pop: one('toy/pop'),
  tileBig: one('toy/tile-c'),
} satisfies Record<string, SoundPart[]>

/** Effects that take turns among several sounds. */
export const TURNS = {
  toss: ['fx/toss-a-2', 'fx/toss-a-3', 'fx/toss-a-1'],
  tile: ['toy/tile-a', 'toy/tile-b'],
  crumble: ['fx/crumble-b', 'fx/crumble-c', 'fx/crumble-d'],
} satisfies Record<string, SpanName[]>

export type EffectName = keyof typeof EFFECTS | keyof typeof TURNS
