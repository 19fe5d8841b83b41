/** One finger in the room. Where it begins, how long it rests and where it goes first decide what it does. */
import {ease} from '../../../platform/curves.ts'
import {clamp, smooth} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {crateTarget, nearestWhole, takeAmmo, throwTo} from './ammo.ts'
import {freeBalloons} from './balloons.ts'
import {launch, sweepShelf} from './flights.ts'
import {flipStand, settle, shoveTV} from './furniture.ts'
import {CRATE, inBox} from './geometry.ts'
import {boxOf, centreOf, type Item} from './Item.ts'
import type {Room} from './Room.ts'
import type {Grab} from './RoomRules.ts'
import type {AmmoKind} from './roomView.ts'
import {swing} from './strike.ts'
import {flipTable} from './table.ts'

/** A resting finger charges the hammer; held so long it strikes hard, and so long with all it has. */
const CHARGES = 150
const HARD = 350
const FULL = 700

/** So far a finger goes before it means something; with what is bulky it is slow to be believed. */
const DECIDES = 10
const DECIDES_BULKY = 24
/** A flip is done at this height. */
const FLIPS = 30
/** Pixels of a pull from the slab to the room. */
const PULL = 230
/** Faster than this, in units per second, a push goes over the edge … */
const SHOVES = 1000
/** … and a throw goes where it was aimed. */
const AIMED = 260

const cubicOut = ease.out(ease.cubic)

type Sample = Point & {t: number}

type Deed =
  | {kind: 'pull'; from: number}
  | {kind: 'aim'; ammo: AmmoKind}
  | {kind: 'lift'; item: Item; grip: Point}
  | {kind: 'sweep'; done: boolean}
  | {kind: 'flip'; flip: (room: Room, dx: number) => void}
  | {kind: 'push'; item: Item}
  | {kind: 'grab'; grab: Grab}
  | {kind: 'pan'; from: number}
  /** Nothing, or nothing more. */
  | {kind: 'none'}

export class Hand {
  private readonly began: number
  /** Where it landed and where it is, on the stage. */
  private readonly start: Point
  private place: Point
  /** The same in the room, as it was panned when the finger came. */
  private readonly origin: Point
  private readonly pan: number
  private readonly way: Sample[]
  private readonly item?: Item
  private readonly pushed?: Item
  private readonly zone?: 'crate' | 'shelf'
  private readonly grab?: Grab
  private deed?: Deed
  private charging = false
  private endWait = () => {}
  private endFollow = () => {}
  private lastX?: number

  constructor(
    private readonly room: Room,
    place: Point,
  ) {
    const {clock, scene} = room
    this.start = this.place = place
    this.began = clock.now
    this.pan = room.camera.pan.get()
    this.origin = room.camera.toRoom(place)
    this.way = [{...this.origin, t: clock.now}]
    if (room.mode === 'pull') {
      if (room.isEntering) {
        this.deed = {kind: 'none'}
        return
      }
      clock.stop(room.camera.pull)
      this.deed = {kind: 'pull', from: room.camera.pull.get()}
      room.cues.tell({kind: 'pull'})
      return
    }
    room.camera.endLook()
    if (inBox(CRATE, this.origin, 4)) {
      this.zone = 'crate'
      return
    }
    this.item = room.itemAt(this.origin, 4)
    if (inBox(scene.shelf, this.origin)) this.zone = 'shelf'
    this.pushed = scene.push
      .map(id => room.item(id))
      .filter(({gone, flying}) => !gone && !flying)
      .find(item => item === this.item || (!this.item && inBox(boxOf(item), this.origin, 4)))
    this.grab = room.rules.grab?.(room, this.origin, this.item)
    this.endWait = clock.after(CHARGES, () => {
      if (this.deed) return
      this.charging = true
      room.hammer.startCharge(this.place, room.camera.width)
    })
  }

  /** The finger in the room, wherever that has been panned to. */
  private get point() {
    return this.room.camera.toRoom(this.place)
  }

