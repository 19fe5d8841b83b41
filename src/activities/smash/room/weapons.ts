/** The hammer that comes up under the finger, and what lies in the crate to be thrown. */
import {ease} from '../../../platform/curves.ts'
import {pick} from '../../../services/lists.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {HAMMER_CHARGED, HAMMER_RAISED, HAMMER_RECOIL, hammerSideFor} from '../hammerPose.ts'
import {breachOpen} from '../wall/breach.ts'
import {popBalloon} from './balloons.ts'
import {FLOOR_Y, WALL_Y} from './geometry.ts'
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'
import {AMMO, type AmmoKind} from './roomView.ts'
import {chip, piece} from './shards.ts'
import {wallAim} from './wallStrikes.ts'
import {hitWire} from './wire.ts'

const quadOut = ease.out(ease.quad)

// The hammer

const CHARGE_MS = 550

/** Ends the ticks of the charge that runs. */
let endTicks = () => {}
/** Counts charges and blows: a later one takes the hammer over. */
let turn = 0

export function startCharge(room: Room, at: Point) {
  const {clock} = room
  turn++
  room.view.setState({hammer: {...at, side: hammerSideFor(at.x, room.width)}, charge: at})
  raise(room)
  clock.move(room.hammerLift, HAMMER_CHARGED, CHARGE_MS, quadOut)
  clock.set(room.charge, 0)
  clock.move(room.charge, 1, CHARGE_MS, ease.linear)
  clock.set(room.jitter, 0)
  clock.swing(room.jitter, [1, -1], 52)
  endTicks()
  const start = clock.now
  endTicks = clock.every(150, () => {
    const full = clock.now - start >= CHARGE_MS
    room.haptic(full ? 'light' : 'selection')
    if (full) endTicks()
  })
}

function raise(room: Room) {
  room.clock.set(room.hammerLift, HAMMER_RAISED)
  room.clock.set(room.hammerShow, 1)
  room.clock.set(room.hammerPop, 0)
  room.clock.move(room.hammerPop, 1, 60)
}

function stopCharge(room: Room) {
  endTicks()
  room.clock.set(room.jitter, 0)
  room.clock.move(room.charge, 0, 90)
  room.view.setState({charge: undefined})
}

/** Takes the hammer away without a blow. */
export function dropHammer(room: Room) {
  stopCharge(room)
  room.clock.stop(room.hammerLift)
  hideHammer(room, 90, turn)
}

function hideHammer(room: Room, ms: number, own: number) {
  room.clock.move(room.hammerShow, 0, ms, ease.standard, () => {
    if (turn === own) room.view.setState({hammer: undefined})
  })
}

export type Blow = {
  /** 1 for a tap, 2 for a held one. */
  level: 1 | 2
  /** Charged to the end. */
  full?: boolean
}

/** Comes down on a place of the stage, which is `at` in the room. */
export function swing(room: Room, place: Point, at: Point, blow: Blow) {
  stopCharge(room)
  const own = ++turn
  const {hammer} = room.view.getState()
  room.view.setState({hammer: {...place, side: hammer?.side ?? hammerSideFor(place.x, room.width)}})
  if (!hammer) raise(room)
  room.clock.set(room.hammerShow, 1)
  room.clock.move(room.hammerLift, 0, 40, ease.quad)
  // The blow is struck even when a newer one has taken the hammer over.
  room.clock.after(40, () => {
    strike(room, at, blow)
    if (turn !== own) return
    room.clock.move(room.hammerLift, HAMMER_RECOIL, 110, quadOut)
    room.clock.after(50, () => turn === own && hideHammer(room, 150, own))
  })
}

/** One thing takes the blow: the foremost that is there. */
export function strike(room: Room, at: Point, {level, full = false}: Blow) {
  if (room.mode !== 'room') return
  const item = room.itemAt(at, 6)
  room.spark(at, level > 1)
  if (full) room.shake(0.2)
  room.use('hammer')
  room.haptic(level > 1 ? 'heavy' : 'medium')
  if (full) room.haptic('rigid', 40)
  if (popBalloon(room, at)) return
  if (room.rules.strike(room, at, level, item)) return
  if (item) return room.hit(item, at, level)
  const power = full ? 3 : level
  if (at.y < WALL_Y) strikeWall(room, at, power)
  else if (at.y > FLOOR_Y) {
    if (room.scene.tiles) {
      room.sound('ceramic', 'hit', 0.5)
      if (power > 1) room.sound('ceramic', 'crack', 0.4, 30)
    } else room.sound('wood', 'hit', 0.45)
    room.dentFloor(at, power)
  }
}

