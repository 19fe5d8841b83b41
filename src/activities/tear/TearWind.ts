import type {HapticEffect} from '../../platform/phone.ts'
import {clamp, rnd} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import type {Cues} from '../toy/Cues.ts'
import {ease, fade} from './fading.ts'
import {GUST, type Tornado} from './funnel.ts'
import {drop, flutter, type HeapItem, letFall, moveInAir, settle, stir, toss} from './heapItems.ts'
import type {TearLabel} from './labels.ts'
import {fly, rip, type WindStrip} from './strips.ts'
import type {TearCue, TearSound} from './tearCues.ts'

/** The heap holds no more labels. */
const PILE_N = 14

const HALF_TURN = Math.PI
const FOOT = 28

type Sample = Point & {t: number}

/**
 * The labels on the floor, and the whirlwind that a circling finger raises over them. It lifts them, and tears the
 * highest ones in two. Moments are in seconds here.
 */
export class TearWind {
  /** Once the toy is clean, every finger is its own. */
  phase: 'heap' | 'pile' = 'heap'
  items: HeapItem[] = []
  pieces: WindStrip[] = []
  /** How high the heap is, at every fourth unit. It never sinks. */
  readonly hm: Float32Array
  /** Counts what has landed: the last one lies on top. */
  zc = 0
  /** No lift before then; and how many there were. */
  liftCD = 0
  liftN = 0
  ripAt = -Infinity
  over = false
  /** How far it tilts the toy, and whether it blows in its face. */
  lean = 0
  strong = false
  total = 1
  readonly tor: Tornado
  /** How far round a gust has gone that shows what to do, from 0 to 1; nothing while there is none. */
  breeze: number | undefined
  /** What it takes along: the uppermost labels. */
  blown: HeapItem[] = []

  // The finger that circles
  private ptr: number | undefined
  private samples: Sample[] = []
  private circ: Point | undefined
  /** How fast it goes round, in radians a second. */
  private omega = 0
  /** How far it has gone, in all and towards the next full turn. */
  private gone = 0
  private acc = 0
  private lastMove = 0
  private circling = false
  private calmSince = 0

  constructor(
    readonly W: number,
    public H: number,
    private readonly cues: Cues<TearCue>,
    private readonly feel: (style: HapticEffect) => void,
  ) {
    this.hm = new Float32Array(Math.ceil(W / 4) + 2)
    this.tor = {P: 0, x: W / 2, top: W / 2, dir: 1, spin: 0, seed: rnd(0, 9)}
  }

  get floor() {
    return this.H - 14
  }

  left() {
    return this.items.length
  }

  full() {
    return this.items.length >= PILE_N
  }

  /** Nothing is on its way to the floor. */
  settled() {
    return this.items.every(({st}) => st !== 'toss' && st !== 'settle')
  }

  toss(L: TearLabel, pose: Parameters<typeof toss>[1], t: number) {
    this.items.push(toss(L, pose, t))
  }

  start() {
    this.phase = 'pile'
    this.total = Math.max(1, this.left())
  }

  /** The stage has become higher or lower. */
  setH(H: number) {
    const by = H - this.H
    this.H = H
    for (const item of this.items) {
      item.y += by
      item.ty += by
      item.gy += by
      item.restY += by
    }
    for (const piece of this.pieces) {
      piece.y += by
      piece.hy += by
    }
  }

  /** Whether a label lies there. */
  covers(x: number, y: number) {
    return this.items.some(item => {
      if (item.st !== 'ground' && item.st !== 'settle') return false
      const [cos, sin] = [Math.cos(item.a), Math.sin(item.a)]
      const [dx, dy] = [x - item.x, y - item.y + item.hop]
      return (
        Math.abs(dx * cos + dy * sin) <= (item.w * item.k) / 2 &&
        Math.abs(dy * cos - dx * sin) <= (item.h * item.k) / 2
      )
    })
  }

  // The finger

  down(id: number, x: number, y: number, t: number) {
    if (this.ptr !== undefined) return
    this.ptr = id
    this.samples = [{x, y, t}]
    this.omega = this.acc = this.gone = 0
    this.circling = false
  }

  move(id: number, x: number, y: number, t: number) {
    if (id === this.ptr) this.sample({x, y, t})
  }

  up(id: number) {
    if (id === this.ptr) this.ptr = undefined
  }

  circlingBy(id: number) {
    return id === this.ptr && this.circling
  }

  private sample(now: Sample) {
    const {samples} = this
    const last = samples.at(-1)!
    if (now.t - last.t < 0.004 && Math.hypot(now.x - last.x, now.y - last.y) < 1) return
    samples.push(now)
    while (samples.length > 2 && now.t - samples[0]!.t > 0.45) samples.shift()
    const count = samples.length
    if (count < 4) return
    const x = samples.reduce((sum, each) => sum + each.x, 0) / count
    const y = samples.reduce((sum, each) => sum + each.y, 0) / count
    this.circ = {x, y}
    const R = samples.reduce((sum, each) => sum + Math.hypot(each.x - x, each.y - y), 0) / count
    const [px, py, qx, qy] = [last.x - x, last.y - y, now.x - x, now.y - y]
    if (R < 12 || Math.hypot(px, py) < 6 || Math.hypot(qx, qy) < 6) return
    const turn = clamp(Math.atan2(px * qy - py * qx, px * qx + py * qy), -0.9, 0.9)
    const dt = Math.max(0.006, now.t - last.t)
    this.omega += (turn / dt - this.omega) * ease(dt, 0.12)
    this.lastMove = now.t
    this.gone += turn
    this.acc += turn
    if (Math.abs(this.gone) > (this.phase === 'heap' ? 0.8 : 0.4) * HALF_TURN) this.circling = true
    if (Math.abs(this.acc) < 2 * HALF_TURN) return
    this.acc -= Math.sign(this.acc) * 2 * HALF_TURN
    if (!this.circling || this.tor.P <= 0.04) return
    this.sound('gust', this.tor.P)
    this.feel('soft')
  }

