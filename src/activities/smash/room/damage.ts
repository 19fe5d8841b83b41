/** A thing cracks, or breaks to pieces. */
import type {Point} from '../../../services/points.ts'
import {centreOf, type Item} from './Item.ts'
import type {ThingId} from './ids.ts'
import type {Room} from './Room.ts'
import {countWreck} from './wrecks.ts'

/** What a blow does to things that do more than crack and then break. */
export type Hits = Partial<Record<ThingId, (room: Room, item: Item, at: Point) => void>>

/** `by`: its strength, 1 for a tap and 2 for a heavy one. */
export type ItemBlow = {item: Item; at: Point; by: number}

export function hitThing(room: Room, hits: Hits, {item, at, by}: ItemBlow) {
  item.takeHits(by)
  const own = hits[item.def.id]
  if (own) own(room, item, at)
  else if (item.hits < (item.def.need ?? 2)) damage(room, item, at)
  else smash(room, item, centreOf(item))
}

export function damage(room: Room, item: Item, at: Point) {
  const {mat} = item.def
  if (mat === 'metal') room.effect('clang', 0.6)
  else {
    room.sound(mat, 'hit', 0.7)
    room.sound(mat, 'crack', 0.75, 30)
  }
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
