/** The living room's wall shelf: hit, tilted and torn off. */
import {eitherSide, rnd} from '../../../services/numbers.ts'
import {minus, type Point, plus, radians, rot} from '../../../services/points.ts'
import {launch} from '../room/flights.ts'
import {type Box, inBox} from '../room/geometry.ts'
import type {Room} from '../room/Room.ts'
import {splinters, stick, WOOD} from '../room/shards.ts'

const SHELF_TOP = 237

const BRACKETS = {left: {x: 22, y: 244}, right: {x: 158, y: 244}} as const

export function isOnShelf(room: Room, box: Box, at: Point) {
  const {down, angle} = room.shelf
  if (down) return false
  if (!angle) return inBox(box, at)
  const {shelfPivot} = room.view.getState()
  return inBox(box, plus(shelfPivot, rot(radians(-angle), minus(at, shelfPivot))), 4)
}

/** The first blow takes one bracket, the second all. */
export function hitShelf(room: Room, at: Point) {
  room.sound('wood', 'hit', 0.6)
  const {shelf} = room
  if (!shelf.left || !shelf.right) return dropShelf(room)
  const side = at.x < (BRACKETS.left.x + BRACKETS.right.x) / 2 ? 'left' : 'right'
  shelf[side] = false
  tiltShelf(room, side)
}

/** Plaster that lies on the shelf goes with it. */
const clearShelf = (room: Room) => room.cues.tell({kind: 'clear', above: SHELF_TOP})

export function tiltShelf(room: Room, side: 'left' | 'right') {
  clearShelf(room)
  const dir = side === 'left' ? -1 : 1
  room.shelf.angle = dir * 24
  room.view.setState({shelfPivot: BRACKETS[side === 'left' ? 'right' : 'left']})
  room.clock.spring(room.shelfAngle, dir * 24, {friction: 5, tension: 140})
  room.sound('wood', 'crack', 0.85)
  room.sound('wood', 'hit', 0.6, 40)
  room.haptic('medium')
  room.haptic('light', 80)
  const things = room.onShelf().sort((a, b) => -dir * (a.def.cx - b.def.cx))
  for (const [i, item] of things.entries())
    room.clock.after(90 + 110 * i, () =>
      launch(room, item, {vx: dir * rnd(90, 170), vy: -rnd(20, 60), vr: dir * rnd(200, 420)}),
    )
}

export function dropShelf(room: Room) {
  const {shelf} = room
  if (shelf.down) return
  shelf.down = true
  clearShelf(room)
  room.view.setState({shelfFront: true})
  for (const item of room.onShelf())
    launch(room, item, {vx: rnd(-80, 80), vy: -rnd(40, 90), vr: rnd(-300, 300)})
  room.sound('wood', 'crack', 0.9)
  room.haptic('medium')
  const {angle} = shelf
  const more = angle ? Math.sign(angle) * 16 : eitherSide() * 14
  room.clock.stop(room.shelfAngle)
  room.clock.animate(
    640,
    part => {
      room.shelfDrop.set(350 * part ** 2)
      room.shelfAngle.set(angle + more * part)
    },
    () => {
      const x = room.view.getState().shelfPivot === BRACKETS.right ? 110 : 70
      room.shelfOpacity.set(0)
      room.debris.spark({x, y: 596}, true)
      room.sound('wood', 'smash', 0.9)
      room.sound('wood', 'debris', 0.4, 300)
      room.haptic('heavy')
      room.haptic('medium', 70)
      room.shake(0.12)
      const plank = (side: 1 | -1) =>
        stick(
          {x, y: 590},
          {w: 78, h: 9, color: WOOD},
          {
            x: x + side * 34,
            y: 590,
            vx: side * rnd(40, 90),
            vy: -rnd(120, 180),
            r: rnd(-10, 10),
            vr: side * rnd(60, 160),
            floor: 606 - rnd(0, 6),
          },
        )
      room.debris.add([plank(-1), plank(1), ...splinters({x, y: 596}, WOOD)])
    },
  )
}
