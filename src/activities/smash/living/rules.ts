/** What blows do in the living room. */
import type {Point} from '../../../services/points.ts'
import {isStandGone} from '../room/furniture.ts'
import {inBox} from '../room/geometry.ts'
import type {Item} from '../room/Item.ts'
import {dropFrame} from '../room/mirror.ts'
import type {Room} from '../room/Room.ts'
import type {RoomRules} from '../room/RoomRules.ts'
import {hitLiving} from './hits.ts'
import {livingRemains} from './remains.ts'
import {hitShelf, isOnShelf} from './shelf.ts'
import {dentAt, loosen} from './wall.ts'
import {breakFlipped, hitFlippedStand, knockPole, knockTV} from './wrecks.ts'

const WRECKS: Partial<Record<string, (room: Room, wreck: Item, at: Point) => void>> = {
  mirror: dropFrame,
  tv: knockTV,
  lamp: knockPole,
  table: breakFlipped,
}

function strikeLiving(room: Room, at: Point, level: number, item?: Item) {
  if (item) return false
  const wreck = room.wreckAt(at)
  if (wreck) {
    WRECKS[wreck.def.id]?.(room, wreck, at)
    return true
  }
  const [shelf, stand, crate] = room.scene.furn
  if (isOnShelf(room, shelf!, at)) hitShelf(room, at)
  else if (inBox(stand!, at) && !isStandGone(room)) {
    if (room.standFlipped) hitFlippedStand(room, level)
    else room.sound('wood', 'hit', 0.5)
  } else if (inBox(crate!, at)) room.sound('wood', 'hit', 0.5)
  else return false
  return true
}

export const LIVING_RULES: RoomRules<Room> = {
  hit: hitLiving,
  strike: strikeLiving,
  dent: dentAt,
  knockWall(room, power) {
    room.effect('wall', 0.8)
    if (power === 3) room.effect('crumble', 0.45, 90)
  },
  unhang: loosen,
  remains: livingRemains,
}
