import {createStore} from 'zustand'
import {rnd} from '../../../services/numbers.ts'
import type {Room} from '../room/Room.ts'
import {gush, puddle, splash, wear} from '../room/stages.ts'
import {flying} from './bits.ts'
import {IN_TUB, isTubUp} from './fixtures.ts'
import {showerAt, tubAt} from './place.ts'

type Water = 'rain' | 'spray'

/** The shower. Blows make it run, then spray, and then come off its pipe. */
export class Shower {
  readonly view = createStore<{water?: Water}>(() => ({}))
  private endWater = () => {}

  constructor(private readonly room: Room) {}

  private run(water: Water, ms: number) {
    this.endWater()
    this.view.setState({water})
    this.endWater = this.room.clock.after(ms, () => this.turnOff())
  }

  private turnOff() {
    this.endWater()
    this.view.setState({water: undefined})
  }

  hit(by: number) {
    const {room} = this
    wear(room, 'shower', by, [
      last => {
        room.effect('clang', 0.4)
        if (!last) return
        room.effect('water', 0.9, 60)
        this.run('rain', 2600)
        if (!isTubUp(room)) return puddle(room, {x: showerAt.x(365), y: 432}, 34, 6, 1600)
        for (const ms of [300, 1100])
          room.clock.after(ms, () => splash(room, tubAt.at(370, 420), 2, IN_TUB))
      },
      last => {
        room.effect('clang', 0.8)
        room.sound('plastic', 'hit', 0.6, 40)
        if (!last) return
        room.effect('water', 0.9, 60)
        room.effect('water', 0.6, 900)
        this.run('spray', 2400)
        puddle(room, {x: showerAt.x(266), y: 436}, 34, 6, 1800)
      },
      () => {
        room.effect('clang', 0.6)
        this.turnOff()
        room.debris.add([
          flying(showerAt.at(330, 342), 'b-shower-fly', {
            vx: rnd(20, 70),
            vy: -rnd(40, 90),
            r: 30,
            vr: rnd(-80, 200),
            floor: rnd(514, 524),
          }),
        ])
        room.effect('land', 0.6, 520)
        room.clock.after(200, () => gush(room, showerAt.at(374, 292), [400, 440], -1))
      },
    ])
  }

  /** Call this when the wall that holds it has gone. */
  tearOff() {
    const stage = this.room.damageOf('shower')
    if (stage < 3) this.hit(3 - stage)
  }
}
