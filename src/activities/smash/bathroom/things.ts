/** What a blow does to each thing of the bathroom, what is left of it, and how the tough ones land. */
import {ease} from '../../../platform/curves.ts'
import {clamp, eitherSide, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {type Hits, hitThing} from '../room/damage.ts'
import {launch} from '../room/flights.ts'
import {BATH_BAND, CRATE} from '../room/geometry.ts'
import {centreOf, type Item} from '../room/Item.ts'
import type {ThingId} from '../room/ids.ts'
import {flicker} from '../room/lampHits.ts'
import {hitMirror} from '../room/mirror.ts'
import type {Room} from '../room/Room.ts'
import {chip, chipsOf, DOWN, piece, restAt, type Shard, stick, UP} from '../room/shards.ts'
import {swayOnHook} from '../room/swayOnHook.ts'
import {hitTable} from '../room/table.ts'
import {countWreck} from '../room/wrecks.ts'
import {ID} from './bathroom.ts'
import {wallDrop} from './bits.ts'
import {hitTub, isTubUp} from './fixtures.ts'
import {shelfAt} from './place.ts'

export function hitBath(room: Room, item: Item, at: Point, by: number) {
  if (item.def.id === ID.tub) hitTub(room, item, at, by)
  else hitThing(room, HITS, {item, at, by})
}

const HITS: Hits = {
  [ID.bench]: hitTable,
  mirror: hitMirror,
  [ID.basin](room, item, at) {
    room.crack(item, at, item.hits === 1 ? 3 : 5)
    room.wobble(item)
    if (item.hits === 1) {
      room.sound('ceramic', 'hit', 0.8)
      return room.sound('ceramic', 'crack', 0.7, 30)
    }
    countWreck(room, item)
    room.sound('ceramic', 'crack', 0.95)
    room.sound('stone', 'crack-big', 0.5, 60)
    room.debris.add(
      [0, 1, 0].map(i =>
        chip({x: 182.8 + rnd(-25, 25), y: 336.8}, item.def.pal[i]!, rnd(5, 7.5), {
          dir: DOWN,
          power: 0.5,
        }),
      ),
    )
    room.haptic('heavy')
  },
  lamp(room, item, at) {
    if (item.hits > 1) return breakLamp(room, item)
    room.wobble(item)
    flicker(room, item, at)
  },
  /** The dryer swings on its loop and blows, then falls. */
  [ID.dryer](room, item, at) {
    room.haptic('medium')
    if (item.hits > 1) {
      room.sound('plastic', 'hit', 0.8)
      const way = {vx: rnd(-60, 60), vy: -40, vr: rnd(-240, 240), floor: wallDrop(item)}
      return launch(room, item, way)
    }
    room.effect('whoosh', 0.85)
    swayOnHook(room, item, 9, 1800, 620)
    const {x, y} = centreOf(item)
    room.debris.puff({x: x + 40, y: y + 8}, 1, 'gust')
    room.crack(item, at, 2)
  },
  [ID.shampoo](room, item) {
    if (item.hits > 1) {
      room.sound('plastic', 'hit', 0.9)
      const way = {vx: rnd(-60, 60), vy: -rnd(120, 200), vr: rnd(-300, 300)}
      return launch(room, item, {...way, floor: wallDrop(item)})
    }
    room.sound('plastic', 'hit', 0.8)
    room.effect('squirt', 0.7)
    const spout = shelfAt.at(66, 240)
    room.debris.puff({x: spout.x + item.dx, y: spout.y + item.dy}, 2, 'foam')
    room.wobble(item)
  },
  [ID.duck](room, item) {
    const isFlat = item.hits >= item.def.need!
    room.effect('quack', isFlat ? 0.55 : 0.9)
    item.press(isFlat ? 1 : 0)
    if (!isFlat) return
    countWreck(room, item)
    room.shake(0.08)
  },
  [ID.washbowl](room, item, at) {
    if (item.hits < item.def.need!) {
      room.sound('plastic', 'hit', 0.85)
      room.crack(item, at, 2)
      return room.wobble(item)
    }
    room.sound('plastic', 'hit', 1)
    room.sound('wood', 'crack', 0.55, 50)
    room.setDamage(ID.washbowl, 1)
    room.clearCracks(item)
    countWreck(room, item)
    room.shake(0.12)
    room.haptic('heavy')
  },
}

/** The lamp's globe bursts where it hangs. Its arm stays. */
export function breakLamp(room: Room, item: Item) {
  const {cx, cy, pal} = item.def
  countWreck(room, item)
  room.vanish(item)
  room.lamp.goOut()
  room.effect('bulb', 0.85)
  room.effect('shade', 0.9)
  room.haptic('heavy')
  room.debris.spark({x: cx, y: cy}, true)
  room.debris.add(
    [0, 1, 2, 0, 1, 2].map(i =>
      chip({x: cx + rnd(-14, 14), y: cy + rnd(-10, 10)}, pal[i]!, rnd(7, 11), {
        dir: DOWN,
        power: 0.5,
      }),
    ),
  )
}

// What is left

const FROM_WALL = new Set<ThingId>([ID.brushes, ID.mouthwash, ID.dryer])

export function bathRemains(room: Room, item: Item, at: Point): Shard[] {
  const {id, pal} = item.def
  const chips = (count: number) => chipsOf(item.def, at, count)
  const bits = (REMAINS[id] ?? REMAINS[ID.mouthwash]!)(room, at, chips, pal)
  const offWall = id === ID.basin || (FROM_WALL.has(id) && at.y < 500)
  return offWall ? bits.map(shard => restByWall(room, shard)) : bits
}

/** Lets a piece come to rest near the wall, unless the tub is there: the piece would seem to stick to its front. */
function restByWall(room: Room, shard: Shard) {
  const near = restAt(shard, BATH_BAND)
  const [lying] = room.debris.fling([near])
  const x = near.start.x + lying!.path.at(-1)!.x
  const [left, , right] = room.item(ID.tub).def.bb
  return isTubUp(room) && x > left - 12 && x < right + 12 ? shard : near
}

type Remains = (
  room: Room,
  at: Point,
  chips: (count: number) => Shard[],
  pal: readonly string[],
) => Shard[]

const REMAINS: Partial<Record<ThingId, Remains>> = {
  [ID.brushes](room, {x, y}, chips) {
    room.effect('mug', 0.95)
    const brush = (side: 1 | -1) =>
      piece({x, y: y - 10}, 'b-brush', {vx: side * rnd(80, 220), vy: -310, vr: rnd(-600, 600)})
    return [...chips(5), brush(-1), brush(1)]
  },
  [ID.diffuser](room, {x, y}, chips) {
    room.effect('mug', 0.95)
    room.debris.blot({x, y: 604, rx: 40, ry: 8, color: 'rgba(232,170,96,0.4)'})
    const reed = {w: 44, h: 4, color: '#C98B55', radius: 2, rim: 1.5}
    return [
      ...chips(5),
      ...[1, 2, 3].map(() =>
        stick({x, y: y - 30}, reed, {
          vx: rnd(-200, 200),
          vy: -rnd(260, 380),
          vr: rnd(-500, 500),
        }),
      ),
    ]
  },
  /** The soap slips away. */
  [ID.soapDish](room, {x, y}, chips) {
    room.effect('plate', 0.95)
    const side = eitherSide()
    const soap = piece({x, y: y - 12}, 'b-soap', {
      vx: side * rnd(300, 420),
      vy: -200,
      vr: 200 * side,
      floor: rnd(602, 610),
      slides: true,
      flat: true,
    })
    return [...chips(4), soap]
  },
  [ID.dryer](room, at, _, [color, dark]) {
    room.sound('plastic', 'hit', 1)
    room.sound('wood', 'crack', 0.6, 60)
    room.sound('stone', 'debris', 0.35, 260)
    return [
      stick(at, {w: 64, h: 32, color: color!, radius: 16}),
      stick(at, {w: 16, h: 44, color: color!, radius: 7}),
      stick(at, {w: 18, h: 22, color: dark!, radius: 4}),
    ]
  },
  [ID.basin](room, at, _, [color, shade]) {
    room.sound('ceramic', 'crack', 1)
    room.sound('stone', 'crack-big', 0.7, 60)
    room.sound('stone', 'debris', 0.35, 320)
    const shell = {color: color!, radius: 10}
    return [
      ...[color, shade, color, shade].map(each =>
        chip({x: at.x + rnd(-24, 24), y: at.y + rnd(-10, 6)}, each!, rnd(7, 11), {
          dir: UP,
          power: 0.7,
        }),
      ),
      stick(at, {w: 56, h: 22, ...shell}),
      stick(at, {w: 48, h: 20, ...shell}),
    ]
  },
  [ID.mouthwash](room, {x, y}, chips) {
    room.effect('mug', 0.95)
    room.debris.blot({x, y: y < 500 ? 476 : 604, rx: 34, ry: 7, color: 'rgba(255,170,160,0.35)'})
    return chips(5)
  },
}

// Landings

export function landBath(room: Room, item: Item, at: Point) {
  const {id, bb, h} = item.def
  item.comeToRest()
  const half = (bb[2] - bb[0]) / 2
  // A thing that lands on the crate slides off.
  if (at.x - half < CRATE[2] && at.x + half > CRATE[0] && at.y + h > CRATE[1]) {
    const from = item.dx
    const way = CRATE[2] + half + 10 - at.x
    const out = ease.out(ease.cubic)
    const end = room.clock.animate(300, part => {
      if (item.held || item.flying || item.gone) return end()
      item.put(from + way * out(part), item.dy, item.rot)
    })
  }
  if (id === ID.duck) {
    room.effect('quack', 0.6)
    return item.press(item.dead ? 1 : 0)
  }
  if (id !== ID.shampoo) return room.sound('plastic', 'hit', 0.7)
  room.sound('plastic', 'hit', 0.8)
  room.effect('squirt', 0.8, 60)
  room.debris.puff({x: at.x + 12, y: at.y - 6}, 3, 'foam')
  const floor = clamp(at.y + h, 560, 612)
  room.debris.blot({x: at.x + 10, y: floor, rx: 26, ry: 6, color: 'rgba(255,255,255,0.85)'})
  countWreck(room, item)
}
