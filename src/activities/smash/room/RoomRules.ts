import type {Point} from '../../../services/points.ts'
import type {Item} from './Item.ts'
import type {Shard} from './shards.ts'

/** Follows a finger along one axis. Distances are from where that began. */
export type Grab = {
  along: 'x' | 'y'
  /** False when it came off in the hand. */
  move(by: number): boolean
  /** `speed` in units per second; 0 for a finger that was taken away. */
  end(by: number, speed: number): void
}

/** What blows do here. Each room has rules of its own. (A room knows its rules, so it is only named here.) */
export type RoomRules<Room> = {
  /** To a thing. */
  hit(room: Room, item: Item, at: Point, by: number): void
  /** To what isn't a thing: furniture and fixtures. `item` is the thing there. True when it takes the blow. */
  strike(room: Room, at: Point, level: number, item?: Item): boolean
  /** To the bare wall, which is there. */
  dent(room: Room, at: Point, power: number): void
  /** What the hammer sounds like on the wall, unless what comes off that tells. */
  knockWall?(room: Room, power: number): void
  /** A wall has come down, or was struck there: what hung on it follows. */
  unhang(room: Room, at: Point): void
  /** A thing breaks: plays that, and answers what is left. */
  remains(room: Room, item: Item, at: Point): Shard[]
  /** A tough thing lands. */
  land?(room: Room, item: Item, at: Point): void
  /** Whether something else is in front of it. */
  isHidden?(room: Room, item: Item): boolean
  /** Something that a finger can pull or push there, and that isn't a thing. */
  grab?(room: Room, at: Point, item?: Item): Grab | undefined
  /** Something small there that can be thrown at. */
  spotAt?(room: Room, at: Point): ((by: number) => void) | undefined
}
