import {ease} from '../../../platform/curves.ts'
import {Val} from '../../../platform/values.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Room} from '../room/Room.ts'
import {piece} from '../room/shards.ts'
import {gush, puddle, splash, wear} from '../room/stages.ts'
import {flying} from './bits.ts'
import {toiletAt} from './place.ts'

const STUB = toiletAt.at(37, 404)
const TOILET_WET = [toiletAt.y(512), toiletAt.y(548)] as const

/** The toilet. Blows make it throw up its lid on a jet of water, and then break, which leaves a pipe. */
export class Toilet {
  /** How high the jet is, 0 to 1. */
  readonly geyser = new Val()

  constructor(private readonly room: Room) {}

  hit(by: number) {
    const {room} = this
    const floor = (from: number, to: number) => rnd(toiletAt.y(from), toiletAt.y(to))
    const bowl = (art: string, x: number, y: number, vx: [number, number], vr: [number, number]) =>
      flying(toiletAt.at(x, y), art, {
        vx: rnd(...vx),
        vy: -rnd(70, 130),
        vr: rnd(...vr),
        floor: floor(482, 487),
      })
    wear(room, 'toilet', by, [
      () => {
        room.sound('ceramic', 'hit', 0.7)
        room.effect('slap', 0.5, 50)
      },
      last => {
        room.sound('ceramic', 'crack', 0.9)
        room.effect('water', 0.8, 80)
        room.sound('ceramic', 'hit', 0.6, 720)
        room.debris.add([
          flying(toiletAt.at(37, 377), 'b-toilet-lid', {
            vx: rnd(-15, 25),
            vy: -rnd(280, 340),
            vr: rnd(-320, 320),
            floor: floor(500, 504),
          }),
        ])
        puddle(room, toiletAt.at(46, 516), 37, 7, 1600)
        room.shake(0.12)
        if (last) this.erupt()
      },
      () => {
        room.clock.set(this.geyser, 0)
        room.sound('ceramic', 'smash', 1)
        room.sound('stone', 'crack-big', 0.6, 60)
        room.sound('stone', 'debris', 0.5, 340)
        room.debris.add([
          bowl('b-toilet-p1', 37, 403, [10, 40], [-160, 160]),
          bowl('b-toilet-p2', 25, 462, [-20, 0], [-160, 60]),
          bowl('b-toilet-p3', 48, 462, [20, 40], [-60, 160]),
        ])
        puddle(room, toiletAt.at(52, 528), 59, 9, 2000)
        room.debris.spark(toiletAt.at(37, 450), true)
        room.shake(0.3)
        room.haptic('heavy')
        room.haptic('heavy', 70)
        room.clock.after(160, () => gush(room, STUB, TOILET_WET, 1))
      },
    ])
  }

  /** Sends up the jet that carries the lid. */
  private erupt() {
    const {room, geyser} = this
    const {clock} = room
    clock.set(geyser, 0)
    clock.move(geyser, 1, 140, ease.out(ease.quad), () => {
      clock.move(geyser, 1, 650, ease.linear, () => clock.move(geyser, 0, 380, ease.quad))
    })
    clock.after(220, () =>
      splash(room, toiletAt.at(37, 350), 4, [toiletAt.y(514), toiletAt.y(546)]),
    )
  }

  /** A blow on the pipe that is left. */
  hitStub(by: number) {
    const {room} = this
    gush(room, STUB, TOILET_WET, 1)
    const hits = room.damageOf('stub') + by
    room.setDamage('stub', hits)
    if (hits < 2) return room.effect('clang', 0.35)
    room.effect('clang', 0.75)
    room.sound('stone', 'hit', 0.4)
    room.setDamage('toilet', 4)
    const stub = piece(STUB, 'b-toilet-stub', {
      vx: rnd(30, 80),
      vy: -rnd(120, 180),
      vr: rnd(-400, 400),
      floor: rnd(toiletAt.y(508), toiletAt.y(518)),
      stay: true,
    })
    const [falling] = room.debris.add([stub])
    room.effect('clang', 0.5, 1000 * falling!.land)
    room.haptic('medium')
  }
}
