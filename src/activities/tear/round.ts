/** One round: a toy covered in labels, and all that is left of them. */
import {shuffle} from '../../services/lists.ts'
import {type Point, radians} from '../../services/points.ts'
import {textWidth} from '../../text/fit.ts'
import {pickTearGlues, type TearGlue} from '../toy/decks.ts'
import {STAGE_W} from './funnel.ts'
import {LABEL_WEIGHT, type LabelKind} from './labelKinds.ts'
import {liftEnd, makeLabel, type RingLook, type TearLabel} from './labels.ts'
import {faceLayoutsFor, type LabelSpec, layoutFor, ownSlots} from './layouts.ts'
import type {GlueResidue} from './residue.ts'
import type {TearBody} from './rings.ts'
import type {TearWind} from './TearWind.ts'

export type TearPools = Record<LabelKind, readonly string[]>

type TearSide = {labels: TearLabel[]; specs: LabelSpec[]}

/** A torn label in the hand. `flip` runs from -1, its back, to 1, its face. */
export type HeldLabel = {
  L: TearLabel
  /** Where it is held, seen from its middle, and on the stage. */
  C: Point
  gx: number
  gy: number
  a: number
  w: number
  flip: number
  flipT0: number
  pid: number
}

/** How a ball of paper is creased. */
export type CrumpleBall = {r: number; radii: number[]; crease: [number, number]}

export type FlyingLabel = Point & {
  L: TearLabel
  a: number
  flip: number
  vx: number
  vy: number
  va: number
  t0: number
  ball: CrumpleBall
  /** When it first fell to the floor. */
  land?: number
}

/** A crumb of glue. */
export type GumBall = Point & {
  id: number
  vx: number
  vy: number
  r: number
  t0: number
  /** When it fell to the floor. */
  rest?: number
}

/** The user's own label on its way to the toy. */
export type IncomingLabel = {L: TearLabel; t0: number; old: TearLabel; slot: number}

/** How a turn comes to rest. */
type SettleCurve = {from: number; v0: number; to: number; t0: number; D: number}

export type Dealt = {
  seed: number
  glues: TearGlue[]
  /** Radius of the toy. */
  R: number
  /** The front, its right, the back and its left. */
  sides: TearSide[]
  /** Where on the front the user's own labels go. */
  customSlots: number[]
}

export type TearRound = Dealt & {
  /** Faces the viewer. */
  side: number
  labels: TearLabel[]
  customs: string[]
  /** A text that waits for the front to turn up. */
  pendingCustom?: string
  incoming?: IncomingLabel
  body: TearBody
  residues: GlueResidue[]
  held: HeldLabel[]
  flying: FlyingLabel[]
  gums: GumBall[]
  removed: number
  started: boolean
  /** When all was clean, the wind over, the breath drawn, and the stamp set. */
  cleanAt?: number
  doneAt?: number
  breath?: {t0: number; out: boolean}
  stampedAt?: number
  /** What labels pull at the toy with. */
  tug: number
  tips: {at: Map<string, number>; told: Set<string>}
  pokeAt: number
  touchAt: number
  residueTipAt: number
  ripBoomAt: number
  dizzyUntil: number
  dizzyBoomAt: number
  brakeAt: number
  /** When a ring's end was last pinned. */
  liftAt: number
  autoTurnAt?: number
  /** Of the outer ring: the turn at which nothing was unwound, whether its end is held at an edge, and what slides. */
  loopStart: number
  pinned: boolean
  slideW: number
  unwTick: number
  settle: {h?: SettleCurve; v?: SettleCurve}
  heap: TearWind
  /** The heap, once the wind has taken over. */
  wind?: TearWind
}

/** Numbers from 0 to 1 that are the same for the same seed. */
export function mulberry(seed: number) {
  let state = seed >>> 0 || 1
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let t = Math.imul(state ^ (state >>> 15), 1 | state)
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32
  }
}

const MIRRORED = [1, 0, 3, 2]

