/** The microwave: it opens, loses its door, and breaks or is thrown down. */
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {isShoved} from '../room/furniture.ts'
import {inBox} from '../room/geometry.ts'
import type {Room} from '../room/Room.ts'
import type {Grab} from '../room/RoomRules.ts'
import {disc, type Extra} from '../room/shards.ts'
import {breakOnLanding, wear} from '../room/stages.ts'
import {bits, chunk, flying} from './bits.ts'
import {SPOTS} from './kitchenRoom.ts'

/** The stage of damage at which it has gone. */
export const MICRO_GONE = 5

const isThere = (room: Room) => room.damageOf('micro') < MICRO_GONE

const MINT = '#B8E2D2'

const knob = (at: Point, extra: Extra) =>
  disc(at, 10, '#FFFCF4', {rollAfter: true, stay: true, ...extra})

export function hitMicro(room: Room, by: number) {
  wear(room, 'micro', by, [
    () => {
      room.effect('ding', 0.9)
      room.sound('plastic', 'hit', 0.5)
      const bowl = flying({x: 600, y: 250}, 'k-mbowl', {
        vx: -rnd(20, 50),
        vy: -rnd(300, 380),
        vr: rnd(-300, 300),
        floor: rnd(414, 424),
      })
      breakOnLanding(room, bowl, at => {
        room.effect('plate', 0.8)
        room.debris.add(bits(at, '#F2836B', 3, [7, 9]))
      })
    },
    () => {
      room.sound('glass', 'crack', 0.85)
      room.effect('buzz', 0.6, 60)
      for (const ms of [0, 140, 300])
        room.clock.after(ms, () =>
          room.debris.spark({x: 606 + rnd(-10, 10), y: 236 + rnd(-8, 8)}, ms === 0),
        )
    },
    () => {
      room.effect('clang', 0.8)
      room.sound('glass', 'hit', 0.5)
      room.debris.add([
        flying({x: 574, y: 238}, 'k-micro-door', {
          vx: -rnd(0, 30),
          vy: -rnd(100, 160),
          r: 90,
          vr: 0,
          floor: rnd(420, 432),
        }),
      ])
      const plate = flying({x: 612, y: 254}, 'k-micro-plate', {
        vx: rnd(-10, 50),
        vy: -rnd(220, 300),
        floor: rnd(410, 420),
      })
      breakOnLanding(room, plate, at => {
        room.sound('glass', 'smash', 0.8)
        room.debris.add(bits(at, '#E8F4F8', 3, [6, 8]))
      })
    },
    () => {
      room.effect('clang', 1)
      room.sound('stone', 'hit', 0.7)
      room.debris.add([knob({x: 658, y: 236}, {vx: rnd(40, 140), floor: rnd(410, 424)})])
      room.shake(0.12)
    },
    () => breakMicro(room, {x: 624, y: 237}, 4),
  ])
}

/** `before` is how far it was damaged already: parts that had come off don't do so again. */
function breakMicro(room: Room, at: Point, before: number) {
  room.sound('stone', 'crack-big', 0.75)
  room.effect('clang', 1)
  if (before < 3) room.sound('glass', 'smash', 0.7, 60)
  room.sound('stone', 'debris', 0.45, 320)
  room.debris.spark(at, true)
  room.shake(0.2)
  room.haptic('heavy')
  room.haptic('medium', 70)
  const shell = [MINT, '#3E4743', MINT, MINT].map(color =>
    chunk(
      {x: at.x + rnd(-24, 24), y: at.y + rnd(-10, 6)},
      color,
      color === MINT ? [15, 18] : [12, 12],
      [404, 446],
    ),
  )
  const door = flying({x: at.x - 30, y: at.y}, 'k-micro-door', {
    vx: -rnd(0, 40),
    vy: -rnd(160, 220),
    r: 90,
    vr: 0,
    floor: rnd(430, 446),
  })
  room.debris.add([
    ...shell,
    ...(before < 3 ? [door] : []),
    ...(before < 4 ? [knob({x: at.x + 34, y: at.y - 6}, {floor: rnd(430, 446)})] : []),
  ])
}

/** Drops the microwave off its counter. `side` is where it was pushed, or 0. */
export function dropMicro(room: Room, side: number) {
  const before = room.damageOf('micro')
  if (before >= MICRO_GONE) return
  room.setDamage('micro', MICRO_GONE)
  room.effect('whoosh', 0.35)
  const box = flying({x: 624, y: 237}, before >= 3 ? 'k-micro-fly-3' : 'k-micro-fly', {
    vx: side ? side * rnd(70, 120) : rnd(-30, 30),
    vy: -rnd(60, 110),
    vr: (side || 1) * rnd(60, 140),
    floor: rnd(408, 418),
  })
  breakOnLanding(room, box, at => breakMicro(room, at, before))
}

export const grabMicro = (room: Room, at: Point): Grab | undefined =>
  isThere(room) && inBox(SPOTS.micro, at, 4)
    ? {
        along: 'x',
        move: () => isThere(room),
        end(by, speed) {
          if (isShoved(by, speed)) dropMicro(room, Math.sign(by))
        },
      }
    : undefined
