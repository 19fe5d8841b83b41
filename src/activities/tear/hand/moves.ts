/** Moves of the hand that leave labels where they are: pulling at tape, turning the toy, rubbing, slipping. */
import {clamp} from '../../../services/numbers.ts'
import {dot, lengthOf, minus, norm, type Point, plus} from '../../../services/points.ts'
import type {TearLabel} from '../labels/TearLabel.ts'
import type {TearRing} from '../rings/Ring.ts'
import type {TearRound} from '../TearRound.ts'
import type {TearMode, TearPointer} from './TearPointer.ts'

/** Pulls at the loose end of a ring. */
export class Pulling implements TearMode {
  constructor(
    private readonly round: TearRound,
    readonly label: TearRing,
    finger: TearPointer,
  ) {
    const {host, body} = round
    label.startPull(body.toBody(finger), body)
    round.start()
    host.tellOnce('wrapSpin')
    host.sound('lift', 'wrap')
    host.haptic('light')
  }

  move(finger: TearPointer) {
    if (!this.label.detached) this.label.pullTo(this.round.body.toBody(finger))
  }

  /** Even a finger that rests goes on pulling as long as the toy spins. */
  get isTight() {
    return Math.abs(this.round.body.speedOf(this.label)) > 0.2
  }

  /** Once the ring is off, the finger has to take hold of the next one anew. */
  frame(finger: TearPointer) {
    if (this.label.detached) finger.does(undefined)
  }

  end() {
    this.label.letGo()
  }
}

/** Turns the toy to another side. */
export class Turning implements TearMode {
  readonly holdsToy = true
  moved = false
  private from: Point
  private yaw: number

  constructor(
    private readonly round: TearRound,
    {x, y}: TearPointer,
    /** Asked at each move, as other fingers may have begun something since this one landed. */
    private readonly mayTurn: () => boolean,
    /** Makes any other finger that turns the toy let go of it. */
    private readonly takeOver: () => void,
    /** Whether the finger has stopped a spinning toy as it landed. */
    private readonly caught = false,
  ) {
    this.from = {x, y}
    this.yaw = round.body.yaw
  }

  move(finger: TearPointer) {
    const {round, from} = this
    const {x, y, vx} = finger
    const {body} = round
    const far = Math.abs(x - from.x)
    if (!this.moved) {
      if (far <= 8 || far <= 0.8 * Math.abs(y - from.y)) return
      this.takeOver()
      this.moved = true
      this.from = {x, y}
      this.yaw = body.yaw
      round.start()
    }
    if (!this.mayTurn()) return finger.does(undefined)
    const ratio = 0.75 * body.rx
    body.turnTo(this.yaw + (x - this.from.x) / ratio, vx / ratio)
  }

  frame() {
    if (this.moved) this.round.body.feelHand('turn')
    else if (this.caught) this.round.body.feelHand('hold')
  }

  end(_: TearPointer, stirs: boolean) {
    const {body, host} = this.round
    if (stirs && this.moved) body.turnTo(clamp(body.yaw, this.yaw - 0.6, this.yaw + 0.6), 0)
    if (!stirs && !this.moved && !this.caught) host.tellOnce('turnHint')
  }
}

/** Holds the toy still when fingers can't turn it, as with tape round it. */
export class Catching implements TearMode {
  readonly holdsToy = true

  constructor(private readonly round: TearRound) {}

  frame() {
    this.round.body.feelHand('hold')
  }
}

/** Rubs glue off. Where the finger goes to and fro, the glue rolls off in crumbs. */
export class Rubbing implements TearMode {
  readonly isOnToy = true
  /** The direction of the stroke, and how far the finger has rubbed since the last crumb. */
  private way: Point | undefined
  private gone = 0

  constructor(private readonly round: TearRound) {}

  move(finger: TearPointer) {
    if (finger.step <= 0.4) return
    const {round} = this
    const {host, body, litter} = round
    const from = body.toBody({x: finger.px, y: finger.py})
    const to = body.toBody(finger)
    if (!round.rub(from, to)) return
    const stroke = minus(to, from)
    const way = norm(stroke)
    host.hapticTick('sticker')
    this.gone += lengthOf(stroke)
    if (this.way && dot(this.way, way) < -0.25 && this.gone > 10) {
      this.gone = 0
      host.sound('squeak')
      litter.rollOff(finger, way)
    }
    this.way = this.way ? norm(plus(this.way, way)) : way
  }
}

/** Slips on a smooth label, for want of an edge to lift. */
export class Slipping implements TearMode {
  constructor(
    private readonly round: TearRound,
    readonly label: TearLabel,
  ) {
    this.slip()
  }

  move({step}: TearPointer) {
    if (step > 2) this.slip()
  }

  private slip() {
    const {label} = this
    const {host} = this.round
    if (label.slips(host.now)) host.sound('slip')
    host.toast(label.kind === 'film' ? 'filmMid' : 'clearSlip')
  }
}
