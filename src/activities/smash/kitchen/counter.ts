/** The long counter breaks in eleven stages, and loses the things in it one after the other. */
import {ease} from '../../../platform/curves.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {launch} from '../room/flights.ts'
import {dropTV, isStandGone} from '../room/furniture.ts'
import {centreOf, type Item, isAtHome} from '../room/Item.ts'
import type {ThingId} from '../room/ids.ts'
import type {Room} from '../room/Room.ts'
import {chip, DOWN, disc, type Part, stick} from '../room/shards.ts'
import {drop, puddle, spray, squirt, wear} from '../room/stages.ts'
import type {Drawers} from './Drawers.ts'
import {dropToaster} from './hood.ts'
import {CABINET_ITEMS, ID} from './kitchenRoom.ts'

const WHITE = '#FFFBF2'
const TOP = '#E9B98C'

/** Whether a thing is still in the cabinet, even if it has sagged with the cabinet's floor. */
export const isInCabinet = ({def, dx, dy}: Item) =>
  CABINET_ITEMS.includes(def.id) && Math.abs(dx) < 2 && dy > -2 && dy < 20

function eject(room: Room, id: ThingId, vx: number, vy: number, vr: number) {
  const item = room.item(id)
  if (!item.dead && isInCabinet(item))
    launch(room, item, {vx, vy, vr, floor: rnd(404, 424) - item.def.h, harmless: true})
}

/** Makes a thing in the cabinet sag when the floor below it gives way. */
function sag(room: Room, id: ThingId, down: number, turn: number) {
  const item = room.item(id)
  if (!isInCabinet(item)) return
  const out = ease.out(ease.cubic)
  const end = room.clock.animate(240, part => {
    if (item.held || item.flying || item.gone) return end()
    item.put(item.dx, down * out(part), turn * out(part))
  })
}

export function hitCounter(room: Room, drawers: Drawers, by: number) {
  const {sound, effect, shake} = room
  const fly = ([x, y, w, h, color, radius]: Part, vx: number, vy = -rnd(140, 220)) =>
    room.debris.add([stick({x, y}, {w, h, color, radius}, {vx, vy})])
  const bits = (at: Point, color: string, count: number, size: [number, number]) =>
    room.debris.add(
      Array.from({length: count}, () =>
        chip({x: at.x + rnd(-24, 24), y: at.y}, color, rnd(...size), {dir: DOWN, power: 0.45}),
      ),
    )
  const dropDrawers = (from: number, vx: () => number) =>
    room.debris.add(
      drawers.all
        .slice(from, from + 3)
        .filter(({fallen}) => !fallen)
        .map(drawer => drawer.drop(vx())),
    )
  wear(room, 'stand', by, [
    () => {
      effect('clang', 0.6)
      sound('glass', 'crack', 0.7)
      sound('wood', 'hit', 0.6, 60)
      fly([224, 330, 84, 20, '#FFF1D6', 6], rnd(-90, 90))
      bits({x: 224, y: 334}, '#B9B4A8', 2, [7, 10])
      room.debris.puff({x: 224, y: 330})
    },
    () => {
      sound('wood', 'crack', 0.85)
      sound('wood', 'hit', 0.6, 50)
      fly([304, 326, 60, 18, WHITE, 5], -rnd(40, 160))
      fly([369, 326, 62, 18, WHITE, 5], rnd(40, 160))
    },
    () => {
      sound('wood', 'crack-big', 0.85)
      sound('wood', 'crack', 0.6, 80)
      sound('stone', 'debris', 0.4, 320)
      dropDrawers(0, () => -rnd(20, 140))
      fly([516, 326, 84, 18, WHITE, 5], rnd(-60, 120))
      shake(0.12)
    },
    () => {
      sound('wood', 'crack', 0.85)
      sound('wood', 'hit', 0.6, 60)
      sound('stone', 'debris', 0.35, 300)
      dropDrawers(3, () => rnd(-80, 80))
      shake(0.12)
    },
    () => {
      effect('clang', 0.7)
      sound('glass', 'crack', 0.6)
      eject(room, 'chicken', rnd(-60, 120), -rnd(420, 520), rnd(-500, 500))
      room.debris.add([
        disc({x: 198, y: 295}, 9, '#F2836B', {vx: -rnd(40, 140)}),
        disc({x: 214, y: 295}, 9, '#F2836B', {vx: rnd(40, 100)}),
      ])
      shake(0.12)
    },
    () => {
      sound('wood', 'crack-big', 0.9)
      sound('wood', 'hit', 0.7, 70)
      sound('stone', 'debris', 0.45, 340)
      fly([219, 375, 214, 9, '#C9A989', 3], rnd(-40, 40), -rnd(60, 120))
      sag(room, 'oil', 17, -9)
      sag(room, 'rice', 11, -14)
      shake(0.2)
    },
    () => {
      sound('wood', 'crack', 0.8)
      sound('stone', 'hit', 0.5, 40)
      eject(room, 'oil', -rnd(40, 110), -rnd(140, 200), -rnd(120, 260))
      room.debris.add(
        [0, 1, 2].map(i =>
          drop(
            {x: 341, y: 330},
            {vx: rnd(-40, 20), vy: rnd(30, 140) + 12 * i, floor: rnd(374, 380), d: rnd(6, 10)},
          ),
        ),
      )
      shake(0.12)
    },
    () => {
      sound('stone', 'crack', 0.85)
      sound('wood', 'hit', 0.6, 50)
      fly([245, 276, 26, 10, TOP, 3], rnd(-60, 60), -rnd(100, 160))
      bits({x: 250, y: 276}, TOP, 1, [5, 6])
      shake(0.14)
    },
    () => {
      sound('wood', 'crack-big', 0.85)
      sound('wood', 'hit', 0.6, 60)
      eject(room, 'rice', -rnd(170, 230), -rnd(160, 220), rnd(-220, 220))
      fly([556, 362, 14, 30, WHITE, 3], rnd(40, 120), -rnd(100, 160))
      shake(0.16)
    },
    () => {
      sound('wood', 'crack-big', 0.95)
      sound('stone', 'crack', 0.7, 60)
      effect('clang', 0.5)
      sound('stone', 'debris', 0.5, 340)
      fly([224, 346, 62, 5, '#B9C2CC', 2.5], rnd(-80, 80), -rnd(120, 180))
      fly([145, 330, 56, 6, '#A88F86', 3], -rnd(40, 120), -rnd(80, 140))
      shake(0.24)
    },
    () => collapse(room),
  ])
  room.haptic('heavy')
  if (!isStandGone(room)) room.stand.hop(3)
}

