/** What a blow does to the things of the living room. */
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {damage, type Hits, smash} from '../room/damage.ts'
import {launch} from '../room/flights.ts'
import {centreOf, type Item} from '../room/Item.ts'
import {crackBars} from '../room/itemCracks.ts'
import {dropShade, flicker} from '../room/lampHits.ts'
import {hitMirror} from '../room/mirror.ts'
import type {Room} from '../room/Room.ts'
import {chip, DOWN, spring} from '../room/shards.ts'
import {hitTable} from '../room/table.ts'
import {countWreck} from '../room/wrecks.ts'

export const LIVING_HITS: Hits = {
  tv: hitTV,
  lamp: hitLamp,
  mirror: hitMirror,
  table: hitTable,
  sofa: hitSofa,
  /** The first blow makes its hands race round and round, and the next one makes it fall. */
  clock(room, item, at) {
    if (item.hits > 1) return launch(room, item, {vx: rnd(-40, 40), vy: 0, vr: rnd(-200, 200)})
    damage(room, item, at)
    room.effect('spin', 0.6)
    item.spinHands()
  },
}

function hitTV(room: Room, item: Item, at: Point) {
  room.wobble(item)
  if (item.hits < 2) {
    room.effect('static', 0.7)
    room.crack(item, at)
    room.setTV('static')
    return
  }
  countWreck(room, item)
  room.setTV('dead')
  room.sound('glass', 'crack-big', 0.9)
  room.sound('glass', 'smash', 0.75, 90)
  room.sound('glass', 'debris', 0.35, 420)
  room.effect('tvoff', 0.7)
  const middle = {x: 165, y: 402}
  room.addCracks(item, crackBars(middle, 6, {steps: [9, 15], w: 2.4, k: 0, color: '#9DB4D6'}))
  for (const ms of [0, 90, 180])
    room.clock.after(ms, () =>
      room.debris.spark({x: middle.x + rnd(-40, 40), y: middle.y + rnd(-24, 24)}),
    )
  room.debris.add(
    Array.from({length: 6}, (_, i) =>
      chip({x: 165 + rnd(-30, 30), y: 410}, i % 2 ? '#9DB4D6' : '#2E3147', rnd(6, 10), {
        dir: DOWN,
        power: 0.6,
      }),
    ),
  )
  room.haptic('heavy')
  room.haptic('rigid', 90)
}

function hitLamp(room: Room, item: Item, at: Point) {
  if (item.hits < 2) {
    room.wobble(item)
    return flicker(room, item, at)
  }
  countWreck(room, item)
  room.lamp.goOut()
  room.lamp.lean()
  room.effect('bulb', 0.85)
  room.haptic('heavy')
  dropShade(room, item) // the pole stays, and leans
}

function hitSofa(room: Room, item: Item, at: Point) {
  if (item.hits >= item.def.need!) return smash(room, item, centreOf(item))
  room.effect('land', 0.45)
  room.effect('boing', 0.75, 60)
  room.crack(item, at, 2)
  room.wobble(item)
  room.debris.add([spring(at)])
  room.debris.puff(at)
}
