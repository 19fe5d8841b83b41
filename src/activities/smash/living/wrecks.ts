/** What a blow does to things that are already broken: television, table, stand and the lamp's pole. */
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {colors} from '../../../theme/theme.ts'
import {dropTV} from '../room/furniture.ts'
import {type Side, sideOf} from '../room/geometry.ts'
import {centreOf, type Item} from '../room/Item.ts'
import type {Room} from '../room/Room.ts'
import {type Extra, splinters, stick, tableHalf, WOOD} from '../room/shards.ts'

/** Breaks the table when it already lies on its back. */
export function breakFlipped(room: Room, table: Item) {
  const {cx} = table.def
  const color = room.scene.tableColor
  room.vanish(table)
  room.sound('wood', 'crack-big', 1)
  room.effect('wood', 0.9, 60)
  room.debris.spark({x: cx, y: 590}, true)
  room.shake(0.14)
  room.haptic('heavy')
  room.haptic('heavy', 60)
  const sides = [-1, 1] as const
  const leg = {w: 46, h: 11, color}
  room.debris.add([
    ...sides.map(side => tableHalf(color, {x: cx + side * 48, y: 600}, side)),
    ...sides.map(side =>
      stick({x: 0, y: 0}, leg, {
        x: cx + side * 70,
        y: 570,
        vx: side * rnd(120, 220),
        vy: -rnd(220, 300),
        r: 90,
        vr: side * rnd(300, 500),
      }),
    ),
  ])
}

/** Knocks the broken television off its stand. */
export function knockTV(room: Room, tv: Item, at: Point) {
  const from = centreOf(tv)
  const dir = at.x < from.x ? 1 : -1
  room.sound('wood', 'hit', 0.5)
  room.sound('glass', 'hit', 0.6)
  room.haptic('medium')
  dropTV(room, {from, vx: dir * rnd(70, 120), vy: rnd(-220, -160), vr: dir * rnd(140, 240)})
}

// The stand, upside down

/** What breaks off the flipped stand at its first and second stage of damage. */
const STAND_PARTS = [
  [{x: 110.5, y: 449, w: 9, h: 14, color: '#B8754F', radius: 2, rim: 2.5}],
  [
    {x: 218.5, y: 449, w: 9, h: 14, color: '#B8754F', radius: 2, rim: 2.5},
    {x: 149, y: 477, w: 16, h: 4, color: colors.ink, radius: 2, rim: 0},
    {x: 101, y: 462, w: 12, h: 10, color: WOOD, radius: 2, rim: 2.5},
  ],
]

export function hitFlippedStand(room: Room, by: number) {
  const {standBreaks} = room.scene
  const before = room.damageOf('stand')
  const now = Math.min(standBreaks, before + by)
  room.setDamage('stand', now)
  for (let stage = before + 1; stage <= now; stage++)
    if (stage < standBreaks) breakStand(room, stage)
    else breakStandApart(room)
  if (now < standBreaks) room.stand.hop(4)
  room.haptic('heavy')
}

function breakStand(room: Room, stage: number) {
  room.sound('wood', stage === 1 ? 'crack' : 'crack-big', 0.8)
  room.sound('wood', 'hit', 0.6, 50)
  if (stage === 2) room.shake(0.1)
  room.debris.add(
    STAND_PARTS[stage - 1]!.map(({x, y, ...look}) =>
      stick({x, y}, look, {
        vx: sideOf(x - room.scene.standC.x) * rnd(25, 60),
        vy: -rnd(200, 280),
        floor: 505 - look.h / 2 + rnd(-2, 3),
      }),
    ),
  )
}

function breakStandApart(room: Room) {
  const {x} = room.scene.standC
  room.stand.vanish()
  room.sound('wood', 'crack-big', 1)
  room.effect('wood', 0.9, 60)
  const plank = (w: number, h: number, radius: number, extra: Extra) =>
    stick({x, y: 470}, {w, h, color: WOOD, radius, rim: h > 20 ? 4 : 3}, extra)
  const pair = (make: (side: Side) => ReturnType<typeof plank>) => [make(-1), make(1)]
  room.debris.add([
    ...pair(side =>
      plank(70, 26, 6, {
        x: x + side * 36,
        y: 482,
        vx: side * rnd(50, 90),
        vy: -rnd(90, 140),
        r: 0,
        vr: side * rnd(40, 90),
        floor: 497,
        flat: false,
        stay: true,
      }),
    ),
    plank(124, 10, 4, {
      vx: rnd(-60, 60),
      vy: -rnd(200, 260),
      r: 0,
      vr: rnd(-160, 160),
      floor: 503,
      stay: true,
    }),
    ...pair(side =>
      plank(36, 10, 3, {
        x: x + side * 62,
        y: 470,
        vx: side * rnd(40, 80),
        vy: -rnd(220, 300),
        r: 90,
        vr: side * rnd(300, 500),
        floor: 506 + rnd(0, 4),
      }),
    ),
    ...splinters({x, y: 498}),
  ])
  room.debris.spark({x, y: 486}, true)
  room.shake(0.16)
}

/** Knocks over the lamp's pole, when its light is out and its shade has gone. */
export function knockPole(room: Room) {
  room.effect('pole', 0.9)
  room.haptic('medium')
  room.lamp.knockOver(() => {
    room.effect('clang', 0.7)
    room.sound('wood', 'hit', 0.6)
    room.debris.spark({x: 110, y: 488}, true)
    room.haptic('heavy')
    room.shake(0.1)
    room.debris.add(splinters({x: 200, y: 500}))
  })
}
