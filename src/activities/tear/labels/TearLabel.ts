import {norm, type Point, radians} from '../../../services/points.ts'
import {textWidth} from '../../../text/fit.ts'
import {corners, type Place} from '../places.ts'
import {KIND, LABEL_WEIGHT, type LabelKind, nextId} from './labelKinds.ts'
import {textLines} from './labelText.ts'
import type {LabelSpec} from './layouts.ts'
import {PeelState} from './PeelState.ts'
import {type GlueResidue, makeResidue} from './residue.ts'

export type RingLook = 'silver' | 'candy' | 'caution'

/** How far a corner or an end curls up before it is peeled. */
const CURL = {sticker: 8, strong: 7, film: 12, strip: 12, picked: 5, taken: 0.5}
const PICKS = 3

const oneLine = (text: string) => text.replaceAll('|', ' ')

/** The largest font size, from `fs` down to `least`, at which the text fits on one line. */
function fitLine(text: string, fs: number, least: number, room: number) {
  let size = fs
  while (size > least && textWidth(text, size, LABEL_WEIGHT) > room) size--
  return size
}

export class TearLabel implements Place {
  readonly id = nextId()
  readonly kind: LabelKind
  readonly lines: readonly string[]
  readonly fs: number
  x: number
  y: number
  a: number
  w: number
  readonly h: number
  /** Which corner curls up, counted clockwise from the top left. */
  readonly liftCorner: number | undefined
  /** What it looks like, if it is tape wound round the toy. */
  look: RingLook = 'silver'
  /** The glue that it will leave on the toy, if it is stuck with super glue. */
  readonly glue: GlueResidue | undefined

  peel: PeelState | undefined
  detached = false
  /** A finger has it, or another label is about to cover it. */
  busy = false
  /** For clear tape: how often the player has picked at an end, at which end, and at what height. */
  pick = 0
  pickEnd: 1 | -1 = 1
  pickY = 0
  /** It is velcro that is creeping back onto the toy. */
  resticks = false
  private slipAt = -Infinity

  constructor(
    spec: LabelSpec,
    R: number,
    rng: () => number,
    word: string,
    /** Number of its colour, among those of its kind. */
    readonly fillIdx: number,
  ) {
    const {kind, maxW = 0} = spec
    const {padX, padY} = KIND[kind]
    this.kind = kind
    const text = word.replace(/[‘’]/g, "'")
    const {lines, fs, tw} = textLines(kind, text, maxW * R - 2 * padX)
    this.lines = lines
    this.fs = fs
    this.x = spec.x * R
    this.y = spec.y * R
    this.a = radians(spec.a + (rng() - 0.5) * 5)
    this.w = tw + 2 * padX
    this.h = lines.length * fs * 1.22 + 2 * padY
    if (kind === 'strong') {
      this.w = Math.max(this.w, 0.6 * R)
      if (!spec.centred) this.y += (lines.length - 1) * fs * 0.61
    }
    if (kind === 'clear') {
      this.w = Math.max(tw + 56, 0.62 * R)
      this.h = Math.round(fs * 1.95)
    }
    if (kind === 'film') {
      this.w = maxW * R
      this.h = 0.88 * this.w
      this.fs = fitLine(oneLine(text), 21, 14, this.w - 2 * padX)
    }
    if (kind === 'velcro') {
      this.w = maxW * R
      this.h = 36
      this.fs = fitLine(oneLine(text), 17, 13, this.w - 2 * padX - 22)
    }
    if (kind === 'wrap') {
      this.w = 2 * Math.sqrt(Math.max(0.05, 1 - spec.y ** 2)) * R * 0.99
      this.h = 38
      this.fs = 15
    }
    if (kind === 'film' || kind === 'velcro' || kind === 'wrap') this.lines = [oneLine(text)]
    if (kind === 'velcro') {
      const end = rng() < 0.5 ? -1 : 1
      this.peel = new PeelState({x: (end * this.w) / 2, y: 0}, {x: -end, y: 0}, CURL.strip)
    }
    this.liftCorner = spec.lift
    if (spec.lift !== undefined) {
      const C = corners(this)[spec.lift]!
      const s = kind === 'strong' || kind === 'film' ? CURL[kind] : CURL.sticker
      this.peel = new PeelState(C, norm({x: -C.x, y: -C.y}), s)
    }
    if (kind === 'strong') this.glue = makeResidue(this)
  }

  /** Whether a finger can still take it. */
  get isFree() {
    return !this.detached && !this.busy
  }

  /** A finger takes hold of it, and no other can from now on. With `grab`, it begins to lift there. */
  take(grab?: {C: Point; n: Point}) {
    this.busy = true
    this.resticks = false
    if (grab) this.peel = new PeelState(grab.C, grab.n, CURL.taken)
  }

  letGo() {
    this.busy = false
  }

  /** Velcro that was let go creeps back onto the toy. */
  restick() {
    this.resticks = true
  }

  /** Lies down again by this much. Returns true once it sticks again. */
  creepBack(by: number) {
    const sticks = this.peel!.sink(by)
    if (sticks) this.resticks = false
    return sticks
  }

  /** Picks at an end of clear tape. The third pick lifts its corner, and returns true. */
  pickAt(end: 1 | -1, y: number) {
    this.pick++
    this.pickEnd = end
    this.pickY = y
    if (this.pick < PICKS || this.peel) return false
    const C = {x: (end * this.w) / 2, y: y < 0 ? -this.h / 2 : this.h / 2}
    this.peel = new PeelState(C, norm({x: -end, y: -Math.sign(C.y) * 0.55}), CURL.picked)
    return true
  }

  /** Whether a finger that slips on it should make another sound. */
  slips(now: number) {
    if (now - this.slipAt <= 220) return false
    this.slipAt = now
    return true
  }

  /** Call once nothing of it sticks any more. */
  tearOff() {
    this.detached = true
    this.busy = false
  }
}

export const makeLabel = (...made: ConstructorParameters<typeof TearLabel>): TearLabel =>
  new TearLabel(...made)
