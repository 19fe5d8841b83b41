import {eitherSide} from '../../services/numbers.ts'
import {lengthOf, minus, norm, type Point, plus} from '../../services/points.ts'
import {textWidth} from '../../text/fit.ts'
import {onStage} from './body/ball.ts'
import {TearBody} from './body/TearBody.ts'
import {type Dealt, mulberry} from './labels/deal.ts'
import {KIND, LABEL_WEIGHT} from './labels/labelKinds.ts'
import {textLines} from './labels/labelText.ts'
import type {LabelSpec} from './labels/layouts.ts'
import {cornerPos} from './labels/PeelState.ts'
import {type GlueResidue, SHINE_MS} from './labels/residue.ts'
import {makeLabel, type TearLabel} from './labels/TearLabel.ts'
import {fromLabel, type Place, toLabel} from './places.ts'
import {isRing, type TearRing} from './rings/Ring.ts'
import {ringDir, ringFree, ringPt} from './rings/ringGeometry.ts'
import {LATE, type TearHost} from './TearHost.ts'
import {Litter} from './wind/Litter.ts'
import {TearWind} from './wind/TearWind.ts'

/** How long the user's own label takes to fly in. */
export const SLAP_MS = 230
/** Velcro creeps back onto the toy at `speed` units a second, with a sound every `tick` units. */
const CREEP = {speed: 380, tick: 6}
const CRACKLE_GAP = 1500

/** The user's own label on its way to the toy, and the `old` one that it will cover. */
export type IncomingLabel = Readonly<{label: TearLabel; t0: number; old: TearLabel}>

/** One round: the toy, its labels, and what becomes of them. */
export class TearRound {
  readonly body: TearBody
  readonly wind: TearWind
  readonly litter: Litter
  /** The front, the right side, the back and the left side. */
  sides: Dealt['sides']
  /** The labels that the user's own ones will cover, in this order. */
  private readonly slots: readonly TearLabel[]
  residues: readonly GlueResidue[] = []
  started = false
  /** The texts that the user wrote, and one that waits until the front faces the viewer. */
  customs: readonly string[] = []
  pendingCustom: string | undefined
  incoming: IncomingLabel | undefined
  private crackledAt = -Infinity

  constructor(
    readonly host: TearHost,
    readonly dealt: Dealt,
    height: number,
    customs: readonly string[] = [],
  ) {
    this.body = new TearBody(host, dealt.R, height)
    this.wind = new TearWind(host, height)
    this.litter = new Litter(host)
    this.sides = dealt.sides
    this.slots = dealt.customSlots.map(i => dealt.sides[0]!.labels[i]!)
    for (const text of customs.slice(0, dealt.customSlots.length)) {
      this.putOn(this.makeCustom(text), this.nextSlot!)
      this.customs = [...this.customs, text]
    }
  }

  start() {
    this.started = true
  }

  setH(height: number, seen: boolean) {
    this.body.setH(height, seen)
    this.wind.setH(height)
  }

  // What is on the toy

  /** The labels that face the viewer. */
  get labels() {
    return this.sides[this.body.side]!.labels
  }

  /** The outermost ring of tape, the only one that can be pulled. */
  get topRing(): TearRing | undefined {
    const {labels} = this
    for (let i = labels.length - 1; i >= 0; i--) {
      const label = labels[i]!
      if (isRing(label) && !label.detached) return label
    }
    return undefined
  }

  /** How many labels are off the toy. `labelsLeft` are still on it. */
  get removed() {
    let count = 0
    for (const {labels} of this.sides) for (const {detached} of labels) if (detached) count++
    return count
  }

  get labelsLeft() {
    let count = 0
    for (const {labels} of this.sides) for (const {detached} of labels) if (!detached) count++
    return count
  }

  /** Whether neither labels nor glue are left on that side. */
  isBare(side: number) {
    return (
      this.sides[side]!.labels.every(({detached}) => detached) &&
      !this.residues.some(({side: on, clean}) => on === side && clean === undefined)
    )
  }

  get isClean() {
    return !this.labelsLeft && !this.residues.length
  }

  /** Converts a point on a label, or on the glue it left, to the stage. */
  placeOf(place: Place, point: Point) {
    return plus(this.body.middle, fromLabel(place, point))
  }

  // Labels that the user writes. They stick with super glue.

  /** The label that the user's next one will cover, unless they have written as many as fit. */
  get nextSlot(): TearLabel | undefined {
    return this.slots[this.customs.length]
  }

  private customSpec(i: number): LabelSpec {
    const spec = this.sides[0]!.specs[this.dealt.customSlots[i]!]!
    return i ? {...spec, kind: 'strong', maxW: 0.8, centred: true} : spec
  }

  private makeCustom(text: string) {
    const i = this.customs.length
    const {R, seed} = this.dealt
    return makeLabel(this.customSpec(i), R, mulberry(seed + 7 + i), text, 0)
  }

  /** Replaces the label `old` on the front. The new one lies on top of all but the tape round the toy. */
  private putOn(label: TearLabel, old: TearLabel) {
    const [front, ...others] = this.sides
    const rings = front!.labels.filter(isRing)
    const rest = front!.labels.filter(each => each !== old && !isRing(each))
    this.sides = [{...front!, labels: [...rest, label, ...rings]}, ...others]
  }

  /** Whether the text fits on the label that it would get. */
  fits(text: string) {
    const {R, customSlots} = this.dealt
    const spec = this.customSpec(Math.min(this.customs.length, customSlots.length - 1))
    const room = spec.maxW! * R - 2 * KIND.strong.padX
    const {lines, fs} = textLines('strong', text, room)
    const widest = Math.max(...lines.map(line => textWidth(line, fs, LABEL_WEIGHT)))
    return lines.length <= 2 && widest <= room + 0.5
  }

