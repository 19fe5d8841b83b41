/** The papered wall: its dents, and the things that lose their nails. */
import {clamp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import type {Bounds} from '../room/geometry.ts'
import {dropFrame} from '../room/mirror.ts'
import {dropFromNail} from '../room/nail.ts'
import type {Room} from '../room/Room.ts'
import {breachStep} from '../room/wallStrikes.ts'
import {dropWire, WIRE_NAIL} from '../room/wire.ts'
import {type Crater, inBridge, type Level, wallDistance} from '../wall/craters.ts'
import {eggBits, wallDebris} from './plaster.ts'
import type {Shelf} from './Shelf.ts'

const HANG_PINS = {clock: {x: 330, y: 58}, mirror: {x: 452, y: 92}} as const
const BRACKET_BOXES: Record<'left' | 'right', Bounds> = {
  left: [8, 244, 32, 264],
  right: [148, 244, 172, 264],
}

/** A blow on the wall, which must have no hole at this point. */
export function dentAt(room: Room, shelf: Shelf, at: Point, power: number) {
  const level = clamp(Math.round(power), 1, 3) as Level
  room.hints.use('wall')
  const {crater, merge, bite} = room.wall.dent(at, level)
  if (merge) {
    room.effect('crumble', 0.5, 140)
    room.haptic('medium', 70)
  }
  const onShelf = shelf.isLevel
  const debris = [
    wallDebris({at, spread: bite, onShelf}, level, merge),
    ...takeMarks(room, crater).map(egg => eggBits(egg, onShelf)),
  ]
  room.cues.tell({
    kind: 'dent',
    at,
    level,
    crumbs: room.debris.fling(debris.flatMap(({crumbs}) => crumbs)),
    flakes: debris.flatMap(({flakes}) => flakes),
  })
  breachStep(room, at, level)
  loosen(room, shelf, at)
}

/** Removes what stuck to the plaster that has gone. Returns where there were eggs. */
const takeMarks = (room: Room, crater: Crater) =>
  room.debris
    .dropMarks(at => wallDistance(crater, at) < 0.85 * crater.r)
    .filter(({art}) => art.startsWith('splat-egg'))

/** Drops whatever hangs where the wall has gone, and shakes what hangs near the blow. */
export function loosen(room: Room, shelf: Shelf, at: Point) {
  if (room.wall.inHole(WIRE_NAIL)) dropWire(room)
  if (room.wall.inHole(HANG_PINS.clock)) dropFromNail(room, HANG_PINS.clock)
  const mirror = room.item('mirror')
  if (!mirror.gone && !mirror.flying && room.wall.inHole(HANG_PINS.mirror))
    dropFrame(room, mirror, HANG_PINS.mirror)
  for (const id of ['clock', 'mirror'] as const) {
    const item = room.item(id)
    const {x, y} = HANG_PINS[id]
    const isHit = Math.hypot(at.x - x, at.y - y) < 56
    if (isHit && !item.gone && !item.flying && !item.held) room.wobble(item)
  }
  loosenShelf(room, shelf)
}

function loosenShelf(room: Room, shelf: Shelf) {
  if (shelf.down) return
  shelf.loosen(
    (['left', 'right'] as const).filter(side => shelf[side] && isBare(room, BRACKET_BOXES[side])),
  )
}

function isBare(room: Room, [left, top, right, bottom]: Bounds) {
  for (let x = left; x <= right; x += 6)
    for (let y = top; y <= bottom; y += 5)
      if (room.wall.inHole({x, y}) || inBridge(room.wall.plaster, {x, y})) return true
  return false
}
