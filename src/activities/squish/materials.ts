/** What the blob can be made of, and how it feels then. */
import {clamp, mod, smooth} from '../../services/numbers.ts'
import {blendHex, colors} from '../../theme/theme.ts'
import {radialOf} from './ring.ts'

/** `part` of the way from one colour to the other. */
export const mix = (from: string, to: string, part: number) => blendHex(to, from, part)
const pale = (color: string, part: number) => mix(color, colors.white, part)

export const FLAVORS = [
  {id: 'milk', color: colors.white},
  {id: 'berry', color: pale(colors.pink, 0.45)},
  {id: 'mango', color: pale(colors.yellow, 0.15)},
  {id: 'taro', color: pale(colors.purple, 0.62)},
  {id: 'soda', color: pale(colors.blue, 0.45)},
  {id: 'fizz', color: pale(colors.teal, 0.4)},
  {id: 'orange', color: pale(colors.orange, 0.4)},
  {id: 'clay', color: pale(mix(colors.orange, colors.ink, 0.16), 0.45)},
  {id: 'mist', color: pale(colors.blue, 0.78)},
] as const
export type Flavor = (typeof FLAVORS)[number]['id']

export const flavorColor = (flavor: Flavor) => FLAVORS.find(({id}) => id === flavor)!.color

/** Its feel, each from 0 to 1. */
export type SquishKnobs = {
  soft: number
  /** How fast it springs back. */
  speed: number
  wobble: number
  /** How it clings to the finger. */
  stick: number
}

const knobs = (soft: number, speed: number, wobble: number, stick: number): SquishKnobs => ({
  soft,
  speed,
  wobble,
  stick,
})

type Material = {flavor: Flavor; knobs: SquishKnobs; glossy?: true}

/** "gel" shows as a slice of toast. */
export const MATS = {
  jelly: {flavor: 'soda', knobs: knobs(0.45, 0.9, 0.75, 0.15), glossy: true},
  mochi: {flavor: 'berry', knobs: knobs(0.65, 0.55, 0.3, 0.95)},
  clay: {flavor: 'clay', knobs: knobs(0.8, 0.1, 0, 0.25)},
  water: {flavor: 'mist', knobs: knobs(0.4, 0.75, 1, 0)},
  crisp: {flavor: 'milk', knobs: knobs(0.12, 0.85, 0.2, 0)},
  cloud: {flavor: 'milk', knobs: knobs(1, 0.7, 0.15, 0.08)},
  gel: {flavor: 'taro', knobs: knobs(0.9, 0.4, 0, 0.05)},
} satisfies Record<string, Material>

export type MatId = keyof typeof MATS
/** One of them, or a feel of the user's own. */
export type Mat = MatId | 'custom'
export const materialOf = (id: MatId): Material => MATS[id]

/** What is inside the shell. */
export const CRISP_IN = knobs(0.7, 0.55, 0.35, 0.6)

type Touch = 'soft' | 'light' | 'medium' | 'heavy'

/** How the body moves. Times are in seconds, lengths parts of its radius, stiffnesses per unit of mass. */
export type SquishPhysics = {
  /** Stiffness of the nodes, and their damping as a ratio and per second. */
  stiffness: number
  dampingRatio: number
  damping: number
  /** How firmly neighbours hold together, and how firmly the body keeps its size. */
  cohesion: number
  fullness: number
  /** Of a full press. */
  depth: number
  /** How fast the body takes on the shape it is held in, and the dent it is pressed into. */
  plastic: number
  dent: number
  /** How long it needs to forget that. */
  recover: number
  /** How much of a bulge stays, and how much of that neighbours take for their shape. */
  mold: number
  sharedMold: number
  /** How firmly dents are kept, how long, and how slowly they begin to go. */
  keep: number
  hold: number
  ease: number
  /** How long a press sinks. */
  sink: number
  stick: number
  maxStretch: number
  /** How far, how fast and how damped the whole body squashes. */
  mostSquash: number
  squashRate: number
  squashDamping: number
  /** Steps that are felt on the way down. */
  ticks: number
  tickStyle: Touch
  fullStyle: Touch
  wobbleStyle: Touch | undefined
  releaseStyle: Touch
}

