import type {Finger} from '../../platform/touch.ts'
import {Cues} from '../toy/Cues.ts'
import {BlobFace} from './BlobFace.ts'
import {BlobLook} from './BlobLook.ts'
import {BlobMaterial} from './BlobMaterial.ts'
import {BlobPlace} from './BlobPlace.ts'
import {Body} from './Body.ts'
import {CrispShell} from './CrispShell.ts'
import {Fingers} from './Fingers.ts'
import {Kneading} from './Kneading.ts'
import type {Flavor, Mat, MatId, ShellKind, SquishKnobs} from './materials.ts'
import type {SquishCue} from './squishCues.ts'
import {Temper} from './Temper.ts'

const DIZZY_MS = 1800

/**
 * A soft body with a temper. Each of its parts changes only its own state, and reads that of the others. Lengths are in
 * units of the stage, angles in radians, clockwise from the right, and times in ms.
 *
 * A new move of the hand goes into `SquishFinger`, or into `Fingers` if it needs several fingers or ends as they lift.
 * A new material begins in `MATS`, a new face in `EXPRESSIONS`: the type check names what they still lack.
 */
export class SquishEngine {
  readonly clock = {now: 0}
  readonly cues = new Cues<SquishCue>()
  readonly material: BlobMaterial = new BlobMaterial(this.clock, this.cues)
  private readonly kneading: Kneading = new Kneading()
  readonly place: BlobPlace = new BlobPlace(this.clock, this.material, this.kneading)
  readonly body: Body = new Body(this.clock, this.place, this.material, this.kneading)
  readonly temper: Temper = new Temper(this.clock, this.cues, this.material, this.place)
  readonly shell: CrispShell = new CrispShell(
    this.clock,
    this.place,
    this.material,
    this.body,
    () => this.peeled(),
  )
  readonly fingers: Fingers = new Fingers(this, this.temper)
  readonly face: BlobFace = new BlobFace(this.temper, this.body)
  readonly look: BlobLook = new BlobLook(this)
  private framedAt: number | undefined

  setStage(width: number, height: number) {
    const before = this.place.restRadius
    if (!this.place.setSize(width, height, this.temper.anger)) return
    if (before) this.body.scale(this.place.restRadius / before)
    this.shell.rebuild()
  }

  // What it is made of

  selectMat(mat: MatId, kind: ShellKind = 'choc') {
    this.material.select(mat, kind)
    this.renew()
    this.cues.tell({kind: 'toast', text: {line: mat === 'crisp' && kind !== 'choc' ? kind : mat}})
    this.material.haptic('selection')
  }

  /** Brings back a feel without showing a message. */
  restore(mat: Mat, knobs: SquishKnobs, flavor: Flavor) {
    this.material.restore(mat, knobs, flavor)
    this.renew()
  }

  private renew() {
    this.shell.reset()
    this.body.renew()
    this.fingers.cancelAll()
  }

  private peeled() {
    this.material.peel()
    this.body.smoothOut()
    this.temper.celebratePeeling()
  }

  // Fingers

  down(finger: Finger) {
    if (!this.place.width) return
    this.clock.now = finger.time
    this.fingers.down(finger)
  }

  move(finger: Finger) {
    this.clock.now = finger.time
    this.fingers.move(finger)
  }

  up({id, time}: Pick<Finger, 'id' | 'time'>) {
    this.clock.now = time
    this.fingers.up(id)
  }

  /**
   * Whether nothing is left that could change by itself later, such as a dent that fades slowly. What changes in this
   * very frame is up to `frame`.
   */
  get rests() {
    const {fingers, body, temper} = this
    return fingers.rest && body.isSmooth && !temper.isHappy && !temper.isDizzy
  }

  /** One display frame. Returns true when the blob looks different. */
  frame(now: number) {
    const {place, body, temper, fingers, shell, face, look} = this
    const dt = Math.min(0.05, (now - (this.framedAt ?? now)) / 1000)
    this.framedAt = this.clock.now = now
    if (!place.restRadius) return false
    place.glide(dt, temper.anger, body.squash)
    fingers.frame(dt)
    if (body.frame(dt)) temper.makeDizzy(DIZZY_MS)
    face.frame()
    look.frame()
    shell.frame(dt, look.shown)
    return look.hasChanged()
  }
}
