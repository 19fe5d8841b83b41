import {clamp, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {launch} from '../room/flights.ts'
import {type Item, isAtHome} from '../room/Item.ts'
import type {Room} from '../room/Room.ts'
import {chip, DOWN, type Extra} from '../room/shards.ts'
import {puddle, splash, wear} from '../room/stages.ts'
import {countWreck} from '../room/wrecks.ts'
import {BATHROOM, ID} from './bathroom.ts'
import {flying, part} from './bits.ts'
import {tubAt} from './place.ts'

const BRASS = '#F6D58A'

// The tub

/** The floor in front of the tub, from top to bottom. */
const WET = [tubAt.y(560), tubAt.y(606)] as const
/** The heights at which things land that fall into the tub. */
export const IN_TUB = [384, 392] as const

export const isTubUp = (room: Room) => {
  const {gone, flying} = room.item(ID.tub)
  return !gone && !flying
}

const shell = (color: string, [x0, x1]: number[], [y0, y1]: number[], size: [number, number]) =>
  chip(tubAt.at(rnd(x0!, x1!), rnd(y0!, y1!)), color, 0.9 * rnd(...size))

const foot = (x: number, extra?: Extra) => part(tubAt, [x, 532, 14, 16, BRASS, 5], extra)

const BURSTS = 8

export function hitTub(room: Room, tub: Item, at: Point, by: number) {
  const before = tub.hits
  tub.takeHits(by, BURSTS)
  const duck = room.item(ID.duck)
  const duckSits = isAtHome(duck)
  if (duckSits && tub.hits < 5) duck.jump(16, 320)
  const x = clamp(at.x, tubAt.x(352), tubAt.x(514))
  for (let stage = before + 1; stage <= tub.hits; stage++)
    TUB[stage - 1]!({room, tub, at, x, duck: duckSits ? duck : undefined})
  if (tub.hits > 3 && tub.hits < BURSTS) {
    room.clearCracks(tub)
    room.setDamage(ID.tub, tub.hits)
  }
  if (!tub.gone) room.wobble(tub)
}

type TubBlow = {room: Room; tub: Item; at: Point; x: number; duck?: Item}

function splashOut({room, tub, at, x}: TubBlow) {
  room.effect('water', 0.7)
  room.sound('ceramic', 'hit', 0.6)
  splash(room, {x, y: tubAt.y(408)}, 6, WET)
  room.debris.puff({x, y: tubAt.y(400)}, 2, 'foam')
  room.crack(tub, at, 2)
}

const TUB: ((blow: TubBlow) => void)[] = [
  splashOut,
  splashOut,
  ({room, tub, at, x}) => {
    room.sound('ceramic', 'crack', 0.9)
    room.sound('stone', 'crack-big', 0.6, 80)
    room.effect('leak', 0.9, 220)
    countWreck(room, tub)
    room.crack(tub, at, 5)
    splash(room, {x, y: tubAt.y(408)}, 8, WET)
    puddle(room, tubAt.at(433, 574), 135, 16, 2600)
    room.shake(0.15)
    room.haptic('heavy')
    room.haptic('medium', 90)
  },
  ({room, tub: {def}}) => {
    const [color, pale, rim] = def.pal
    room.sound('ceramic', 'crack-big', 0.9)
    room.sound('stone', 'debris', 0.45, 70)
    room.effect('water', 0.6, 160)
    room.debris.add([
      part(tubAt, [350, 430, 30, 16, rim!, 6]),
      part(tubAt, [478, 478, 26, 20, color!, 8]),
      ...[color, pale].map(each => shell(each!, [340, 500], [420, 490], [9, 12])),
    ])
    splash(room, tubAt.at(470, 470), 4, WET)
    room.shake(0.18)
    room.haptic('heavy')
  },
  ({room, duck}) => {
    room.sound('ceramic', 'crack', 0.9)
    room.sound('wood', 'hit', 0.7, 90)
    room.effect('water', 0.7, 120)
    room.debris.add([foot(468, {vx: rnd(80, 200), vy: -rnd(160, 240)})])
    splash(room, tubAt.at(480, 480), 5, WET)
    puddle(room, tubAt.at(450, 580), 153, 16, 2600)
    // The part of the tub that the duck sat on has dropped away.
    if (duck)
      launch(room, duck, {vx: rnd(60, 160), vy: -rnd(120, 180), vr: rnd(200, 400), past: ID.tub})
    room.shake(0.2)
    room.haptic('heavy')
    room.haptic('medium', 80)
  },
  ({room, tub: {def}}) => {
    room.sound('ceramic', 'crack-big', 0.85)
    room.sound('stone', 'debris', 0.4, 70)
    room.debris.add([
      part(tubAt, [516, 424, 34, 16, def.pal[2]!, 6]),
      shell(def.pal[0]!, [480, 520], [430, 470], [10, 12]),
    ])
    splash(room, tubAt.at(500, 440), 4, WET)
    room.shake(0.18)
    room.haptic('heavy')
  },
  ({room}) => {
    room.effect('land', 0.9)
    room.sound('ceramic', 'crack-big', 0.9)
    room.sound('stone', 'debris', 0.45, 60)
    room.debris.add([foot(400, {vx: -rnd(80, 200), vy: -rnd(140, 220)})])
    splash(room, tubAt.at(380, 520), 6, WET)
    splash(room, tubAt.at(500, 520), 6, WET)
    puddle(room, tubAt.at(433, 584), 180, 18, 2800)
    room.shake(0.3)
    room.haptic('heavy')
    room.haptic('heavy', 60)
  },
  ({room, tub, x}) => {
    const [color, pale, rim] = tub.def.pal as [string, string, string]
    room.vanish(tub)
    room.sound('ceramic', 'smash', 1)
    room.sound('stone', 'crack-big', 0.85, 60)
    room.sound('stone', 'debris', 0.5, 380)
    room.effect('water', 0.9, 120)
    room.debris.add([
      part(tubAt, [380, 470, 70, 32, color, 14]),
      part(tubAt, [486, 470, 62, 30, color, 14]),
      part(tubAt, [432, 505, 50, 26, color, 12]),
      part(tubAt, [380, 420, 80, 15, rim, 7]),
      part(tubAt, [490, 420, 62, 15, rim, 7]),
      foot(400),
      foot(468),
      ...[color, pale, rim].map(each => shell(each, [350, 510], [420, 500], [10, 13])),
    ])
    splash(room, {x, y: tubAt.y(430)}, 6, WET)
    room.debris.puff(tubAt.at(433, 450), 3, 'foam')
    puddle(room, tubAt.at(433, 590), 135, 14, 1200)
    room.debris.spark(tubAt.at(433, 470), true)
    room.shake(0.4)
    room.haptic('heavy')
    room.haptic('heavy', 60)
    room.haptic('medium', 150)
  },
]

// The towel and its rail

export function hitTowel(room: Room, by: number) {
  const inTub = isTubUp(room)
  const fall = (at: Point, art: string, extra: Extra) =>
    room.debris.addBehind([flying(at, art, extra)])[0]!
  wear(room, 'towel', by, [
    () => {
      room.effect('clang', 0.35)
      room.effect('sweep', 0.3, 40)
    },
    () => {
      room.effect('clang', 0.3)
      room.effect('sweep', 0.45)
      const {land, start} = fall({x: 447, y: 300}, 'b-towel-fly', {
        vx: rnd(-20, 20),
        vy: -rnd(30, 60),
        vr: rnd(-40, 40),
        floor: inTub ? rnd(440, 448) : rnd(392, 398),
      })
      room.clock.after(600 * land, () => {
        if (!inTub) return room.effect('slap', 0.3)
        room.effect('water', 0.5)
        splash(room, {x: start.x, y: tubAt.y(408)}, 3, IN_TUB)
      })
    },
    () => {
      room.effect('clang', 0.85)
      room.sound('stone', 'crack', 0.5)
      room.debris.add(
        [1, 2].map(() =>
          chip({x: 402 + rnd(-4, 4), y: 268}, BATHROOM.tiles!.chip[1], rnd(4, 6), {
            dir: DOWN,
            power: 0.4,
            floor: inTub ? rnd(384, 390) : rnd(392, 398),
          }),
        ),
      )
      room.shake(0.1)
    },
    () => {
      room.effect('clang', 0.7)
      room.sound('stone', 'hit', 0.4)
      const {land, start} = fall({x: 489, y: 318}, 'b-towel-bar-fly', {
        vx: inTub ? -rnd(70, 100) : -rnd(10, 40),
        vy: -rnd(20, 60),
        r: -70,
        vr: rnd(40, 160),
        floor: inTub ? rnd(420, 428) : rnd(392, 396),
      })
      room.clock.after(1000 * land, () => {
        room.effect('clang', 0.9)
        if (!inTub) return
        room.sound('ceramic', 'hit', 0.5)
        splash(room, {x: start.x - 20, y: tubAt.y(408)}, 3, IN_TUB)
      })
      room.haptic('medium')
    },
  ])
  room.haptic('light')
}
