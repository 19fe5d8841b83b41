/** What the tiled rooms share: water, and damage in stages. */
import {eitherSide, rnd} from '../../../services/numbers.ts'
import {type Point, plus} from '../../../services/points.ts'
import {FOOT_BAND} from './geometry.ts'
import type {DamageId} from './ids.ts'
import type {Room} from './Room.ts'
import {makeShard, piece, type Shard} from './shards.ts'

export const PUDDLE = 'rgba(159,211,236,0.55)'

type Range = readonly [from: number, to: number]

type Drop = {vx: number; vy: number; floor: number; d?: number}

export const drop = ({x, y}: Point, {d = rnd(9, 12), ...way}: Drop) =>
  makeShard(
    {x: x + rnd(-2, 2), y, r: 0, vr: 0, ...way},
    {kind: 'disc', d, color: '#BFE3F5', rim: 1.4},
    false,
  )

/** Drops that fly up from water that was hit. */
export function splash(room: Room, {x, y}: Point, count: number, floor: Range) {
  room.debris.add(
    Array.from({length: count}, () =>
      drop(
        {x: x + rnd(-22, 22), y},
        {vx: rnd(-160, 160), vy: rnd(-420, -260), floor: rnd(...floor), d: rnd(6, 10)},
      ),
    ),
  )
}

/** Water from a broken pipe. `drift` is the side to which it runs. */
export function gush(room: Room, at: Point, floor: Range, drift = 0) {
  room.effect('water', 0.75)
  room.debris.add(
    Array.from({length: 6}, () =>
      drop(at, {
        vx: drift * rnd(40, 120) + rnd(-90, 90),
        vy: -rnd(160, 260),
        floor: rnd(...floor),
      }),
    ),
  )
}

/** Water from a pipe whose tap is gone. */
export function spray(room: Room, pipe: Point, floor: Range) {
  room.effect('water', 0.75)
  room.debris.add(
    Array.from({length: 6}, () =>
      drop(pipe, {vx: rnd(-130, 130), vy: -rnd(180, 300), floor: rnd(...floor)}),
    ),
  )
}

/** A tap that was hit squirts to one side, onto the floor, and then runs into the basin. */
export function squirt(room: Room, tap: Point, floor: Range, basin: Range) {
  room.effect('clang', 0.3)
  room.effect('water', 0.75)
  const side = eitherSide()
  const jet = () =>
    drop(tap, {vx: side * rnd(25, 60), vy: -rnd(240, 320), floor: rnd(...floor), d: rnd(7, 10)})
  const drip = () =>
    drop(tap, {vx: rnd(-20, 20), vy: rnd(30, 90), floor: rnd(...basin), d: rnd(5, 7)})
  for (let i = 0; i < 10; i++)
    room.clock.after(30 * i, () => room.debris.add([i < 7 ? jet() : drip()]))
}

export const puddle = (room: Room, {x, y}: Point, rx: number, ry: number, grow: number) =>
  room.debris.blot({x, y, rx, ry, color: PUDDLE, grow})

/** Damages something by `by` stages, and runs the step of each. `last` is true for the last step of this blow. */
export function wear(
  room: Room,
  id: DamageId,
  by: number,
  steps: readonly ((last: boolean) => void)[],
) {
  const before = room.damageOf(id)
  const now = Math.min(steps.length, before + by)
  if (now === before) return
  room.setDamage(id, now)
  for (let stage = before; stage < now; stage++) steps[stage]!(stage === now - 1)
}

/** Makes a piece fly off and disappear when it lands. `then` breaks it there. */
export function breakOnLanding(room: Room, shard: Shard, then: (at: Point) => void) {
  for (const {id, start, path, land} of room.debris.add([shard]))
    room.clock.after(1000 * land, () => {
      room.debris.drop('shards', new Set([id]))
      then(plus(start, path.at(-1)!))
    })
}

/** Drops a socket when the wall behind it has gone. */
export function dropOutlet(room: Room, id: DamageId, at: Point, art: string) {
  if (room.damageOf(id) > 2) return
  room.setDamage(id, 3)
  room.debris.spark(at, true)
  room.effect('buzz', 0.5)
  const way = {vx: rnd(-40, 40), vy: -rnd(60, 120), vr: rnd(-300, 300), floor: rnd(...FOOT_BAND)}
  room.debris.addBehind([piece(at, art, {...way, stay: true, flat: true})])
}

/** A socket that is hit cracks and buzzes. It only falls once the wall behind it has gone. */
export function hitOutlet(room: Room, id: DamageId, at: Point) {
  const stage = room.damageOf(id)
  room.debris.spark(at, stage > 0)
  room.effect('buzz', 0.4 + 0.15 * stage)
  if (stage === 1) room.sound('plastic', 'crack', 0.6)
  if (stage < 2) room.setDamage(id, stage + 1)
}
