import {createStore} from 'zustand'
import type {HapticEffect} from '../../platform/phone.ts'
import type {Finger} from '../../platform/touch.ts'
import {clamp} from '../../services/numbers.ts'
import {lengthOf, minus, type Point} from '../../services/points.ts'
import {Cues} from '../toy/Cues.ts'
import {setShown} from '../toy/setShown.ts'
import {canWrite, customLabel, land} from './customs.ts'
import {endRound, turnToWhatIsLeft} from './endRound.ts'
import {STAGE_W} from './funnel.ts'
import {liftFinger, moveFinger, putDown, strain, type TearPointer} from './gestures.ts'
import type {LabelKind} from './labelKinds.ts'
import {creepBack, dropGums, peelStep, swing} from './peeling.ts'
import {
  type Dealt,
  deal,
  labelsLeft,
  newRound,
  restY,
  type TearPools,
  type TearRound,
} from './round.ts'
import {TearWind} from './TearWind.ts'
import type {BoomWord, TearCue, TearSound, TearTip} from './tearCues.ts'
import {spinFrame, spun} from './turning.ts'

type TearExpression = 'mad' | 'flat' | 'smile' | 'calm' | 'wince' | 'dizzy'

/** What the screen round the toy shows of it. */
type TearStatus = {
  /** Counts the rounds; there is none before the toy has its place. */
  round: number
  /** Untouched, under way, almost clean, done. */
  word: 0 | 1 | 2 | 3
  pct: number
  /** Labels on the toy. */
  left: number
  /** Those on the floor, once the wind has taken over, and whether it blows. */
  floor: number | undefined
  windy: boolean
  started: boolean
  done: boolean
  stamped: boolean
  canWrite: boolean
  customs: number
}

const HAPTIC_GAP = 28
const TICK_GAP: Record<LabelKind, number> = {
  strong: 45,
  wrap: 45,
  velcro: 38,
  film: 120,
  sticker: 70,
  clear: 70,
}
const TIP_GAP = 4000
/** After a longer gap between two frames, what would have been heard in it isn't. */
export const GAP = 250
const MOST_TUG = 28

/** A toy covered in labels, and all that one can do to them. Lengths are in its own units, moments in ms. */
export class TearEngine {
  readonly cues = new Cues<TearCue>()
  /** It looks different, as of that moment. */
  readonly drawn = new Cues<number>()
  readonly view = createStore<TearStatus>(() => ({
    round: 0,
    word: 0,
    pct: 0,
    left: 0,
    floor: undefined,
    windy: false,
    started: false,
    done: false,
    stamped: false,
    canWrite: false,
    customs: 0,
  }))
  /** The end waits until the user has written. */
  writing = false

  H = 0
  /** Pixels per unit. */
  S = 1
  G: TearRound | undefined
  readonly ptrs = new Map<number, TearPointer>()
  /** Of the last touch or frame. */
  now = 0
  dirty = true
  private framedAt: number | undefined
  private width = 0
  private hapticAt = -Infinity
  private tickAt = -Infinity

  /** Without a limit, the next round comes by itself. */
  constructor(
    private pools: TearPools,
    readonly unlimited = false,
  ) {}

  // The round

  setStage(widthPx: number, heightPx: number) {
    if (widthPx < 50 || heightPx < 50) return
    const width = Math.round(widthPx)
    const S = widthPx / STAGE_W
    const H = heightPx / S
    const {G} = this
    const keeps = G && width === this.width && Math.abs(H - this.H) < 0.15 * this.H
    this.width = width
    this.S = S
    this.H = H
    if (!keeps) return this.dealAgain()
    const y = restY(H, G.R)
    G.body.oy += G.body.y - y
    G.body.y = y
    G.heap.setH(H)
    this.dirty = true
  }

  setPools(pools: TearPools) {
    if (pools === this.pools) return
    this.pools = pools
    if (this.G && this.G.stampedAt === undefined) this.dealAgain()
  }

  /** The same round, with the words of the language and the size of the stage as they are now. */
  private dealAgain() {
    const {G} = this
    if (!G) return this.newRound()
    const customs = G.pendingCustom ? [...G.customs, G.pendingCustom] : G.customs
    this.begin(deal(this.H, this.pools, G.seed, G.glues), customs)
  }

  newRound() {
    this.begin(deal(this.H, this.pools, Math.floor(Math.random() * 1e9)))
  }

