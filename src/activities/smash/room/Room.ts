/** A room that is being wrecked: its things, what lies and flies about in it, and what all its moves share. */
import {ease} from '../../../platform/curves.ts'
import type {HapticEffect} from '../../../platform/phone.ts'
import {isReducedMotion} from '../../../platform/screen.ts'
import {Val} from '../../../platform/values.ts'
import {pick} from '../../../services/lists.ts'
import {clamp, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {STUCK_MS} from '../../../ui/useStuck.ts'
import {Cues} from '../../toy/Cues.ts'
import {type BreachState, breachOpen, createBreach} from '../wall/breach.ts'
import {emptyWall, wallDistance} from '../wall/craters.ts'
import {
  type Box,
  type Camera,
  inBox,
  overviewCam,
  type RoomCamera,
  roomCam,
  type SlabRect,
  slabCam,
  WALL_Y,
} from './geometry.ts'
import {type Item, makeItem} from './Item.ts'
import {RoomClock, type Way} from './RoomClock.ts'
import type {RoomRules} from './RoomRules.ts'
import type {RoomCue} from './roomCues.ts'
import type {EffectName, SoundKind} from './roomSounds.ts'
import {
  type Blot,
  createRoomView,
  type Fleeting,
  type ListName,
  MOVES,
  type Move,
  type Puff,
  type RoomMode,
  type RoomView,
  type Shot,
  type Word,
} from './roomView.ts'
import type {Material, RoomItemDef, RoomScene} from './scene.ts'
import {type CrackBar, chip, crackBars, type Shard, setRoomWidth, spreadKept, UP} from './shards.ts'

/** There and back, by `way` of the part of the time that is over. */
const excursion = (ms: number, way: (part: number) => number): Way => ({
  ms,
  to: 0,
  at: gone => way(gone / ms),
})
const SHAKE = excursion(180, part => 4 * Math.sin(5 * Math.PI * part) * (1 - part))
const HOP = excursion(240, part => -10 * Math.sin(Math.PI * part))

export type RoomWords = {
  sweepWord: string
  flipWord: string
  flipFace: string
  allWord: string
  wallDown: string
  slapWord: string
}

/** So far a word reaches to both sides: it pops up where all of it is seen. */
const WORD_REACH = 90

const KEPT_SHARDS = 40
const KEPT_PLASTER = 12
const KEPT_MARKS = 30
/** Things that are over go together: sooner after the last one, but no later than that after the first. */
const BATCH_REST = 400
const BATCH_MOST = 1500

/** After the last wreck the room cheers, once nobody has touched it for a while. */
const CHEER_AFTER = 700
const QUIET_MS = 1100

/** How long it flies. */
export const shotMs = (far: boolean) => (far ? 820 : 320)

/** What its views are given. */
export type InRoom = {room: Room}

export class Room {
  readonly clock = new RoomClock()
  readonly cues = new Cues<RoomCue>()
  readonly view
  readonly items: Record<string, Item>

  // Where the camera is
  width = 0
  height = 0
  cam: RoomCamera = {s: 1, x: 0, y: 0, panMax: 0}
  slab: Camera = this.cam
  all: Camera = this.cam
  /** Goes up when the stage has got another size. */
  readonly fitted = new Val()
  readonly pan = new Val()
  readonly overview = new Val()

  // What moves besides the things
  readonly hands = new Val()
  readonly glowOn = new Val(1)
  readonly dark = new Val()
  readonly poleTurn = new Val()
  readonly tableShadow = new Val(1)
  readonly standLift = new Val()
  readonly standTurn = new Val()
  readonly standShadow = new Val(1)
  readonly shelfAngle = new Val()
  readonly shelfDrop = new Val()
  readonly shelfOpacity = new Val(1)
  readonly aimX = new Val()
  readonly aimY = new Val()
  readonly aimTurn = new Val()
  readonly trailOpacity = new Val()
  readonly hammerLift = new Val()
  readonly hammerShow = new Val()
  readonly hammerPop = new Val(1)
  readonly charge = new Val()
  readonly jitter = new Val()
  readonly geyser = new Val()
  readonly drumTurn = new Val()
  readonly washerShake = new Val()

  // What has happened to the furniture
  standFlipped = false
  poleDown = false
  readonly shelf = {left: true, right: true, down: false, angle: 0}

  // The wall: its plaster, what it is built of, and what still hangs on a nail
  readonly plaster = emptyWall()
  readonly breach: BreachState
  readonly pinned = {clock: true, mirror: true}

  /** When a finger last came or went, and whether one is there. */
  lastTouch = 0
  touched = false

  private peeks = false
  private ids = 0
  private used = new Set<Move>()
  private wrecked = 0
  private wallOpen = false
  private endWait = () => {}
  private over = new Map<ListName, {ids: Set<number>; first: number; flush: () => void}>()

  constructor(
    readonly scene: RoomScene,
    readonly words: RoomWords,
    readonly rules: RoomRules,
    /** 0 shows the wall behind the slab, 1 the room. */
    readonly pull = new Val(),
  ) {
    setRoomWidth(scene.w)
    this.breach = createBreach(scene.id === 'bathroom' ? 'bathroom' : 'living')
    this.items = Object.fromEntries(Object.values(scene.items).map(def => [def.id, makeItem(def)]))
    this.view = createRoomView()
  }

  get mode() {
    return this.view.getState().mode
  }

  hit(item: Item, at: Point, by: number) {
    if (!item.dead) this.rules.hit(this, item, at, by)
  }

  /** The round says what the room is for now. */
  setMode(mode: RoomMode) {
    this.view.setState({mode, hint: undefined})
    this.restHint()
    this.endNudges()
    // A peek at what is below, for whoever hesitates.
    if (mode === 'pull') this.endNudges = this.clock.every(2800, this.nudge)
  }

  private endNudges = () => {}

  private nudge = () => {
    const {clock, pull} = this
    if (this.touched || pull.get() > 0.01 || isReducedMotion()) return
    const slow = ease.inOut(ease.sin)
    clock.move(pull, 0.16, 500, slow, () => clock.move(pull, 0, 500, slow))
  }

  stage = (id: string) => this.view.getState().stages[id] ?? 0

  setStage(id: string, stage: number) {
    this.view.setState({stages: {...this.view.getState().stages, [id]: stage}})
  }

  /** Call as a finger comes and goes. */
  touch(touched: boolean) {
    this.touched = touched
    this.lastTouch = this.clock.now
    if (touched && this.peeks) this.snapPan(0)
    this.peeks = false
    if (!touched) this.restHint()
  }

  item(id: string) {
    return this.items[id]!
  }

  nextId = () => ++this.ids

  // The camera

  /** The end of a round keeps what it was seen with. */
  fit(width: number, height: number, board: SlabRect) {
    if (this.mode === 'end' && this.width) return
    this.width = width
    this.height = height
    this.cam = roomCam(width, height, this.scene.w)
    this.slab = slabCam(board)
    this.all = overviewCam(this.cam, width, height, this.scene.w)
    this.pan.set(clamp(this.pan.get(), 0, this.cam.panMax))
    this.fitted.set(this.fitted.get() + 1)
  }

  /** Where the room's corner lies on the stage now, and how large a unit is. */
  seen(): Camera {
    const pulled = clamp(this.pull.get(), 0, 1)
    const overview = this.overview.get()
    const at = (name: 'x' | 'y' | 's') =>
      this.slab[name] +
      (this.cam[name] - this.slab[name]) * pulled +
      (this.all[name] - this.cam[name]) * overview
    const s = at('s')
    return {s, x: at('x') - this.pan.get() * (1 - overview) * s, y: at('y')}
  }

  toRoom = ({x, y}: Point, pan = this.pan.get()): Point => ({
    x: (x - this.cam.x) / this.cam.s + pan,
    y: (y - this.cam.y) / this.cam.s,
  })

  toStage = ({x, y}: Point): Point => ({
    x: this.cam.x + (x - this.pan.get()) * this.cam.s,
    y: this.cam.y + y * this.cam.s,
  })

  /** The ends of what is on the screen. */
  visible() {
    const left = -this.cam.x / this.cam.s + this.pan.get()
    return [left, left + this.width / this.cam.s] as const
  }

  /** Shows for a moment that there is more to the right. A finger ends that. */
  peek() {
    if (this.mode !== 'room' || this.touched || this.pan.get() || !this.cam.panMax) return
    if (isReducedMotion()) return
    const slow = ease.inOut(ease.sin)
    this.peeks = true
    this.clock.move(this.pan, 46, 650, slow, () => this.clock.move(this.pan, 0, 650, slow))
  }

  snapPan = (to: number) => this.clock.move(this.pan, to, 280, ease.out(ease.cubic))

  // Sounds, pulses, jolts

  sound = (material: Material, what: SoundKind, volume = 1, ms = 0) =>
    this.soon(ms, () => this.cues.tell({kind: 'sound', material, what, volume}))

  effect = (name: EffectName, volume = 1, ms = 0) =>
    this.soon(ms, () => this.cues.tell({kind: 'effect', name, volume}))

  haptic = (style: HapticEffect, ms = 0) =>
    this.soon(ms, () => this.cues.tell({kind: 'haptic', style}))

  shake = (strength: number) => this.cues.tell({kind: 'shake', strength})

  private soon(ms: number, run: () => void) {
    if (ms) this.clock.after(ms, run)
    else run()
  }

  // Things

  /** Shows a thing where it is. */
  place({dx, dy, rot, mx, my, mr}: Item) {
    mx.set(dx)
    my.set(dy)
    mr.set(rot)
  }

  /** Draws a thing above the others from now on. */
  raise({def: {id}}: Item) {
    const {lifted} = this.view.getState()
    this.view.setState({lifted: [...lifted.filter(other => other !== id), id]})
  }

  /** Draws it among the others again. */
  lower({def: {id}}: Item) {
    const {lifted} = this.view.getState()
    this.view.setState({lifted: lifted.filter(other => other !== id)})
  }

  vanish(item: Item) {
    item.gone = true
    item.flying = false
    item.opacity.set(0)
    item.shadow.set(0)
    this.clearCracks(item)
  }

  centreOf = ({def, dx, dy}: Item): Point => ({x: def.cx + dx, y: def.cy + dy})

  boxOf({def: {bb}, dx, dy, box}: Item): Box {
    return box ?? [bb[0] + dx, bb[1] + dy, bb[2] + dx, bb[3] + dy]
  }

  isAtHome = ({dx, dy, gone, held, flying}: Item) =>
    !gone && !held && !flying && Math.abs(dx) < 2 && Math.abs(dy) < 2

  /** Still whole, and where somebody could take it. */
  isThere = (item: Item) =>
    !item.dead && !item.held && !item.flying && !this.rules.isHidden?.(this, item)

  /** The foremost whole thing there. */
  itemAt(point: Point, pad = 0, except?: string) {
    return this.scene.order
      .map(id => this.item(id))
      .find(
        item =>
          item.def.id !== except &&
          this.isThere(item) &&
          (inBox(this.boxOf(item), point, pad) ||
            (item.def.bb2 !== undefined && inBox(item.def.bb2, point, pad))),
      )
  }

  /** A wreck that can still be hit. */
  wreckAt(point: Point) {
    /** Of the standing lamp a pole is left. */
    const isPole = ({def}: Item) => def.id === 'lamp' && !this.scene.tiles
    const box = (item: Item) => {
      if (isPole(item)) return item.def.bb2!
      return this.scene.tiles ? this.boxOf(item) : item.def.bb
    }
    return this.scene.wrecks
      .map(id => this.item(id))
      .filter(item => {
        const {dead, gone, held, flying} = item
        return dead && (isPole(item) ? !this.poleDown : !gone && !held && !flying)
      })
      .reverse()
      .find(item => inBox(box(item), point, 4))
  }

  onTable = () => Object.values(this.items).filter(item => item.def.onTable && this.isThere(item))
  onShelf = () => Object.values(this.items).filter(item => item.def.shelf && this.isThere(item))

  /** Shakes a thing for a moment, and what rests behind it. */
  wobble(item: Item) {
    const isBehind = (other: Item) =>
      other.def.behind === item.def.id && !other.dead && this.isAtHome(other)
    for (const thing of [item, ...Object.values(this.items).filter(isBehind)])
      this.clock.follow(thing.shaken, SHAKE)
  }

  /** What stands on something notices when that is hit. */
  hop = (item: Item) => this.clock.follow(item.hop, HOP)

  /** Cracks run from where it was hit, or as near to it as they can. */
  crack(item: Item, {x, y}: Point, rays = 3) {
    const at = {x: x - item.dx, y: y - item.dy}
    const spots = item.def.cb.map(([left, top, right, bottom], k) => {
      const near = {x: clamp(at.x, left, right), y: clamp(at.y, top, bottom)}
      const size = Math.max(right - left, bottom - top)
      return {k, near, size, far: Math.hypot(near.x - at.x, near.y - at.y)}
    })
    const {k, near, size} = spots.reduce((best, spot) => (spot.far < best.far ? spot : best))
    const steps: [number, number] = [clamp(0.14 * size, 3, 9), clamp(0.26 * size, 5, 14)]
    this.addCracks(item, crackBars(near, rays, {steps, w: size < 36 ? 1.6 : 2, k}))
  }

  addCracks({def: {id}}: Item, bars: CrackBar[]) {
    const {cracks} = this.view.getState()
    this.view.setState({cracks: {...cracks, [id]: [...(cracks[id] ?? []), ...bars]}})
  }

  clearCracks({def: {id}}: Item) {
    const {[id]: _, ...cracks} = this.view.getState().cracks
    this.view.setState({cracks})
  }

  // What flies, pops up and stays

  addShards(shards: readonly Shard[]) {
    if (!shards.length) return
    const blockers = this.scene.keepBehind.flatMap(({id, box}) => {
      const item = id ? this.item(id) : undefined
      if (!item || this.isAtHome(item)) return [box]
      if (item.gone) return id === 'table' ? [this.scene.tableHalves] : []
      return item.box ? [item.box] : []
    })
    const added = shards.map(shard => spreadKept(shard, blockers))
    const all = [...this.view.getState().shards, ...added]
    const kept = all.filter(({keep}) => keep)
    const oldest = new Set(kept.slice(0, Math.max(0, kept.length - KEPT_SHARDS)))
    this.view.setState({shards: all.filter(shard => !oldest.has(shard))})
    for (const {keep, id, total} of added) if (!keep) this.endIn(total * 1000, 'shards', id)
  }

  /** Only so much of it lies about: the oldest goes. */
  addBackShards(shards: readonly Shard[]) {
    const all = [...this.view.getState().backShards, ...shards]
    this.view.setState({backShards: all})
    for (const {keep, id, total} of shards) if (!keep) this.endIn(total * 1000, 'backShards', id)
    const kept = all.filter(({keep, fading}) => keep && !fading)
    const oldest = new Set(kept.slice(0, Math.max(0, kept.length - KEPT_PLASTER)))
    this.fadeBackShards(700, shard => oldest.has(shard))
  }

  fadeBackShards(ms: number, test: (shard: Shard) => boolean) {
    const {backShards} = this.view.getState()
    const gone = new Set(backShards.filter(shard => !shard.fading && test(shard)))
    if (!gone.size) return
    this.view.setState({
      backShards: backShards.map(shard => (gone.has(shard) ? {...shard, fading: ms} : shard)),
    })
    for (const {id} of gone) this.endIn(ms, 'backShards', id)
  }

  private add<Name extends ListName>(name: Name, thing: RoomView[Name][number], ms: number) {
    this.view.setState({[name]: [...this.view.getState()[name], thing]})
    this.endIn(ms, name, thing.id)
  }

  private endIn(ms: number, name: ListName, id: number) {
    this.clock.after(ms, () => {
      const batch = this.over.get(name) ?? {ids: new Set(), first: this.clock.now, flush: () => {}}
      this.over.set(name, batch)
      batch.ids.add(id)
      batch.flush()
      const wait = Math.min(BATCH_REST, batch.first + BATCH_MOST - this.clock.now)
      batch.flush = this.clock.after(Math.max(0, wait), () => {
        this.over.delete(name)
        this.drop(name, batch.ids)
      })
    })
  }

  drop(name: ListName, ids: ReadonlySet<number>) {
    const list: readonly Fleeting[] = this.view.getState()[name]
    this.view.setState({[name]: list.filter(({id}) => !ids.has(id))})
  }

  spark = ({x, y}: Point, strong = false) =>
    this.add('sparks', {id: this.nextId(), x, y, power: strong ? 0.9 : 0.4}, 360)

  puff({x, y}: Point, count = 1, kind: Puff['kind'] = 'cotton') {
    for (let i = 0; i < count; i++)
      this.add('puffs', {id: this.nextId(), x: x + rnd(-14, 14), y: y + rnd(-10, 10), kind}, 950)
  }

  /** A word that pops up there, in the room. */
  say(at: Point, text: string, more?: Pick<Word, 'sub' | 'long'>) {
    this.shout(this.toStage(at), text, more)
  }

  /** The same, at a place on the stage. */
  shout({x, y}: Point, text: string, more?: Pick<Word, 'sub' | 'long'>) {
    const inside = clamp(x, WORD_REACH, this.width - WORD_REACH)
    const word = {id: this.nextId(), x: inside, y, text, ...more}
    this.add('words', word, more?.long ? 1300 : 800)
  }

  fly(shot: Omit<Shot, 'id'>, land: () => void) {
    const id = this.nextId()
    this.view.setState({shots: [...this.view.getState().shots, {id, ...shot}]})
    this.clock.after(shotMs(shot.far), () => {
      this.drop('shots', new Set([id]))
      land()
    })
  }

  mark({x, y}: Point, art: string) {
    const mark = {id: this.nextId(), x, y, art, over: this.inHole({x, y})}
    const marks = [...this.view.getState().marks, mark]
    this.view.setState({marks: marks.slice(-KEPT_MARKS)})
  }

  /** Yolk runs down the wall. */
  drip({x, y}: Point) {
    const length = new Val(0.1)
    this.clock.move(length, 1, 1600, ease.out(ease.cubic))
    const drip = {id: this.nextId(), x, y, length, over: this.inHole({x, y})}
    const drips = [...this.view.getState().drips, drip]
    this.view.setState({drips: drips.slice(-KEPT_MARKS)})
  }

  blot(blot: Omit<Blot, 'id'>) {
    const blots = [...this.view.getState().blots, {id: this.nextId(), ...blot}]
    this.view.setState({blots: blots.slice(-KEPT_MARKS)})
  }

  /** Whether there is no plaster left to hold on to. */
  inHole = (at: Point) =>
    at.y < WALL_Y &&
    (breachOpen(this.breach, at) ||
      this.plaster.craters.some(crater => wallDistance(crater, at) < 0.85 * crater.r))

  dentFloor(at: Point, level: number) {
    const {tiles} = this.scene
    this.use('wall')
    this.mark(at, `${tiles ? 'fcrack' : 'floordent'}-${Math.min(3, level)}`)
    this.addShards([chip(at, tiles?.dust ?? '#E3C39A', 4, {dir: UP, power: 0.35})])
  }

  // Moves and wrecks

  use(move: Move) {
    this.used.add(move)
    if (this.view.getState().hint === move) this.restHint()
  }

  /** What hasn't been tried yet and can be done now. */
  private nextMove() {
    if (this.breach.collapsed) return
    const any = (test: (def: RoomItemDef) => boolean | undefined) =>
      Object.values(this.items).some(({def, dead}) => !dead && test(def))
    const possible: Partial<Record<Move, () => boolean>> = {
      pan: () => this.cam.panMax > 0,
      carry: () => this.cam.panMax > 0,
      lift: () => any(def => def.lift),
      sweep: () => any(def => def.shelf),
      flip: () => !this.item('table').dead,
      wall: () => this.wallOpen,
    }
    return MOVES.find(move => !this.used.has(move) && (possible[move]?.() ?? true))
  }

  /** The wait for a hint begins anew. */
  private restHint() {
    this.endWait()
    if (this.view.getState().hint) this.view.setState({hint: undefined})
    if (this.mode !== 'room') return
    this.endWait = this.clock.after(STUCK_MS, () => this.view.setState({hint: this.nextMove()}))
  }

  /** Once for each thing that is wrecked. */
  countWreck(item: Item) {
    if (item.dead) return
    item.dead = true
    this.wrecked++
    const all = this.scene.order.filter(id => !this.item(id).def.free).length
    if (this.wrecked < all) return
    this.wallOpen = true
    this.clock.after(CHEER_AFTER, this.cheerWhenQuiet)
  }

  private cheerWhenQuiet = () => {
    if (this.mode !== 'room') return
    if (this.touched || this.clock.now - this.lastTouch < QUIET_MS)
      this.clock.after(300, this.cheerWhenQuiet)
    else this.lookAround()
  }

  /** Shows the whole mess, and cheers. */
  private lookAround() {
    const cheer = () => {
      this.shout({x: this.width / 2, y: this.height * 0.3}, this.words.allWord, {long: true})
      this.haptic('heavy')
      this.haptic('medium', 90)
    }
    if (!this.cam.panMax) return cheer()
    const slow = ease.inOut(ease.cubic)
    this.clock.after(450, cheer)
    this.clock.move(this.overview, 1, 650, slow, () =>
      this.clock.after(1500, () => {
        if (this.overview.get() === 1) this.clock.move(this.overview, 0, 650, slow)
      }),
    )
  }

  /** Any of the pictures of a splash. */
  splat = (of: 'water' | 'egg') => `splat-${of}-${pick([1, 2, 3])}`
}
