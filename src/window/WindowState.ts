import {ease} from '../platform/curves.ts'
import {Val} from '../platform/values.ts'
import {dropPicture} from '../services/drawing.ts'
import {curtainBusy, isRaised, makeCurtain, stepCurtain} from './curtain.ts'
import {loadWindowImage, paneImageNames} from './images.ts'
import {
  AFTER_RAIN_SECONDS,
  CLEAR_SECONDS,
  kidsClear,
  RAIN_SECONDS,
  willSwitch,
} from './sceneChange.ts'
import {
  comboFromKey,
  comboKey,
  dayKey,
  nextCombo,
  nowCombo,
  TODS,
  type WindowCombo,
} from './scenes.ts'
import type {WindowNews} from './WindowPainter.ts'
import {loadWindowScene, saveWindowScene} from './windowScene.ts'
import {TAU} from './world.ts'

const RAIN_CHANCE = 0.25
/** In seconds. */
const CROSS_FADE = 8
/** After each picture that isn't needed yet, in ms: the phone has other things to do. */
const PAUSE = 250
/** A stall never makes the land jump. In seconds. */
const LONGEST_FRAME = 0.1

/** The cord gets a little nudge so often. */
const SWING_SECONDS = 2.444

type Scene = {id: number; combo: WindowCombo; rain: boolean; ready: boolean}

/** How far the day has come, in scenes: it runs from one moment to another. */
type LightClock = {t0: number; tau0: number; t1: number; tau1: number}

type Host = {
  tell(news: WindowNews, ...lent: Transferable[]): void
  /** Another scene shows now. */
  onScene(combo: WindowCombo): void
  /** Nothing moves. */
  reduced: boolean
}

/** A journey: which scene shows, and when the next one comes. What there is to see is told to the painter. */
export class WindowState {
  readonly curtain = makeCurtain()
  /** How far the curtain hangs, and how its cord swings, in degrees. */
  readonly drawn = new Val(0)
  readonly swing = new Val(0)
  /** Seconds on the way. */
  private t = 0
  private top: {combo: WindowCombo; settledAt: number} | undefined
  private next: Scene | undefined
  private scenes = 0
  private readonly day = dayKey()
  /** The children have been in sight since the last change. */
  private passed = false
  /** The curtain hides the glass, behind which the scene shall change. */
  private wantSwap = false
  /** The scene came while the children may have been in sight, and they don't count. */
  private waitClear = false
  private fade: {id: number; from: number} | undefined
  private clock: LightClock = {t0: 0, tau0: 0, t1: 40, tau1: 1}
  private step = 0
  private last: number | undefined
  private closed = false

  constructor(readonly host: Host) {}

  /** Settles when there is something to see. */
  async open() {
    const stored = await loadWindowScene()
    const last = stored?.day === this.day ? comboFromKey(stored.last) : null
    const combo = last ? nextCombo(last) : nowCombo()
    this.save(combo)
    await this.prepare(combo, 0)
    if (!this.closed) this.reveal(0, this.next!.rain)
  }

  close() {
    this.closed = true
  }

  /** The next frame goes on from where the journey stands, however long it was away. */
  rest() {
    this.last = undefined
  }

  frame(now: number) {
    const dt = this.last === undefined ? 0 : Math.min(LONGEST_FRAME, (now - this.last) / 1000)
    this.last = now
    this.moveCurtain(dt)
    if (!this.top) return
    this.t += dt
    this.show(dt)
    if (this.wantSwap) this.curtainSwap()
    else this.tick()
  }

  /** A finger on the glass, in units of the land. */
  tap(x: number, y: number) {
    if (isRaised(this.curtain)) this.host.tell({tap: {x, y}})
  }

  private moveCurtain(dt: number) {
    const {curtain, fade} = this
    stepCurtain(curtain, dt)
    this.drawn.set(curtain.v)
    const since = this.t % SWING_SECONDS
    const swings = curtain.v < 0.01 && !curtain.drag
    this.swing.set(swings ? 5 * Math.exp(-since / 0.7) * Math.sin(1.25 * TAU * since) : 0)
    if (!curtain.covered) return
    curtain.covered = false
    this.wantSwap = true
    if (fade) this.settle(fade.id)
  }

  private show(dt: number) {
    const {t, fade} = this
    const part = fade ? (t - fade.from) / CROSS_FADE : 1
    const tau = this.host.reduced ? undefined : tauAt(this.clock, t)
    this.host.tell({t, dt, tau, opacity: ease.inOut(ease.quad)(Math.min(1, part))})
    if (fade && part >= 1) this.settle(fade.id)
  }

  /** Behind the curtain there is another view each time. */
  private curtainSwap() {
    const {curtain, next} = this
    if (curtain.v < 0.6) this.wantSwap = false
    else if (next?.ready && curtain.v >= 0.999) {
      this.wantSwap = false
      this.waitClear = true
      this.reveal(0, next.rain)
    }
  }

  /** On to the next scene by itself, once the children have passed. */
  private tick() {
    const {t, top, next} = this
    if (this.fade || !top || curtainBusy(this.curtain)) return
    const clear = kidsClear(t, 0)
    if (this.waitClear) this.waitClear = !clear
    else if (!clear) this.passed = true
    else if (this.passed && next?.ready && t > top.settledAt && kidsClear(t, CLEAR_SECONDS))
      this.reveal(CROSS_FADE, false)
  }

  private reveal(seconds: number, rain: boolean) {
    const {t, next} = this
    if (!next) return
    const {id, combo} = next
    const first = !this.top
    this.step = first ? TODS.indexOf(combo.tod) : this.step + 1
    this.clock = {
      t0: t,
      tau0: seconds ? tauAt(this.clock, t) : this.step,
      t1: willSwitch(t, seconds, rain, this.waitClear) + CROSS_FADE / 2,
      tau1: this.step + 1,
    }
    this.next = undefined
    this.passed = false
    this.top = {combo, settledAt: rain ? t + RAIN_SECONDS + AFTER_RAIN_SECONDS : t}
    this.host.tell({reveal: id, combo, rain, t})
    this.host.onScene(combo)
    if (!first) this.save(combo)
    if (seconds) this.fade = {id, from: t}
    else this.settle(id)
  }

  /** The last scene is gone, and the next one is made ready. */
  private settle(id: number) {
    this.fade = undefined
    this.host.tell({only: id})
    if (this.host.reduced) this.show(0)
    else void this.prepare(nextCombo(this.top!.combo), PAUSE)
  }

  private async prepare(combo: WindowCombo, pause: number) {
    const rain = !this.host.reduced && Math.random() < RAIN_CHANCE
    const scene = {id: ++this.scenes, combo, rain, ready: false}
    this.next = scene
    for (const name of paneImageNames(combo, rain)) {
      const picture = await loadWindowImage(name)
      if (this.closed) {
        if (picture) dropPicture(picture)
        return
      }
      if (picture) this.host.tell({scene: scene.id, name, picture}, picture)
      if (pause) await new Promise(done => setTimeout(done, pause))
    }
    scene.ready = true
  }

  private save(combo: WindowCombo) {
    void saveWindowScene({day: this.day, last: comboKey(combo)})
  }
}

function tauAt({t0, tau0, t1, tau1}: LightClock, t: number) {
  const part = (t - t0) / Math.max(1, t1 - t0)
  return Math.min(tau1 + 0.2, tau0 + (tau1 - tau0) * part)
}