  move(place: Point) {
    const {room, start} = this
    this.place = place
    if (this.deed?.kind === 'pull') {
      if (room.mode !== 'pull') return
      const way = Math.max(0, place.y - start.y) + 0.3 * Math.abs(place.x - start.x)
      room.camera.pull.set(clamp(this.deed.from + way / PULL, 0, 1))
      return
    }
    if (room.mode !== 'room') return
    const at = room.camera.toRoom(place, this.pan)
    this.way.push({...at, t: room.clock.now})
    if (this.way.length > 10) this.way.shift()
    const dx = at.x - this.origin.x
    const dy = at.y - this.origin.y
    this.deed ??= this.decide(dx, dy)
    if (this.deed) this.act(this.deed, dx, dy)
  }

  private decide(dx: number, dy: number): Deed | undefined {
    const {room, item, origin} = this
    const far = Math.hypot(dx, dy)
    if (far <= (item?.def.bulky ? DECIDES_BULKY : DECIDES)) return
    const across = Math.abs(dx) > 1.2 * Math.abs(dy)
    const upwards = dy < 0 && Math.abs(dy) > Math.abs(dx)
    const deed = this.choose({dx, dy, far, across, upwards})
    if (!deed) return
    this.endWait()
    if (this.charging) room.hammer.drop()
    this.charging = false
    if (deed.kind === 'aim' || deed.kind === 'sweep' || deed.kind === 'lift' || deed.kind === 'pan')
      room.hints.use(deed.kind)
    if (deed.kind === 'aim') room.view.setState({aimed: deed.ammo})
    if (deed.kind === 'sweep') {
      room.clock.set(room.trailOpacity, 0.14)
      room.view.setState({trail: [origin]})
    }
    if (deed.kind === 'lift' || deed.kind === 'push') deed.item.held = true
    if (deed.kind === 'lift') {
      deed.item.shadow.set(0)
      room.raise(deed.item)
      if (deed.item.def.id === room.scene.balloonsOn) freeBalloons(room)
    }
    // The view may still be on its way to an end.
    if (deed.kind === 'aim' || deed.kind === 'lift')
      this.endFollow = room.camera.pan.on(() => this.carry(deed))
    if (deed.kind === 'aim' || deed.kind === 'lift' || deed.kind === 'push' || deed.kind === 'grab')
      room.haptic('selection')
    return deed
  }

  private choose(go: {
    dx: number
    dy: number
    far: number
    across: boolean
    upwards: boolean
  }): Deed | undefined {
    const {room, item, pushed, zone, origin} = this
    if (zone === 'crate') return {kind: 'aim', ammo: takeAmmo(room)}
    if (zone === 'shelf' && go.across) return {kind: 'sweep', done: false}
    if (item?.def.id === 'table' && go.upwards) return {kind: 'flip', flip: flipTable}
    const canFlip = room.scene.standFlips && !room.standFlipped
    if (!item && canFlip && inBox(room.scene.stand, origin) && go.upwards)
      return {kind: 'flip', flip: flipStand}
    const {grab} = this
    if (grab && (grab.along === 'x' ? go.across : Math.abs(go.dy) > Math.abs(go.dx)))
      return {kind: 'grab', grab}
    if (pushed && go.across) return {kind: 'push', item: pushed}
    if (item?.def.lift && !(item.def.bulky && go.across)) {
      const centre = centreOf(item)
      return {kind: 'lift', item, grip: {x: origin.x - centre.x, y: origin.y - centre.y}}
    }
    if (Math.abs(this.place.x - this.start.x) > Math.abs(this.place.y - this.start.y))
      return {kind: 'pan', from: room.camera.pan.get()}
    return go.far > 24 ? {kind: 'none'} : undefined
  }

