/** What blows do in the living room. */
import type {Point} from '../../../services/points.ts'
import {breakFlipped, hitFlippedStand, isStandGone, knockPole, knockTV} from './furniture.ts'
import {inBox} from './geometry.ts'
import {dropFrame, hitLiving} from './hits.ts'
import type {Item} from './Item.ts'
import {livingRemains} from './livingRemains.ts'
import {dentAt, loosen} from './livingWall.ts'
import type {Room} from './Room.ts'
import type {RoomRules} from './RoomRules.ts'
import {hitShelf, isOnShelf} from './wallShelf.ts'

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

export const LIVING_RULES: RoomRules = {
  hit: hitLiving,
  strike: strikeLiving,
  dent: dentAt,
  unhang: loosen,
  remains: livingRemains,
}
