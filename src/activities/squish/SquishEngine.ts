import type {Finger} from '../../platform/touch.ts'
import {Cues} from '../toy/Cues.ts'
import {BlobLook} from './BlobLook.ts'
import {BlobMaterial} from './BlobMaterial.ts'
import {Body} from './Body.ts'
import {CrispShell} from './CrispShell.ts'
import {Fingers} from './Fingers.ts'
import type {Flavor, Mat, MatId, ShellKind, SquishKnobs} from './materials.ts'
import {SquishStage} from './SquishStage.ts'
import type {SquishClock, SquishCue} from './squishCues.ts'
import {Temper} from './Temper.ts'

const DIZZY_MS = 1800

/**
 * A soft body with a temper. Each of its parts changes only itself, and asks the others. Lengths are in units of the
 * stage, angles in radians from the right clockwise, moments in ms.
 */
export class SquishEngine {
  private readonly ownClock = {now: 0}
  readonly clock: SquishClock = this.ownClock
  readonly cues = new Cues<SquishCue>()
  readonly stage: Readonly<SquishStage> = new SquishStage()
  readonly material: Readonly<BlobMaterial> = new BlobMaterial(this.clock, this.cues)
  readonly body: Readonly<Body> = new Body(this.clock, this.stage, this.material)
  readonly temper: Readonly<Temper> = new Temper(this.clock, this.cues, this.material, this.body)
  readonly shell: Readonly<CrispShell> = new CrispShell(
    this.clock,
    this.stage,
    this.material,
    this.body,
    () => this.peeled(),
  )
  readonly fingers: Readonly<Fingers> = new Fingers(this, this.temper)
  readonly look: Readonly<BlobLook> = new BlobLook(
    this.material,
    this.temper,
    this.body,
    this.shell,
  )
  private framedAt: number | undefined

  setStage(width: number, height: number) {
    if (!this.stage.setSize(width, height)) return
    this.body.fit(this.temper.anger)
    this.shell.rebuild()
  }

  // What it is made of

  selectMat(mat: MatId, kind: ShellKind = 'choc') {
    this.material.select(mat, kind)
    this.renew()
    this.cues.tell({kind: 'toast', text: {line: mat === 'crisp' && kind !== 'choc' ? kind : mat}})
    this.material.haptic('selection')
  }

  /** Brings back a feel without a word. */
  restore(mat: Mat, knobs: SquishKnobs, flavor: Flavor) {
    this.material.restore(mat, knobs, flavor)
    this.renew()
  }

  private renew() {
    this.shell.reset()
    this.body.renew()
    this.fingers.clear()
  }

  private peeled() {
    this.material.peel()
    this.body.smoothOut()
    this.temper.peeled()
  }

  // Fingers

  down(finger: Finger) {
    if (!this.stage.width) return
    this.up(finger.id, finger.time)
    this.fingers.down(finger)
  }

  move(finger: Finger) {
    this.ownClock.now = finger.time
    this.fingers.move(finger)
  }

  up(id: number, time: number) {
    this.ownClock.now = time
    this.fingers.up(id)
  }

  /** One display frame. True when the blob looks different. */
  frame(now: number) {
    const {body, temper, fingers, shell, look} = this
    const dt = Math.min(0.05, (now - (this.framedAt ?? now)) / 1000)
    this.framedAt = this.ownClock.now = now
    if (!body.restRadius) return false
    body.glide(dt, temper.anger)
    fingers.frame(dt)
    if (body.frame(dt)) temper.makeDizzy(DIZZY_MS)
    look.frame()
    shell.frame(dt, look.shown)
    return look.hasChanged()
  }
}
