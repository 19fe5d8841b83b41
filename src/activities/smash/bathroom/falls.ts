/** What comes off the wall tips over its foot, and stays where it lands. */
import {minus, type Point, plus, radians, rot} from '../../../services/points.ts'
import type {WallPart} from '../room/ids.ts'
import type {Room} from '../room/Room.ts'
import type {WallFall} from '../room/roomView.ts'
import {wallFallMs} from '../room/shardFlight.ts'

/** Where the shelf comes to lie: on the vanity, or where that was. */
export const ON_STAND = 348
export const ON_FLOOR = 388

/** How they fall with the wall. */
export const WITH_WALL = {
  win: {arts: ['b-win'], foot: {x: 603, y: 214}, land: 290, rot: 5, delay: 120, wood: true},
  shelf: {arts: ['b-shelf'], foot: {x: 188, y: 282}, land: ON_STAND, rot: 7, delay: 40, wood: true},
  lamp: {arts: ['b-lamp-pole'], foot: {x: 452, y: 143}, land: 404, rot: 24, delay: 0, wood: false},
  pipe: {
    arts: ['b-shower-pipe', 'b-shower-3'],
    foot: {x: 388, y: 408},
    land: 412,
    rot: -14,
    delay: 180,
    wood: false,
  },
} satisfies Record<string, WallFall>

/** How they fall off a wall that stands. */
export const ALONE = {
  lamp: {...WITH_WALL.lamp, land: 396, rot: 32},
  pipe: {...WITH_WALL.pipe, land: 418, rot: -38, delay: 0},
  shelf: {...WITH_WALL.shelf, rot: 9, delay: 0},
  tap: {arts: ['b-pipe'], foot: {x: 198, y: 316}, land: 390, rot: 48, delay: 0, wood: false},
} satisfies Record<string, WallFall>

export const isFallen = (room: Room, part: WallPart) => part in room.view.getState().fallen
export const isWallDown = (room: Room) => isFallen(room, 'win')

export function fall(room: Room, part: WallPart, how: WallFall, volume = 0.75) {
  room.wall.letFall(part, how)
  const ms = how.delay + wallFallMs(how.land - how.foot.y)
  if (how.wood) room.sound('wood', 'hit', volume, ms)
  else room.effect('clang', 0.8 * volume, ms)
  room.haptic('medium', ms)
}

/** What it lay on has gone. */
export function lower(room: Room, part: 'shelf' | 'win', land: number) {
  const {fallen} = room.view.getState()
  const how = fallen[part]
  if (!how || how.land >= land) return
  room.sound('wood', 'hit', 0.6, wallFallMs(land - how.land) + 120)
  room.wall.letFall(part, {...how, land})
}

// The window lies aslant on the washing machine, or on the floor

export const windowFoot = (washer: boolean) => (washer ? 290 : 352)
const TILT = radians(WITH_WALL.win.rot)
const {foot: FOOT} = WITH_WALL.win

/** Where a place of the window is now. */
export function windowDown(room: Room, at: Point): Point {
  const {win} = room.view.getState().fallen
  if (!win) return at
  return plus({x: FOOT.x, y: win.land}, rot(TILT, minus(at, FOOT)))
}

/** Which place of the window is there now. */
export function windowBack(room: Room, at: Point): Point {
  const {win} = room.view.getState().fallen
  if (!win) return at
  return plus(FOOT, rot(-TILT, minus(at, {x: FOOT.x, y: win.land})))
}
