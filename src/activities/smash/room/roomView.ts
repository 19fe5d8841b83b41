/** The state of a room that its views draw. */
import {createStore, type StoreApi} from 'zustand'
import type {Val} from '../../../platform/values.ts'
import type {Point} from '../../../services/points.ts'
import type {DamageId, ThingId, WallPart} from './ids.ts'
import type {CrackBar} from './itemCracks.ts'
import type {FlyingShard} from './shardFlight.ts'
import type {TileDent} from './tiles.ts'

/** The room is behind the slab, can be pulled into view, can be wrecked, or the round is over. */
export type RoomMode = 'slab' | 'pull' | 'room' | 'end'

/** In the order in which they are hinted at. */
export const MOVES = ['aim', 'carry', 'pan', 'lift', 'sweep', 'flip', 'hammer', 'wall'] as const
export type RoomMove = (typeof MOVES)[number]

export const AMMO = ['bottle', 'brick', 'egg', 'slipper'] as const
export type AmmoKind = (typeof AMMO)[number]

export type Fleeting = {id: number}
export type Spark = Fleeting & Point & {power: number}
/** Stuffing or foam that floats away, or a gust of warm air. */
export type Puff = Fleeting & Point & {kind: 'cotton' | 'foam' | 'gust'}
export type Word = Fleeting & Point & {text: string; sub?: string; long?: boolean}
/** `far`: it leaves through a hole in the wall. */
export type Shot = Fleeting & {kind: AmmoKind; from: Point; to: Point; far: boolean}
/** `over`: it landed where the plaster had already gone. `yolk`: how far its yolk has run down the wall. */
export type Mark = Fleeting & Point & {art: string; over: boolean; yolk?: Val}
/** A stain on the floor, which spreads for `grow` ms. */
export type Blot = Fleeting &
  Point & {rx: number; ry: number; color: string; opacity?: number; grow?: number}

/** Something that has come off the wall. It turns about its foot as it falls. */
export type WallFall = {
  arts: readonly string[]
  foot: Point
  /** The height at which its foot lands. */
  restY: number
  /** How far it has turned when it lands, in degrees. */
  rot: number
  delay: number
  wood: boolean
}

/** The balloons, which are tied to the armchair until it moves. */
export type BalloonState = {
  popped: readonly [boolean, boolean, boolean]
  /** When the bunch slipped free. */
  goneAt?: number
}

/** Changes here cause a render. For mere movement there are animated values instead. */
export type RoomView = {
  mode: RoomMode
  /** The picture on the television. */
  tv: 'ok' | 'static' | 'dead'
  mirrorBroken: boolean
  /** How far things and fixtures are damaged, where that changes how they look. */
  damage: {readonly [Id in DamageId]?: number}
  fallen: {readonly [Part in WallPart]?: WallFall}
  tileDents: readonly TileDent[]
  /** Tiles that have come off. */
  goneTiles: ReadonlySet<string>
  /** Things that are drawn above the others, the latest last. */
  lifted: readonly ThingId[]
  cracks: Record<string, readonly CrackBar[]>
  shards: readonly FlyingShard[]
  /** Pieces of the wall, which lie behind the things. */
  backShards: readonly FlyingShard[]
  sparks: readonly Spark[]
  puffs: readonly Puff[]
  words: readonly Word[]
  shots: readonly Shot[]
  marks: readonly Mark[]
  blots: readonly Blot[]
  /** What the finger is about to throw, and what comes next from the crate. */
  aimed?: AmmoKind
  ammo: AmmoKind
  sweepLine?: readonly Point[]
  balloons: BalloonState
  wireDropped: boolean
  clockNail: boolean
  /** How much sunlight falls in, 0 to 1, and how long the change to that takes, in ms. */
  sun: {part: number; ms: number}
  hint?: RoomMove
}

/** The lists of things that show only for a while. */
export type ListName = 'shards' | 'backShards' | 'sparks' | 'puffs' | 'words' | 'shots'

/** Only the room and its parts write to this, and each part only what it shows. */
export type RoomStore = StoreApi<RoomView>

export const createRoomView = (): RoomStore =>
  createStore(() => ({
    mode: 'slab',
    tv: 'ok',
    mirrorBroken: false,
    damage: {},
    fallen: {},
    tileDents: [],
    goneTiles: new Set(),
    lifted: [],
    cracks: {},
    shards: [],
    backShards: [],
    sparks: [],
    puffs: [],
    words: [],
    shots: [],
    marks: [],
    blots: [],
    ammo: AMMO[0],
    balloons: {popped: [false, false, false]},
    wireDropped: false,
    clockNail: true,
    sun: {part: 0, ms: 0},
  }))