/** Both the seed and the order of the draws make a round what it is: a new language deals it again. */
export function deal(H: number, pools: TearPools, seed: number, glues = pickTearGlues()): Dealt {
  const rng = mulberry(seed)
  const R = Math.min(0.46 * STAGE_W, 0.33 * H)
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
    labels: layout.map((spec, i) => makeLabel(spec, R, rng, words[k]![i]!, fill++)),
  }))
  windRings(sides[0]!.labels, R, m, rng)
  return {seed, glues, R, sides, customSlots: ownSlots(front)}
}

/** Deals each kind's words in an order of their own. */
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

/** On the front, the shortest stickers go where there is least room. */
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

/** And those of the narrow sides are shorter still. */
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

/** Some rings lie level and some stand upright. Only the outer one has a loose end. */
function windRings(labels: readonly TearLabel[], R: number, m: 1 | -1, rng: () => number) {
  const rings = labels.filter(({kind}) => kind === 'wrap')
  const pattern = PATTERNS[Math.floor(rng() * 6)]!
  const tilt = () => radians((rng() - 0.5) * 6 * m)
  const [level, upright] = [tilt(), tilt()]
  const look = LOOKS[Math.floor(rng() * 3)]!
  const winds = shuffle([1, -1, rng() < 0.5 ? 1 : -1] as const, rng)
  rings.forEach((ring, i) => {
    Object.assign(ring, {look, wind: winds[i]!, a: level})
    if (pattern[i] === 'h') return
    const c = UPRIGHT[i]! * m
    const w = 2 * Math.sqrt(1 - c * c) * R * 1.06 * 0.99
    Object.assign(ring, {ori: 'v', x: c * R, y: 0, a: Math.PI / 2 + upright, w})
  })
  const top = rings.at(-1)
  if (!top) return
  liftEnd(top, m)
  top.lam0 = (m * Math.PI) / 2
}

/** How high the toy hangs. */
export const restY = (H: number, R: number) => Math.min(0.5 * H, H - 1.06 * R - 36)

export function newRound(dealt: Dealt, H: number, heap: TearWind, now: number): TearRound {
  const {R, sides} = dealt
  return {
    ...dealt,
    side: 0,
    labels: sides[0]!.labels,
    customs: [],
    body: {
      x: STAGE_W / 2,
      y: restY(H, R),
      rx: R,
      ry: 1.06 * R,
      ox: 0,
      oy: 0,
      vx: 0,
      vy: 0,
      yaw: 0,
      pitch: 0,
      vyaw: 0,
      vpitch: 0,
    },
    residues: [],
    held: [],
    flying: [],
    gums: [],
    removed: 0,
    started: false,
    tug: 0,
    tips: {at: new Map(), told: new Set()},
    pokeAt: -Infinity,
    touchAt: now,
    residueTipAt: -Infinity,
    ripBoomAt: -Infinity,
    dizzyUntil: -Infinity,
    dizzyBoomAt: -Infinity,
    brakeAt: -Infinity,
    liftAt: -Infinity,
    loopStart: 0,
    pinned: true,
    slideW: 0,
    unwTick: 0,
    settle: {},
    heap,
  }
}

export function crumple(): CrumpleBall {
  const r = 24
  return {
    r,
    radii: Array.from({length: 4}, () => r * (0.75 + 0.5 * Math.random())),
    crease: [6 * Math.random(), 6 * Math.random()],
  }
}

/** The outer ring; only this one can be pulled. */
export const topRing = ({labels}: TearRound) =>
  labels.reduce<TearLabel | undefined>(
    (top, L) => (L.kind === 'wrap' && !L.detached ? L : top),
    undefined,
  )

export const labelsLeft = ({sides, removed}: TearRound) =>
  sides.reduce((sum, {labels}) => sum + labels.length, 0) - removed

/** What a side still has to get rid of. */
export const isBare = ({sides, residues}: TearRound, side: number) =>
  sides[side]!.labels.every(({detached}) => detached) &&
  !residues.some(({side: on, clean}) => on === side && clean === undefined)
