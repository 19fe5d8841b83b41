/** The big moves: what is flipped, or shoved off its stand. */
import {ease} from '../../../platform/curves.ts'
import {clamp, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {colors} from '../../../theme/theme.ts'
import {fly, launch} from './flights.ts'
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'
import {splinters, stick, tableHalf, WOOD} from './shards.ts'

type Side = 1 | -1

const cubicOut = ease.out(ease.cubic)

const sideOf = (dx: number): Side => (dx < 0 ? -1 : 1)

// The table

export function flipTable(room: Room, dx: number) {
  const table = room.item('table')
  if (table.dead || table.flying) return
  const side = sideOf(dx)
  const {cx} = table.def
  const upon = room.onTable()
  table.flying = true
  room.use('flip')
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
      table.rot = side * 180 * cubicOut(part)
      table.dy = -120 * Math.sin(Math.PI * part)
      room.place(table)
      room.tableShadow.set(1 - 0.85 * Math.sin(Math.PI * part))
    },
    () => {
      table.flying = false
      room.countWreck(table)
      room.spark({x: cx, y: 601}, true)
      room.shake(0.27)
      room.effect('land', 1)
      room.haptic('heavy')
      room.haptic('heavy', 40)
      room.addShards(splinters({x: cx, y: 605}))
    },
  )
}

/** It lies on its back already. */
export function breakFlipped(room: Room, table: Item) {
  const {cx} = table.def
  const color = room.scene.tableColor
  room.vanish(table)
  room.tableShadow.set(0)
  room.sound('wood', 'crack-big', 1)
  room.effect('wood', 0.9, 60)
  room.spark({x: cx, y: 590}, true)
  room.shake(0.14)
  room.haptic('heavy')
  room.haptic('heavy', 60)
  const sides = [-1, 1] as const
  room.addShards([
    ...sides.map(side => tableHalf(color, {x: cx + side * 48, y: 600}, side)),
    ...sides.map(side =>
      stick(
        {x: 0, y: 0},
        {w: 46, h: 11, color},
        {
          x: cx + side * 70,
          y: 570,
          vx: side * rnd(120, 220),
          vy: -rnd(220, 300),
          r: 90,
          vr: side * rnd(300, 500),
        },
      ),
    ),
  ])
}

// The television

type TVThrow = {from: Point; vx: number; vy: number; vr: number}

/** Heavy as it is, it goes through whatever is in its way. */
export function dropTV(room: Room, {from, ...flight}: TVThrow) {
  const tv = room.item('tv')
  if (tv.gone || tv.flying) return
  throwTV(room, tv, {from, ...flight})
}

function throwTV(room: Room, tv: Item, {from, ...flight}: TVThrow) {
  fly(room, tv, {
    ...from,
    ...flight,
    floor: room.scene.tiles ? rnd(446, 462) : rnd(552, 560),
    plows: 2,
    land: at => crashTV(room, tv, at),
  })
}

function crashTV(room: Room, tv: Item, at: Point) {
  const wasDead = tv.dead
  room.countWreck(tv)
  room.vanish(tv)
  room.spark(at, true)
  room.clock.after(80, () => room.spark({x: at.x + rnd(-34, 34), y: at.y + rnd(-20, 10)}))
  room.shake(0.3)
  room.haptic('heavy')
  room.haptic('heavy', 60)
  room.haptic('medium', 150)
  room.effect('land', 0.9)
  if (!wasDead && !room.scene.tiles) room.effect('tvoff', 0.7)
  room.addShards(room.rules.remains(room, tv, at))
}

const standMaterial = ({scene}: Room) => (scene.tiles ? 'ceramic' : 'wood')

/** Slides to the end of its stand, and over it. */
export function shoveTV(room: Room, dir: Side, speed: number) {
  const tv = room.item('tv')
  if (tv.gone || tv.flying) return
  tv.flying = true
  room.raise(tv)
  room.haptic('medium')
  room.sound(standMaterial(room), 'hit', 0.45)
  const {cx, cy} = tv.def
  const [from, turned] = [cx + tv.dx, tv.rot]
  const edge = room.scene.stand[dir > 0 ? 2 : 0]
  const pace = clamp(speed * 0.45, 420, 900)
  room.clock.animate(
    (Math.abs(edge - from) / pace) * 1000,
    part => {
      tv.dx = from + (edge - from) * part - cx
      tv.rot = turned + (dir * 8 - turned) * part ** 2
      room.place(tv)
    },
    () =>
      throwTV(room, tv, {
        from: {x: edge, y: cy},
        vx: dir * clamp(pace * 0.3, 130, 240),
        vy: 0,
        vr: dir * rnd(200, 300),
      }),
  )
}

/** Not pushed hard enough: it slides back. */
export function settle(room: Room, item: Item) {
  const {dx, rot} = item
  room.sound(standMaterial(room), 'hit', 0.35)
  room.haptic('light')
  room.clock.animate(260, part => {
    if (item.held || item.flying || item.gone) return
    item.dx = dx * (1 - cubicOut(part))
    item.rot = rot * (1 - cubicOut(part))
    room.place(item)
  })
}

