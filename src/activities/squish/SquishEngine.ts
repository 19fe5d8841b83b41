import {createStore} from 'zustand'
import type {HapticEffect} from '../../platform/phone.ts'
import type {Finger} from '../../platform/touch.ts'
import {clamp} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import {Cues} from '../toy/Cues.ts'
import {CrispShell} from './CrispShell.ts'
import {
  applyFingers,
  type Dimple,
  type Gesture,
  moveFinger,
  type PressSpot,
  putDown,
  releaseFinger,
  type SquishFinger,
} from './fingers.ts'
import {type BlobLook, lookAt, newLook} from './lookAt.ts'
import {
  CRISP_IN,
  derive,
  deriveFor,
  type Flavor,
  GEL,
  type GelShape,
  MATS,
  type Mat,
  type MatId,
  materialOf,
  nearestMat,
  type ShellKind,
  type SquishKnobs,
  type SquishPhysics,
} from './materials.ts'
import {K, ring} from './ring.ts'
import {type Spin, spinOn} from './spinning.ts'
import {moveBody} from './springs.ts'
import type {FloatWord, SqueezeWord, SquishCue, SquishSound, SquishToast} from './squishCues.ts'

const MILESTONES = [10, 25, 50, 100, 200]
const HAPTIC_GAP = 28
const HAPPY_MS = 2600

/**
 * A soft body with a temper. Lengths are in units of the stage, angles in radians from the right clockwise, moments
 * in ms.
 */
export class SquishEngine {
  readonly cues = new Cues<SquishCue>()
  /** Values that the screen round the blob shows. They change a few times a second at most. */
  readonly view = createStore(() => ({
    mat: 'jelly' as Mat,
    crispKind: 'choc' as ShellKind,
    knobs: MATS.jelly.knobs as SquishKnobs,
    flavor: 'soda' as Flavor,
    anger: 80,
    count: 0,
    peeled: false,
  }))
  gelShape: GelShape = 'toast'
  P: SquishPhysics = derive(MATS.jelly.knobs)
  calm = false

  // Where it is
  W = 0
  H = 0
  /** Its radius: at rest, as it should be, and now. */
  R0 = 0
  Rt = 0
  Rr = 0
  /** Height of the stage that no sheet covers. */
  stageVis = 0
  private covered: number | undefined
  /** Its middle: now, and without the recoil. */
  readonly C = {x: 0, y: 0}
  private readonly Cb = {x: 0, y: 0}
  /** It leans back from who pulls at it. */
  readonly pullShift = {x: 0, y: 0}
  readonly nudge = {x: 0, y: 0, vx: 0, vy: 0, tx: 0, ty: 0}

  // Its outline, node by node
  /** Beyond its radius, and how fast that changes. */
  readonly u = ring()
  readonly v = ring()
  /** The shape it remembers, now and before the last touch. */
  readonly m = ring()
  readonly mSnap = ring()
  /** What fingers do to it in this frame: bounds, bulges and how much each node is pressed or pulled. */
  readonly lo = ring()
  readonly hi = ring()
  readonly push = ring()
  readonly pushPrev = ring()
  readonly pressW = ring()
  readonly pullW = ring()
  /** Squashed as a whole: how far, how fast, and how far it should be. */
  readonly sq = {b: 0, v: 0, t: 0}
  readonly spin: Spin = {a: 0, w: 0, turns: 0, on: false, lap: 0}
  /** Of the water in it. */
  readonly slosh = {a: 0, v: 0}

  // Touch
  readonly fingers = new Map<number, SquishFinger>()
  dimples: Dimple[] = []
  spots: PressSpot[] = []
  gesture: Gesture | undefined
  pressOn = false
  pullOn = false
  touchEnd = -Infinity
  rub = 0
  rubTick = 0
  /** The node that swings farthest after a release. */
  wob: {idx: number; t0: number; last: number; sign: number} | undefined

  dizzyUntil = 0
  happyUntil = 0
  freezeUntil = 0
  shake: {t0: number; th: number} | undefined
  private hapticAt = -Infinity
  /** Of the last touch or frame. */
  now = 0
  private framedAt: number | undefined

  readonly look: BlobLook = newLook()
  readonly shell = new CrispShell(this)

  constructor() {
    this.shell.reset()
  }

  get mat() {
    return this.view.getState().mat
  }

  get crispKind() {
    return this.view.getState().crispKind
  }

  get anger() {
    return this.view.getState().anger
  }

  /** The material whose nature it has. */
  get family(): MatId {
    const {mat, knobs} = this.view.getState()
    return mat === 'custom' ? nearestMat(knobs) : mat
  }

  /** The same, but for a shell whose inside shows. */
  get lookFam(): MatId {
    return this.mat === 'crisp' && this.shell.gone ? 'mochi' : this.family
  }

