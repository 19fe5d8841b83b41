import {createStore} from 'zustand'
import {clamp} from '../../services/numbers.ts'
import type {Cues} from '../toy/Cues.ts'
import type {BlobMaterial} from './BlobMaterial.ts'
import type {BlobPlace} from './BlobPlace.ts'
import type {FloatWord, SquishClock, SquishCue} from './squishCues.ts'

const MILESTONES = [10, 25, 50, 100, 200]
const HAPPY_MS = 2600
/** How long no squeeze brings up a word after the shell has burst off, in ms. */
const QUIET_MS = 1500

/** How angry it is, and what makes it happy or dizzy. */
export class Temper {
  readonly view = createStore(() => ({anger: 80, count: 0}))
  private happyUntil = 0
  private dizzyUntil = 0
  private quietUntil = 0

  constructor(
    private readonly clock: SquishClock,
    private readonly cues: Cues<SquishCue>,
    private readonly material: BlobMaterial,
    private readonly place: BlobPlace,
  ) {}

  get anger() {
    return this.view.getState().anger
  }

  get isHappy() {
    return this.clock.now < this.happyUntil
  }

  get isDizzy() {
    return this.clock.now < this.dizzyUntil
  }

  cheer(ms: number) {
    this.happyUntil = Math.max(this.happyUntil, this.clock.now + ms)
  }

  makeDizzy(ms: number) {
    const {middle, radius} = this.place
    this.dizzyUntil = this.clock.now + ms
    this.float('dizzy', middle.x + 0.4 * radius, middle.y - radius - 6)
    this.material.haptic('soft')
  }

  /**
   * Counts a squeeze, and calms the blob. `strength` runs from 0 to 1; `isHeld` means that other fingers are still
   * down.
   */
  squeezed(strength: number, x: number, isHeld: boolean) {
    const {middle, radius} = this.place
    const {anger, count} = this.view.getState()
    if (MILESTONES.includes(count + 1)) this.cues.tell({kind: 'toast', text: {mile: count + 1}})
    if (strength >= 0.7 && this.clock.now >= this.quietUntil) {
      const at = clamp(x, middle.x - 0.7 * radius, middle.x + 0.7 * radius)
      this.float({word: this.material.squeezeWord}, at, middle.y - radius - 6)
    }
    const drop = Math.round(1 + 4 * Math.min(1, strength) + (isHeld ? 1 : 0))
    const left = Math.max(0, anger - drop)
    this.view.setState({count: count + 1, anger: left})
    if (!anger) return
    if (strength >= 0.6) this.letAir(!left)
    if (left) return
    this.cheer(HAPPY_MS)
    this.material.haptic('success')
    this.material.playSnd('shared', 'win')
    this.float('soft', middle.x, middle.y - radius - 10, true)
  }

  celebratePeeling() {
    const {middle, radius} = this.place
    const {anger} = this
    this.quietUntil = this.clock.now + QUIET_MS
    this.material.haptic('success')
    this.material.playSnd('crisp', 'crumble')
    this.float('crunch', middle.x, middle.y - radius - 10, true)
    const left = Math.max(0, anger - 12)
    this.view.setState({anger: left})
    if (anger) {
      this.letAir(true)
      if (!left) {
        this.cheer(HAPPY_MS)
        this.material.playSnd('shared', 'win')
      }
    }
    this.cues.tell({kind: 'toast', text: 'peeled'})
  }

  /** Lets puffs of air out: with `aside` at both sides, so that they don't rise through a big word. */
  private letAir(aside: boolean) {
    const {middle, radius} = this.place
    this.cues.tell({kind: 'puffs', x: middle.x, y: middle.y - 0.95 * radius, radius, aside})
    this.material.playSnd('shared', 'puff')
  }

  private float(text: FloatWord, x: number, y: number, big = false) {
    this.cues.tell({kind: 'float', text, x, y, big})
  }
}

export function angerStage(anger: number) {
  if (anger >= 80) return 'fuming'
  if (anger >= 55) return 'puffed'
  if (anger >= 30) return 'half'
  return anger > 0 ? 'almost' : 'soft'
}
