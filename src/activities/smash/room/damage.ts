/** A thing cracks, or breaks to pieces. */
import type {Point} from '../../../services/points.ts'
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'
import {countWreck} from './wrecks.ts'

export function damage(room: Room, item: Item, at: Point) {
  const {mat} = item.def
  room.sound(mat, 'hit', 0.7)
  room.sound(mat, 'crack', 0.75, 30)
  room.crack(item, at)
  room.wobble(item)
}

/** Breaks a thing to pieces, in the air, on the floor or where it stands. */
export function smash(room: Room, item: Item, at: Point) {
  if (item.dead) return
  countWreck(room, item)
  room.vanish(item)
  room.debris.spark(at, true)
  room.haptic('heavy')
  room.haptic('medium', 110)
  room.debris.add(room.rules.remains(item, at))
}