  // The stage

  setStage(W: number, H: number) {
    if (!W || !H) return
    const R = Math.round(Math.min(0.33 * W, 0.3 * H))
    Object.assign(this, {W, H})
    if (this.R0 && Math.abs(R - this.R0) <= 1) return
    const scale = this.R0 ? R / this.R0 : 1
    for (let i = 0; i < K; i++) {
      this.u[i]! *= scale
      this.m[i]! *= scale
    }
    this.R0 = R
    this.shell.rebuild()
    const {x, y} = this.findPlace()
    this.Rr ||= this.Rt
    for (const place of [this.C, this.Cb]) Object.assign(place, {x, y})
  }

  /** The sheet covers so much of the stage; nothing, when it is closed. */
  setSheet(covered?: number) {
    this.covered = covered
  }

  private findPlace(): Point {
    const {W, H, R0, covered} = this
    const vis = covered === undefined ? H : Math.max(140, H - Math.max(0, covered))
    const y = covered === undefined ? H / 2 : vis / 2 + 2
    const scale = covered === undefined ? 1 : Math.min(1, (0.4 * vis) / (1.12 * R0))
    this.stageVis = Math.min(H, 2 * y)
    // Anger blows it up.
    this.Rt = R0 * scale * (1 + 0.0012 * this.anger) * (this.mat === 'cloud' ? 0.9 : 1)
    return {x: W / 2 + this.pullShift.x, y: y + this.pullShift.y}
  }

  // What it is made of

  selectMat(mat: MatId, kind: ShellKind = 'choc') {
    const {knobs, flavor} = materialOf(mat)
    this.view.setState({
      mat,
      crispKind: mat === 'crisp' ? kind : 'choc',
      knobs,
      flavor: mat === 'gel' ? GEL[this.gelShape].flavor : flavor,
      peeled: false,
    })
    this.P = deriveFor(mat, knobs)
    this.shell.reset()
    this.resetShape()
    this.toast({line: mat === 'crisp' && kind !== 'choc' ? kind : mat})
    this.haptic('selection')
  }

  setKnob(name: keyof SquishKnobs, value: number) {
    const knobs = {...this.view.getState().knobs, [name]: value}
    this.P = derive(knobs)
    this.view.setState({mat: 'custom', knobs})
  }

  setFlavor(flavor: Flavor) {
    this.view.setState({flavor, mat: this.mat === 'crisp' ? 'crisp' : 'custom'})
  }

  /** Brings back a feel without a word. */
  restore(mat: Mat, feel: SquishKnobs, flavor: Flavor) {
    const knobs = mat === 'custom' ? feel : materialOf(mat).knobs
    this.view.setState({mat, knobs, flavor, peeled: false})
    this.P = deriveFor(mat, knobs)
    this.shell.reset()
    this.resetShape()
  }

  private resetShape() {
    this.m.fill(0)
    this.pushPrev.fill(0)
    for (let i = 0; i < K; i++) this.v[i]! *= 0.3
    this.dimples = []
    this.fingers.clear()
    this.gesture = undefined
  }

  // Fingers

  down({id, x, y, time}: Finger) {
    if (!this.W) return
    this.up(id, time)
    putDown(this, id, {x, y})
  }

  move({id, x, y, time}: Finger) {
    this.now = time
    const finger = this.fingers.get(id)
    if (finger) moveFinger(this, finger, {x, y})
  }

  up(id: number, time: number) {
    this.now = time
    const finger = this.fingers.get(id)
    if (finger) releaseFinger(this, finger)
  }

  /** It counts, and calms. `strength` runs from 0 to 1. */
  squeezed(strength: number, finger: SquishFinger) {
    const {C, Rr, now, shell} = this
    const {anger, count} = this.view.getState()
    if (MILESTONES.includes(count + 1)) this.toast({mile: count + 1})
    if (strength >= 0.7 && now >= shell.quietUntil) {
      const x = clamp(finger.x, C.x - 0.7 * Rr, C.x + 0.7 * Rr)
      this.float({word: this.squeezeWord()}, x, C.y - Rr - 6)
    }
    const drop = Math.round(1 + 4 * Math.min(1, strength) + (this.fingers.size ? 1 : 0))
    const left = Math.max(0, anger - drop)
    this.view.setState({count: count + 1, anger: left})
    if (!anger) return
    if (strength >= 0.6) this.letAir()
    if (left) return
    this.happyUntil = now + HAPPY_MS
    this.haptic('success')
    this.sound('win')
    this.float('soft', C.x, C.y - Rr - 10, true)
  }

