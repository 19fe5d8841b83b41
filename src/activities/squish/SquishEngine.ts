import {createStore} from 'zustand'
import type {HapticEffect} from '../../platform/phone.ts'
import type {Finger} from '../../platform/touch.ts'
import {clamp} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import {Cues} from '../toy/Cues.ts'
import {CrispShell} from './CrispShell.ts'
import type {Dimple} from './dimples.ts'
import {type Gesture, moveFinger, putDown, releaseFinger, type SquishFinger} from './fingers.ts'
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
import {applyFingers, type PressSpot} from './pressing.ts'
import {NODES, ring} from './ring.ts'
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
  physics: SquishPhysics = derive(MATS.jelly.knobs)
  calm = false

  // Where it is
  width = 0
  height = 0
  /** Its radius: at rest, as it should be, and now. */
  restRadius = 0
  wantedRadius = 0
  radius = 0
  /** Height of the stage that no sheet covers. */
  visibleHeight = 0
  private covered: number | undefined
  /** Its middle: now, and without the recoil. */
  readonly middle = {x: 0, y: 0}
  private readonly steadyMiddle = {x: 0, y: 0}
  /** It leans back from who pulls at it. */
  readonly pullShift = {x: 0, y: 0}
  readonly nudge = {x: 0, y: 0, vx: 0, vy: 0, wantedX: 0, wantedY: 0}

  // Its outline, node by node
  /** Beyond its radius, and how fast that changes. */
  readonly offsets = ring()
  readonly speeds = ring()
  /** The shape it remembers, now and before the last touch. */
  readonly memory = ring()
  readonly memoryBefore = ring()
  /** What fingers do to it in this frame: bounds, bulges and how much each node is pressed or pulled. */
  readonly lowest = ring()
  readonly highest = ring()
  readonly bulges = ring()
  readonly lastBulges = ring()
  readonly pressed = ring()
  readonly pulled = ring()
  /** Squashed as a whole: how far, how fast, and how far it should be. */
  readonly squash = {amount: 0, speed: 0, wanted: 0}
  readonly spin: Spin = {angle: 0, speed: 0, turns: 0, on: false, lap: 0}
  /** Of the water in it. */
  readonly slosh = {angle: 0, speed: 0}

  // Touch
  readonly fingers = new Map<number, SquishFinger>()
  dimples: Dimple[] = []
  spots: PressSpot[] = []
  gesture: Gesture | undefined
  isPressed = false
  isPulled = false
  touchEnd = -Infinity
  /** How much it has been rubbed lately, and since that was felt. */
  rubbed = 0
  unfeltRub = 0
  /** The node that swings farthest after a release. */
  wobble: {node: number; since: number; feltAt: number; sign: number} | undefined

  dizzyUntil = 0
  happyUntil = 0
  freezeUntil = 0
  shake: {since: number; angle: number} | undefined
  private hapticAt = -Infinity
  /** Of the last touch or frame. */
  now = 0
  private framedAt: number | undefined

  readonly look: BlobLook = newLook()
  readonly shell = new CrispShell(this)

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

  setStage(width: number, height: number) {
    if (!width || !height) return
    this.width = width
    this.height = height
    const radius = Math.round(Math.min(0.33 * width, 0.3 * height))
    if (this.restRadius && Math.abs(radius - this.restRadius) <= 1) return
    const scale = this.restRadius ? radius / this.restRadius : 1
    for (let i = 0; i < NODES; i++) {
      this.offsets[i]! *= scale
      this.memory[i]! *= scale
    }
    this.restRadius = radius
    this.shell.rebuild()
    const {x, y} = this.findPlace()
    this.radius ||= this.wantedRadius
    for (const place of [this.middle, this.steadyMiddle]) Object.assign(place, {x, y})
  }

  /** The sheet covers so much of the stage; nothing, when it is closed. */
  setSheet(covered?: number) {
    this.covered = covered
  }

  private findPlace(): Point {
    const {width, height, restRadius, covered} = this
    const vis = covered === undefined ? height : Math.max(140, height - Math.max(0, covered))
    const y = covered === undefined ? height / 2 : vis / 2 + 2
    const scale = covered === undefined ? 1 : Math.min(1, (0.4 * vis) / (1.12 * restRadius))
    this.visibleHeight = Math.min(height, 2 * y)
    // Anger blows it up.
    this.wantedRadius =
      restRadius * scale * (1 + 0.0012 * this.anger) * (this.mat === 'cloud' ? 0.9 : 1)
    return {x: width / 2 + this.pullShift.x, y: y + this.pullShift.y}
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
    this.physics = deriveFor(mat, knobs)
    this.shell.reset()
    this.resetShape()
    this.toast({line: mat === 'crisp' && kind !== 'choc' ? kind : mat})
    this.haptic('selection')
  }

  setKnob(name: keyof SquishKnobs, value: number) {
    const knobs = {...this.view.getState().knobs, [name]: value}
    this.physics = derive(knobs)
    this.view.setState({mat: 'custom', knobs})
  }

  setFlavor(flavor: Flavor) {
    this.view.setState({flavor, mat: this.mat === 'crisp' ? 'crisp' : 'custom'})
  }

  /** Brings back a feel without a word. */
  restore(mat: Mat, feel: SquishKnobs, flavor: Flavor) {
    const knobs = mat === 'custom' ? feel : materialOf(mat).knobs
    this.view.setState({mat, knobs, flavor, peeled: false})
    this.physics = deriveFor(mat, knobs)
    this.shell.reset()
    this.resetShape()
  }

  private resetShape() {
    this.memory.fill(0)
    this.lastBulges.fill(0)
    for (let i = 0; i < NODES; i++) this.speeds[i]! *= 0.3
    this.dimples = []
    this.fingers.clear()
    this.gesture = undefined
  }

  // Fingers

  down({id, x, y, time}: Finger) {
    if (!this.width) return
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
    const {middle, radius, now, shell} = this
    const {anger, count} = this.view.getState()
    if (MILESTONES.includes(count + 1)) this.toast({mile: count + 1})
    if (strength >= 0.7 && now >= shell.quietUntil) {
      const x = clamp(finger.x, middle.x - 0.7 * radius, middle.x + 0.7 * radius)
      this.float({word: this.squeezeWord()}, x, middle.y - radius - 6)
    }
    const drop = Math.round(1 + 4 * Math.min(1, strength) + (this.fingers.size ? 1 : 0))
    const left = Math.max(0, anger - drop)
    this.view.setState({count: count + 1, anger: left})
    if (!anger) return
    if (left) {
      // Not the last time, when it would rise through the word.
      if (strength >= 0.6) this.letAir()
      return
    }
    this.happyUntil = now + HAPPY_MS
    this.haptic('success')
    this.sound('win')
    this.float('soft', middle.x, middle.y - radius - 10, true)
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
    const {middle, radius} = this
    this.cues.tell({kind: 'puffs', x: middle.x, y: middle.y - 0.95 * radius, radius})
    this.sound('puff')
  }

  /** The shell has come off whole. */
  peeled() {
    const {middle, radius, now, anger} = this
    this.physics = derive(CRISP_IN)
    this.memory.fill(0)
    this.dimples = []
    this.haptic('success')
    this.playSnd('crisp', 'crumble')
    this.float('crunch', middle.x, middle.y - radius - 10, true)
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
    const soft = family === 'crisp' && (shell.gone || finger?.onShell?.soft)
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
    if (!this.restRadius) return false
    this.glide(dt)
    const felt = applyFingers(this)
    this.shell.tick(now)
    moveBody(this, dt)
    spinOn(this, dt)
    this.rubbed = Math.max(0, this.rubbed - 2 * dt)
    this.watchWobble()
    return lookAt(this, dt, felt)
  }

  /** Its middle follows slowly, and recoils from every push. */
  private glide(dt: number) {
    const {middle, steadyMiddle, nudge, squash, physics} = this
    const place = this.findPlace()
    this.radius += (this.wantedRadius - this.radius) * Math.min(1, 5 * dt)
    steadyMiddle.x += (place.x - steadyMiddle.x) * Math.min(1, 7 * dt)
    steadyMiddle.y += (place.y - steadyMiddle.y) * Math.min(1, 7 * dt)
    const damping = 26 * clamp(physics.dampingRatio, 0.28, 1.1)
    nudge.vx += (169 * (nudge.wantedX - nudge.x) - damping * nudge.vx) * dt
    nudge.vy += (169 * (nudge.wantedY - nudge.y) - damping * nudge.vy) * dt
    nudge.x += nudge.vx * dt
    nudge.y += nudge.vy * dt
    middle.x = steadyMiddle.x + nudge.x
    middle.y = steadyMiddle.y + nudge.y + squash.amount * this.radius
  }

  /** What has been let go swings, and each swing is felt. */
  private watchWobble() {
    const {wobble, now, fingers, physics, offsets, memory, speeds, radius} = this
    if (!wobble) return
    if (fingers.size || now - wobble.since > 2600) {
      this.wobble = undefined
      return
    }
    const sign = Math.sign(speeds[wobble.node]!)
    if (!sign || sign === wobble.sign) return
    wobble.sign = sign
    const swing = Math.abs(offsets[wobble.node]! - memory[wobble.node]!) / radius
    if (swing <= 0.03 || now - wobble.feltAt <= 70 || !physics.wobbleStyle) return
    wobble.feltAt = now
    this.haptic(physics.wobbleStyle)
    this.sound('wob', Math.min(1, 6 * swing))
  }
}
