import {createStore} from 'zustand'
import type {HapticEffect} from '../../platform/PhoneApi.ts'
import {clamp} from '../../services/numbers.ts'
import type {Cues} from '../toy/Cues.ts'
import {
  CRISP_IN,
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
} from './materials.ts'
import {derive, deriveFor} from './physics.ts'
import type {SqueezeWord, SquishClock, SquishCue, SquishSound} from './squishCues.ts'

const HAPTIC_GAP = 28

/** What the blob is made of, and so how it moves, how it sounds, and how it feels under a finger. */
export class BlobMaterial {
  readonly view = createStore(() => ({
    mat: 'jelly' as Mat,
    crispKind: 'choc' as ShellKind,
    knobs: MATS.jelly.knobs as SquishKnobs,
    flavor: 'soda' as Flavor,
    peeled: false,
  }))
  readonly gelShape: GelShape = 'toast'
  physics = derive(MATS.jelly.knobs)
  private hapticAt = -Infinity

  constructor(
    private readonly clock: SquishClock,
    private readonly cues: Cues<SquishCue>,
  ) {}

  get mat() {
    return this.view.getState().mat
  }

  get crispKind() {
    return this.view.getState().crispKind
  }

  /** The material that it behaves like. For a custom feel, that is the nearest one. */
  get family(): MatId {
    const {mat, knobs} = this.view.getState()
    return mat === 'custom' ? nearestMat(knobs) : mat
  }

  /** The material that it looks like. Where a shell has come off, its soft inside shows. */
  get lookFam(): MatId {
    return this.isPeeled ? 'mochi' : this.family
  }

  /** Whether all of its shell has come off. */
  get isPeeled() {
    return this.view.getState().peeled
  }

  get squeezeWord(): SqueezeWord {
    const {mat, crispKind, knobs, peeled} = this.view.getState()
    if (mat === 'custom') {
      if (knobs.stick > 0.7) return 'mochi'
      if (knobs.speed < 0.3) return 'clay'
      return knobs.wobble > 0.85 ? 'water' : 'jelly'
    }
    if (mat !== 'crisp') return mat
    if (peeled) return 'mochi'
    return crispKind === 'choc' ? 'crisp' : crispKind
  }

  // Choosing it

  select(mat: MatId, kind: ShellKind) {
    const {knobs, flavor} = materialOf(mat)
    this.view.setState({
      mat,
      crispKind: mat === 'crisp' ? kind : 'choc',
      knobs,
      flavor: mat === 'gel' ? GEL[this.gelShape].flavor : flavor,
      peeled: false,
    })
    this.physics = deriveFor(mat, knobs)
  }

  restore(mat: Mat, feel: SquishKnobs, flavor: Flavor) {
    const knobs = mat === 'custom' ? feel : materialOf(mat).knobs
    this.view.setState({mat, knobs, flavor, peeled: false})
    this.physics = deriveFor(mat, knobs)
  }

  setKnob(name: keyof SquishKnobs, value: number) {
    const knobs = {...this.view.getState().knobs, [name]: value}
    this.physics = derive(knobs)
    this.view.setState({mat: 'custom', knobs, peeled: false})
  }

  setFlavor(flavor: Flavor) {
    this.view.setState({flavor, mat: this.mat === 'crisp' ? 'crisp' : 'custom'})
  }

  /** Call when the shell is off: from now on it is made of what was inside. */
  peel() {
    this.physics = derive(CRISP_IN)
    this.view.setState({knobs: CRISP_IN, peeled: true})
  }

  // Hearing and feeling it

  haptic(style: HapticEffect) {
    const {now} = this.clock
    const urgent = style === 'success' || style === 'rigid'
    if (!urgent && now - this.hapticAt < HAPTIC_GAP) return
    this.hapticAt = now
    this.cues.tell({kind: 'haptic', style})
  }

  /**
   * Plays a sound of its material. A shell has its own sounds for how it cracks, so presses are silent on it, but not
   * where it is `open`.
   */
  sound(event: SquishSound, gain = 1, open = false) {
    const {family} = this
    const soft = family === 'crisp' && (this.isPeeled || open)
    if (family === 'crisp' && !soft && ['press', 'sink', 'full', 'tap'].includes(event)) return
    this.playSnd(soft ? 'mochi' : family, event, gain)
  }

  playSnd(family: MatId | 'shared', event: SquishSound, gain = 1) {
    const heard = event === 'sink' ? 0.7 + 0.5 * gain : event === 'wob' ? clamp(gain, 0.25, 1) : 1
    this.cues.tell({kind: 'sound', family, event, gain: heard})
  }
}