  get canWrite() {
    return this.hasRoom && !this.nextSlot!.busy
  }

  private get hasRoom() {
    return !this.incoming && !this.pendingCustom && !this.wind.finale && this.nextSlot !== undefined
  }

  /**
   * Makes the user's label fly in, once the front faces the viewer and no finger has hold of the label it will cover.
   */
  stick(text: string) {
    if (!text || !this.hasRoom) return
    this.pendingCustom = text
    const {body} = this
    if (body.side && !body.settles) body.turnToSide(0)
    this.stickPending()
  }

  stickPending() {
    const {body, host, nextSlot: old, pendingCustom: text} = this
    if (!text || !old || old.busy || body.side || body.settles || body.spun) return
    const label = this.makeCustom(text)
    old.take()
    this.pendingCustom = undefined
    this.customs = [...this.customs, text]
    this.incoming = {label, t0: host.now, old}
    host.sound('whoosh')
    host.redraw()
  }

  /** Once its flight is over, the label hits the toy and covers what was there. */
  private land({label, t0, old}: IncomingLabel) {
    const {host, body} = this
    const late = host.now - t0 - SLAP_MS
    if (late < 0) return
    this.residues = this.residues.filter(residue => residue !== old.glue)
    this.putOn(label, old)
    this.incoming = undefined
    if (late > LATE) return
    body.kick({x: (Math.random() - 0.5) * 60, y: 300}, 1)
    host.haptic('medium')
    host.boom('slap', this.placeOf(label, {x: 0.3 * label.w, y: -label.h / 2}), 0.75)
  }

  // Glue

  /** Leaves glue on the toy, where a label that was stuck with super glue has been torn off. */
  layGlue(residue: GlueResidue) {
    residue.lieOn(this.body.side)
    this.residues = [...this.residues, residue]
  }

  /** Rubs off the glue under a stroke. Returns whether there was any. */
  rub(from: Point, to: Point) {
    const {host, body} = this
    const length = lengthOf(minus(to, from))
    let rubbed = false
    for (const residue of this.residues) {
      if (residue.side !== body.side || residue.clean !== undefined) continue
      if (!residue.rub(toLabel(residue, from), toLabel(residue, to), length, host.now)) continue
      rubbed = true
      if (residue.clean === undefined) continue
      host.sound('clean')
      host.haptic('light')
      host.boom('clean', plus(body.middle, residue), 0.9)
    }
    return rubbed
  }

  // Time

  /** One display frame. `pull` is how far, and which way, the fingers drag the toy. */
  frame(dt: number, height: number, pull: Point | undefined) {
    const {body, host} = this
    this.creepBack(dt)
    const top = this.topRing
    body.spinFrame(dt, top)
    if (top?.liftEnd && top.unwind(body, body.speedOf(top))) this.takeOff(top)
    if (this.incoming) this.land(this.incoming)
    body.wobble(dt, pull)
    this.litter.fall(height, dt)
    const shines = ({clean}: GlueResidue) =>
      clean === undefined || host.now - clean <= SHINE_MS + 20
    if (!this.residues.every(shines)) this.residues = this.residues.filter(shines)
  }

  /** Call while velcro is torn off fast. */
  crackle(label: TearLabel) {
    const {host} = this
    if (host.now - this.crackledAt <= CRACKLE_GAP) return
    this.crackledAt = host.now
    host.boom('crackle', this.placeOf(label, cornerPos(label.peel!)), 0.9)
    host.haptic('medium')
  }

  private creepBack(dt: number) {
    const {host, body} = this
    for (const label of this.labels) {
      if (!label.resticks || !label.isFree) continue
      const {s} = label.peel!
      const sticks = label.creepBack(CREEP.speed * dt)
      host.redraw()
      if (Math.floor(label.peel!.s / CREEP.tick) < Math.floor(s / CREEP.tick))
        host.sound('tick', 'velcro', 120)
      if (!sticks) continue
      host.sound('restick', 'velcro')
      host.haptic('light')
      body.kick({x: Math.sign(label.peel!.C.x), y: 0}, 40)
    }
  }

  /** Takes a ring off once all of it is unwound. The next one shows its loose end. */
  private takeOff(ring: TearRing) {
    const {host, body} = this
    const p = ringPt(ring, body)(ringFree(ring))
    const away = norm({x: p[0] + 0.001, y: p[1]})
    const thrown = Math.min(520, 140 + 30 * ring.speedOff(body.speedOf(ring)))
    ring.letGo()
    ring.tearOff()
    this.litter.throwAway({
      ...plus(body.middle, onStage(p, body)),
      label: ring,
      a: 0,
      flip: 1,
      vx: away.x * thrown,
      vy: away.y * thrown - 180,
      va: (Math.random() - 0.5) * 8,
    })
    host.sound('pop', 'wrap')
    host.haptic('medium')
    const next = this.topRing
    if (!next) return
    const same = ringDir(ring) === next.wind ? 1 : -1
    next.showEnd(next.ori === ring.ori ? same : eitherSide(), body)
    const end = onStage(ringPt(next, body)(ringFree(next)), body)
    host.boom('loop', plus(body.middle, end), 0.8)
  }

  /** Whether it looks different from frame to frame. */
  get moves() {
    return (
      this.body.moves ||
      !this.litter.isEmpty ||
      this.incoming !== undefined ||
      this.residues.some(({clean}) => clean !== undefined) ||
      this.labels.some(({resticks}) => resticks) ||
      this.host.now - (this.topRing?.liftAt ?? -Infinity) < 300
    )
  }
}
