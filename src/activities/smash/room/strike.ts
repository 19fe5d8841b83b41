/** A blow of the hammer, and what takes it. */
import type {Point} from '../../../services/points.ts'
import {FLOOR_Y, WALL_Y} from './geometry.ts'
import type {Room} from './Room.ts'
import {chip, UP} from './shards.ts'
import {wallAim} from './wallStrikes.ts'
import {hitWire} from './wire.ts'

export type Blow = {
  /** 1 for a tap, 2 for a held one. */
  level: 1 | 2
  /** Whether the hammer was fully charged. */
  full?: boolean
}

/** Brings the hammer down on the stage. It strikes the point `at`, or whatever shows under it when it lands. */
export const swing = (room: Room, place: Point, blow: Blow, at?: Point) =>
  room.hammer.swing(place, room.camera.width, () =>
    strike(room, at ?? room.camera.under(place), blow),
  )

/** Only the foremost thing at this point takes the blow. */
export function strike(room: Room, at: Point, {level, full = false}: Blow) {
  if (room.mode !== 'room') return
  const item = room.itemAt(at, 6)
  room.debris.spark(at, level > 1)
  if (full) room.shake(0.2)
  room.hints.use('hammer')
  room.haptic(level > 1 ? 'heavy' : 'medium')
  if (full) room.haptic('rigid', 40)
  if (room.balloons.pop(at)) return
  if (room.rules.strike(at, level, item)) return room.crate.aimElsewhere()
  if (item) return room.hit(item, at, level)
  const power = full ? 3 : level
  if (at.y < WALL_Y) strikeWall(room, at, power)
  else if (at.y > FLOOR_Y) strikeFloor(room, at, power)
}

function strikeWall(room: Room, at: Point, power: number) {
  hitWire(room, at)
  const aim = wallAim(room, at)
  if (!aim) return room.effect('sweep', 0.4)
  room.rules.knockWall?.(power)
  room.rules.dent(aim, power)
}

function strikeFloor(room: Room, at: Point, power: number) {
  if (room.scene.floor.mat === 'wood') room.sound('wood', 'hit', 0.45)
  else {
    room.sound('ceramic', 'hit', 0.5)
    if (power > 1) room.sound('ceramic', 'crack', 0.4, 30)
  }
  dentFloor(room, at, power)
}

export function dentFloor(room: Room, at: Point, level: number) {
  const {dent, dust} = room.scene.floor
  room.hints.use('wall')
  room.debris.mark(at, `${dent}-${Math.min(3, level)}`)
  room.debris.add([chip(at, dust, 4, {dir: UP, power: 0.35})])
}
