/** The fridge: it opens, loses its shelves and what is on them, and bursts; or it is pushed over. */
import {rnd} from '../../../services/numbers.ts'
import {minus, type Point, plus, radians, rot} from '../../../services/points.ts'
import {launch} from '../room/flights.ts'
import {giveWay, isShoved, slideBack} from '../room/furniture.ts'
import {centreOf, type Item, isAtHome} from '../room/Item.ts'
import type {ThingId} from '../room/ids.ts'
import type {Room} from '../room/Room.ts'
import type {Grab} from '../room/RoomRules.ts'
import {chip, DOWN, disc, type Extra, type Part, stick, UP} from '../room/shards.ts'
import {countWreck} from '../room/wrecks.ts'
import {FRIDGE_FOODS, fridgeAt, ID, KITCHEN_ROOM} from './kitchenRoom.ts'
import {dropCereal} from './spots.ts'

const BURSTS = 8
const {s: SIZE} = fridgeAt

type Blow = {room: Room; fridge: Item; at: (x: number, y: number) => Point}

const isInFridge = (room: Room, id: ThingId) => {
  const item = room.item(id)
  return !item.dead && isAtHome(item)
}

/** Makes foods fall out, if they are still in the fridge. */
function tumble(room: Room, ...ids: ThingId[]) {
  for (const id of ids)
    if (isInFridge(room, id))
      launch(room, room.item(id), {vx: rnd(40, 180), vy: -rnd(140, 240), vr: rnd(-300, 300)})
}

const shell = ({at}: Blow, [x, y, w, h, color, radius]: Part, extra: Extra) =>
  stick(at(x, y), {w: SIZE * w, h: SIZE * h, color, radius: SIZE * radius}, extra)

const bit = ({at}: Blow, x: number, y: number, color: string, size: number, extra = {}) =>
  chip(at(x, y), color, SIZE * size, extra)

const STAGES: ((blow: Blow) => void)[] = [
  blow => {
    const {room, at} = blow
    room.sound('stone', 'hit', 0.7)
    room.effect('clang', 0.3)
    // Notes, and the magnets that held them.
    room.debris.add([
      shell(blow, [18, 24, 32, 38, '#FFFCF4', 3], {
        vx: rnd(60, 200),
        vy: -rnd(220, 300),
        r: -6,
        vr: rnd(-300, 300),
      }),
      disc(at(18, 5), 12 * SIZE, '#F24738', {vx: rnd(-60, 200)}),
      disc(at(-8, 61), 14 * SIZE, '#FF8FB1', {vx: rnd(-60, 200)}),
    ])
  },
  blow => {
    blow.room.effect('fdoor', 0.9)
    blow.room.debris.add(
      ['#BFE3F5', '#E3F1FA', '#BFE3F5', '#E3F1FA'].map(color =>
        bit(blow, rnd(-26, 26), -61, color, rnd(6, 8), {dir: DOWN, power: 0.5}),
      ),
    )
  },
  ({room, fridge}) => {
    room.sound('stone', 'crack-big', 0.8)
    room.effect('clang', 0.6)
    room.shake(0.18)
    countWreck(room, fridge)
  },
  blow => {
    const {room, fridge} = blow
    room.effect('fdoor', 0.8)
    room.sound('stone', 'hit', 0.8)
    room.sound('stone', 'debris', 0.35, 140)
    room.debris.add([
      shell(blow, [20, 40, 120, 22, fridge.def.pal[0]!, 8], {vx: rnd(60, 200)}),
      shell(blow, [0, 40, 12, 58, '#F4F7FA', 5], {vx: rnd(40, 220)}),
    ])
    room.shake(0.14)
  },
  blow => {
    const {room} = blow
    room.effect('fdoor', 0.7)
    room.sound('stone', 'hit', 0.7)
    room.sound('stone', 'debris', 0.3, 120)
    room.debris.add([
      shell(blow, [64, -92, 30, 96, '#EEF5FA', 6], {vx: rnd(80, 200), vy: -rnd(120, 200)}),
      shell(blow, [16, -94, 20, 14, '#FF9D2E', 5], {vx: rnd(100, 220), vy: -rnd(260, 340)}),
    ])
    tumble(room, 'meat')
    room.shake(0.12)
  },
  ({room}) => {
    room.sound('glass', 'crack', 0.7)
    room.sound('stone', 'hit', 0.7, 40)
    tumble(room, 'milk', 'bento')
    room.shake(0.14)
  },
  blow => {
    const {room, fridge, at} = blow
    room.sound('stone', 'crack-big', 0.75)
    room.effect('clang', 0.5)
    room.debris.add(
      [0, 1].map(i => bit(blow, rnd(-30, 30), rnd(-40, 60), fridge.def.pal[i]!, rnd(9, 12))),
    )
    tumble(room, 'broccoli', 'apple')
    room.debris.puff(at(0, -60))
    room.shake(0.18)
  },
  burst,
]

