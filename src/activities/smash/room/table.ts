import {ease} from '../../../platform/curves.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {launch} from './flights.ts'
import {sideOf} from './geometry.ts'
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'
import {splinters, tableHalf} from './shards.ts'
import {countWreck} from './wrecks.ts'

const cubicOut = ease.out(ease.cubic)

export function hitTable(room: Room, item: Item, at: Point) {
  const {cx} = item.def
  room.crack(item, at)
  room.wobble(item)
  room.sound('wood', 'hit', 0.85)
  room.sound('wood', 'crack', 0.55)
  const upon = room.onTable()
  if (item.hits < 3) {
    for (const thing of upon) thing.jump()
    return
  }
  countWreck(room, item)
  room.vanish(item)
  room.sound('wood', 'crack-big', 1)
  room.effect('wood', 0.9, 60)
  const {tableColor} = room.scene
  room.debris.add(
    ([-1, 1] as const).map(side => tableHalf(tableColor, {x: cx + side * 48, y: 552}, side)),
  )
  for (const thing of upon) launch(room, thing, {vx: rnd(-60, 60), vy: -60, vr: rnd(-200, 200)})
  room.debris.spark({x: cx, y: 565}, true)
  room.shake(0.12)
  room.haptic('heavy')
  room.haptic('heavy', 60)
}

export function flipTable(room: Room, dx: number) {
  const table = room.item('table')
  if (table.dead || table.flying) return
  const side = sideOf(dx)
  const {cx} = table.def
  const upon = room.onTable()
  table.takeOff()
  room.hints.use('flip')
  room.effect('lift', 0.7)
  room.haptic('medium')
  for (const thing of upon)
    launch(room, thing, {
      vx: rnd(-120, 120) + side * 90,
      vy: -rnd(620, 780),
      vr: side * rnd(300, 600),
    })
  const {flipWord, flipFace} = room.words
  room.say({x: cx, y: 493}, flipWord, {sub: flipFace, long: true})
  room.clock.animate(
    620,
    part => {
      const up = Math.sin(Math.PI * part)
      table.put(table.dx, -120 * up, side * 180 * cubicOut(part))
      table.shade(1 - 0.85 * up)
    },
    () => {
      table.comeToRest()
      countWreck(room, table)
      room.debris.spark({x: cx, y: 601}, true)
      room.shake(0.27)
      room.effect('land', 1)
      room.haptic('heavy')
      room.haptic('heavy', 40)
      room.debris.add(splinters({x: cx, y: 605}))
    },
  )
}
