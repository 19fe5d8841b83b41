import {afterEach, expect, test, vi} from 'vitest'
import {pick} from '../../../services/lists.ts'
import {hash, rnd} from '../../../services/numbers.ts'
import {type Point, plus} from '../../../services/points.ts'
import {BATHROOM, ID} from '../bathroom/bathroom.ts'
import {BathRules} from '../bathroom/rules.ts'
import {LIVING_ROOM} from '../living/livingRoom.ts'
import {LivingRules} from '../living/rules.ts'
import {isStandGone} from './furniture.ts'
import {actAlone, Hand} from './Hand.ts'
import {centreOf, type Item, isAtHome} from './Item.ts'
import type {Room} from './Room.ts'
import type {RoomRules} from './RoomRules.ts'
import type {RoomScene} from './scene.ts'
import {openRoom} from './testRoom.ts'

function play(scene: RoomScene, rules: new (room: Room) => RoomRules) {
  const {room, pass} = openRoom(scene, rules, 336, 616)
  const touch = (at: Point, {hold = 30, by}: {hold?: number; by?: Point} = {}) => {
    const finger = new Hand(room, room.camera.toStage(at))
    pass(hold)
    if (by) finger.move(room.camera.toStage(plus(at, by)))
    if (by) pass(16)
    finger.end(true)
  }
  return {room, pass, touch}
}

/** Strikes, holds, throws and flips, mostly in bursts on one place. */
function rage({room, pass, touch}: ReturnType<typeof play>) {
  const {w, standC} = room.scene
  for (let burst = 0; burst < 16; burst++) {
    const at = pick([
      centreOf(pick(Object.values(room.items))),
      standC,
      {x: rnd(20, w - 20), y: rnd(40, 350)},
    ])
    if (burst % 4 === 3) touch(at, {by: {x: rnd(-200, 200), y: rnd(-250, 0)}})
    for (let blow = 0; blow < 6; blow++) {
      touch(plus(at, {x: rnd(-9, 9), y: rnd(-9, 9)}), {hold: pick([30, 400, 720])})
      pass(rnd(20, 150))
    }
  }
  pass(6000)
}

/** Whether what it stands or hangs on at home is still there. */
function isHeldUp(room: Room, {def}: Item) {
  const {fallen, clockNail, wireDropped} = room.view.getState()
  if (def.onTable) return !room.item('table').dead
  if (def.shelf) return room.rules instanceof LivingRules ? room.rules.shelf.isLevel : !fallen.shelf
  if (def.id === 'tv') return !isStandGone(room)
  if (def.id === 'clock') return clockNail
  if (def.id === 'mirror') return !room.scene.mirror.onWire || !wireDropped
  return def.id !== ID.duck || room.scene !== BATHROOM || room.item(ID.tub).hits < 5
}

function faultsOf(room: Room) {
  const items = Object.values(room.items)
  const faults = [
    ...items
      .filter(item => isAtHome(item) && !isHeldUp(room, item))
      .map(({def}) => `${def.id} hangs`),
    ...items.filter(({gone, shadow}) => gone && shadow.get()).map(({def}) => `shadow of ${def.id}`),
  ]
  if (isStandGone(room) && room.stand.shadow.get()) faults.push('shadow of the stand')
  return faults
}

const isWhole = ({dead}: Item) => !dead

afterEach(() => void vi.restoreAllMocks())

test.each([
  ['living room', () => play(LIVING_ROOM, LivingRules)],
  ['bathroom', () => play(BATHROOM, BathRules)],
])('in a wrecked %s nothing hangs in the air, and five taps break what is whole', (_, open) => {
  for (let round = 0; round < 12; round++) {
    let drawn = 1000 * round
    vi.spyOn(Math, 'random').mockImplementation(() => hash(drawn++))
    const hand = open()
    const {room} = hand
    rage(hand)
    expect({round, faults: faultsOf(room)}).toEqual({round, faults: []})
    const things = Object.values(room.items)
    for (const item of things.filter(isWhole)) {
      for (let tap = 0; tap < 5; tap++) {
        hand.touch(centreOf(item))
        hand.pass(400)
      }
      hand.pass(1500)
    }
    const whole = things.filter(isWhole).map(({def}) => def.id)
    expect({round, whole, faults: faultsOf(room)}).toEqual({round, whole: [], faults: []})
  }
})

test.each<[string, RoomScene, new (room: Room) => RoomRules]>([
  ['living room', LIVING_ROOM, LivingRules],
  ['bathroom', BATHROOM, BathRules],
])(
  'a player with nothing but a key can wreck all of a %s, and then its wall',
  (_, scene, rules) => {
    for (const width of [336, 900]) {
      let drawn = width
      vi.spyOn(Math, 'random').mockImplementation(() => hash(drawn++))
      const {room, pass} = openRoom(scene, rules, width)
      for (let press = 0; press < 120; press++) {
        actAlone(room)
        pass(400)
      }
      expect([room.isWrecked, room.wall.breach.collapsed]).toEqual([true, true])
    }
  },
)
