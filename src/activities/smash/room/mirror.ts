import {clamp, eitherSide, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {fly} from './flights.ts'
import type {Item} from './Item.ts'
import {crackBars} from './itemCracks.ts'
import type {Room} from './Room.ts'
import {chip, DOWN, restAt, stick, UP} from './shards.ts'
import {countWreck} from './wrecks.ts'

export function hitMirror(room: Room, item: Item, at: Point) {
  const {mirror, wallDebris} = room.scene
  const [left, top, right, bottom] = item.def.cb[0]!
  const {pal, cx, cy} = item.def
  room.wobble(item)
  if (item.hits < 2) {
    room.sound('glass', 'hit', 0.7)
    room.sound('glass', 'crack', 0.8, 30)
    const from = {x: clamp(at.x, left, right), y: clamp(at.y, top, bottom)}
    const {rays, steps} = mirror
    room.addCracks(item, crackBars(from, rays, {steps, w: 1.8, k: 0}))
    return
  }
  breakGlass(room, item)
  room.debris.add(
    Array.from({length: mirror.chips}, (_, i) =>
      chip({x: rnd(left + 2, right - 2), y: rnd(top + 4, bottom - 4)}, pal[i % 3]!, rnd(8, 13), {
        dir: DOWN,
        power: 0.45,
        floor: wallDebris && rnd(...wallDebris),
      }),
    ),
  )
  room.debris.spark({x: cx, y: cy}, true)
  room.haptic('heavy')
  room.haptic('medium', 70)
}

function breakGlass(room: Room, item: Item) {
  countWreck(room, item)
  room.clearCracks(item)
  room.breakMirror()
  room.sound('glass', 'crack-big', 0.9)
  room.sound('glass', 'smash', 0.9, 70)
  room.sound('glass', 'debris', 0.4, 400)
}

/** The mirror comes off the wall. Glass that was still whole breaks on the floor. */
export function dropFrame(room: Room, item: Item, at: Point) {
  const {cx, cy, pal} = item.def
  const {mirror, wallDebris} = room.scene
  const color = mirror.frame
  const side = at.x === cx ? eitherSide() : at.x < cx ? 1 : -1
  item.shade(0)
  room.clearCracks(item)
  room.sound('wood', 'hit', 0.75)
  room.haptic('medium')
  fly(room, item, {
    x: cx,
    y: cy,
    vx: side * rnd(5, 20) - 10,
    vy: rnd(-110, -70),
    vr: side * rnd(50, 90),
    floor: rnd(...mirror.falls),
    harmless: true,
    land({x, y}) {
      const whole = !item.dead
      if (whole) breakGlass(room, item)
      room.vanish(item)
      room.debris.spark({x, y: y + 30}, true)
      room.sound('wood', 'smash', 0.85)
      room.sound('glass', 'debris', 0.4, 70)
      room.haptic('heavy')
      room.haptic('medium', 80)
      room.shake(0.12)
      const planks = [
        {w: 74, h: 10, color, radius: 5},
        {w: 62, h: 10, color, radius: 5},
        {w: 34, h: 10, color, radius: 5},
        {w: 30, h: 10, color, radius: 5},
        {w: 44, h: 24, color: '#E6D3C6', radius: 8},
      ].map(look =>
        stick({x, y: y + 8}, look, {vx: rnd(-200, 60), vy: rnd(-280, -160), vr: rnd(-240, 240)}),
      )
      const glass = Array.from({length: whole ? 9 : 4}, (_, i) =>
        chip({x: x + rnd(-16, 16), y: y + rnd(0, 30)}, pal[i % 3]!, rnd(6, 9), {
          dir: UP,
          power: 0.6,
        }),
      )
      const all = [...planks, ...glass]
      room.debris.add(wallDebris ? all.map(shard => restAt(shard, wallDebris)) : all)
    },
  })
}