export function derive({soft, speed, wobble, stick}: SquishKnobs): SquishPhysics {
  const slow = Math.max(0, (0.35 - speed) / 0.35)
  const mold = Math.min(1, 2 * slow)
  const keep = smooth(0.75, 0.6, speed)
  const plastic = Math.min(1, 0.9 * (1 - speed) ** 1.5 + 0.25 * slow)
  const omega = (5 + 25 * speed) * (1 - 0.4 * slow)
  const stiffness = omega * omega
  const dampingRatio = 1.6 * 0.0375 ** wobble
  return {
    stiffness,
    dampingRatio,
    // What keeps its shape would be thrown far out of it if it could swing.
    damping: Math.max(2 * dampingRatio * omega, 17 * mold),
    cohesion: 0.7 * stiffness + 40,
    fullness: 0.7 + wobble,
    depth: 0.18 + 0.4 * soft,
    plastic,
    dent: Math.max(plastic, 0.75 * keep),
    recover: 3.2 - 3 * speed + slow * slow,
    mold,
    sharedMold: Math.max(mold, keep),
    keep,
    hold: 0.8 * keep,
    ease: 1.2 * keep,
    sink: 0.07 + 0.63 * (0.4 * soft + 0.6 * (1 - speed)),
    stick,
    maxStretch: 0.15 + 0.75 * stick,
    mostSquash: 0.04 + 0.08 * soft + 0.04 * stick,
    squashRate: 2 * Math.PI * (0.6 + 2.6 * speed) * (1 - 0.6 * stick),
    squashDamping: clamp(0.22 + 0.85 * (1 - wobble), 0.2, 1),
    ticks: Math.round(3 + 2.4 * (1 - soft)),
    tickStyle: stick >= 0.7 ? 'soft' : soft >= 0.7 ? 'medium' : 'light',
    fullStyle: soft >= 0.7 ? 'heavy' : 'medium',
    wobbleStyle: dampingRatio < 0.3 ? 'light' : dampingRatio < 0.75 ? 'soft' : undefined,
    releaseStyle: dampingRatio < 0.3 ? 'light' : 'soft',
  }
}

/** What the knobs can't say of these two. */
const OWN_PHYSICS: Partial<Record<Mat, Partial<SquishPhysics>>> = {
  cloud: {
    ...{
      hold: 0.05,
      ease: 0.25,
      recover: 0.7,
      dent: 0.35,
      mostSquash: 0.2,
      squashDamping: 1,
      ticks: 3,
    },
    ...{tickStyle: 'soft', fullStyle: 'soft', wobbleStyle: undefined, releaseStyle: 'soft'},
  },
  gel: {
    ...{keep: 1, hold: 0.12, ease: 0.45, recover: 1.4, dent: 0.95, plastic: 0.8, mostSquash: 0.14},
    ...{squashRate: 2 * Math.PI * 0.2, squashDamping: 1, ticks: 5},
    ...{tickStyle: 'soft', fullStyle: 'heavy', wobbleStyle: undefined, releaseStyle: 'soft'},
  },
}

export const deriveFor = (mat: Mat, feel: SquishKnobs): SquishPhysics => ({
  ...derive(feel),
  ...OWN_PHYSICS[mat],
})

const NEAREST = ['jelly', 'mochi', 'clay', 'water'] as const

/** The material that a feel of one's own is most like. */
export function nearestMat(feel: SquishKnobs) {
  const far = (id: MatId) => {
    const {soft, speed, wobble, stick} = MATS[id].knobs
    return (
      (soft - feel.soft) ** 2 +
      (speed - feel.speed) ** 2 +
      (wobble - feel.wobble) ** 2 +
      1.5 * (stick - feel.stick) ** 2
    )
  }
  return NEAREST.reduce((best, id) => (far(id) < far(best) ? id : best))
}

/** Damping of a spin: at any speed, by friction, and near its end. */
export const SPIN: Record<MatId, readonly [linear: number, friction: number, low: number]> = {
  jelly: [0.45, 1.4, 5],
  mochi: [0.75, 2.2, 7],
  clay: [0.9, 2.8, 10],
  water: [0.4, 1.2, 4],
  crisp: [0.6, 2.2, 7],
  cloud: [0.9, 2.6, 8],
  gel: [0.85, 2.6, 9],
}

// Shapes

/** A rounded square. */
export const REST_CLAY = radialOf((x, y) => Math.abs(x) ** 2.45 + Math.abs(y) ** 2.45 <= 1)

type Lit = {grow: number; off: readonly [number, number]}
export type GelShape = 'toast' | 'heart' | 'peach'
type Gel = {
  rest: readonly number[]
  /** How round its corners are: the radius of the discs that fill it. */
  disc: number
  flavor: Flavor
  lit: Lit
  crust?: string
}

const isToast = (x: number, y: number) => {
  const corner = Math.abs(x) > 0.55 && y > 0.6 && Math.hypot(Math.abs(x) - 0.55, y - 0.6) > 0.25
  const loaf = Math.abs(x) <= 0.8 && y >= -0.45 && y <= 0.85 && !corner
  return loaf || (x / 0.98) ** 2 + ((y + 0.45) / 0.58) ** 2 <= 1
}
const isHeart = (x: number, y: number) => {
  const w = 0.2 - 0.95 * y
  return (x * x + w * w - 1) ** 3 - x * x * w ** 3 <= 0
}
const isPeach = (x: number, y: number) =>
  Math.hypot(x, y - 0.08) <= 0.95 ||
  (y > -1.12 && y < 0.08 && Math.abs(x) <= 0.95 * ((y + 1.12) / 1.2) ** 0.55)