function burst(blow: Blow) {
  const {room, fridge, at} = blow
  const [color, pale, light] = fridge.def.pal as [string, string, string]
  const parts: Part[] = [
    [0, -60, 84, 44, color, 14],
    [0, 20, 74, 40, color, 14],
    [0, 80, 62, 30, '#A6CBE4', 12],
    [0, -100, 76, 20, '#EEF5FA', 8],
    [0, -20, 74, 6, pale, 3],
    [0, 40, 74, 6, pale, 3],
  ]
  countWreck(room, fridge)
  room.vanish(fridge)
  room.sound('stone', 'crack-big', 1)
  room.effect('clang', 0.9)
  room.sound('glass', 'smash', 0.5, 60)
  room.sound('stone', 'debris', 0.5, 380)
  room.debris.add([
    ...parts.map(part => shell(blow, part, {vx: rnd(-30, 220)})),
    ...[color, pale, light].map(each => bit(blow, rnd(-30, 30), rnd(-60, 60), each, rnd(10, 13))),
  ])
  tumble(room, ...FRIDGE_FOODS)
  room.debris.spark(at(0, 0), true)
  room.shake(0.42)
  room.haptic('heavy')
  room.haptic('heavy', 60)
  room.haptic('medium', 150)
}

export function hitFridge(room: Room, fridge: Item, by: number) {
  const before = fridge.hits
  fridge.takeHits(by, BURSTS)
  const {x, y} = centreOf(fridge)
  const at = (dx: number, dy: number) => ({x: x + SIZE * dx, y: y + SIZE * dy})
  room.haptic('heavy')
  if (fridge.hits > 2) room.clock.after(120, () => dropCereal(room))
  for (let stage = before; stage < fridge.hits; stage++) STAGES[stage]!({room, fridge, at})
  room.setDamage(ID.fridge, fridge.hits)
  if (!fridge.gone) room.wobble(fridge)
}

/** A hard push to the right topples the fridge, but only once. */
export function grabFridge(room: Room): Grab | undefined {
  const fridge = room.item(ID.fridge)
  if (fridge.gone || fridge.flying || room.damageOf('shoved')) return
  return {
    along: 'x',
    move(by) {
      const dx = giveWay(by)
      fridge.put(dx, fridge.dy, 0.1 * dx)
      return true
    },
    end(by, speed) {
      if (!isShoved(by, speed)) return slideBack(room, fridge)
      if (by > 0) topple(room, fridge)
      else rock(room, fridge)
    },
  }
}

/** Pushed to the left, the fridge only rocks, as it stands against the wall there. */
function rock(room: Room, fridge: Item) {
  const from = fridge.dx
  room.effect('land', 0.6)
  room.sound('stone', 'hit', 0.6)
  room.shake(0.1)
  room.clock.animate(300, part => {
    fridge.put(from * (1 - part), fridge.dy, -5 * Math.sin(Math.PI * part))
  })
}

function topple(room: Room, fridge: Item) {
  const {clock} = room
  const [left, top, right] = fridge.def.bb
  const {cx, cy, h} = fridge.def
  const foot = {x: right - 2, y: cy + h}
  room.setDamage('shoved', 1)
  dropCereal(room)
  fridge.takeOff()
  fridge.shade(0)
  room.raise(fridge)
  room.haptic('heavy')
  for (const id of FRIDGE_FOODS) {
    const food = room.item(id)
    if (!isInFridge(room, id)) continue
    if (fridge.hits >= food.def.opensAt!) tumble(room, id)
    else {
      countWreck(room, food)
      room.vanish(food)
    }
  }
  const turn = (degrees: number) => {
    const {x, y} = plus(foot, rot(radians(degrees), minus({x: cx, y: cy}, foot)))
    fridge.put(x - cx, y - cy, degrees)
  }
  clock.animate(
    620,
    part => turn(90 * part ** 2),
    () => {
      const middle = foot.x + (foot.y - top) / 2
      room.effect('land', 1)
      room.sound('stone', 'crack-big', 0.9)
      room.sound('stone', 'debris', 0.45, 140)
      room.shake(0.42)
      room.haptic('heavy')
      room.haptic('heavy', 50)
      room.haptic('medium', 140)
      room.debris.spark({x: middle, y: foot.y}, true)
      room.debris.add(
        [1, 2, 3, 4].map(() =>
          chip({x: middle + rnd(-88, 88), y: foot.y + 2}, KITCHEN_ROOM.floor.dust, 5, {
            dir: UP,
            power: 0.6,
          }),
        ),
      )
      clock.animate(
        200,
        part => turn(90 - 4 * Math.sin(Math.PI * part)),
        () => {
          fridge.comeToRest([foot.x, foot.y - (right - left), foot.x + foot.y - top, foot.y])
          countWreck(room, fridge)
        },
      )
    },
  )
}
