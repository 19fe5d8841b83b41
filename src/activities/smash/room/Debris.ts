/** Everything that flies about in a room, and the traces that it leaves. What is over is removed automatically. */
import {ease} from '../../../platform/curves.ts'
import {Val} from '../../../platform/values.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {type Bounds, WALL_Y} from './geometry.ts'
import {type Items, isAtHome} from './Item.ts'
import type {RoomClock} from './RoomClock.ts'
import type {Blot, Fleeting, ListName, Puff, RoomStore, RoomView, Shot} from './roomView.ts'
import type {RoomScene} from './scene.ts'
import {type FlyingShard, fling, spreadKept} from './shardFlight.ts'
import type {Shard} from './shards.ts'

const KEPT_SHARDS = 40
const KEPT_BEHIND = 12
const KEPT_MARKS = 30
/** What is over is removed in batches, in ms: `BATCH_REST` after the last, but at most `BATCH_MOST` after the first. */
const BATCH_REST = 400
const BATCH_MOST = 1500

/** How long a thing thrown from the crate flies, in ms. */
export const shotMs = (far: boolean) => (far ? 820 : 320)
/** How long a word and a puff show, in ms. */
export const WORD_MS = {short: 800, long: 1300}
export const PUFF_MS = 950

export class Debris {
  private ids = 0
  private over = new Map<ListName, {ids: Set<number>; first: number; flush: () => void}>()

  constructor(
    private readonly clock: RoomClock,
    private readonly view: RoomStore,
    private readonly scene: RoomScene,
    private readonly items: Items,
    /** Whether the wall's surface has gone at this point. */
    private readonly isBare: (at: Point) => boolean,
  ) {}

  private nextId = () => ++this.ids

  /** Calculates the paths of pieces in this room. */
  fling = (shards: readonly Shard[]): FlyingShard[] =>
    shards.map(shard => fling(shard, this.nextId(), this.scene.w))

  /** Adds pieces to the room, and returns them with their paths. */
  add(shards: readonly Shard[]) {
    const hidden = this.hiddenPlaces()
    const {w} = this.scene
    const added = this.fling(shards.map(shard => spreadKept(shard, hidden, w)))
    const all = [...this.view.getState().shards, ...added]
    const kept = all.filter(({keep}) => keep)
    const oldest = new Set(kept.slice(0, Math.max(0, kept.length - KEPT_SHARDS)))
    if (added.length) this.view.setState({shards: all.filter(shard => !oldest.has(shard))})
    for (const {keep, id, total} of added) if (!keep) this.endIn(total * 1000, 'shards', id)
    return added
  }

  /** Places on the floor where things would hide a piece. */
  private hiddenPlaces(): Bounds[] {
    return this.scene.keepBehind.flatMap(({id, box}) => {
      const item = id ? this.items[id]! : undefined
      if (!item || isAtHome(item)) return [box]
      if (item.gone) return id === 'table' ? [this.scene.tableHalves] : []
      return item.box ? [item.box] : []
    })
  }

  /** Adds pieces behind the room's things. Only a few may lie there, so the oldest fade away. */
  addBehind(shards: readonly Shard[]) {
    const added = this.fling(shards)
    const all = [...this.view.getState().backShards, ...added]
    this.view.setState({backShards: all})
    for (const {keep, id, total} of added) if (!keep) this.endIn(total * 1000, 'backShards', id)
    const kept = all.filter(({keep, fading}) => keep && !fading)
    const oldest = new Set(kept.slice(0, Math.max(0, kept.length - KEPT_BEHIND)))
    this.fadeBehind(700, shard => oldest.has(shard))
    return added
  }

  fadeBehind(ms: number, test: (shard: FlyingShard) => boolean) {
    const {backShards} = this.view.getState()
    const gone = new Set(backShards.filter(shard => !shard.fading && test(shard)))
    if (!gone.size) return
    this.view.setState({
      backShards: backShards.map(shard => (gone.has(shard) ? {...shard, fading: ms} : shard)),
    })
    for (const {id} of gone) this.endIn(ms, 'backShards', id)
  }

  /** Shows something for `ms`. */
  show<Name extends ListName>(name: Name, thing: Omit<RoomView[Name][number], 'id'>, ms: number) {
    const id = this.nextId()
    this.view.setState({[name]: [...this.view.getState()[name], {id, ...thing}]})
    this.endIn(ms, name, id)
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
    this.show('sparks', {x, y, power: strong ? 0.9 : 0.4}, 360)

  puff({x, y}: Point, count = 1, kind: Puff['kind'] = 'cotton') {
    for (let i = 0; i < count; i++)
      this.show('puffs', {x: x + rnd(-14, 14), y: y + rnd(-10, 10), kind}, PUFF_MS)
  }

  shoot(shot: Omit<Shot, 'id'>, land: () => void) {
    const id = this.nextId()
    this.view.setState({shots: [...this.view.getState().shots, {id, ...shot}]})
    this.clock.after(shotMs(shot.far), () => {
      this.drop('shots', new Set([id]))
      land()
    })
  }

  mark({x, y}: Point, art: string, drips = false) {
    const yolk = drips ? new Val(0.1) : undefined
    if (yolk) this.clock.move(yolk, 1, 1600, ease.out(ease.cubic))
    this.leave('marks', {x, y, art, yolk, over: this.isBare({x, y})})
  }

  /** Removes the marks that were on lost plaster or tiles, and returns them. */
  dropMarks(isGone: (at: Point) => boolean) {
    const {marks} = this.view.getState()
    const lost = marks.filter(mark => mark.y < WALL_Y && isGone(mark))
    if (lost.length) this.view.setState({marks: marks.filter(mark => !lost.includes(mark))})
    return lost
  }

  blot(blot: Omit<Blot, 'id'>) {
    this.leave('blots', blot)
  }

  /** Adds a trace that stays until there are too many. */
  private leave<Name extends 'marks' | 'blots'>(
    name: Name,
    trace: Omit<RoomView[Name][number], 'id'>,
  ) {
    const all = [...this.view.getState()[name], {id: this.nextId(), ...trace}]
    this.view.setState({[name]: all.slice(-KEPT_MARKS)})
  }
}
