/** What is screwed to the tiles: the lamp's arm, the shelf, the pipes of shower and tap. It can all come down. */
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {launch} from '../room/flights.ts'
import {isStandGone} from '../room/furniture.ts'
import {dropFromNail} from '../room/nail.ts'
import type {Room} from '../room/Room.ts'
import {gush} from '../room/stages.ts'
import {isBare} from '../room/tiles.ts'
import {dropWire} from '../room/wire.ts'
import {BATHROOM, ID, SCREWS} from './bathroom.ts'
import {pinDust, wallDrop} from './bits.ts'
import {
  ALONE,
  fall,
  isFallen,
  isWallDown,
  ON_FLOOR,
  ON_STAND,
  WITH_WALL,
  windowFoot,
} from './falls.ts'
import {hitTowel} from './fixtures.ts'
import {showerAt} from './place.ts'
import type {Shower} from './Shower.ts'
import {bareSpots, dropPothos, isSpotLive} from './spots.ts'
import {breakLamp} from './things.ts'
import {sprayPipe} from './vanity.ts'

type WallPart = keyof typeof ALONE

const PINS: Record<WallPart, readonly Point[]> = {
  lamp: [{x: 452, y: 112}],
  shelf: [
    {x: 128, y: 266},
    {x: 248, y: 266},
  ],
  pipe: [{x: 388, y: 294}],
  tap: [{x: 198, y: 303}],
}
const DRYER_HOOK = BATHROOM.items[ID.dryer]!.pivot!
const NEED: Record<WallPart, number> = {lamp: 2, shelf: 3, pipe: 2, tap: 2}

export function hitOff(room: Room, part: WallPart, at: Point, by: number) {
  if (isFallen(room, part) || isWallDown(room)) return
  const hits = room.damageOf(`off-${part}`) + by
  room.setDamage(`off-${part}`, hits)
  const done = hits >= NEED[part]
  const {shake, haptic, effect, sound} = room
  if (part === 'lamp') {
    effect('clang', done ? 0.75 : 0.45)
    if (!done) {
      room.lamp.sway()
      return haptic('light')
    }
    room.lamp.turnTo(0)
    sound('stone', 'hit', 0.4)
    pinDust(room, PINS.lamp[0]!, 3)
  }
  if (part === 'tap') {
    effect('clang', done ? 0.7 : 0.3)
    sprayPipe(room)
    if (!done) return
    pinDust(room, PINS.tap[0]!)
  }
  if (part === 'pipe') {
    effect('clang', done ? 0.8 : 0.4)
    gush(room, showerAt.at(374, 292), [400, 440], -1)
    if (!done) return
    sound('stone', 'hit', 0.45)
    pinDust(room, PINS.pipe[0]!)
    shake(0.08)
  }
  if (part === 'shelf') return hitShelf(room, at, hits, done)
  fall(room, part, ALONE[part])
}

function hitShelf(room: Room, at: Point, hits: number, done: boolean) {
  const [left, right] = PINS.shelf as [Point, Point]
  if (!done) {
    room.sound('wood', hits > 1 ? 'crack' : 'hit', hits > 1 ? 0.7 : 0.6)
    for (const item of room.onShelf()) room.wobble(item)
    if (hits > 1) pinDust(room, at.x < (left.x + right.x) / 2 ? left : right)
    return room.haptic('light')
  }
  room.sound('wood', 'crack', 0.85)
  pinDust(room, left)
  pinDust(room, right)
  room.shake(0.08)
  fall(room, 'shelf', {...ALONE.shelf, restY: isStandGone(room) ? ON_FLOOR : ON_STAND})
  emptyShelf(room)
  room.haptic('heavy')
}

function emptyShelf(room: Room) {
  for (const item of room.onShelf())
    launch(room, item, {
      vx: rnd(-60, 60),
      vy: -rnd(40, 90),
      vr: rnd(-260, 260),
      floor: wallDrop(item),
    })
}

const PARTS: readonly WallPart[] = ['lamp', 'shelf', 'pipe', 'tap']

/** Drops whatever hung on tiles that have gone. */
export function bareWall(room: Room, shower: Shower, isGone: (at: Point) => boolean) {
  if (isGone(DRYER_HOOK)) dropDryer(room)
  bareSpots(room, isGone)
  bareTowel(room, isGone)
  for (const part of PARTS) {
    if (isFallen(room, part) || !PINS[part].some(isGone)) continue
    if (part === 'tap' && !isStandGone(room)) continue
    const lamp = room.item('lamp')
    if (part === 'lamp' && !lamp.gone) {
      if (lamp.dead) continue
      breakLamp(room, lamp)
    }
    if (part === 'pipe') shower.tearOff()
    hitOff(room, part, PINS[part][0]!, 9)
  }
}

/** The towel's rail can hang by its right end alone, but not by its left one. */
function bareTowel(room: Room, isGone: (at: Point) => boolean) {
  const stage = isGone(SCREWS.right) ? 4 : isGone(SCREWS.left) ? 3 : 0
  const more = stage - room.damageOf('towel')
  if (more > 0) hitTowel(room, more)
}

/** Call this when the vanity has gone, which held the tap's pipe even where the wall no longer did. */
export function loosenTap(room: Room) {
  const [pin] = PINS.tap as [Point]
  if (isWallDown(room)) fall(room, 'tap', ALONE.tap)
  else if (isBare(BATHROOM.tiles!, room.view.getState().goneTiles, pin)) hitOff(room, 'tap', pin, 9)
}

/** Drops everything when the wall itself has come down. */
export function dropAll(room: Room, shower: Shower) {
  if (isWallDown(room)) return
  dropWire(room)
  dropDryer(room)
  emptyShelf(room)
  bareSpots(room, () => true)
  dropPothos(room)
  bareTowel(room, () => true)
  shower.tearOff()
  const lamp = room.item('lamp')
  if (!lamp.dead && !lamp.gone) breakLamp(room, lamp)
  const washer = isSpotLive(room, 'washer')
  for (const part of ['win', 'shelf', 'lamp', 'pipe'] as const) {
    if (isFallen(room, part)) continue
    const how = WITH_WALL[part]
    const restY =
      part === 'win'
        ? windowFoot(washer)
        : part === 'shelf' && isStandGone(room)
          ? ON_FLOOR
          : how.restY
    fall(room, part, {...how, restY}, 0.7)
  }
  if (isStandGone(room) && !isFallen(room, 'tap')) fall(room, 'tap', ALONE.tap)
}

const dropDryer = (room: Room) => dropFromNail(room, DRYER_HOOK, wallDrop(room.item(ID.dryer)))
