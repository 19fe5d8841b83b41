/** Blows on the bare wall of the living room: dents, holes, what loses its nail, and the fall of the wall. */
import {ease} from '../../../platform/curves.ts'
import {breachAim, breachOpenFrac} from '../wall/breach.ts'
import {BREACH_LOOK} from '../wall/breachLook.ts'
import {type Crater, inBridge, type Level, wallDistance, wallHit} from '../wall/craters.ts'
import {type BreachHitResult, breachHit, type RubbleSpot} from '../wall/strikes.ts'
import {launch} from './flights.ts'
import {dropShelf, dropWire, tiltShelf, WIRE_NAIL} from './furniture.ts'
import {type Box, clamp, type Point, rnd, WALL_Y} from './geometry.ts'
import {dropFrame} from './hits.ts'
import {eggBits, wallDebris} from './plaster.ts'
import type {Room} from './Room.ts'
import {chip, DOWN, disc, INK} from './shards.ts'

const HANG_PINS = {clock: {x: 330, y: 58}, mirror: {x: 452, y: 92}} as const
const BRACKET_BOXES: Record<'left' | 'right', Box> = {
  left: [8, 244, 32, 264],
  right: [148, 244, 172, 264],
}

/** Where a blow meets wall; nothing when it goes out through a hole. */
export const wallAim = (room: Room, at: Point) => breachAim(room.breach, at)

/** `at` has to be wall. */
export function dentAt(room: Room, at: Point, power: number) {
  const level = clamp(Math.round(power), 1, 3) as Level
  room.use('wall')
  const {crater, merge, bite} = wallHit(room.plaster, at, level)
  if (merge) {
    room.effect('crumble', 0.5, 140)
    room.haptic('medium', 70)
  }
  const onShelf = !room.shelf.down && !room.shelf.angle
  const debris = [
    ...wallDebris({at, spread: bite, onShelf}, level, merge),
    ...takeMarks(room, crater).flatMap(egg => eggBits(egg, onShelf)),
  ]
  room.cues.tell({kind: 'dent', at, level, crumbs: debris.filter(({keep}) => !keep)})
  room.addBackShards(debris.filter(({keep}) => keep))
  breachStep(room, at, level)
  loosen(room, at)
}

/** What stuck to the plaster goes with it. Answers where eggs were. */
function takeMarks(room: Room, crater: Crater) {
  const {marks, drips} = room.view.getState()
  const lost = marks.filter(mark => mark.y < WALL_Y && wallDistance(crater, mark) < 0.85 * crater.r)
  if (!lost.length) return []
  const isLost = ({x, y}: Point) => lost.some(mark => mark.x === x && mark.y === y)
  room.view.setState({
    marks: marks.filter(mark => !lost.includes(mark)),
    drips: drips.filter(drip => !isLost(drip)),
  })
  return lost.filter(({art}) => art.startsWith('splat-egg'))
}

function breachStep(room: Room, at: Point, level: Level) {
  const {breach, clock, sun} = room
  const [left, right] = room.visible()
  const result = breachHit(breach, at, level, left)
  if (!result) return
  room.cues.tell({kind: 'breach', result})
  if (result.collapse) return wallDown(room, result)
  if (result.opened) {
    room.effect('crumble', 0.3 + 0.1 * level, 60)
    room.haptic('medium', 50)
  }
  if (result.falls.length) {
    room.effect('crumble', 0.65, 240)
    room.haptic('heavy', 220)
  }
  dropRubble(room, result.inward, 80, 70)
  if (breach.stage) room.shake(breach.stage === 2 ? 0.09 : 0.05)
  if (result.stageUp && breach.stage === 2) {
    room.effect('crumble', 0.8, 120)
    room.haptic('heavy', 120)
    room.haptic('medium', 260)
  }
  if (result.opened || result.falls.length)
    clock.move(sun, Math.min(0.55, 4 * breachOpenFrac(breach, left, right)), 300)
}

function dropRubble(room: Room, spots: readonly RubbleSpot[], ms: number, more: number) {
  for (const [i, spot] of spots.entries())
    room.clock.after(ms + more * i, () => room.addBackShards(rubbleOf(spot)))
}

function rubbleOf({big, ...at}: RubbleSpot) {
  const lump = (size: number, power: number, lowest: number) => {
    const color = BREACH_LOOK.living.lump[Math.floor(4 * Math.random())]!
    return chip(at, color, size, {dir: DOWN, power, floor: rnd(384, lowest), keep: true})
  }
  return big
    ? [lump(rnd(9, 12), 0.35, 398), lump(rnd(5, 7), 0.5, 398)]
    : [lump(rnd(5, 7.5), 0.4, 396)]
}

function wallDown(room: Room, {inward}: BreachHitResult) {
  const {clock, sun, words} = room
  const [left, right] = room.visible()
  const middle = (left + right) / 2
  room.effect('brick', 1)
  room.effect('crumble', 1, 110)
  room.effect('crumble', 0.85, 380)
  room.effect('land', 0.8, 720)
  room.haptic('heavy')
  room.haptic('heavy', 110)
  room.haptic('heavy', 380)
  room.haptic('medium', 720)
  room.shake(0.24)
  clock.after(380, () => room.shake(0.12))
  room.say({x: middle, y: 214}, words.wallDown)
  dropRubble(room, inward, 260, 110)
  clock.after(140, () => loosen(room, {x: middle, y: 200}))
  clock.move(sun, 1, 1300, ease.out(ease.quad))
}

/** Whatever hangs where the wall has gone comes down; what hangs near the blow shakes. */
function loosen(room: Room, at: Point) {
  const {pinned} = room
  if (room.inHole(WIRE_NAIL)) dropWire(room)
  const clock = room.item('clock')
  if (pinned.clock && room.inHole(HANG_PINS.clock)) {
    pinned.clock = false
    room.view.setState({clockNail: false})
    const fall = {vx: rnd(-60, 60), vy: -140, floor: rnd(596, 606)}
    room.addShards([disc(HANG_PINS.clock, 6, INK, fall)])
    if (!clock.held) launch(room, clock, {vx: rnd(-30, 30), vy: 10, vr: rnd(-160, 160)})
  }
  const mirror = room.item('mirror')
  if (pinned.mirror && !mirror.gone && !mirror.flying && room.inHole(HANG_PINS.mirror)) {
    pinned.mirror = false
    dropFrame(room, mirror, HANG_PINS.mirror)
  }
  for (const id of ['clock', 'mirror'] as const) {
    const item = room.item(id)
    const {x, y} = HANG_PINS[id]
    const isHit = Math.hypot(at.x - x, at.y - y) < 56
    if (isHit && !item.gone && !item.flying && !item.held) room.wobble(item)
  }
  loosenShelf(room)
}

function loosenShelf(room: Room) {
  const {shelf} = room
  if (shelf.down) return
  const bared = (['left', 'right'] as const).filter(
    side => shelf[side] && isBare(room, BRACKET_BOXES[side]),
  )
  for (const side of bared) shelf[side] = false
  if (!shelf.left && !shelf.right) dropShelf(room)
  else if (bared[0]) tiltShelf(room, bared[0])
}

function isBare(room: Room, [left, top, right, bottom]: Box) {
  for (let x = left; x <= right; x += 6)
    for (let y = top; y <= bottom; y += 5)
      if (room.inHole({x, y}) || inBridge(room.plaster, {x, y})) return true
  return false
}