  private act(deed: Deed, dx: number, dy: number) {
    const {room} = this
    switch (deed.kind) {
      case 'pan':
        return room.clock.set(
          room.camera.pan,
          stretch(
            deed.from - (this.place.x - this.start.x) / room.camera.scale,
            room.camera.panMax,
          ),
        )
      case 'aim':
      case 'lift':
        this.followPan()
        return this.carry(deed)
      case 'sweep':
        return this.sweep(deed, dx, 40)
      case 'push': {
        const {item} = deed
        if (item.flying || item.gone) return
        item.dx = Math.sign(dx) * 14 * (1 - Math.exp(-Math.abs(dx) / 80))
        item.rot = item.dx * 0.25
        return room.place(item)
      }
      case 'grab':
        if (!deed.grab.move(deed.grab.along === 'x' ? dx : dy)) this.deed = {kind: 'none'}
        return
      case 'flip':
        if (dy > -FLIPS) return
        this.deed = {kind: 'none'}
        return deed.flip(room, dx)
    }
  }

  /** Keeps what is held under the finger. */
  private carry(deed: Extract<Deed, {kind: 'aim' | 'lift'}>) {
    const {room, point} = this
    if (deed.kind === 'aim') {
      room.aimX.set(point.x)
      room.aimY.set(point.y)
      room.aimTurn.set(0.4 * (point.x - this.origin.x))
      return
    }
    const {item, grip} = deed
    item.dx = point.x - grip.x - item.def.cx
    item.dy = point.y - grip.y - item.def.cy
    item.rot = clamp((0.02 * this.speed().x) / (item.def.heft ?? 1), -30, 30)
    room.place(item)
  }

  /** Whoever carries something towards a side sees more of the room there. */
  private followPan() {
    const {room, place} = this
    const step = place.x - (this.lastX ?? place.x)
    this.lastX = place.x
    const {panMax, scale} = room.camera
    if (!panMax || !step) return
    const share = place.x / room.camera.width
    const pull = smooth(0.3, 0.78, step > 0 ? share : 1 - share)
    const before = room.camera.pan.get()
    const to = clamp(before + (1.4 * step * pull) / scale, 0, panMax)
    if (to === before) return
    room.clock.set(room.camera.pan, to)
    room.hints.use('carry')
    room.hints.use('pan')
    if (to === 0 || to === panMax) room.haptic('selection')
  }

  private sweep(deed: Extract<Deed, {kind: 'sweep'}>, dx: number, enough: number) {
    const {room, point} = this
    const {trail = []} = room.view.getState()
    const last = trail.at(-1)
    if (!last || Math.hypot(point.x - last.x, point.y - last.y) > 6)
      room.view.setState({trail: [...trail, point]})
    if (deed.done || Math.abs(dx) <= enough) return
    deed.done = true
    sweepShelf(room, dx > 0 ? 1 : -1)
  }

  /** In units per second; a finger that rested has none. */
  private speed(): Point {
    const {way, room} = this
    const last = way.at(-1)!
    if (room.clock.now - last.t > 80) return {x: 0, y: 0}
    const first = [...way].reverse().find(({t}) => last.t - t > 90) ?? way[0]!
    const seconds = Math.max(16, last.t - first.t) / 1000
    return {x: (last.x - first.x) / seconds, y: (last.y - first.y) / seconds}
  }

  /** `lifted` is false when the system took the finger away: then it strikes nothing. */
  end(lifted: boolean) {
    const {room, deed, origin} = this
    this.endWait()
    this.endFollow()
    const at = room.camera.toRoom(this.place, this.pan)
    const dx = at.x - origin.x
    switch (deed?.kind) {
      case undefined:
        return this.tap(lifted)
      case 'pull':
        if (room.mode !== 'pull') return
        if (lifted && room.camera.pull.get() > 0.3) return enter(room)
        return room.clock.move(room.camera.pull, 0, 280, cubicOut)
      case 'pan': {
        const {panMax} = room.camera
        const travel = this.place.x - this.start.x
        const near = room.camera.pan.get() > panMax / 2 ? panMax : 0
        return room.camera.snapPan(travel < -30 ? panMax : travel > 30 ? 0 : near)
      }
      case 'aim':
        return this.throw(deed.ammo)
      case 'lift': {
        const {item} = deed
        const speed = this.speed()
        item.held = false
        if (Math.hypot(speed.x, speed.y) > 500) room.effect('toss', 0.5)
        const {x, y} = toss(item, speed)
        return launch(room, item, {vx: x, vy: y, vr: 0.4 * x})
      }
      case 'push': {
        const {item} = deed
        item.held = false
        if (item.gone || item.flying) return
        const {x} = this.speed()
        const over = lifted && Math.abs(dx) > 24 && x * dx > 0 && Math.abs(x) > SHOVES
        return over ? shoveTV(room, dx > 0 ? 1 : -1, Math.abs(x)) : settle(room, item)
      }
      case 'grab': {
        const {along} = deed.grab
        return deed.grab.end(at[along] - origin[along], lifted ? this.speed()[along] : 0)
      }
      case 'sweep':
        this.sweep(deed, dx, 20)
        return room.clock.move(room.trailOpacity, 0, 300, ease.standard, () =>
          room.view.setState({trail: undefined}),
        )
    }
  }

