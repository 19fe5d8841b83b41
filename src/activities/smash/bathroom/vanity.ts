/** The vanity below the mirror, and its tap. */
import {rnd} from '../../../services/numbers.ts'
import {dropTV, isStandGone} from '../room/furniture.ts'
import {BATH_BAND, WALL_Y} from '../room/geometry.ts'
import {centreOf} from '../room/Item.ts'
import type {Room} from '../room/Room.ts'
import {chip, type Part, piece, restAt} from '../room/shards.ts'
import {puddle, spray, squirt, wear} from '../room/stages.ts'
import {ID} from './bathroom.ts'
import {part} from './bits.ts'
import {isFallen, lower, ON_FLOOR} from './falls.ts'
import {standAt} from './place.ts'

const WHITE = '#FFFCF4'
const TOP = '#EADFD0'
const BRASS = '#F6D58A'

export function hitStand(room: Room, by: number) {
  const fly = (each: Part, vx: number, vy: number) =>
    room.debris.add([restAt(part(standAt, each, {vx, vy}), BATH_BAND)])
  wear(room, 'stand', by, [
    () => {
      room.sound('wood', 'hit', 0.7)
      room.sound('wood', 'crack', 0.6, 40)
      room.debris.add(
        [134, 142].map((x, i) =>
          piece(standAt.at(x, 452), 'b-roll', {
            vx: 60 * i - rnd(120, 260),
            vy: -rnd(120, 200),
            floor: rnd(...BATH_BAND),
            rollAfter: true,
            stay: true,
          }),
        ),
      )
    },
    () => {
      room.sound('wood', 'crack', 0.8)
      room.sound('ceramic', 'crack', 0.7, 60)
      fly([196, 450, 50, 60, WHITE, 5], rnd(20, 70), -rnd(160, 240))
    },
    () => {
      room.sound('wood', 'crack-big', 0.8)
      room.sound('ceramic', 'crack', 0.7, 60)
      fly([96, 449, 20, 76, WHITE, 4], -rnd(60, 160), -rnd(140, 220))
      room.shake(0.12)
    },
    () => {
      room.sound('wood', 'crack', 0.9)
      room.sound('wood', 'hit', 0.7, 80)
      fly([221, 494, 9, 14, BRASS, 3], rnd(60, 120), -rnd(140, 220))
      room.shake(0.16)
    },
    () => {
      collapse(room)
      lower(room, 'shelf', ON_FLOOR)
    },
  ])
  room.haptic('heavy')
  if (!isStandGone(room)) room.stand.hop(3)
}

const PARTS: Part[] = [
  [130, 402, 74, 12, TOP, 5],
  [200, 402, 70, 12, TOP, 5],
  [120, 450, 40, 62, WHITE, 5],
  [210, 450, 40, 62, WHITE, 5],
  [165, 470, 120, 12, WHITE, 5],
  [109, 494, 9, 14, BRASS, 3],
  [221, 494, 9, 14, BRASS, 3],
  [170, 360, 40, 8, '#DCE2E8', 4],
]

function collapse(room: Room) {
  room.stand.vanish()
  room.sound('ceramic', 'smash', 1)
  room.sound('wood', 'smash', 0.8, 50)
  room.sound('stone', 'debris', 0.5, 340)
  const bits = [1, 2, 3, 4].map(() =>
    chip(standAt.at(rnd(100, 230), rnd(400, 480)), WHITE, rnd(7, 11)),
  )
  room.debris.add(
    [...PARTS.map(each => part(standAt, each)), ...bits].map(shard =>
      restAt({...shard, start: {...shard.start, vx: shard.start.vx / 2}}, [400, 444]),
    ),
  )
  room.debris.spark(standAt.at(165, 440), true)
  room.shake(0.35)
  room.haptic('heavy')
  room.haptic('heavy', 70)
  const basin = room.item(ID.basin)
  if (Math.abs(basin.dx) < 10)
    dropTV(room, {from: centreOf(basin), vx: rnd(-60, 60), vy: -60, vr: rnd(-200, 200)})
  for (const ms of [120, 540]) room.clock.after(ms, () => isFallen(room, 'tap') || sprayPipe(room))
  puddle(room, standAt.at(172, 452), 81, 13, 2000)
  room.debris.fadeBehind(120, ({start}) => start.floor < WALL_Y) // what had fallen onto the vanity
}

// Water

const PIPE = standAt.at(178, 352)
const TAP = standAt.at(151, 358)

/** Water from the pipe where the tap was. */
export const sprayPipe = (room: Room) => spray(room, PIPE, [392, 440])

/** Water from the tap. Without the basin, it runs onto the floor. */
export function sprayTap(room: Room) {
  const {gone, flying, dx} = room.item(ID.basin)
  const hasBasin = !gone && !flying && Math.abs(dx) < 6
  const floor = (from: number, to: number) => [standAt.y(from), standAt.y(to)] as const
  squirt(room, TAP, floor(508, 530), hasBasin ? floor(374, 382) : floor(392, 398))
}