/** Broken already, it still stands there; not for long. */
export function knockTV(room: Room, tv: Item, at: Point) {
  const from = room.centreOf(tv)
  const dir = at.x < from.x ? 1 : -1
  room.sound('wood', 'hit', 0.5)
  room.sound('glass', 'hit', 0.6)
  room.haptic('medium')
  dropTV(room, {from, vx: dir * rnd(70, 120), vy: rnd(-220, -160), vr: dir * rnd(140, 240)})
}

// Its stand

const STAND_BREAKS = 3

export const isStandGone = (room: Room) =>
  room.stage('stand') >= (room.scene.standBreaks ?? STAND_BREAKS)

/** Whether what falls off the wall there comes down on the stand. */
export function isOverStand(room: Room, {x, y}: Point) {
  const [left, top, right] = room.scene.stand
  return !isStandGone(room) && x > left && x < right && y < top
}

export function flipStand(room: Room, dx: number) {
  if (room.standFlipped) return
  room.standFlipped = true
  const side = sideOf(dx)
  const {x} = room.scene.standC
  room.use('flip')
  room.effect('lift', 0.8)
  room.haptic('heavy')
  dropTV(room, {
    from: room.centreOf(room.item('tv')),
    vx: side * rnd(140, 220),
    vy: -rnd(520, 620),
    vr: side * rnd(260, 420),
  })
  room.clock.animate(
    720,
    part => {
      const up = Math.sin(Math.PI * part)
      room.standTurn.set(side * 180 * cubicOut(part))
      room.standLift.set(-80 * up)
      room.standShadow.set(1 - 0.85 * up)
    },
    () => {
      room.standLift.set(0)
      room.spark({x, y: 500}, true)
      room.shake(0.3)
      room.effect('land', 1)
      room.sound('wood', 'hit', 0.7)
      room.haptic('heavy')
      room.haptic('heavy', 50)
      room.addShards(splinters({x, y: 502}))
    },
  )
}

/** What breaks off it at the first and the second blow, where it lies upside down. */
const STAND_PARTS = [
  [{x: 110.5, y: 449, w: 9, h: 14, color: '#B8754F', rim: 2.5}],
  [
    {x: 218.5, y: 449, w: 9, h: 14, color: '#B8754F', rim: 2.5},
    {x: 149, y: 477, w: 16, h: 4, color: colors.ink, rim: 0},
    {x: 101, y: 462, w: 12, h: 10, color: WOOD, rim: 2.5},
  ],
]

export function hitFlippedStand(room: Room, by: number) {
  const before = room.stage('stand')
  const now = Math.min(STAND_BREAKS, before + by)
  room.setStage('stand', now)
  for (let stage = before + 1; stage <= now; stage++)
    if (stage < STAND_BREAKS) breakStand(room, stage)
    else breakStandApart(room)
  if (now < STAND_BREAKS) {
    room.standLift.set(-4)
    room.clock.spring(room.standLift, 0, {friction: 4, tension: 220})
  }
  room.haptic('heavy')
}

function breakStand(room: Room, stage: number) {
  room.sound('wood', stage === 1 ? 'crack' : 'crack-big', 0.8)
  room.sound('wood', 'hit', 0.6, 50)
  if (stage === 2) room.shake(0.1)
  room.addShards(
    STAND_PARTS[stage - 1]!.map(({x, y, ...look}) =>
      stick(
        {x, y},
        {...look, radius: 2},
        {
          vx: sideOf(x - room.scene.standC.x) * rnd(25, 60),
          vy: -rnd(200, 280),
          floor: 505 - look.h / 2 + rnd(-2, 3),
        },
      ),
    ),
  )
}

function breakStandApart(room: Room) {
  const {x} = room.scene.standC
  room.standShadow.set(0)
  room.sound('wood', 'crack-big', 1)
  room.effect('wood', 0.9, 60)
  const plank = (w: number, h: number, radius: number, extra: Parameters<typeof stick>[2]) =>
    stick({x, y: 470}, {w, h, color: WOOD, radius, rim: h > 20 ? 4 : 3}, extra)
  const pair = (make: (side: Side) => ReturnType<typeof plank>) => [make(-1), make(1)]
  room.addShards([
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
  room.spark({x, y: 486}, true)
  room.shake(0.16)
}

// The lamp's pole

const POLE_DOWN = -84

/** Its light is out and its shade gone. Now it falls, too. */
export function knockPole(room: Room) {
  const {poleTurn, clock} = room
  room.poleDown = true
  room.effect('pole', 0.9)
  room.haptic('medium')
  clock.move(poleTurn, POLE_DOWN, 560, ease.quad, () => {
    room.effect('clang', 0.7)
    room.sound('wood', 'hit', 0.6)
    room.spark({x: 110, y: 488}, true)
    room.haptic('heavy')
    room.shake(0.1)
    room.addShards(splinters({x: 200, y: 500}))
    // A small rebound, as iron does.
    clock.animate(260, part => poleTurn.set(POLE_DOWN + 5 * Math.sin(part * Math.PI) * (1 - part)))
  })
}
