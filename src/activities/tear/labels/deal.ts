/** How a round begins: which labels are on the toy, and where. */
import {shuffle} from '../../../services/lists.ts'
import {radians} from '../../../services/points.ts'
import {textWidth} from '../../../text/fit.ts'
import {makeDeck} from '../../toy/decks.ts'
import {STAGE_W} from '../places.ts'
import {isRing, TearRing} from '../rings/Ring.ts'
import type {TearHost} from '../TearHost.ts'
import {LABEL_WEIGHT, type LabelKind, type TearGlue} from './labelKinds.ts'
import {faceLayoutsFor, type LabelSpec, layoutFor, ownSlots} from './layouts.ts'
import {makeLabel, type RingLook, type TearLabel} from './TearLabel.ts'

export type TearPools = Record<LabelKind, readonly string[]>

type TearSide = {labels: readonly TearLabel[]; specs: readonly LabelSpec[]}

export type Dealt = Readonly<{
  seed: number
  glues: readonly TearGlue[]
  /** Radius of the toy. */
  R: number
  /** The front, the right side, the back and the left side. */
  sides: readonly TearSide[]
  /** Which labels on the front the user's own ones will cover, in this order. */
  customSlots: readonly number[]
}>

const drawGlueCount = makeDeck(() => [1, 2, 3])
const drawGlue = makeDeck<TearGlue>(() => ['wrap', 'film', 'velcro'])

/** Draws one to three different glues. */
export function pickTearGlues(): TearGlue[] {
  const count = drawGlueCount()
  const glues = new Set<TearGlue>()
  while (glues.size < count) glues.add(drawGlue())
  return [...glues]
}

/** Returns a function that draws random numbers from 0 to 1, the same ones for the same seed. */
export function mulberry(seed: number) {
  let state = seed >>> 0 || 1
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let t = Math.imul(state ^ (state >>> 15), 1 | state)
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32
  }
}

/**
 * The largest radius of the toy: as a share of the stage's width, of its height, and of its height in a split screen.
 */
const LARGEST = {across: 0.46, down: 0.33, split: 0.41}
/**
 * The widest that the toy's stage may be, as a share of its height. On a wider one the toy would be small, and buried
 * in labels.
 */
export const widestFor = (split: boolean) => LARGEST[split ? 'split' : 'down'] / LARGEST.across

const MIRRORED = [1, 0, 3, 2]

/**
 * Deals a round. The same seed deals the same round again, as a change of language needs, but only while the random
 * draws keep their order.
 */
export function deal(
  host: TearHost,
  height: number,
  pools: TearPools,
  seed: number,
  glues: readonly TearGlue[] = pickTearGlues(),
): Dealt {
  const rng = mulberry(seed)
  const R = Math.min(LARGEST.across * STAGE_W, LARGEST.split * height)
  const m = rng() < 0.5 ? -1 : 1
  const place = (spec: LabelSpec): LabelSpec => ({
    ...spec,
    x: spec.x * m + (rng() - 0.5) * 0.05,
    y: spec.y + (rng() - 0.5) * 0.05,
    a: spec.a * m,
    lift: m < 0 && spec.lift !== undefined ? MIRRORED[spec.lift] : spec.lift,
  })
  const deck = wordDeck(pools, rng)
  const front = layoutFor(glues)
  const specs = [front.map(place)]
  const words = [fitSnug(specs[0]!, specs[0]!.map(deck))]
  specs.push(...faceLayoutsFor(glues).map(layout => layout.map(place)))
  for (const layout of specs.slice(1)) words.push(layout.map(deck))
  fitShort(specs, words)
  let fill = Math.floor(rng() * 4)
  const sides = specs.map((layout, k) => ({
    specs: layout,
    labels: layout.map((spec, i) => {
      const made = [spec, R, rng, words[k]![i]!, fill++] as const
      return spec.kind === 'wrap' ? new TearRing(host, ...made) : makeLabel(...made)
    }),
  }))
  windRings(sides[0]!.labels, R, m, rng)
  return {seed, glues, R, sides, customSlots: ownSlots(front)}
}

/** Returns a function that deals words, each kind of label having a shuffled deck of its own. */
function wordDeck(pools: TearPools, rng: () => number) {
  const decks = new Map<LabelKind, {words: string[]; next: number}>()
  return ({kind}: LabelSpec) => {
    const deck = decks.get(kind) ?? {words: shuffle(pools[kind], rng), next: 0}
    decks.set(kind, deck)
    return deck.words[deck.next++ % deck.words.length]!
  }
}

const wordWidth = (word: string) =>
  textWidth(word.replaceAll('|', '').replace(/[‘’]/g, "'"), 22, LABEL_WEIGHT)
const byWidth = (a: string, b: string) => wordWidth(a) - wordWidth(b)

/** Moves the shortest words to the stickers on the front that have the least room. */
function fitSnug(specs: LabelSpec[], words: string[]) {
  const isSticker = (_: unknown, i: number) => specs[i]!.kind === 'sticker'
  const snugs = specs.filter(spec => spec.snug).length
  const stickers = words.filter(isSticker)
  const short = [...stickers].sort(byWidth).slice(0, snugs)
  const rest = without(stickers, short)
  return words.map((word, i) => {
    if (specs[i]!.kind !== 'sticker') return word
    return (specs[i]!.snug ? short : rest).shift()!
  })
}

/** Moves the shortest words to the stickers, on any side, that have the least room. */
function fitShort(specs: LabelSpec[][], words: string[][]) {
  const slots = specs.flatMap((layout, side) =>
    layout.flatMap(({kind, snug}, i) => {
      if (kind !== 'sticker') return []
      const rank = side % 2 ? 0 : snug ? 1 + side / 2 : 3
      return {side, i, rank, word: words[side]![i]!}
    }),
  )
  const tight = slots.filter(({rank}) => rank < 3).sort((a, b) => a.rank - b.rank)
  const all = slots.map(({word}) => word)
  const short = [...all].sort(byWidth).slice(0, tight.length)
  const rest = without(all, short)
  for (const {side, i} of tight) words[side]![i] = short.shift()!
  for (const {side, i, rank} of slots) if (rank === 3) words[side]![i] = rest.shift()!
}

function without(all: readonly string[], taken: readonly string[]) {
  const left = [...all]
  for (const word of taken) left.splice(left.indexOf(word), 1)
  return left
}

const PATTERNS = ['hvh', 'vhv', 'hhv', 'vhh', 'hvv', 'vvh']
const UPRIGHT = [-0.07, 0.05, -0.01]
const LOOKS: RingLook[] = ['silver', 'candy', 'caution']

/** Winds some rings round the toy horizontally and some vertically. Only the outermost one has a loose end. */
function windRings(labels: readonly TearLabel[], R: number, m: 1 | -1, rng: () => number) {
  const rings = labels.filter(isRing)
  const pattern = PATTERNS[Math.floor(rng() * 6)]!
  const tilt = () => radians((rng() - 0.5) * 6 * m)
  const [level, upright] = [tilt(), tilt()]
  const look = LOOKS[Math.floor(rng() * 3)]!
  const winds = shuffle([1, -1, rng() < 0.5 ? 1 : -1] as const, rng)
  rings.forEach((ring, i) => {
    const c = UPRIGHT[i]! * m
    const w = 2 * Math.sqrt(1 - c * c) * R * 1.06 * 0.99
    if (pattern[i] === 'h') ring.lay(look, winds[i]!, level)
    else ring.lay(look, winds[i]!, upright, {x: c * R, w})
  })
  rings.at(-1)?.showEnd(m)
}