  private begin(dealt: Dealt, customs: readonly string[] = []) {
    const heap = new TearWind(STAGE_W, this.H, this.cues, style => this.haptic(style))
    const G = newRound(dealt, this.H, heap, this.now)
    this.G = G
    for (const text of customs.slice(0, G.customSlots.length)) {
      G.labels[G.customSlots[G.customs.length]!] = customLabel(G, text)
      G.customs.push(text)
    }
    for (const pointer of this.ptrs.values()) pointer.mode = undefined
    this.view.setState({round: this.view.getState().round + 1})
    this.dirty = true
    this.syncChrome()
  }

  // Fingers

  down(finger: Finger) {
    this.now = finger.time
    this.lift(finger.id)
    putDown(this, finger)
  }

  move(finger: Finger) {
    this.now = finger.time
    moveFinger(this, finger)
  }

  up({id, time}: Finger) {
    this.now = time
    this.lift(id)
  }

  cancelAll() {
    for (const id of [...this.ptrs.keys()]) this.lift(id)
  }

  private lift(id: number) {
    const pointer = this.ptrs.get(id)
    if (!pointer) return
    this.ptrs.delete(id)
    this.dirty = true
    liftFinger(this, pointer)
    this.syncChrome()
  }

  /** Seen from the toy's middle. */
  toBody(point: Point) {
    return minus(point, this.middle)
  }

  get middle(): Point {
    const {x, y, ox, oy} = this.G!.body
    return {x: x + ox, y: y + oy}
  }

  // What it says

  haptic(style: HapticEffect) {
    const urgent = style === 'success' || style === 'medium'
    if (!urgent && this.now - this.hapticAt < HAPTIC_GAP) return
    this.hapticAt = this.now
    this.cues.tell({kind: 'haptic', style})
  }

  hapticTick(kind: LabelKind) {
    if (this.now - this.tickAt < TICK_GAP[kind]) return
    this.tickAt = this.now
    this.haptic(kind === 'strong' || kind === 'velcro' || kind === 'wrap' ? 'light' : 'selection')
  }

  sound(event: TearSound, of?: LabelKind, value?: number) {
    this.cues.tell({kind: 'sound', event, of, value})
  }

  boom(word: BoomWord, {x, y}: Point, scale: number) {
    this.cues.tell({kind: 'boom', word, x, y, scale})
  }

  toast(tip: TearTip, force = false) {
    const {at} = this.G!.tips
    if (!force && this.now - (at.get(tip) ?? -Infinity) < TIP_GAP) return
    at.set(tip, this.now)
    this.cues.tell({kind: 'toast', tip})
  }

  /** Only the first time in a round. */
  tellOnce(tip: TearTip) {
    const {told} = this.G!.tips
    if (!told.has(tip)) this.toast(tip, true)
    told.add(tip)
  }

  syncChrome() {
    const {G} = this
    if (!G) return
    setShown(this.view, {
      ...this.status(G),
      round: this.view.getState().round,
      started: G.started,
      done: G.doneAt !== undefined,
      stamped: G.stampedAt !== undefined,
      canWrite: canWrite(G),
      customs: G.customs.length,
    })
  }

  private status(G: TearRound) {
    const {wind, residues, removed, sides} = G
    if (wind && !wind.over) {
      const left = wind.left()
      const pct = Math.round(((wind.total - left) / wind.total) * 100)
      return {word: 0 as const, pct, left: 0, floor: left, windy: wind.tor.P > 0.05}
    }
    const left = labelsLeft(G)
    const unclean = residues.filter(({clean}) => clean === undefined)
    const strong = sides.flatMap(({labels}) => labels.filter(({kind}) => kind === 'strong'))
    const cleaned = strong.reduce((sum, {detached, glue}) => {
      if (!detached) return sum
      return sum + (glue && unclean.includes(glue) ? 1 - glue.left / glue.total : 1)
    }, 0)
    const almost = left + unclean.length <= 1 ? 2 : 1
    return {
      word: G.doneAt !== undefined ? (3 as const) : removed ? (almost as 1 | 2) : (0 as const),
      pct: Math.round(((removed + cleaned) / (left + removed + strong.length)) * 100),
      left,
      floor: undefined,
      windy: false,
    }
  }

