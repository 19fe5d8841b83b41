import {ease} from '../../../platform/curves.ts'
import {isReducedMotion} from '../../../platform/screen.ts'
import {Val} from '../../../platform/values.ts'
import type {RoomClock} from './RoomClock.ts'
import {sway} from './sway.ts'

const POLE_DOWN = -84

/** The light of the room's lamp, and the pole or arm that holds its shade. */
export class Lamp {
  /** How bright it is, and how dark the room is without it, 0 to 1. */
  readonly glow = new Val(1)
  readonly dark = new Val()
  /** In degrees. */
  readonly turn = new Val()
  poleDown = false

  constructor(private readonly clock: RoomClock) {}

  /** Makes it flicker, and then stay dimmer. It has no effect once `burns` returns false. */
  flicker(burns: () => boolean) {
    const {clock, glow} = this
    const dim = () => burns() && glow.set(0.6)
    if (isReducedMotion()) return dim()
    clock.animate(600, part => burns() && glow.set(Math.sin(40 * part) > 0 ? 1 : 0.25), dim)
  }

  goOut() {
    this.glow.set(0)
    this.clock.move(this.dark, 0.12, 300, ease.linear)
  }

  turnTo(degrees: number) {
    this.clock.set(this.turn, degrees)
  }

  /** Tilts what is left of it. */
  lean() {
    this.clock.move(this.turn, 7, 300, ease.out(ease.cubic))
  }

  sway() {
    const turn = sway(6, 1400, 520)
    this.clock.animate(1400, part => this.turn.set(turn(part)))
  }

  knockOver(landed: () => void) {
    const {clock, turn} = this
    this.poleDown = true
    clock.move(turn, POLE_DOWN, 560, ease.quad, () => {
      landed()
      // A small rebound, as iron does.
      clock.animate(260, part => turn.set(POLE_DOWN + 5 * Math.sin(part * Math.PI) * (1 - part)))
    })
  }
}
