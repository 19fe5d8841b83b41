/** What a blow does to each thing of the living room. `by` is its strength: 1 for a tap, 2 for a heavy one. */
import {ease} from '../../../platform/curves.ts'
import {isReducedMotion} from '../../../platform/screen.ts'
import {clamp, eitherSide, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {fly, launch, smash} from './flights.ts'
import {BATH_BAND} from './geometry.ts'
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'
import {chip, crackBars, DOWN, restAt, spring, stick, tableHalf, UP} from './shards.ts'

type Hit = (room: Room, item: Item, at: Point, by: number) => void

const cubicOut = ease.out(ease.cubic)

export function hitLiving(room: Room, item: Item, at: Point, by: number) {
  item.hits += by
  const own = HITS[item.def.id]
  if (own) own(room, item, at, by)
  else if (item.hits < (item.def.need ?? 2)) damageLiving(room, item, at, by)
  else if (item.def.id === 'clock')
    launch(room, item, {vx: rnd(-40, 40), vy: 0, vr: rnd(-200, 200)})
  else smash(room, item, room.centreOf(item))
}

export function damage(room: Room, item: Item, at: Point) {
  const {mat} = item.def
  room.sound(mat, 'hit', 0.7)
  room.sound(mat, 'crack', 0.75, 30)
  room.crack(item, at)
  room.wobble(item)
}

function damageLiving(room: Room, item: Item, at: Point, by: number) {
  damage(room, item, at)
  if (item.def.id !== 'clock' || item.hits !== by) return
  // The hands race round and round.
  room.effect('spin', 0.6)
  room.hands.set(0)
  room.clock.move(room.hands, 540, 900, cubicOut)
}

const HITS: Partial<Record<string, Hit>> = {
  tv: hitTV,
  lamp: hitLamp,
  mirror: hitMirror,
  table: hitTable,
  sofa: hitSofa,
}

function hitTV(room: Room, item: Item, at: Point) {
  room.wobble(item)
  if (item.hits < 2) {
    room.effect('static', 0.7)
    room.crack(item, at)
    room.view.setState({tv: 'static'})
    return
  }
  room.countWreck(item)
  room.view.setState({tv: 'dead'})
  room.sound('glass', 'crack-big', 0.9)
  room.sound('glass', 'smash', 0.75, 90)
  room.sound('glass', 'debris', 0.35, 420)
  room.effect('tvoff', 0.7)
  const middle = {x: 165, y: 402}
  room.addCracks(item, crackBars(middle, 6, {steps: [9, 15], w: 2.4, k: 0, color: '#9DB4D6'}))
  for (const ms of [0, 90, 180])
    room.clock.after(ms, () => room.spark({x: middle.x + rnd(-40, 40), y: middle.y + rnd(-24, 24)}))
  room.addShards(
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

/** A lamp that is hit flickers, and is darker from then on. */
export function flicker(room: Room, lamp: Item, at: Point) {
  const {clock, glowOn} = room
  room.effect('buzz', 0.7)
  room.crack(lamp, at)
  clock.stop(glowOn)
  const dim = () => !lamp.dead && glowOn.set(0.6)
  if (isReducedMotion()) return dim()
  clock.animate(600, part => !lamp.dead && glowOn.set(Math.sin(40 * part) > 0 ? 1 : 0.25), dim)
}

function hitLamp(room: Room, item: Item, at: Point) {
  const {glowOn, clock} = room
  if (item.hits < 2) {
    room.wobble(item)
    return flicker(room, item, at)
  }
  room.countWreck(item)
  glowOn.set(0)
  clock.move(room.dark, 0.12, 300, ease.linear)
  clock.move(room.poleTurn, 7, 300, cubicOut)
  room.effect('bulb', 0.85)
  room.haptic('heavy')
  dropShade(room, item) // the pole stays, and leans
}

/** The shade of a lamp comes down and breaks. */
export function dropShade(room: Room, item: Item) {
  fly(room, item, {
    ...room.centreOf(item),
    vx: rnd(-80, 20),
    vy: -60,
    vr: rnd(-260, 120),
    floor: 588,
    harmless: true,
    land(landed) {
      room.vanish(item)
      room.spark(landed, true)
      room.effect('shade', 0.9)
      room.haptic('medium')
      room.addShards(
        Array.from({length: 7}, (_, i) =>
          chip(landed, item.def.pal[i % 3]!, rnd(7, 12), {dir: UP, power: 0.7}),
        ),
      )
    },
  })
}

export function hitMirror(room: Room, item: Item, at: Point) {
  const {tiles} = room.scene
  const [left, top, right, bottom] = item.def.cb[0]!
  const {pal, cx, cy} = item.def
  room.wobble(item)
  if (item.hits < 2) {
    room.sound('glass', 'hit', 0.7)
    room.sound('glass', 'crack', 0.8, 30)
    const from = {x: clamp(at.x, left, right), y: clamp(at.y, top, bottom)}
    const steps: [number, number] = tiles ? [10, 18] : [7, 13]
    room.addCracks(item, crackBars(from, tiles ? 9 : 7, {steps, w: 1.8, k: 0}))
    return
  }
  breakGlass(room, item)
  room.addShards(
    Array.from({length: tiles ? 10 : 8}, (_, i) =>
      chip({x: rnd(left + 2, right - 2), y: rnd(top + 4, bottom - 4)}, pal[i % 3]!, rnd(8, 13), {
        dir: DOWN,
        power: 0.45,
        floor: tiles ? rnd(...BATH_BAND) : undefined,
      }),
    ),
  )
  room.spark({x: cx, y: cy}, true)
  room.haptic('heavy')
  room.haptic('medium', 70)
}

function breakGlass(room: Room, item: Item) {
  room.countWreck(item)
  room.clearCracks(item)
  room.view.setState({mirrorBroken: true})
  room.sound('glass', 'crack-big', 0.9)
  room.sound('glass', 'smash', 0.9, 70)
  room.sound('glass', 'debris', 0.4, 400)
}

/** The mirror comes off its wall; glass that was whole breaks on the floor. */
export function dropFrame(room: Room, item: Item, at: Point) {
  const {cx, cy, pal} = item.def
  const {tiles} = room.scene
  const color = tiles ? '#F6D58A' : '#CBB6EE'
  const side = at.x === cx ? eitherSide() : at.x < cx ? 1 : -1
  item.shadow.set(0)
  room.clearCracks(item)
  room.sound('wood', 'hit', 0.75)
  room.haptic('medium')
  fly(room, item, {
    x: cx,
    y: cy,
    vx: side * rnd(5, 20) - 10,
    vy: rnd(-110, -70),
    vr: side * rnd(50, 90),
    floor: tiles ? rnd(410, 420) : 556,
    harmless: true,
    land({x, y}) {
      const whole = !item.dead
      if (whole) breakGlass(room, item)
      room.vanish(item)
      room.spark({x, y: y + 30}, true)
      room.sound('wood', 'smash', 0.85)
      room.sound('glass', 'debris', 0.4, 70)
      room.haptic('heavy')
      room.haptic('medium', 80)
      room.shake(0.12)
      const planks = [
        {w: 74, h: 10, color, radius: 5},
        {w: 62, h: 10, color, radius: 5},
        {w: 34, h: 10, color, radius: 5},
        {w: 30, h: 10, color, radius: 5},
        {w: 44, h: 24, color: '#E6D3C6', radius: 8},
      ].map(look =>
        stick({x, y: y + 8}, look, {vx: rnd(-200, 60), vy: rnd(-280, -160), vr: rnd(-240, 240)}),
      )
      const glass = Array.from({length: whole ? 9 : 4}, (_, i) =>
        chip({x: x + rnd(-16, 16), y: y + rnd(0, 30)}, pal[i % 3]!, rnd(6, 9), {
          dir: UP,
          power: 0.6,
        }),
      )
      const all = [...planks, ...glass]
      // There it would lie behind the tub and the vanity.
      room.addShards(tiles ? all.map(shard => restAt(shard, BATH_BAND)) : all)
    },
  })
}

export function hitTable(room: Room, item: Item, at: Point) {
  const {cx} = item.def
  room.crack(item, at)
  room.wobble(item)
  room.sound('wood', 'hit', 0.85)
  room.sound('wood', 'crack', 0.55)
  const upon = room.onTable()
  if (item.hits < 3) {
    for (const thing of upon) room.hop(thing)
    return
  }
  room.countWreck(item)
  room.vanish(item)
  room.tableShadow.set(0)
  room.sound('wood', 'crack-big', 1)
  room.effect('wood', 0.9, 60)
  const {tableColor} = room.scene
  room.addShards(
    ([-1, 1] as const).map(side => tableHalf(tableColor, {x: cx + side * 48, y: 552}, side)),
  )
  for (const thing of upon) launch(room, thing, {vx: rnd(-60, 60), vy: -60, vr: rnd(-200, 200)})
  room.spark({x: cx, y: 565}, true)
  room.shake(0.12)
  room.haptic('heavy')
  room.haptic('heavy', 60)
}

function hitSofa(room: Room, item: Item, at: Point) {
  if (item.hits >= item.def.need!) return smash(room, item, room.centreOf(item))
  room.effect('land', 0.45)
  room.effect('boing', 0.75, 60)
  room.crack(item, at, 2)
  room.wobble(item)
  room.addShards([spring(at)])
  room.puff(at)
}
