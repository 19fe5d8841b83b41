import type {Point} from '../../services/points.ts'
import type {Rgb} from '../../theme/theme.ts'
import type {VegShape} from './outlines.ts'

/** What lies on the board, in the board's coordinates. Speeds are per second. */
export type BoardPiece = {
  id: number
  shape: VegShape
  whole: boolean
  x: number
  y: number
  a: number
  vx: number
  vy: number
  va: number
  /** Height above the board, and how fast it rises. */
  z: number
  vz: number
  /** Whether it still falls in, or bounces after that. */
  drop: 'falls' | 'bounces' | undefined
  /** When it was last cut or pushed. */
  born: number
  /** How it lay at the end of the last frame. */
  rest?: {x: number; y: number; quiet: boolean}
}

/** Amounts by flavour. */
export type Flavors = Record<string, number>

export type SauceColor = {rgb: Rgb; a: number}

/** How food has been cooked. */
type Cooked = {done: number; burn: number}

export type WokItem = Cooked & {
  p: BoardPiece
  /** From the middle of the wok. */
  wx: number
  wy: number
  a: number
  z: number
  /** Earned by tosses, and given when it lands. */
  owed: number
  /** Its group, -1 without one, and how it follows it. */
  g: number
  v: number
  /** Its place in the group. */
  ex: number
  ey: number
  ea: number
  air: boolean
  fl: Flavors
  /** How far its own flavour has mixed with the wok's, 0 to 1. */
  mixK: number
  /** As it was tipped out. */
  sauce?: SauceColor
}

/** Food on its way, in the kitchen's coordinates. */
export type PieceFlight = Cooked & {
  p: BoardPiece
  dest: 'wok' | 'plate'
  from: Point
  to: Point
  t0: number
  dur: number
  /** Of its arc. */
  h: number
  s0: number
  s1: number
  a0: number
  spin: number
  sauce?: SauceColor
  /** Pulls a thread of sugar behind it. */
  thread?: boolean
}

export type PlateItem = Cooked & {
  p: BoardPiece
  x: number
  y: number
  a: number
  sauce?: SauceColor
}
