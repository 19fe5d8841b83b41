/** Food on its way through the kitchen. Only the part of the kitchen that it is in changes it; others only read it. */
import type {Point} from '../../services/points.ts'
import type {VegShape} from './outlines.ts'
import type {SauceColor, Taste} from './Taste.ts'
import type {FLIGHTS} from './world.ts'

/** A vegetable on the board, or a piece of one, in the board's coordinates. Speeds are per second. */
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
  /** Whether it is still falling onto the board, or bouncing after that. */
  drop: 'falls' | 'bounces' | undefined
  /** When it was last cut or pushed. */
  born?: number
  /** Where it was at the end of the last frame, and whether it had lain still there. */
  rest?: {x: number; y: number; quiet: boolean}
}

/** How far food is cooked and burnt, from 0 to 1, and the sauce on it. */
export type Cooked = {done: number; burn: number; sauce?: SauceColor}

/** Food is tossed in groups. A piece follows group `g`, in variant `v` of its movement. */
export type Slot = {
  g: number
  v: number
  /** Its place and turn, relative to the group. */
  ex: number
  ey: number
  ea: number
}

export type WokItem = Cooked & {
  p: Readonly<BoardPiece>
  /** Its place, relative to the middle of the wok. */
  wx: number
  wy: number
  a: number
  z: number
  /** How much tosses have cooked it. Added to `done` when it lands. */
  owed: number
  /** Undefined if all groups were in the air when it came. */
  slot?: Slot
  air: boolean
  taste: Taste
}

/** Food that flies from the board to the wok, or from there to the plate, in the kitchen's coordinates. */
export type PieceFlight = Cooked & {
  p: Readonly<BoardPiece>
  dest: keyof typeof FLIGHTS
  from: Point
  to: Point
  t0: number
  a0: number
  spin: number
  /** Pulls a thread of sugar behind it. */
  thread?: boolean
}

export type PlateItem = Cooked & {
  p: Readonly<BoardPiece>
  x: number
  y: number
  a: number
}