  private squeezeWord(): SqueezeWord {
    const {mat, crispKind, knobs} = this.view.getState()
    if (mat === 'custom') {
      if (knobs.stick > 0.7) return 'mochi'
      if (knobs.speed < 0.3) return 'clay'
      return knobs.wobble > 0.85 ? 'water' : 'jelly'
    }
    if (mat !== 'crisp') return mat
    if (this.shell.gone) return 'mochi'
    return crispKind === 'choc' ? 'crisp' : crispKind
  }

  private letAir() {
    const {C, Rr} = this
    this.cues.tell({kind: 'puffs', x: C.x, y: C.y - 0.95 * Rr, radius: Rr})
    this.sound('puff')
  }

  /** The shell has come off whole. */
  peeled() {
    const {C, Rr, now, anger} = this
    this.P = derive(CRISP_IN)
    this.m.fill(0)
    this.dimples = []
    this.haptic('success')
    this.playSnd('crisp', 'crumble')
    this.float('crunch', C.x, C.y - Rr - 10, true)
    const left = Math.max(0, anger - 12)
    this.view.setState({knobs: CRISP_IN, anger: left, peeled: true})
    if (anger) {
      this.letAir()
      if (!left) {
        this.happyUntil = now + HAPPY_MS
        this.sound('win')
      }
    }
    this.toast('peeled')
  }

  // What it says

  haptic(style: HapticEffect) {
    const urgent = style === 'success' || style === 'rigid'
    if (!urgent && this.now - this.hapticAt < HAPTIC_GAP) return
    this.hapticAt = this.now
    this.cues.tell({kind: 'haptic', style})
  }

  /** In its own voice. The shell has one too, and speaks for itself. */
  sound(event: SquishSound, gain = 1, finger?: SquishFinger) {
    if (event === 'puff' || event === 'win' || event === 'spin')
      return this.cues.tell({kind: 'sound', family: 'shared', event, gain: 1})
    const {family, shell} = this
    const soft = family === 'crisp' && (shell.gone || finger?.crisp?.soft)
    if (family === 'crisp' && !soft && ['press', 'sink', 'full', 'tap'].includes(event)) return
    this.playSnd(soft ? 'mochi' : family, event, gain)
  }

  playSnd(family: MatId, event: SquishSound, gain = 1) {
    const heard = event === 'sink' ? 0.7 + 0.5 * gain : event === 'wob' ? clamp(gain, 0.25, 1) : 1
    this.cues.tell({kind: 'sound', family, event, gain: heard})
  }

  float(text: FloatWord, x: number, y: number, big = false) {
    this.cues.tell({kind: 'float', text, x, y, big})
  }

  private toast(text: SquishToast) {
    this.cues.tell({kind: 'toast', text})
  }

  // Time

  /** One display frame. True when the blob looks different. */
  frame(now: number) {
    const dt = Math.min(0.05, (now - (this.framedAt ?? now)) / 1000)
    this.framedAt = this.now = now
    if (!this.R0) return false
    this.glide(dt)
    const felt = applyFingers(this)
    this.shell.tick(now)
    moveBody(this, dt)
    spinOn(this, dt)
    this.rub = Math.max(0, this.rub - 2 * dt)
    this.watchWobble()
    return lookAt(this, dt, felt)
  }

  /** Its middle follows slowly, and recoils from every push. */
  private glide(dt: number) {
    const {C, Cb, nudge, sq, P} = this
    const place = this.findPlace()
    this.Rr += (this.Rt - this.Rr) * Math.min(1, 5 * dt)
    Cb.x += (place.x - Cb.x) * Math.min(1, 7 * dt)
    Cb.y += (place.y - Cb.y) * Math.min(1, 7 * dt)
    const damping = 26 * clamp(P.zeta, 0.28, 1.1)
    nudge.vx += (169 * (nudge.tx - nudge.x) - damping * nudge.vx) * dt
    nudge.vy += (169 * (nudge.ty - nudge.y) - damping * nudge.vy) * dt
    nudge.x += nudge.vx * dt
    nudge.y += nudge.vy * dt
    C.x = Cb.x + nudge.x
    C.y = Cb.y + nudge.y + sq.b * this.Rr
  }

  /** What has been let go swings, and each swing is felt. */
  private watchWobble() {
    const {wob, now, fingers, P, u, m, v, Rr} = this
    if (!wob) return
    if (fingers.size || now - wob.t0 > 2600) {
      this.wob = undefined
      return
    }
    const sign = Math.sign(v[wob.idx]!)
    if (!sign || sign === wob.sign) return
    wob.sign = sign
    const swing = Math.abs(u[wob.idx]! - m[wob.idx]!) / Rr
    if (swing <= 0.03 || now - wob.last <= 70 || !P.wobStyle) return
    wob.last = now
    this.haptic(P.wobStyle)
    this.sound('wob', Math.min(1, 6 * swing))
  }
}
