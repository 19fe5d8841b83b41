import {ease} from '../../../platform/curves.ts'
import type {HapticEffect} from '../../../platform/phone.ts'
import {Val} from '../../../platform/values.ts'
import type {Point} from '../../../services/points.ts'
import {HAMMER_CHARGED, HAMMER_RAISED, HAMMER_RECOIL, hammerSideFor} from '../hammerPose.ts'
import type {RoomClock} from './RoomClock.ts'
import type {RoomStore} from './roomView.ts'

const quadOut = ease.out(ease.quad)
const CHARGE_MS = 550
const SWING_MS = 40

/** The hammer that comes up under the finger. Places are those of the stage. */
export class Hammer {
  /** In degrees from where it strikes. */
  readonly lift = new Val()
  readonly shown = new Val()
  /** 0 to 1 as it appears. */
  readonly pop = new Val(1)
  readonly charge = new Val()
  readonly jitter = new Val()
  private endTicks = () => {}
  /** Lands the blow that is on its way, before its time. */
  private land = () => {}
  /** Counts charges and blows: a later one takes the hammer over. */
  private turn = 0

  constructor(
    private readonly clock: RoomClock,
    private readonly view: RoomStore,
    private readonly haptic: (style: HapticEffect) => void,
  ) {}

  startCharge(at: Point, stageWidth: number) {
    const {clock, charge, jitter} = this
    this.land()
    this.turn++
    this.view.setState({hammer: {...at, side: hammerSideFor(at.x, stageWidth)}, charge: at})
    this.raise()
    clock.move(this.lift, HAMMER_CHARGED, CHARGE_MS, quadOut)
    clock.set(charge, 0)
    clock.move(charge, 1, CHARGE_MS, ease.linear)
    clock.set(jitter, 0)
    clock.swing(jitter, [1, -1], 52)
    this.endTicks()
    const start = clock.now
    this.endTicks = clock.every(150, () => {
      const full = clock.now - start >= CHARGE_MS
      this.haptic(full ? 'light' : 'selection')
      if (full) this.endTicks()
    })
  }

  private raise() {
    const {clock, lift, shown, pop} = this
    clock.set(lift, HAMMER_RAISED)
    clock.set(shown, 1)
    clock.set(pop, 0)
    clock.move(pop, 1, 60)
  }

  private endCharge() {
    this.endTicks()
    this.clock.set(this.jitter, 0)
    this.clock.move(this.charge, 0, 90)
    this.view.setState({charge: undefined})
  }

  /** Takes it away without a blow. */
  drop() {
    this.endCharge()
    this.clock.stop(this.lift)
    this.hide(90)
  }

  private hide(ms: number) {
    const own = this.turn
    this.clock.move(this.shown, 0, ms, ease.standard, () => {
      if (this.turn === own) this.view.setState({hammer: undefined})
    })
  }

  /** Comes down, and strikes in the frame that shows it there. */
  swing(at: Point, stageWidth: number, strike: () => void) {
    const {clock, view, lift} = this
    this.land()
    this.endCharge()
    const own = ++this.turn
    const {hammer} = view.getState()
    view.setState({hammer: {...at, side: hammer?.side ?? hammerSideFor(at.x, stageWidth)}})
    if (!hammer) this.raise()
    clock.set(this.shown, 1)
    this.land = () => {
      this.land = () => {}
      strike()
      clock.move(lift, HAMMER_RECOIL, 110, quadOut)
      clock.after(50, () => this.turn === own && this.hide(150))
    }
    clock.move(lift, 0, SWING_MS, ease.quad, () => this.land())
  }
}