  expr(now: number): TearExpression {
    const {G} = this
    if (!G) return 'mad'
    if (G.breath) return 'calm'
    if (G.wind && !G.wind.over) return G.wind.strong ? 'wince' : 'flat'
    if (now < G.dizzyUntil) return 'dizzy'
    if (G.tug > 9 || now - G.pokeAt < 260) return 'wince'
    if (!labelsLeft(G)) return 'smile'
    return G.removed >= 3 ? 'flat' : 'mad'
  }

  // Time

  /** One display frame. */
  frame(now: number) {
    if (this.step(now)) this.drawn.tell(now)
  }

  /** True when the toy looks different. */
  private step(now: number) {
    const last = this.framedAt
    const dt = last === undefined ? 0.016 : clamp((now - last) / 1000, 0, 0.034)
    /** What the app slept through happened right after it fell asleep. */
    const gap = last !== undefined && now - last > GAP ? last : undefined
    this.framedAt = now
    this.now = now
    const {G} = this
    if (!G) return false
    if (gap !== undefined) {
      G.flying = G.flying.filter(({t0}) => now - t0 <= 2500)
      G.gums = G.gums.filter(({t0}) => now - t0 <= 1600)
    }
    const pulled = peelStep(this, G, dt) ?? strain(this)
    creepBack(this, G, dt)
    spinFrame(this, G, dt)
    land(this, G)
    this.wobble(G, dt, pulled)
    for (const held of G.held) swing(held, this.ptrs.get(held.pid), dt, now)
    this.dropBalls(G, dt)
    dropGums(G, dt, this.H, now)
    G.residues = G.residues.filter(({clean}) => clean === undefined || now - clean <= 420)
    turnToWhatIsLeft(this, G)
    const blows = G.heap.step(dt, now / 1000, this.middle.x)
    if (endRound(this, G, gap)) return true
    this.syncChrome()
    const changed = this.dirty || blows || this.isMoving(G)
    this.dirty = false
    return changed
  }

  /** Labels drag the toy along. Let go, it swings back. */
  private wobble(G: TearRound, dt: number, pull: Point | undefined) {
    const {body} = G
    G.tug = pull ? lengthOf(pull) : 0
    const held = Math.min(1, MOST_TUG / (G.tug || 1))
    const [fx, fy] = pull ? [pull.x * held, pull.y * held] : [0, 0]
    const [k, c] = pull ? [900, 52] : [330, 7.5]
    const step = dt / 6
    for (let i = 0; i < 6; i++) {
      body.vx += (k * (fx - body.ox) - c * body.vx) * step
      body.vy += (k * (fy - body.oy) - c * body.vy) * step
      body.ox += body.vx * step
      body.oy += body.vy * step
    }
  }

  private dropBalls(G: TearRound, dt: number) {
    const {now} = this
    for (const ball of G.flying) {
      ball.vy += 2100 * dt
      ball.x += ball.vx * dt
      ball.y += ball.vy * dt
      ball.a += ball.va * dt
      const {r} = ball.ball
      const floor = this.H - 12 - r
      if (now - ball.t0 < 180 || ball.y < floor) continue
      ball.y = floor
      if (ball.vy > 160) {
        ball.vy *= -0.36
        ball.vx *= 0.82
        if (ball.land === undefined) this.sound('land')
        ball.land ??= now
      } else {
        ball.vy = 0
        ball.vx *= 1 - 2.2 * dt
        ball.va = ball.vx / r
        ball.land ??= now
      }
    }
    G.flying = G.flying.filter(
      ({x, land: at}) => x > -60 && x < STAGE_W + 60 && (at === undefined || now - at < 1500),
    )
  }

  private isMoving(G: TearRound) {
    const {body, breath, held, flying, gums, incoming, residues, sides, side} = G
    const {now} = this
    return (
      this.ptrs.size > 0 ||
      held.length > 0 ||
      flying.length > 0 ||
      gums.length > 0 ||
      incoming !== undefined ||
      residues.some(({clean}) => clean !== undefined) ||
      now - Math.max(G.pokeAt, G.liftAt) < 300 ||
      (breath !== undefined && now - breath.t0 < 2700) ||
      Math.abs(body.ox) + Math.abs(body.oy) > 0.02 ||
      Math.abs(body.vx) + Math.abs(body.vy) > 0.05 ||
      spun(body) ||
      sides[side]!.labels.some(({resticks}) => resticks) ||
      now < G.dizzyUntil
    )
  }
}
