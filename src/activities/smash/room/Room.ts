/** A room that is being wrecked: how it stands, and what all its moves share. What blows do stands in its rules. */
import type {HapticEffect} from '../../../platform/phone.ts'
import {Val} from '../../../platform/values.ts'
import {clamp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {Cues} from '../../toy/Cues.ts'
import {Hammer} from '../Hammer.ts'
import {type BreachState, breachOpen, createBreach} from '../wall/breach.ts'
import {emptyWall, wallDistance} from '../wall/craters.ts'
import {Debris} from './Debris.ts'
import {inBox, type SlabRect, WALL_Y} from './geometry.ts'
import {Hints} from './Hints.ts'
import {boxOf, hides, type Item, type Items, isAtHome, makeItem} from './Item.ts'
import {type CrackBar, crackBars} from './itemCracks.ts'
import {RoomCamera} from './RoomCamera.ts'
import {RoomClock, type Way} from './RoomClock.ts'
import type {RoomRules} from './RoomRules.ts'
import type {RoomCue} from './roomCues.ts'
import type {EffectName, SoundKind} from './roomSounds.ts'
import {createRoomView, type Move, type RoomMode, type Word} from './roomView.ts'
import type {Material, RoomItemDef, RoomScene} from './scene.ts'

/** There and back, by `way` of the part of the time that is over. */
const excursion = (ms: number, way: (part: number) => number): Way => ({
  ms,
  to: 0,
  at: gone => way(gone / ms),
})
const SHAKE = excursion(180, part => 4 * Math.sin(5 * Math.PI * part) * (1 - part))

export type RoomWords = {
  sweepWord: string
  flipWord: string
  flipFace: string
  allWord: string
  wallDown: string
  slapWord: string
}

/** So long the hammer is charged. */
const CHARGE_MS = 550
/** So far a word reaches to both sides: it pops up where all of it is seen. */
const WORD_REACH = 90

/** What its views are given. */
export type InRoom = {room: Room}

export class Room {
  readonly clock = new RoomClock()
  readonly cues = new Cues<RoomCue>()
  readonly view = createRoomView()
  readonly items: Items
  readonly camera: RoomCamera
  readonly debris: Debris
  readonly hints: Hints
  readonly hammer: Hammer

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
  readonly geyser = new Val()
  readonly drumTurn = new Val()
  readonly washerShake = new Val()

  // What has happened to the furniture
  standFlipped = false
  /** Ends its way through the air, while it is on that. */
  endStandFlip?: () => void
  poleDown = false
  readonly shelf = {left: true, right: true, down: false, angle: 0}
  /** Prevents that the shower is turned off: only the latest water turns itself off. */
  endWater = () => {}

  // The wall: its plaster, and what it is built of
  readonly plaster = emptyWall()
  readonly breach: BreachState
  /** Where the crate's things were thrown last, when nothing was left to throw at. */
  crateAim?: Point

  /** The view is on its way from the slab into the room. */
  isEntering = false

  /** When a finger last came or went, and whether one is there. */
  lastTouch = 0
  touched = false

  constructor(
    readonly scene: RoomScene,
    readonly words: RoomWords,
    readonly rules: RoomRules<Room>,
    /** 0 shows the wall behind the slab, 1 the room. */
    pull = new Val(),
  ) {
    const {clock, view} = this
    this.items = Object.fromEntries(Object.values(scene.items).map(def => [def.id, makeItem(def)]))
    this.breach = createBreach(scene.behindWall)
    this.camera = new RoomCamera(clock, scene.w, pull)
    this.debris = new Debris(clock, view, scene, this.items, this.inHole)
    this.hints = new Hints(clock, view, this.isPossible)
    this.hammer = new Hammer(clock, CHARGE_MS, full => this.haptic(full ? 'light' : 'selection'))
  }

  get mode() {
    return this.view.getState().mode
  }

  /** The round says what the room is for now. */
  setMode(mode: RoomMode) {
    this.view.setState({mode, hint: undefined})
    this.hints.restart()
    this.endNudges()
    // A peek at what is below, for whoever hesitates.
    if (mode === 'pull')
      this.endNudges = this.clock.every(2800, () => this.touched || this.camera.nudge())
  }

  private endNudges = () => {}

  /** The end of a round keeps what it was seen with. */
  fit(width: number, height: number, board: SlabRect) {
    if (this.mode !== 'end' || !this.camera.width) this.camera.fit(width, height, board)
  }

  /** Call as a finger comes and goes. */
  touch(touched: boolean) {
    this.touched = touched
    this.lastTouch = this.clock.now
    if (touched) this.camera.endPeek()
    else this.hints.restart()
  }

  stage = (id: string) => this.view.getState().stages[id] ?? 0

  setStage(id: string, stage: number) {
    this.view.setState({stages: {...this.view.getState().stages, [id]: stage}})
  }

  // Sounds, pulses, jolts, words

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

  /** A word that pops up there, in the room. */
  say(at: Point, text: string, more?: Pick<Word, 'sub' | 'long'>) {
    this.shout(this.camera.toStage(at), text, more)
  }

  /** The same, at a place on the stage. */
  shout({x, y}: Point, text: string, more?: Pick<Word, 'sub' | 'long'>) {
    const inside = clamp(x, WORD_REACH, this.camera.width - WORD_REACH)
    this.debris.show('words', {x: inside, y, text, ...more}, more?.long ? 1300 : 800)
  }

  // Things

  item(id: string) {
    return this.items[id]!
  }

  hit(item: Item, at: Point, by: number) {
    if (!item.dead) this.rules.hit(this, item, at, by)
  }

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
          !this.isCovered(item, point) &&
          (inBox(boxOf(item), point, pad) ||
            (item.def.bb2 !== undefined && inBox(item.def.bb2, point, pad))),
      )
  }

  /** A wreck that can still be hit. */
  wreckAt(point: Point) {
    const isThere = ({def, dead, gone, held, flying}: Item) =>
      dead && (def.leavesPole ? !this.poleDown : !gone && !held && !flying)
    return this.scene.wrecks
      .map(id => this.item(id))
      .filter(isThere)
      .reverse()
      .find(item =>
        item.def.leavesPole
          ? inBox(item.def.bb2!, point, 4)
          : inBox(boxOf(item), point, 4) && !this.isCovered(item, point),
      )
  }

  /** Whether it fell behind what stands there, which takes the blow: the stand, or another thing as whole as it is. */
  private isCovered(item: Item, point: Point) {
    if (isAtHome(item)) return false
    const {draw, stand, standBreaks} = this.scene
    const inFront = draw.slice(draw.indexOf(item.def.id) + 1)
    if (inFront.includes('tv') && this.stage('stand') < standBreaks && inBox(stand, point))
      return true
    return inFront
      .map(id => this.item(id))
      .some(other => isAtHome(other) && (item.dead || !other.dead) && hides(other.def, point))
  }

  onTable = () => Object.values(this.items).filter(item => item.def.onTable && this.isThere(item))
  onShelf = () => Object.values(this.items).filter(item => item.def.shelf && this.isThere(item))

  /** Whether nothing is whole that has to be wrecked. */
  get isWrecked() {
    return Object.values(this.items).every(({dead, def}) => dead || def.free)
  }

  /** Shakes a thing for a moment, and what rests behind it. */
  wobble(item: Item) {
    const isBehind = (other: Item) =>
      other.def.behind === item.def.id && !other.dead && isAtHome(other)
    for (const thing of [item, ...Object.values(this.items).filter(isBehind)])
      this.clock.follow(thing.shaken, SHAKE)
  }

  /** What stands on something notices when that is hit. */
  hop = (item: Item, high = 10, ms = 240) =>
    this.clock.follow(
      item.hop,
      excursion(ms, part => -high * Math.sin(Math.PI * part)),
    )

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

  /** Whether there is no plaster left to hold on to. */
  inHole = (at: Point) =>
    at.y < WALL_Y &&
    (breachOpen(this.breach, at) ||
      this.plaster.craters.some(crater => wallDistance(crater, at) < 0.85 * crater.r))

  /** Whether a hint at that move would help now. */
  private isPossible = (move: Move) => {
    const any = (test: (def: RoomItemDef) => boolean | undefined) =>
      Object.values(this.items).some(({def, dead}) => !dead && test(def))
    if (this.breach.collapsed) return false
    if (move === 'pan' || move === 'carry') return this.camera.panMax > 0
    if (move === 'lift') return any(def => def.lift)
    if (move === 'sweep') return any(def => def.shelf)
    if (move === 'flip') return !this.item('table').dead
    return move !== 'wall' || this.isWrecked
  }
}
