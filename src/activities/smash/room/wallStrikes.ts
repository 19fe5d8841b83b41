/** Blows that go deeper than the wall's surface, and the fall of the whole wall. */
import {pick} from '../../../services/lists.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {breachAim, breachOpenFrac} from '../wall/breach.ts'
import {BREACH_LOOK} from '../wall/breachLook.ts'
import type {RubbleSpot} from '../wall/collapse.ts'
import type {Level} from '../wall/craters.ts'
import type {BreachHitResult} from '../wall/strikes.ts'
import type {Room} from './Room.ts'
import {chip, DOWN} from './shards.ts'

/** Where a blow meets the wall. Undefined when it goes out through a hole. */
export const wallAim = (room: Room, at: Point) => breachAim(room.wall.breach, at)

/** What a blow does behind the plaster or the tiles. */
export function breachStep(room: Room, at: Point, level: Level) {
  const {breach} = room.wall
  const [left, right] = room.camera.visible()
  const result = room.wall.wear(at, level, left)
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
  if (!result.opened && !result.falls.length) return
  const part = Math.min(0.55, 4 * breachOpenFrac(breach, left, right))
  room.wall.letIn(part, 300)
}

function dropRubble(room: Room, spots: readonly RubbleSpot[], ms: number, more: number) {
  for (const [i, spot] of spots.entries())
    room.clock.after(ms + more * i, () =>
      room.debris.addBehind(rubbleOf(spot, BREACH_LOOK[room.wall.breach.scene].lump)),
    )
}

function rubbleOf({big, ...at}: RubbleSpot, colors: readonly string[]) {
  const lump = (size: number, power: number, lowest: number) => {
    return chip(at, pick(colors), size, {dir: DOWN, power, floor: rnd(384, lowest), keep: true})
  }
  return big
    ? [lump(rnd(9, 12), 0.35, 398), lump(rnd(5, 7), 0.5, 398)]
    : [lump(rnd(5, 7.5), 0.4, 396)]
}

function wallDown(room: Room, {inward}: BreachHitResult) {
  const {clock, words} = room
  const [left, right] = room.camera.visible()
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
  clock.after(140, () => room.rules.unhang({x: middle, y: 200}))
  room.wall.letIn(1, 1300)
}