  private throw(ammo: AmmoKind) {
    const {room, point} = this
    const speed = this.speed()
    room.view.setState({aimed: undefined})
    const [left, right] = room.camera.visible()
    if (Math.hypot(speed.x, speed.y) >= AIMED && speed.y <= 0)
      return throwTo(room, ammo, point, {
        x: clamp(point.x + 0.3 * speed.x, left + 18, right - 18),
        y: clamp(point.y + 0.3 * speed.y, 30, 600),
      })
    const item = nearestWhole(room, point)
    throwTo(room, ammo, point, item ? centreOf(item) : {x: point.x + 60, y: point.y - 180})
  }

  private tap(lifted: boolean) {
    const {room, place} = this
    if (!lifted || room.mode !== 'room') {
      if (this.charging) room.hammer.drop()
      return
    }
    if (this.zone !== 'crate') {
      const held = room.clock.now - this.began
      return swing(room, place, room.camera.toRoom(place, this.pan), {
        level: held >= HARD ? 2 : 1,
        full: held >= FULL,
      })
    }
    room.hints.use('aim')
    const item = nearestWhole(room, {x: room.camera.visible()[0] + 60, y: 540})
    const target = item ? centreOf(item) : crateTarget(room)
    throwTo(room, takeAmmo(room), {x: 52, y: 536}, target)
  }
}

/** Beyond its ends the view gives a little. */
function stretch(pan: number, panMax: number) {
  const give = (beyond: number) => 28 * (1 - Math.exp(-beyond / 90))
  if (pan < 0) return -give(-pan)
  return pan > panMax ? panMax + give(pan - panMax) : pan
}

/** How a thing leaves the hand: what is heavy wants to be thrown hard, and flies slower all the same. */
export function toss({def: {heft = 1}}: Item, {x, y}: Point): Point {
  const speed = Math.hypot(x, y)
  const dead = 350 * (heft - 1)
  const k = speed > dead ? (speed - dead) / speed / heft : 0
  const most = Math.sqrt(heft)
  return {
    x: clamp(k * x, -1600 / most, 1600 / most),
    y: clamp(k * y, -1600 / most, 1800 / most),
  }
}

/** For whoever can't drag and aim: pulls the view down, then wrecks one thing after the other. */
export function actAlone(room: Room) {
  if (room.mode === 'pull') {
    room.cues.tell({kind: 'pull'})
    return enter(room)
  }
  const [left, right] = room.camera.visible()
  const seen = nearestWhole(room, {x: (left + right) / 2, y: 300})
  const {panMax} = room.camera
  if (!seen && panMax && room.scene.order.some(id => room.isThere(room.item(id))))
    return room.camera.snapPan(room.camera.pan.get() > panMax / 2 ? 0 : panMax)
  const at = seen ? centreOf(seen) : crateTarget(room)
  swing(room, room.camera.toStage(at), at, {level: 2})
}

/** The view goes all the way down into the room, whoever drums on meanwhile. */
export function enter(room: Room) {
  if (room.isEntering) return
  room.isEntering = true
  const {clock} = room
  room.haptic('medium')
  clock.move(
    room.camera.pull,
    1,
    Math.max(420, 1200 * (1 - room.camera.pull.get())),
    cubicOut,
    () => {
      room.cues.tell({kind: 'enter'})
      clock.after(1100, () => room.mode === 'room' && !room.touched && room.camera.peek())
    },
  )
}
