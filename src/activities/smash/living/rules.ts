/** What blows do in the living room. */
import type {Point} from '../../../services/points.ts'
import {hitThing} from '../room/damage.ts'
import {isStandGone} from '../room/furniture.ts'
import {inBox} from '../room/geometry.ts'
import type {Item} from '../room/Item.ts'
import type {ThingId} from '../room/ids.ts'
import {dropFrame} from '../room/mirror.ts'
import type {Room} from '../room/Room.ts'
import type {RoomRules} from '../room/RoomRules.ts'
import {LIVING_HITS} from './hits.ts'
import {livingRemains} from './remains.ts'
import {Shelf} from './Shelf.ts'
import {dentAt, loosen} from './wall.ts'
import {breakFlipped, hitFlippedStand, knockPole, knockTV} from './wrecks.ts'

const WRECKS: Partial<Record<ThingId, (room: Room, wreck: Item, at: Point) => void>> = {
  mirror: dropFrame,
  tv: knockTV,
  lamp: knockPole,
  table: breakFlipped,
}

export class LivingRules implements RoomRules {
  readonly shelf: Shelf

  constructor(private readonly room: Room) {
    this.shelf = new Shelf(room)
  }

  hit(item: Item, at: Point, by: number) {
    hitThing(this.room, LIVING_HITS, {item, at, by})
  }

  strike(at: Point, level: number, item?: Item) {
    const {room, shelf} = this
    if (item) return false
    const wreck = room.wreckAt(at)
    if (wreck) {
      WRECKS[wreck.def.id]?.(room, wreck, at)
      return true
    }
    const [board, stand, crate] = room.scene.furn
    if (shelf.isAt(board!, at)) shelf.hit(at)
    else if (inBox(stand!, at) && !isStandGone(room)) {
      if (room.stand.flipped) hitFlippedStand(room, level)
      else room.sound('wood', 'hit', 0.5)
    } else if (inBox(crate!, at)) room.sound('wood', 'hit', 0.5)
    else return false
    return true
  }

  dent(at: Point, power: number) {
    dentAt(this.room, this.shelf, at, power)
  }

  knockWall(power: number) {
    this.room.effect('wall', 0.8)
    if (power === 3) this.room.effect('crumble', 0.45, 90)
  }

  unhang(at: Point) {
    loosen(this.room, this.shelf, at)
  }

  remains(item: Item, at: Point) {
    return livingRemains(this.room, item, at)
  }
}
