/** What the blob can be made of. How each material moves is in `physics.ts`. */
import {colors} from '../../theme/theme.ts'
import {mix, pale} from './blobColors.ts'
import {radialOf} from './ring.ts'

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

/** "gel" looks like a slice of toast. */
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
export const MAT_IDS = Object.keys(MATS) as MatId[]
/** A material, or a feel of the user's own. */
export type Mat = MatId | 'custom'
export const materialOf = (id: MatId): Material => MATS[id]

/** The feel of what is inside the shell. */
export const CRISP_IN = knobs(0.7, 0.55, 0.35, 0.6)

const NEAREST = ['jelly', 'mochi', 'clay', 'water'] as const

/** The material that a custom feel is most like. */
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

/** The shapes that "gel" can have. The toy only shows the toast. */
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

/**
 * The lighter body on top of the darker one: by how much its size differs, and how far it is moved, in radii. Jelly is
 * clear, and has none.
 */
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
  pieces: readonly [least: number, most: number]
  /** How many hits a piece takes, for a random number from 0 to 1. */
  hp: (chance: number) => number
  /** How likely a piece that falls is to weaken each of its neighbours. */
  chain: number
  /** How many crumbs fall off with a crack. */
  crumbs: number
  /** It has chocolate chips in it. */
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
