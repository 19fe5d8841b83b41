/** What blows do in the kitchen. */
import {clamp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {isStandGone} from '../room/furniture.ts'
import {type Bounds, inBox} from '../room/geometry.ts'
import type {Item} from '../room/Item.ts'
import {dropFromNail} from '../room/nail.ts'
import type {Room} from '../room/Room.ts'
import type {RoomRules} from '../room/RoomRules.ts'
import {TileWall} from '../room/TileWall.ts'
import type {Level} from '../wall/craters.ts'
import {hitCounter, sprayPipe, sprayTap} from './counter.ts'
import {Drawers} from './Drawers.ts'
import {grabFridge, hitFridge} from './fridge.ts'
import {hitDuct, hitHood, hitToaster} from './hood.ts'
import {FIXTURES, ID, KITCHEN_ROOM} from './kitchenRoom.ts'
import {grabMicro} from './microwave.ts'
import {bareSpots, grabShelf, hitCalendar, spotAt} from './spots.ts'
import {hitKitchen, isHidden, kitchenRemains, landKitchen} from './things.ts'

type Fixture = {box: Bounds; hit: (level: number) => void}

/** The fixtures that are still there, in the order in which they take a blow. */
function fixturesOf(room: Room): Fixture[] {
  const list: Fixture[] = []
  if (room.damageOf('toaster') < 2 && !isStandGone(room))
    list.push({box: FIXTURES.toaster, hit: () => hitToaster(room)})
  if (room.damageOf('hood') < 2) list.push({box: FIXTURES.hood, hit: () => hitHood(room)})
  list.push(
    room.damageOf('duct') < 3
      ? {box: FIXTURES.duct, hit: level => hitDuct(room, level)}
      : {box: FIXTURES.ductStub, hit: () => room.effect('clang', 0.4)},
  )
  if (room.damageOf('cal') < 4)
    list.push({box: FIXTURES.calendar, hit: level => hitCalendar(room, level)})
  return list
}

const PAN_HOOK = KITCHEN_ROOM.items.clock!.pivot!

export class KitchenRules implements RoomRules {
  readonly drawers: Drawers

  constructor(private readonly room: Room) {
    this.drawers = new Drawers(room)
  }

  hit(item: Item, at: Point, by: number) {
    hitKitchen(this.room, this.drawers, {item, at, by})
  }

  strike(at: Point, level: number, item?: Item) {
    const {room, drawers} = this
    const isBroken = isStandGone(room)
    if (inBox(isBroken ? FIXTURES.pipe : FIXTURES.faucet, at, 2)) {
      if (isBroken) sprayPipe(room)
      else sprayTap(room)
      return true
    }
    if (item) return false
    const spot = this.spotAt(at)
    const fixture = fixturesOf(room).find(({box}) => inBox(box, at))
    const wreck = room.wreckAt(at)
    const [counter, crate] = room.scene.furn
    if (spot) spot(level)
    else if (fixture) fixture.hit(level)
    else if (wreck?.def.id === ID.fridge) hitFridge(room, wreck, level)
    else if (wreck) {
      room.wobble(wreck)
      if (wreck.def.mat === 'metal') room.effect('clang', 0.35)
      else room.sound(wreck.def.mat === 'wood' ? 'wood' : 'plastic', 'hit', 0.55)
    } else if (inBox(counter!, at) && !isBroken) hitCounter(room, drawers, level)
    else if (inBox(crate!, at)) room.sound('wood', 'hit', 0.5)
    else return false
    return true
  }

  /** Nothing can break behind these tiles. Instead, holes grow together. */
  dent(at: Point, power: number) {
    const {room} = this
    const wall = new TileWall(room, at, clamp(Math.round(power), 1, 3) as Level)
    room.hints.use('wall')
    if (wall.isHole) wall.strikeRim()
    else wall.strike({side: 1, above: 0})
    wall.crackRims()
    wall.joinHoles()
    wall.finish(isBare => {
      if (isBare(PAN_HOOK)) dropFromNail(room, PAN_HOOK)
      bareSpots(room, isBare)
    })
  }

  unhang() {} // this wall never falls

  remains(item: Item, at: Point) {
    return kitchenRemains(this.room, item, at)
  }

  land(item: Item, at: Point) {
    landKitchen(this.room, item, at)
  }

  isHidden(item: Item) {
    return isHidden(this.room, this.drawers, item)
  }

  grab(at: Point, item?: Item) {
    const {room, drawers} = this
    if (item) return item.def.id === ID.fridge ? grabFridge(room) : undefined
    return grabShelf(room, at) ?? grabMicro(room, at) ?? drawers.grab(at)
  }

  spotAt(at: Point) {
    return spotAt(this.room, at)
  }
}
