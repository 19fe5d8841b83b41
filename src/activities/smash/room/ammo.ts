/** What is thrown from the crate: where it goes, and what it does there. */
import {pick} from '../../../services/lists.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {breachOpen} from '../wall/breach.ts'
import {FLOOR_Y, WALL_Y} from './geometry.ts'
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'
import type {AmmoKind} from './roomView.ts'
import {chip, piece} from './shards.ts'
import {dentFloor} from './strike.ts'
import {wallAim} from './wallStrikes.ts'
import {hitWire} from './wire.ts'

/** The best thing to aim at from this point: whole, on the screen, and near. */
export function nearestWhole(room: Room, from: Point) {
  const [left, right] = room.camera.visible()
  const distance = ({def: {cx, cy}}: Item) =>
    Math.hypot(from.x - cx, from.y - cy) + (cy > 364 ? 200 : 0)
  return room.scene.order
    .map(id => room.item(id))
    .filter(item => room.isThere(item) && item.def.cx >= left - 20 && item.def.cx <= right + 20)
    .reduce<Item | undefined>(
      (best, item) => (best && distance(best) <= distance(item) ? best : item),
      undefined,
    )
}

export function throwTo(room: Room, kind: AmmoKind, from: Point, to: Point) {
  room.effect('toss', 0.6)
  room.haptic('light')
  const isEmpty = !room.itemAt(to, 8) && !room.rules.spotAt?.(to)
  const far = isEmpty && breachOpen(room.wall.breach, to)
  room.debris.shoot({kind, from, to, far}, () => far || land(room, kind, to))
}

function land(room: Room, kind: AmmoKind, to: Point) {
  room.balloons.pop(to)
  const item = room.itemAt(to, 8)
  const spot = item ? undefined : room.rules.spotAt?.(to)
  const onBareWall = !item && !spot && to.y < WALL_Y
  if (onBareWall && kind !== 'egg') hitWire(room, to)
  room.debris.spark(to, kind === 'brick')
  LANDINGS[kind](room, to, {item, onBareWall})
  const by = kind === 'brick' ? 2 : 1
  if (item) return room.hit(item, to, by)
  if (!spot) return
  spot(by)
  room.crate.aimElsewhere()
}

/** One of the pictures of a splash, at random. */
const splat = (of: 'water' | 'egg') => `splat-${of}-${pick([1, 2, 3])}`

type Landing = (room: Room, to: Point, there: {item?: Item; onBareWall: boolean}) => void

const LANDINGS: Record<AmmoKind, Landing> = {
  bottle(room, to, {onBareWall}) {
    room.sound('glass', 'smash', 0.9)
    room.sound('glass', 'debris', 0.35, 300)
    room.haptic('medium')
    room.haptic('light', 60)
    if (onBareWall) room.debris.mark(to, splat('water'))
    room.debris.add(
      Array.from({length: 7}, (_, i) => chip(to, i % 3 ? '#A9DDEB' : '#FF9D6B', rnd(6, 10))),
    )
  },
  brick(room, to, {item, onBareWall}) {
    room.effect('brick', 0.95)
    room.haptic('heavy')
    room.haptic('heavy', 40)
    const aim = onBareWall && wallAim(room, to)
    if (aim) {
      room.effect('crumble', 0.45, 120)
      room.rules.dent(aim, 3)
    } else if (!item && to.y > FLOOR_Y) dentFloor(room, to, 3)
    room.debris.add([15, 12].map(size => chip(to, '#E58F6A', size, {power: 0.6, keep: true})))
  },
  egg(room, to) {
    room.effect('egg', 0.9)
    room.haptic('soft')
    room.debris.mark(to, splat('egg'), to.y < WALL_Y)
    room.debris.add([7, 6].map(size => chip(to, '#FFF8EC', size)))
  },
  slipper(room, to) {
    room.effect('slap', 0.9)
    room.haptic('rigid')
    room.say({x: to.x + 18, y: to.y - 16}, room.words.slapWord)
    room.debris.add([
      piece(to, 'ammo-slipper', {
        vy: -260,
        vr: pick([-1, 1]) * rnd(200, 700),
        floor: rnd(570, 600),
      }),
    ])
  },
}
