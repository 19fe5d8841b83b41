/** What blows do to a lamp. */
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {fly} from './flights.ts'
import {centreOf, type Item} from './Item.ts'
import type {Room} from './Room.ts'
import {chip, UP} from './shards.ts'

export function flicker(room: Room, lamp: Item, at: Point) {
  room.effect('buzz', 0.7)
  room.crack(lamp, at)
  room.lamp.flicker(() => !lamp.dead)
}

/** The lamp's shade comes down and breaks. */
export function dropShade(room: Room, item: Item) {
  fly(room, item, {
    ...centreOf(item),
    vx: rnd(-80, 20),
    vy: -60,
    vr: rnd(-260, 120),
    floor: 588,
    harmless: true,
    land(landed) {
      room.vanish(item)
      room.debris.spark(landed, true)
      room.effect('shade', 0.9)
      room.haptic('medium')
      room.debris.add(
        Array.from({length: 7}, (_, i) =>
          chip(landed, item.def.pal[i % 3]!, rnd(7, 12), {dir: UP, power: 0.7}),
        ),
      )
    },
  })
}