/** What "gel" can be. The toy shows the toast. */
export const GEL: Record<GelShape, Gel> = {
  toast: {
    rest: radialOf(isToast),
    disc: 0.3,
    flavor: 'milk',
    lit: {grow: -0.1, off: [0, 0]},
    crust: '#D9963F',
  },
  heart: {
    rest: radialOf(isHeart),
    disc: 0.26,
    flavor: 'berry',
    lit: {grow: -0.04, off: [-0.012, -0.03]},
  },
  peach: {
    rest: radialOf(isPeach),
    disc: 0.26,
    flavor: 'orange',
    lit: {grow: -0.04, off: [-0.012, -0.03]},
  },
}

/** The lighter body on top of the darker one, in parts of the radius. Jelly is clear, and has none. */
export const LIT: Partial<Record<MatId, Lit>> = {
  mochi: {grow: -0.045, off: [-0.008, -0.04]},
  clay: {grow: -0.045, off: [-0.028, -0.032]},
  water: {grow: -0.03, off: [-0.004, -0.004]},
  crisp: {grow: -0.045, off: [-0.02, -0.036]},
  cloud: {grow: -0.06, off: [-0.014, -0.05]},
}

// Shells

export type ShellKind = 'choc' | 'caramel' | 'cookie'

type Shell = {
  base: string
  lit: string
  /** How many pieces. */
  pieces: readonly [least: number, most: number]
  /** Hits that a piece takes, from a chance. */
  hp: (chance: number) => number
  /** How likely a piece that falls weakens each neighbour. */
  chain: number
  /** That fall off with a crack. */
  crumbs: number
  /** Has chocolate in it. */
  chips?: true
}

export const SHELLS: Record<ShellKind, Shell> = {
  choc: {
    base: '#8E522F',
    lit: '#F3C9A2',
    pieces: [18, 20],
    hp: chance => (chance < 0.3 ? 1 : chance < 0.75 ? 2 : 3),
    chain: 0.4,
    crumbs: 0,
  },
  caramel: {
    base: '#C77A2A',
    lit: '#FFE3A6',
    pieces: [28, 31],
    hp: chance => (chance < 0.8 ? 1 : 2),
    chain: 0.75,
    crumbs: 0,
  },
  cookie: {
    base: '#C98E50',
    lit: '#F7DCAE',
    pieces: [12, 14],
    hp: chance => (chance < 0.35 ? 2 : 3),
    chain: 0.2,
    crumbs: 3,
    chips: true,
  },
}

// Anger

const HEAT = [
  {anger: 100, color: pale(colors.red, 0.22)},
  {anger: 70, color: pale(colors.orange, 0.3)},
  {anger: 40, color: pale(colors.yellow, 0.25)},
]

/** The angrier, the redder. */
export function angerFill(anger: number, calm: string) {
  if (anger <= 10) return calm
  const stops = [...HEAT, {anger: 10, color: calm}]
  const lower = stops.findIndex(stop => anger >= stop.anger)
  const [low, high] = [stops[lower]!, stops[lower - 1]]
  return high
    ? mix(low.color, high.color, (anger - low.anger) / (high.anger - low.anger))
    : low.color
}

export function angerStage(anger: number) {
  if (anger >= 80) return 'fuming'
  if (anger >= 55) return 'puffed'
  if (anger >= 30) return 'half'
  return anger > 0 ? 'almost' : 'soft'
}

const deeper = new Map<string, string>()

/** The same colour with more of itself. */
export function deepen(color: string) {
  if (!deeper.has(color)) deeper.set(color, deepenOnce(color))
  return deeper.get(color)!
}

function deepenOnce(color: string) {
  const rgb = [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16) / 255)
  const [r, g, b] = rgb as [number, number, number]
  const [most, least] = [Math.max(...rgb), Math.min(...rgb)]
  const [l, d] = [(most + least) / 2, most - least]
  const s = d ? d / (1 - Math.abs(2 * l - 1)) : 0
  const turn = !d ? 0 : most === r ? (g - b) / d : most === g ? 2 + (b - r) / d : 4 + (r - g) / d
  const [sat, light] = [Math.min(1, 1.1 * s + 0.08), Math.max(0.32, l - 0.11)]
  const q = light < 0.5 ? light * (1 + sat) : light + sat - light * sat
  const p = 2 * light - q
  const channel = (offset: number) => {
    const t = mod(turn / 6 + offset, 1)
    if (t < 1 / 6) return p + (q - p) * 6 * t
    if (t < 1 / 2) return q
    return t < 2 / 3 ? p + (q - p) * 6 * (2 / 3 - t) : p
  }
  const hex = (value: number) =>
    Math.round(value * 255)
      .toString(16)
      .padStart(2, '0')
  return `#${[1 / 3, 0, -1 / 3].map(offset => hex(channel(offset))).join('')}`
}
