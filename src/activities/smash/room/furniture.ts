/** The big moves: what is flipped, shoved off its stand or torn off the wall. */
import {ease} from '../../../platform/curves.ts'
import {clamp, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {minus, plus, radians, rot} from '../../../services/points.ts'
import {colors} from '../../../ui/theme.ts'
import {eitherSide, fly, launch} from './flights.ts'
import {type Box, inBox} from './geometry.ts'
import {dropFrame} from './hits.ts'
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'
import {chip, disc, stick, tableHalf, UP} from './shards.ts'

type Side = 1 | -1

const cubicOut = ease.out(ease.cubic)
const SPLINTER = '#E3C39A'
const WOOD = '#D6A370'

const sideOf = (dx: number): Side => (dx < 0 ? -1 : 1)

const splinters = ({x, y}: Point, color = SPLINTER) =>
  [1, 2, 3].map(() => chip({x: x + rnd(-60, 60), y}, color, 5, {dir: UP, power: 0.5}))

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

// The wall shelf

const SHELF_TOP = 237

const BRACKETS = {left: {x: 22, y: 244}, right: {x: 158, y: 244}} as const

export function isOnShelf(room: Room, box: Box, at: Point) {
  const {down, angle} = room.shelf
  if (down) return false
  if (!angle) return inBox(box, at)
  const {shelfPivot} = room.view.getState()
  return inBox(box, plus(shelfPivot, rot(radians(-angle), minus(at, shelfPivot))), 4)
}

/** The first blow takes one bracket, the second all. */
export function hitShelf(room: Room, at: Point) {
  room.sound('wood', 'hit', 0.6)
  const {shelf} = room
  if (!shelf.left || !shelf.right) return dropShelf(room)
  const side = at.x < (BRACKETS.left.x + BRACKETS.right.x) / 2 ? 'left' : 'right'
  shelf[side] = false
  tiltShelf(room, side)
}

/** Plaster that lies on the shelf goes with it. */
function clearShelf(room: Room) {
  room.fadeBackShards(260, ({start}) => start.floor <= SHELF_TOP)
  room.cues.tell({kind: 'clear', above: SHELF_TOP})
}

export function tiltShelf(room: Room, side: 'left' | 'right') {
  clearShelf(room)
  const dir = side === 'left' ? -1 : 1
  room.shelf.angle = dir * 24
  room.view.setState({shelfPivot: BRACKETS[side === 'left' ? 'right' : 'left']})
  room.clock.spring(room.shelfAngle, dir * 24, {friction: 5, tension: 140})
  room.sound('wood', 'crack', 0.85)
  room.sound('wood', 'hit', 0.6, 40)
  room.haptic('medium')
  room.haptic('light', 80)
  const things = room.onShelf().sort((a, b) => -dir * (a.def.cx - b.def.cx))
  for (const [i, item] of things.entries())
    room.clock.after(90 + 110 * i, () =>
      launch(room, item, {vx: dir * rnd(90, 170), vy: -rnd(20, 60), vr: dir * rnd(200, 420)}),
    )
}

export function dropShelf(room: Room) {
  const {shelf} = room
  if (shelf.down) return
  shelf.down = true
  clearShelf(room)
  room.view.setState({shelfFront: true})
  for (const item of room.onShelf())
    launch(room, item, {vx: rnd(-80, 80), vy: -rnd(40, 90), vr: rnd(-300, 300)})
  room.sound('wood', 'crack', 0.9)
  room.haptic('medium')
  const {angle} = shelf
  const more = angle ? Math.sign(angle) * 16 : eitherSide() * 14
  room.clock.stop(room.shelfAngle)
  room.clock.animate(
    640,
    part => {
      room.shelfDrop.set(350 * part ** 2)
      room.shelfAngle.set(angle + more * part)
    },
    () => {
      const x = room.view.getState().shelfPivot === BRACKETS.right ? 110 : 70
      room.shelfOpacity.set(0)
      room.spark({x, y: 596}, true)
      room.sound('wood', 'smash', 0.9)
      room.sound('wood', 'debris', 0.4, 300)
      room.haptic('heavy')
      room.haptic('medium', 70)
      room.shake(0.12)
      const plank = (side: Side) =>
        stick(
          {x, y: 590},
          {w: 78, h: 9, color: WOOD},
          {
            x: x + side * 34,
            y: 590,
            vx: side * rnd(40, 90),
            vy: -rnd(120, 180),
            r: rnd(-10, 10),
            vr: side * rnd(60, 160),
            floor: 606 - rnd(0, 6),
          },
        )
      room.addShards([plank(-1), plank(1), ...splinters({x, y: 596}, WOOD)])
    },
  )
}

// The wire that held the slab

export const WIRE_NAIL: Point = {x: 187, y: 50}
const WIRE_ENDS: Point[] = [
  {x: 174, y: 84},
  {x: 201, y: 82},
]
const WIRE_BOX: Box = [166, 38, 208, 90]

/** Call for whatever strikes the wall. */
export const hitWire = (room: Room, at: Point) => inBox(WIRE_BOX, at) && dropWire(room)

export function dropWire(room: Room) {
  if (room.view.getState().wireDropped) return
  room.view.setState({wireDropped: true})
  room.effect('clang', 0.35)
  const nail = disc(WIRE_NAIL, 9, colors.ink, {vx: rnd(-50, 50), vy: -120})
  const ends = WIRE_ENDS.map(({x, y}, i) => {
    const side = i ? 1 : -1
    const [dx, dy] = [x - WIRE_NAIL.x, y - WIRE_NAIL.y]
    return stick(
      WIRE_NAIL,
      {w: Math.hypot(dx, dy), h: 2.6, color: colors.ink, radius: 1.3, rim: 0},
      {
        x: (x + WIRE_NAIL.x) / 2,
        y: (y + WIRE_NAIL.y) / 2,
        vx: side * rnd(20, 60),
        vy: -rnd(40, 90),
        r: (Math.atan2(dy, dx) * 180) / Math.PI,
        vr: side * rnd(120, 260),
        floor: rnd(590, 606),
      },
    )
  })
  room.addShards([nail, ...ends])
  const mirror = room.item('mirror')
  if (room.scene.tiles && !mirror.gone && !mirror.flying) dropFrame(room, mirror, WIRE_NAIL)
}
