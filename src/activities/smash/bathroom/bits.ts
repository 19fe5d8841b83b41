/** What flies, drips and lies about in the bathroom. */
import {BATH_BAND, type Point, rnd} from '../room/geometry.ts'
import type {Item, Room} from '../room/Room.ts'
import {chip, DOWN, makeShard} from '../room/shards.ts'
import {BATHROOM} from './bathroom.ts'

export const PUDDLE = 'rgba(159,211,236,0.55)'

type Range = readonly [from: number, to: number]

/** Where a thing off the wall comes down: on the nearest floor. */
export const wallDrop = ({def}: Item) => rnd(...BATH_BAND) - def.h

type Drop = {vx: number; vy: number; floor: number; d?: number}

export const drop = ({x, y}: Point, {d = rnd(9, 12), ...way}: Drop) =>
  makeShard(
    {x: x + rnd(-2, 2), y, r: 0, vr: 0, ...way},
    {kind: 'disc', d, color: '#BFE3F5', rim: 1.4},
    false,
  )

/** Water that was hit. */
export function splash(room: Room, {x, y}: Point, count: number, floor: Range) {
  room.addShards(
    Array.from({length: count}, () =>
      drop(
        {x: x + rnd(-22, 22), y},
        {vx: rnd(-160, 160), vy: rnd(-420, -260), floor: rnd(...floor), d: rnd(6, 10)},
      ),
    ),
  )
}

/** Water out of a broken pipe. It runs to the side `drift`. */
export function gush(room: Room, at: Point, floor: Range, drift = 0) {
  room.effect('water', 0.75)
  room.addShards(
    Array.from({length: 6}, () =>
      drop(at, {
        vx: drift * rnd(40, 120) + rnd(-90, 90),
        vy: -rnd(160, 260),
        floor: rnd(...floor),
      }),
    ),
  )
}

export const puddle = (room: Room, {x, y}: Point, rx: number, ry: number, grow: number) =>
  room.blot({x, y, rx, ry, color: PUDDLE, grow})

/** Grit from where something hung. */
export const pinDust = (room: Room, {x, y}: Point, count = 2) =>
  room.addShards(
    Array.from({length: count}, () =>
      chip({x: x + rnd(-4, 4), y}, BATHROOM.tiles!.chip[1], rnd(4, 6), {
        dir: DOWN,
        power: 0.4,
        floor: rnd(379, 393),
      }),
    ),
  )

/** Damages something by so many stages, and does what each of them brings. `last`: the blow ends there. */
export function wear(
  room: Room,
  id: string,
  by: number,
  steps: readonly ((last: boolean) => void)[],
) {
  const before = room.stage(id)
  const now = Math.min(steps.length, before + by)
  if (now === before) return
  room.setStage(id, now)
  for (let stage = before; stage < now; stage++) steps[stage]!(stage === now - 1)
}
