import {clamp, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {ease} from '../fading.ts'
import type {TearLabel} from '../labels/TearLabel.ts'
import {STAGE_W} from '../places.ts'
import type {TearHost} from '../TearHost.ts'
import {Circles} from './Circles.ts'
import {GUST, type Tornado} from './funnel.ts'
import {HeapItem, type Pose, type Speed} from './HeapItem.ts'
import {Pile} from './Pile.ts'
import {rip, type WindStrip} from './WindStrip.ts'

/** How many labels fit on the heap. */
const PILE_N = 14
const MOST_IN_AIR = 4
const LIFT_GAP = 60
const RIP_GAP = 200
const MOST_STRIPS = 8

const FOOT = 28

/**
 * The labels on the floor, and the whirlwind that a circling finger raises over them. It lifts them, and tears the
 * highest ones in two.
 */
export class TearWind {
  /** The toy is clean: from now on, all that fingers do is raise the wind. */
  finale = false
  items: readonly HeapItem[] = []
  pieces: readonly WindStrip[] = []
  over = false
  /** How far the wind makes the toy lean, in radians, and whether it blows hard in its face. */
  lean = 0
  strong = false
  /** How many labels there were on the floor when the toy became clean. */
  total = 1
  readonly tor: Tornado = {P: 0, x: STAGE_W / 2, top: STAGE_W / 2, dir: 1, spin: 0, seed: rnd(0, 9)}
  private readonly pile: Pile
  /** How each finger circles, and the one that the wind follows. */
  private readonly fingers = new Map<number, Circles>()
  private lead: Circles | undefined
  private liftAt = 0
  private lifts = 0
  private ripAt = -Infinity
  /** How far the gust that shows what to do has gone, from 0 to 1. Undefined while there is none. */
  breeze: number | undefined
  /** The labels that this gust takes along, and the x that each came from. */
  private blown: readonly {item: HeapItem; home: number}[] = []
  private calmSince = 0

  constructor(
    private readonly host: TearHost,
    height: number,
  ) {
    this.pile = new Pile(height)
  }

  left() {
    return this.items.length
  }

  full() {
    return this.items.length >= PILE_N
  }

  /** Whether all labels that were let go have come to rest. */
  settled() {
    return this.items.every(({state: {st}}) => st !== 'toss' && st !== 'settle')
  }

  /** Whether there is a label on the floor at that point. */
  covers(x: number, y: number) {
    return this.items.some(item => item.covers(x, y))
  }

  toss(label: TearLabel, pose: Pose, speed: Speed) {
    this.items = [...this.items, new HeapItem(label, pose, speed, this.host.now)]
  }

  start() {
    this.finale = true
    this.total = Math.max(1, this.left())
  }

  /** Whether it is the wind's turn: the toy is clean, but labels are left on the floor. */
  get runs() {
    return this.finale && !this.over
  }

  /** When a gust comes if nobody touches anything. */
  get gustAt() {
    return this.runs ? this.calmSince + GUST.after : -Infinity
  }

  /** Call when the height of the stage changes. */
  setH(height: number) {
    const by = height - this.pile.height
    this.pile.setH(height)
    for (const thing of [...this.items, ...this.pieces]) thing.sink(by)
  }

  // Fingers

  down(id: number, x: number, y: number) {
    this.fingers.set(id, new Circles({x, y, time: this.host.now}))
  }

  move(id: number, x: number, y: number) {
    const {host, tor} = this
    const circles = this.fingers.get(id)
    const sure = (this.finale ? 0.4 : 0.8) * Math.PI
    const isRound = circles?.move({x, y, time: host.now}, sure)
    if (!isRound || circles !== this.lead || tor.P <= 0.04) return
    host.sound('gust', undefined, tor.P)
    host.haptic('soft')
  }

  up(id: number) {
    if (this.lead === this.fingers.get(id)) this.lead = undefined
    this.fingers.delete(id)
  }

  circlingBy(id: number) {
    return this.fingers.get(id)?.isSure === true
  }

  // Time

  /** One display frame. Returns true while anything moves. */
  step(dt: number, bodyX: number) {
    const {now} = this.host
    this.blow(dt, now)
    const moving = this.moveItems(dt, now)
    if (this.pieces.length)
      this.pieces = this.pieces.filter(piece => piece.fly(this.pile.height, dt, now))
    this.bend(dt, bodyX)
    if (this.finale && !this.items.length && !this.pieces.length) this.over = true
    return (
      moving ||
      this.breeze !== undefined ||
      this.fingers.size > 0 ||
      this.tor.P > 0.002 ||
      this.pieces.length > 0 ||
      Math.abs(this.lean) > 0.0015
    )
  }

  /** The whirlwind grows while a finger circles, and dies down when it stops. */
  private blow(dt: number, now: number) {
    const {tor} = this
    const lead = this.follow(dt, now)
    if (this.over) tor.P = Math.max(0, tor.P - 0.6 * dt)
    else {
      if (lead) {
        if (Math.abs(lead.speed) > 3) tor.dir = lead.speed < 0 ? -1 : 1
        tor.x += (clamp(lead.middle.x, FOOT, STAGE_W - FOOT) - tor.x) * ease(dt, 0.25)
      }
      if (lead?.drive) {
        if (tor.P < 0.25) tor.P = Math.min(0.25, tor.P + 2.4 * dt)
        else tor.P += 0.85 * lead.drive * dt * (1 - 0.3 * tor.P)
      } else tor.P -= (this.fingers.size ? 0.1 : 0.22) * dt
      tor.P = clamp(tor.P, 0, 1)
    }
    this.tempt(dt, now)
    tor.top += (tor.x - tor.top) * ease(dt, 0.45)
    tor.spin += tor.dir * (4 + 15 * tor.P) * dt
  }

  /** Returns the finger that the wind follows: the same one for as long as it circles, whatever others do. */
  private follow(dt: number, now: number) {
    for (const circles of this.fingers.values()) circles.slow(dt, now)
    if (!this.lead?.drive)
      for (const circles of this.fingers.values())
        if (circles.isSure && circles.drive >= (this.lead?.drive ?? 0)) this.lead = circles
    return this.lead
  }

  /**
   * When no wind has been raised for a while, a gust takes labels round over the heap, to show what a finger should do.
   * It waits until no finger moves, so as not to be in anybody's way.
   */
  private tempt(dt: number, now: number) {
    const calm = this.runs && this.tor.P < 0.05
    if (this.breeze !== undefined) {
      this.breeze += (1000 * dt) / GUST.lasts
      if (calm && this.breeze < 1) return
      if (!calm) for (const {item} of this.blown) item.letFall(this.pile)
      this.breeze = undefined
      this.calmSince = now
    }
    if (!calm) this.calmSince = now
    if (now - this.calmSince < GUST.after) return
    for (const circles of this.fingers.values()) if (!circles.rests(now)) return
    this.breeze = 0
    const lying = this.items.filter(({state: {st}}) => st === 'ground')
    // Clear tape is hard to see, so it is only taken if there is nothing else.
    const rank = ({kind, z}: HeapItem) => (kind === 'clear' ? 0 : 1000) + z
    const highest = lying.sort((a, b) => rank(b) - rank(a)).slice(0, GUST.lifts)
    this.blown = highest.map(item => ({item, home: item.x}))
  }

  private moveItems(dt: number, now: number) {
    const {items, pile, tor, host} = this
    const flying = items.filter(({state: {st}}) => st === 'air').sort((a, b) => b.high - a.high)
    let airborne = flying.length
    let moving = false
    for (const item of items) {
      const {state} = item
      if (state.st === 'ground') {
        const far = tor.x - item.x
        const stirred = item.stir(state, tor, far, dt, now)
        if (item.isLifted(tor.P, far) && now > this.liftAt && airborne < MOST_IN_AIR) {
          this.lift(item, now)
          airborne++
        } else if (!stirred && !this.takeAlong(item, now) && !item.calmDown(dt)) continue
      } else if (state.st === 'air') {
        const {x, y} = item
        if (item.heldBy(tor.P) <= 0) item.letFall(pile)
        else if (
          item.moveInAir(state, flying.indexOf(item), tor, pile, dt, now) &&
          this.canRip(dt, now)
        )
          this.rip(item, state.depth, {x: (item.x - x) / dt, y: (item.y - y) / dt}, now)
      } else if (item.fall(pile, dt, now)) host.sound('land')
      moving = true
    }
    return moving
  }

  private lift(item: HeapItem, now: number) {
    const {host} = this
    item.lift(this.tor, this.pile, this.lifts++, now)
    this.liftAt = now + LIFT_GAP
    if (item.kind === 'strong') {
      host.sound('pop', 'strong')
      host.boom('pop', {x: item.x, y: item.y - 22}, 0.9)
      host.haptic('medium')
    } else {
      host.sound('lift')
      host.haptic('light')
    }
  }

  private takeAlong(item: HeapItem, now: number) {
    if (this.breeze === undefined) return false
    const rank = this.blown.findIndex(each => each.item === item)
    if (rank < 0) return false
    item.followGust(this.breeze, rank, this.blown[rank]!.home, this.pile.floor, now)
    return true
  }

  private canRip(dt: number, now: number) {
    return now - this.ripAt >= RIP_GAP && this.pieces.length <= MOST_STRIPS && dt > 0
  }

  /** Keeps anything from tearing for a moment. */
  spare() {
    this.ripAt = this.host.now
  }

  private rip(item: HeapItem, depth: number, speed: Point, now: number) {
    this.spare()
    this.items = this.items.filter(each => each !== item)
    this.pieces = [...this.pieces, ...rip(item, depth, speed, this.tor.P, now)]
    this.host.sound('shred')
    this.host.haptic('light')
  }

  /** Makes the toy lean towards the storm. */
  private bend(dt: number, bodyX: number) {
    const {tor} = this
    const far = tor.x - bodyX
    const blows = this.finale && tor.P >= 0.02
    this.strong = blows && tor.P > 0.5 && Math.abs(far) < 200
    const to = blows ? clamp(far / 180, -1, 1) * 0.075 * tor.P : 0
    this.lean += (to - this.lean) * ease(dt, 0.25)
  }
}