  // Time

  /** One display frame, at `t` in seconds. True while anything moves. */
  step(dt: number, t: number, bodyX: number) {
    this.blow(dt, t)
    const moving = this.moveItems(dt, t)
    this.items = this.items.filter(({st}) => st !== 'gone')
    this.pieces = this.pieces.filter(piece => fly(piece, this, dt, t))
    this.bend(dt, bodyX)
    if (this.phase === 'pile' && !this.items.length && !this.pieces.length) this.over = true
    return (
      moving ||
      this.breeze !== undefined ||
      this.ptr !== undefined ||
      this.tor.P > 0.002 ||
      this.pieces.length > 0 ||
      Math.abs(this.lean) > 0.0015
    )
  }

  /** It grows and dies with the circles of the finger. */
  private blow(dt: number, t: number) {
    const {tor, circ, W} = this
    if (t - this.lastMove > 0.08) this.omega *= fade(dt, 0.15)
    const speed = Math.abs(this.omega)
    const drive = clamp((speed - 1.5) / 4.5, 0, 1)
    const held = this.ptr !== undefined
    const circling = held && this.circling
    if (this.over) tor.P = Math.max(0, tor.P - 0.6 * dt)
    else {
      if (circling && speed > 3) tor.dir = this.omega < 0 ? -1 : 1
      if (circling && circ) tor.x += (clamp(circ.x, FOOT, W - FOOT) - tor.x) * ease(dt, 0.25)
      if (circling && drive > 0) {
        if (tor.P < 0.25) tor.P = Math.min(0.25, tor.P + 2.4 * dt)
        else tor.P += 0.85 * drive * dt * (1 - 0.3 * tor.P)
      } else tor.P -= (held ? 0.1 : 0.22) * dt
      tor.P = clamp(tor.P, 0, 1)
    }
    this.tempt(dt, t, held)
    tor.top += (tor.x - tor.top) * ease(dt, 0.45)
    tor.spin += tor.dir * (4 + 15 * tor.P) * dt
  }

  /**
   * Who raises no wind for a while, whatever they try, sees a gust take labels round over the heap, as a finger should.
   * It waits until no hand is in the way.
   */
  private tempt(dt: number, t: number, held: boolean) {
    const calm = this.phase === 'pile' && !this.over && this.tor.P < 0.05
    if (this.breeze !== undefined) {
      this.breeze += dt / GUST.lasts
      if (calm && this.breeze < 1) return
      if (!calm) for (const item of this.blown) letFall(item, this)
      this.breeze = undefined
      this.calmSince = t
    }
    if (!calm) this.calmSince = t
    if (held || t - this.calmSince < GUST.after) return
    this.breeze = 0
    const lying = this.items.filter(({st}) => st === 'ground')
    // Glass is hard to see.
    const rank = ({kind, z}: HeapItem) => (kind === 'clear' ? 0 : 1000) + z
    this.blown = lying.sort((a, b) => rank(b) - rank(a)).slice(0, GUST.lifts)
    for (const item of this.blown) item.gx = item.x
  }

  private moveItems(dt: number, t: number) {
    const {items} = this
    const flying = items.filter(({st}) => st === 'air').sort((a, b) => b.ah - a.ah)
    flying.forEach((item, rank) => {
      item.rank = rank
    })
    let airborne = flying.length
    let moving = false
    for (const item of items) {
      if (item.st === 'toss') flutter(item, this, dt, t)
      else if (item.st === 'settle') settle(item, dt, t)
      else if (item.st === 'air') {
        if (moveInAir(item, this, dt, t)) rip(item, this, t)
      } else if (item.st === 'drop') drop(item, this, dt)
      else {
        const stirred = stir(item, this, dt, t, airborne < 4)
        if (stirred === 'lifted') airborne++
        if (!stirred) continue
      }
      moving = true
    }
    return moving
  }

  /** The toy leans towards the storm. */
  private bend(dt: number, bodyX: number) {
    const {tor} = this
    const far = tor.x - bodyX
    const blows = this.phase === 'pile' && tor.P >= 0.02
    this.strong = blows && tor.P > 0.5 && Math.abs(far) < 200
    const to = blows ? clamp(far / 180, -1, 1) * 0.075 * tor.P : 0
    this.lean += (to - this.lean) * ease(dt, 0.25)
  }

  // What it says

  sound(event: TearSound, value?: number) {
    this.cues.tell({kind: 'sound', event, value})
  }

  lifted(item: HeapItem) {
    if (item.kind === 'strong') {
      this.cues.tell({kind: 'sound', event: 'pop', of: 'strong'})
      this.cues.tell({kind: 'boom', word: 'pop', x: item.x, y: item.y - 22, scale: 0.9})
      this.feel('medium')
    } else {
      this.sound('lift')
      this.feel('light')
    }
  }

  ripped() {
    this.sound('shred')
    this.feel('light')
  }
}