function strikeWall(room: Room, at: Point, power: number) {
  hitWire(room, at)
  const aim = wallAim(room, at)
  if (!aim) return room.effect('sweep', 0.4)
  if (!room.scene.tiles) {
    room.effect('wall', 0.8)
    if (power === 3) room.effect('crumble', 0.45, 90)
  }
  room.rules.dent(room, aim, power)
}

// What is thrown

/** The next out of the crate. */
export function takeAmmo(room: Room): AmmoKind {
  const {ammo} = room.view.getState()
  room.view.setState({ammo: AMMO[(AMMO.indexOf(ammo) + 1) % AMMO.length]})
  return ammo
}

/** What is best thrown at from there: whole, and on the screen. */
export function nearestWhole(room: Room, from: Point) {
  const [left, right] = room.visible()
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

/** Where the crate's things were thrown last. */
const lastAims = new WeakMap<Room, Point>()

/** A place on the wall, for when nothing is left to throw at: always the same, until it gives way. */
export function crateTarget(room: Room): Point {
  const [left, right] = room.visible()
  const [least, most] = [Math.max(left + 30, 20), Math.min(right - 30, room.scene.w - 20)]
  const anywhere = (top: number, bottom: number) => ({x: rnd(least, most), y: rnd(top, bottom)})
  // Out onto the meadow.
  if (room.breach.collapsed)
    return anywhere(room.scene.tiles ? 216 : 179, room.scene.tiles ? 232 : 195)
  const isWall = ({x, y}: Point) =>
    x >= least &&
    x <= most &&
    ![
      [0, 0],
      [12, 0],
      [-12, 0],
      [0, 12],
      [0, -12],
    ].some(([dx, dy]) => breachOpen(room.breach, {x: x + dx!, y: y + dy!}))
  const last = lastAims.get(room)
  if (last && isWall(last)) return last
  for (let tries = 0; tries < 60; tries++) {
    const aim = anywhere(70, 320)
    if (!isWall(aim)) continue
    lastAims.set(room, aim)
    return aim
  }
  return anywhere(440, 560)
}

export function throwTo(room: Room, kind: AmmoKind, from: Point, to: Point) {
  room.effect('toss', 0.6)
  room.haptic('light')
  const isEmpty = !room.itemAt(to, 8) && !room.rules.spotAt?.(room, to)
  const far = isEmpty && breachOpen(room.breach, to)
  room.fly({kind, from, to, far}, () => far || land(room, kind, to))
}

function land(room: Room, kind: AmmoKind, to: Point) {
  popBalloon(room, to)
  const item = room.itemAt(to, 8)
  const spot = item ? undefined : room.rules.spotAt?.(room, to)
  const onBareWall = !item && !spot && to.y < WALL_Y
  if (onBareWall && kind !== 'egg') hitWire(room, to)
  room.spark(to, kind === 'brick')
  LANDINGS[kind](room, to, {item, onBareWall})
  const by = kind === 'brick' ? 2 : 1
  if (item) room.hit(item, to, by)
  else spot?.(by)
}

type Landing = (room: Room, to: Point, there: {item?: Item; onBareWall: boolean}) => void

const LANDINGS: Record<AmmoKind, Landing> = {
  bottle(room, to, {onBareWall}) {
    room.sound('glass', 'smash', 0.9)
    room.sound('glass', 'debris', 0.35, 300)
    room.haptic('medium')
    room.haptic('light', 60)
    if (onBareWall) room.mark(to, room.splat('water'))
    room.addShards(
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
      room.rules.dent(room, aim, 3)
    } else if (!item && to.y > FLOOR_Y) room.dentFloor(to, 3)
    room.addShards([15, 12].map(size => chip(to, '#E58F6A', size, {power: 0.6, keep: true})))
  },
  egg(room, to) {
    room.effect('egg', 0.9)
    room.haptic('soft')
    room.mark(to, room.splat('egg'))
    if (to.y < WALL_Y) room.drip(to)
    room.addShards([7, 6].map(size => chip(to, '#FFF8EC', size)))
  },
  slipper(room, to) {
    room.effect('slap', 0.9)
    room.haptic('rigid')
    room.say({x: to.x + 18, y: to.y - 16}, room.words.slapWord)
    room.addShards([
      piece(to, 'ammo-slipper', {
        vy: -260,
        vr: pick([-1, 1]) * rnd(200, 700),
        floor: rnd(570, 600),
      }),
    ])
  },
}
