/** Things on their way through the air, and what becomes of them where they land. */

import {freeBalloons, popBalloon} from './balloons.ts'
import {clamp, type Point, pick, rnd} from './geometry.ts'
import type {Item, Room} from './Room.ts'
import {chip, disc, INK, piece, type Shard, spring, stick, UP} from './shards.ts'

const GRAVITY = 1500
/** So close to the side walls a thing turns back. */
const WALL = 16
/** Slower than this, it neither pops balloons nor hits things. */
const POPS = 200
const STRIKES = 260

export type Flight = Point & {
  vx: number
  vy: number
  /** Degrees per second. */
  vr: number
  /** Where its middle comes down. */
  floor: number
  /** Passes by whatever is in its way. */
  harmless?: boolean
  /** Goes through what it hits, as a television does. */
  heavy?: boolean
  land: (at: Point) => void
}

type Throw = {vx: number; vy: number; vr: number; floor?: number}

/** Throws a thing that is somewhere. */
export function launch(room: Room, item: Item, {vx, vy, vr, floor}: Throw) {
  if (item.dead || item.gone || item.flying) return
  item.shadow.set(0)
  if (item.def.id === 'sofa') freeBalloons(room)
  fly(room, item, {
    ...room.centreOf(item),
    vx,
    vy,
    vr,
    floor: floor ?? rnd(588, 606) - item.def.h,
    land: at => smash(room, item, at),
  })
}

export function fly(room: Room, item: Item, flight: Flight) {
  item.flying = true
  room.raise(item)
  const struck = new Set<string>()
  let last = room.clock.now
  const end = room.clock.animate(Number.POSITIVE_INFINITY, () => {
    const seconds = Math.min(0.033, (room.clock.now - last) / 1000)
    last = room.clock.now
    if (move(room, item, flight, seconds, struck)) end()
  })
}

/** True when it is over. */
function move(room: Room, item: Item, flight: Flight, seconds: number, struck: Set<string>) {
  const {cx, cy} = item.def
  flight.vy += GRAVITY * seconds
  flight.x += flight.vx * seconds
  flight.y += flight.vy * seconds
  const [left, right] = [WALL, room.scene.w - WALL]
  if (flight.x < left || flight.x > right) {
    flight.vx *= -0.5
    flight.x = clamp(flight.x, left, right)
  }
  const landed = flight.y >= flight.floor
  if (landed) flight.y = flight.floor
  Object.assign(item, {
    dx: flight.x - cx,
    dy: flight.y - cy,
    rot: item.rot + flight.vr * seconds,
  })
  room.place(item)

  const at = {x: flight.x, y: flight.y}
  const speed = Math.hypot(flight.vx, flight.vy)
  if (speed > POPS && popBalloon(room, at)) room.spark(at)
  if (!flight.harmless && flight.vy > 0 && speed > STRIKES) {
    const other = room.itemAt(at, 0, item.def.id)
    if (other && flight.heavy) {
      if (!struck.has(other.def.id)) {
        struck.add(other.def.id)
        flight.vx *= 0.6
        room.hit(other, at, 2)
      }
    } else if (other) {
      smash(room, item, at)
      room.hit(other, at, 1)
      return true
    }
  }
  if (landed) flight.land(at)
  return landed
}

/** Breaks a thing to pieces, in the air, on the floor or where it stands. */
export function smash(room: Room, item: Item, at: Point) {
  if (item.dead) return
  const {id, mat, pal} = item.def
  const atHome = Math.abs(item.dx) < 2 && Math.abs(item.dy) < 2
  room.countWreck(item)
  room.vanish(item)
  room.spark(at, true)
  room.haptic('heavy')
  room.haptic('medium', 110)
  sound(room, item)

  const low = at.y > 520
  const chips = id === 'sofa' ? 0 : mat === 'wood' ? 3 : 5
  const bits = Array.from({length: chips}, (_, i) =>
    chip(
      {x: at.x + rnd(-12, 12), y: at.y + rnd(-8, 8)},
      pal[i % pal.length]!,
      rnd(9, 14),
      low ? {dir: UP, power: 0.7} : undefined,
    ),
  )
  room.addShards([...bits, ...(REMAINS[id]?.(room, item, at, atHome) ?? [])])
}

