import {ease} from '../../../platform/curves.ts'
import {isReducedMotion} from '../../../platform/screen.ts'
import {Val} from '../../../platform/values.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Room} from '../room/Room.ts'
import {chip, DOWN, piece} from '../room/shards.ts'
import {puddle, wear} from '../room/stages.ts'
import {chunk, flying} from './bits.ts'
import {lower, windowFoot} from './falls.ts'

/** The washing machine: it runs, spits out the washing, and falls apart. */
export class Washer {
  /** How far its run has got, 0 to 1, and how it shakes from side to side, -1 to 1. */
  readonly drum = new Val()
  readonly shake = new Val()

  constructor(private readonly room: Room) {}

  hit(by: number) {
    const {room, drum, shake} = this
    const {clock} = room
    wear(room, 'washer', by, [
      () => {
        room.sound('stone', 'hit', 0.5)
        room.effect('spin', 0.8, 60)
        room.effect('water', 0.4, 200)
        clock.set(drum, 0)
        clock.move(drum, 1, 3000, ease.inOut(ease.quad))
        clock.set(shake, 0)
        if (!isReducedMotion()) clock.swing(shake, [1, -1], 80)
        clock.after(2720, () => clock.set(shake, 0))
      },
      () => {
        clock.stop(drum)
        clock.set(shake, 0)
        room.effect('fdoor', 0.7)
        room.effect('water', 0.8, 80)
        room.debris.puff({x: 614, y: 380}, 3, 'foam')
        room.debris.add([
          flying({x: 600, y: 366}, 'b-sock', {
            vx: rnd(40, 120),
            vy: -rnd(140, 220),
            vr: rnd(-300, 300),
            floor: rnd(446, 458),
          }),
          flying({x: 606, y: 370}, 'b-shirt', {
            vx: rnd(-60, 40),
            vy: -rnd(120, 200),
            vr: rnd(-200, 200),
            floor: rnd(452, 466),
          }),
        ])
        puddle(room, {x: 612, y: 450}, 52, 9, 2200)
      },
      () => {
        room.sound('glass', 'smash', 0.85)
        room.sound('glass', 'debris', 0.35, 260)
        room.debris.add(
          [1, 2, 3].map(() =>
            chip({x: 655, y: 366}, '#A8D4F5', rnd(7, 9), {
              dir: DOWN,
              power: 0.4,
              floor: rnd(436, 456),
            }),
          ),
        )
      },
      () => {
        room.effect('clang', 0.9)
        room.sound('stone', 'hit', 0.6)
        room.debris.add([
          flying({x: 603, y: 303}, 'b-washer-top', {
            vx: -rnd(0, 50),
            vy: -rnd(260, 340),
            vr: rnd(-200, 200),
            floor: rnd(566, 584),
          }),
        ])
        room.shake(0.12)
      },
      () => {
        room.sound('stone', 'crack', 0.8)
        room.effect('clang', 0.7)
        room.debris.add([
          piece({x: 655, y: 366}, 'b-washer-door', {
            vx: rnd(20, 70),
            vy: -rnd(100, 160),
            r: 90,
            vr: 0,
            floor: rnd(452, 466),
            stay: true,
          }),
        ])
        room.shake(0.15)
      },
      () => {
        room.sound('stone', 'crack-big', 0.9)
        room.effect('clang', 1)
        room.sound('stone', 'debris', 0.5, 320)
        room.debris.spark({x: 603, y: 360}, true)
        room.shake(0.3)
        room.haptic('heavy')
        room.haptic('heavy', 70)
        room.debris.add(
          ['#FFFCF4', '#FFFCF4', '#8C9AA6', '#FFFCF4'].map(color =>
            chunk({x: 603 + rnd(-30, 30), y: 360 + rnd(-40, 40)}, color, [16, 19], [436, 480]),
          ),
        )
        puddle(room, {x: 603, y: 444}, 60, 10, 1600)
        lower(room, 'win', windowFoot(false))
      },
    ])
  }
}
