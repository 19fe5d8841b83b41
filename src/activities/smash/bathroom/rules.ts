/** What blows do in the bathroom. */
import {clamp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {isStandGone} from '../room/furniture.ts'
import {type Bounds, inBox} from '../room/geometry.ts'
import type {Item} from '../room/Item.ts'
import type {Room} from '../room/Room.ts'
import type {RoomRules} from '../room/RoomRules.ts'
import {TileWall} from '../room/TileWall.ts'
import {breachStep} from '../room/wallStrikes.ts'
import type {Level} from '../wall/craters.ts'
import {FIXTURES, ID} from './bathroom.ts'
import {isFallen, isWallDown} from './falls.ts'
import {hitTowel, hitTub} from './fixtures.ts'
import {bareWall, dropAll, hitOff, loosenTap} from './offWall.ts'
import {Shower} from './Shower.ts'
import {findSpot, SPOT_HITS} from './spots.ts'
import {Toilet} from './Toilet.ts'
import {bathRemains, hitBath, landBath} from './things.ts'
import {hitStand, sprayTap} from './vanity.ts'
import {Washer} from './Washer.ts'

type Fixture = {box: Bounds; pad?: number; hit: (at: Point, level: number) => void}

export class BathRules implements RoomRules {
  readonly toilet: Toilet
  readonly shower: Shower
  readonly washer: Washer

  constructor(private readonly room: Room) {
    this.toilet = new Toilet(room)
    this.shower = new Shower(room)
    this.washer = new Washer(room)
  }

  hit(item: Item, at: Point, by: number) {
    hitBath(this.room, item, at, by)
  }

  strike(at: Point, level: number, item?: Item) {
    const {room} = this
    if (strikeTap(room, at, level)) return true
    if (item) return false
    const spot = this.spotAt(at)
    const fixture = this.fixtures().find(({box, pad}) => inBox(box, at, pad))
    if (spot) spot(level)
    else if (fixture) fixture.hit(at, level)
    else return strikeFurniture(room, at, level)
    return true
  }

  /** The fixtures that are still there, in the order in which they take a blow. */
  private fixtures() {
    const {room, toilet, shower} = this
    const down = isWallDown(room)
    const off = (part: 'lamp' | 'pipe' | 'shelf') => down || isFallen(room, part)
    const list: Fixture[] = []
    const stage = room.damageOf('toilet')
    if (stage < 4)
      list.push(
        stage < 3
          ? {box: FIXTURES.toilet, hit: (_, level) => toilet.hit(level)}
          : {box: FIXTURES.toiletStub, hit: (_, level) => toilet.hitStub(level)},
      )
    if (room.damageOf('shower') < 3)
      list.push({box: FIXTURES.shower, hit: (_, level) => shower.hit(level)})
    else if (!off('pipe'))
      list.push({box: FIXTURES.showerPipe, hit: (at, level) => hitOff(room, 'pipe', at, level)})
    const lamp = room.item('lamp')
    if (lamp.gone && !off('lamp'))
      list.push({box: lamp.def.bb2!, pad: 4, hit: (at, level) => hitOff(room, 'lamp', at, level)})
    const towel = room.damageOf('towel')
    if (towel < 4)
      list.push({
        box: towel < 3 ? FIXTURES.towel : FIXTURES.towelBar,
        hit: (_, level) => hitTowel(room, level),
      })
    return list
  }

  /** The wall behind the tiles takes the blow first, so that pieces falling out of it show the tiles as they were. */
  dent(at: Point, power: number) {
    const {room, shower} = this
    const level = clamp(Math.round(power), 1, 3) as Level
    room.hints.use('wall')
    breachStep(room, at, level)
    if (room.wall.breach.collapsed) return
    const wall = new TileWall(room, at, level)
    wall.strike({side: 3, above: 2})
    wall.dropWorn()
    wall.crackRims()
    wall.finish(isGone => bareWall(room, shower, isGone))
  }

  unhang() {
    dropAll(this.room, this.shower)
  }

  remains(item: Item, at: Point) {
    return bathRemains(this.room, item, at)
  }

  land(item: Item, at: Point) {
    landBath(this.room, item, at)
  }

  spotAt(at: Point) {
    const {room, washer} = this
    const id = findSpot(room, at)
    if (!id) return
    return (by: number) => (id === 'washer' ? washer.hit(by) : SPOT_HITS[id](room, by))
  }
}

function strikeFurniture(room: Room, at: Point, level: number) {
  const wreck = room.wreckAt(at)
  if (wreck) {
    if (wreck.def.id === ID.tub) hitTub(room, wreck, at, level)
    else knockWreck(room, wreck)
    return true
  }
  const [shelf, stand, crate] = room.scene.furn
  if (inBox(shelf!, at) && !isWallDown(room) && !isFallen(room, 'shelf'))
    hitOff(room, 'shelf', at, level)
  else if (inBox(stand!, at) && !isStandGone(room)) {
    hitStand(room, level)
    if (isStandGone(room)) loosenTap(room)
  } else if (inBox(crate!, at)) room.sound('wood', 'hit', 0.5)
  else return false
  return true
}

function strikeTap(room: Room, at: Point, level: number) {
  if (!isStandGone(room)) {
    if (!inBox(FIXTURES.faucet, at, 2)) return false
    sprayTap(room)
    return true
  }
  if (isWallDown(room) || isFallen(room, 'tap') || !inBox(FIXTURES.pipe, at, 2)) return false
  hitOff(room, 'tap', at, level)
  return true
}

function knockWreck(room: Room, wreck: Item) {
  room.wobble(wreck)
  if (wreck.def.id === ID.duck) return room.effect('quack', 0.45)
  const {mat} = wreck.def
  room.sound(mat === 'wood' || mat === 'ceramic' ? mat : 'plastic', 'hit', 0.55)
}