const PARTS: Part[] = [
  [220, 272, 130, 14, TOP, 5],
  [450, 272, 130, 14, TOP, 5],
  [150, 330, 52, 70, WHITE, 5],
  [330, 330, 64, 76, WHITE, 5],
  [510, 330, 56, 76, WHITE, 5],
  [224, 326, 74, 60, '#FFF1D6', 7],
]

function collapse(room: Room) {
  room.stand.vanish()
  room.sound('wood', 'smash', 1)
  room.sound('stone', 'crack-big', 0.8, 60)
  room.sound('stone', 'debris', 0.5, 380)
  room.effect('clang', 0.6)
  room.debris.add(PARTS.map(([x, y, w, h, color, radius]) => stick({x, y}, {w, h, color, radius})))
  room.debris.spark({x: 336, y: 320}, true)
  room.shake(0.42)
  room.haptic('heavy')
  room.haptic('heavy', 70)
  room.haptic('medium', 160)
  const pot = room.item(ID.pot)
  if (Math.abs(pot.dx) < 10)
    dropTV(room, {from: centreOf(pot), vx: rnd(-60, 60), vy: -80, vr: rnd(-200, 200)})
  dropToaster(room)
  for (const [i, id] of CABINET_ITEMS.entries())
    room.clock.after(30 + 50 * i, () =>
      eject(room, id, rnd(-90, 90), -rnd(160, 240), rnd(-300, 300)),
    )
  for (const [i, item] of room.onShelf().filter(isAtHome).entries())
    room.clock.after(40 + 60 * i, () =>
      launch(room, item, {vx: rnd(-80, 80), vy: -rnd(60, 140), vr: rnd(-300, 300)}),
    )
  for (const ms of [160, 580]) room.clock.after(ms, () => sprayPipe(room))
  puddle(room, {x: 350, y: 420}, 90, 14, 2000)
}

export const sprayPipe = (room: Room) => spray(room, {x: 350, y: 330}, [388, 448])
export const sprayTap = (room: Room) => squirt(room, {x: 338, y: 236}, [400, 440], [262, 266])