function sound(room: Room, {def: {id, mat}}: Item) {
  if (id === 'plateA' || id === 'plateB' || id === 'bowl') room.effect('plate', 0.95)
  else if (id === 'mug') room.effect('mug', 0.95)
  else if (id === 'plant') room.effect('pot', 0.95)
  else if (id === 'sofa' || id === 'stool') room.effect('wood', 0.95)
  else {
    room.sound(mat, 'smash', 0.95)
    room.sound(mat, 'debris', 0.35, 320)
  }
  if (id === 'vase') room.effect('water', 0.6)
  if (id === 'bowl') room.effect('fruit', 0.6, 380)
  if (id === 'clock') room.effect('boing', 0.6)
  if (id === 'sofa') room.effect('boing', 0.7, 90)
}

type Remains = (room: Room, item: Item, at: Point, atHome: boolean) => Shard[]

/** What each thing leaves besides its chips. */
const REMAINS: Partial<Record<string, Remains>> = {
  vase(room, _, {x, y}) {
    room.blot({x, y: 604, rx: 50, ry: 10, color: 'rgba(159,211,236,0.55)', opacity: 1})
    return ['#FF8FB1', '#FFD34D', '#FF9D2E'].map(color =>
      disc({x: x + rnd(-10, 10), y: y - 30}, 16, color, {
        vx: rnd(-90, 90),
        vy: -160,
        floor: rnd(590, 610),
      }),
    )
  },
  bowl: (_, __, {x, y}) =>
    ['#FFB45C', '#F2777A'].map(color =>
      disc({x, y: y - 10}, 18, color, {
        vx: rnd(-260, 260),
        vy: -220,
        floor: rnd(598, 610),
        rollAfter: true,
      }),
    ),
  clock: (_, __, at) => [
    chip(at, INK, 8, {power: 1.2}),
    chip(at, INK, 8, {power: 1.2}),
    disc(at, 14, '#F2A65A', {vy: -260, floor: 604, rollAfter: true}),
  ],
  plant(room, {def}, {x, y}, atHome) {
    const soil = atHome ? def.cy + def.h : clamp(y + def.h, 588, 612)
    room.blot({x, y: soil, rx: 32, ry: 7, color: '#8A5E3C', opacity: 0.8})
    return [1, 2, 3].map(() =>
      piece({x: x + rnd(-14, 14), y: y - 20}, 'leaf', {
        vx: rnd(-140, 140),
        vy: rnd(-260, -160),
        r: rnd(-90, 90),
        vr: rnd(-300, 300),
        floor: soil - 2,
        stay: true,
      }),
    )
  },
  stool(room, {def: {pal}}, at) {
    room.shake(0.15)
    return [
      {w: 64, h: 13, color: pal[0]!},
      {w: 40, h: 9, color: pal[1]!},
      {w: 40, h: 9, color: pal[0]!},
    ].map(look =>
      stick(
        at,
        {...look, radius: 4},
        {
          vx: rnd(-160, 160),
          vy: rnd(-300, -160),
          r: rnd(-40, 40),
          floor: rnd(596, 612),
        },
      ),
    )
  },
  sofa(room, _, at) {
    room.shake(0.15)
    room.puff(at, 2)
    freeBalloons(room)
    const cushion = (w: number, h: number, color: string, radius: number) =>
      stick(at, {w, h, color, radius}, {vy: rnd(-320, -180), vr: rnd(-240, 240)})
    return [
      cushion(62, 36, '#F4C25B', 16),
      cushion(54, 16, '#FBDC8E', 8),
      cushion(56, 22, '#F4C25B', 11),
      cushion(56, 22, '#F4C25B', 11),
      cushion(22, 7, '#B98250', 3),
      cushion(22, 7, '#B98250', 3),
      spring(at),
    ]
  },
  mug: (_, __, at) => [piece(at, 'mug-handle', {vy: -200, vr: rnd(-500, 500), floor: 604})],
}

/** Sweeps the shelf's things off, the foremost first. */
export function sweepShelf(room: Room, dir: 1 | -1) {
  const things = room.onShelf().sort((a, b) => dir * (a.def.cx - b.def.cx))
  if (!things.length) return
  for (const [i, item] of things.entries())
    room.clock.after(i * 70, () =>
      launch(room, item, {
        vx: dir * rnd(260, 420),
        vy: -rnd(80, 200),
        vr: dir * rnd(300, 700),
      }),
    )
  room.say(room.scene.sweepAt, room.words.sweepWord)
  room.effect('sweep', 0.7)
  room.haptic('medium')
}

export const eitherSide = () => pick([1, -1] as const)
