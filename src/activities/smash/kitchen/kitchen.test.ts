import {beforeEach, expect, test} from 'vitest'
import type {Point} from '../../../services/points.ts'
import {Hand} from '../room/Hand.ts'
import type {Room} from '../room/Room.ts'
import {strike} from '../room/strike.ts'
import {openRoom} from '../room/testRoom.ts'
import {CABINET_ITEMS, FIXTURES, FRIDGE_FOODS, KITCHEN_ROOM, SPOTS} from './kitchenRoom.ts'
import {KitchenRules} from './rules.ts'

let room: Room<KitchenRules>
let pass: (ms: number) => void

const middleOf = ([left, top, right, bottom]: readonly number[]): Point => ({
  x: (left! + right!) / 2,
  y: (top! + bottom!) / 2,
})

function beat(at: Point, blows: number, level: 1 | 2 = 1) {
  for (let i = 0; i < blows; i++) {
    strike(room, at, {level})
    pass(400)
  }
}

/** Moves a finger from one point of the room to another. */
function drag(from: Point, to: Point, steps = 5) {
  const finger = new Hand(room, room.camera.toStage(from))
  for (let i = 1; i <= steps; i++) {
    const at = (name: 'x' | 'y') => from[name] + ((to[name] - from[name]) * i) / steps
    finger.move(room.camera.toStage({x: at('x'), y: at('y')}))
    pass(16)
  }
  finger.end(true)
  pass(1200)
}

beforeEach(() => {
  ;({room, pass} = openRoom(KITCHEN_ROOM, KitchenRules))
})

test('the fridge opens, is emptied shelf by shelf, and bursts', () => {
  const fridge = room.item('sofa')
  const at = {x: 62, y: 240}
  const reachable = () => FRIDGE_FOODS.filter(id => room.isThere(room.item(id)))
  expect(reachable()).toEqual([])
  beat(at, 2)
  expect(reachable()).toEqual(['meat'])
  for (let i = 0; !fridge.gone && i < 20; i++) beat({x: 90, y: 180 + 3 * i}, 1)
  pass(2000)
  expect(fridge.gone).toBe(true)
  expect(FRIDGE_FOODS.filter(id => !room.item(id).dead)).toEqual([])
})

test('a hard push to the right throws the fridge over, with all that is in it', () => {
  const fridge = room.item('sofa')
  drag({x: 60, y: 240}, {x: 20, y: 241}, 2)
  expect(fridge.dead).toBe(false)
  expect(fridge.dx).toBeCloseTo(0)
  drag({x: 60, y: 240}, {x: 200, y: 241}, 4)
  expect([fridge.dead, Math.round(fridge.rot)]).toEqual([true, 90])
  expect(FRIDGE_FOODS.filter(id => !room.item(id).dead)).toEqual([])
  beat({x: 250, y: 350}, 9, 2)
  expect(fridge.gone).toBe(true)
})

test('drawers slide, show their tool, and come off when pulled too hard', () => {
  const [top] = room.rules.drawers.all
  drag({x: 145, y: 298}, {x: 146, y: 322})
  expect(top).toMatchObject({open: 1, fallen: false})
  expect(room.isThere(room.item('drSpatula'))).toBe(true)
  drag({x: 437, y: 298}, {x: 438, y: 390})
  expect(room.rules.drawers.all[3]!.fallen).toBe(true)
  expect(room.item('drSticks').gone).toBe(false)
})

test('the counter loses its contents, its drawers and the toaster, and collapses', () => {
  const at = {x: 300, y: 370}
  for (let i = 0; room.damageOf('stand') < 11 && i < 30; i++) beat({x: at.x + 4 * i, y: at.y}, 1)
  pass(2500)
  expect(room.damageOf('stand')).toBe(11)
  expect(room.rules.drawers.all.every(({fallen}) => fallen)).toBe(true)
  expect(CABINET_ITEMS.filter(id => !room.item(id).dead)).toEqual([])
  expect(room.damageOf('toaster')).toBe(2)
})

test('everything on the wall can be beaten to its last stage', () => {
  for (let round = 0; round < 12; round++)
    for (const box of [...Object.values(SPOTS), FIXTURES.hood, FIXTURES.duct, FIXTURES.calendar])
      beat(middleOf(box), 1)
  pass(2000)
  const {damage} = room.view.getState()
  expect(damage).toMatchObject({
    micro: 5,
    counter2: 5,
    wshelf: 2,
    jar: 1,
    basil: 1,
    water: 4,
    bucket: 2,
    cereal: 1,
    hood: 2,
    duct: 3,
    cal: 4,
  })
})

test('two holes in the tiles with one cracked tile between them become one', () => {
  const at = (column: number) => ({x: 3 + 44 * column + 22, y: 30})
  beat(at(7), 3)
  expect(room.view.getState().goneTiles.has('7,7')).toBe(true)
  beat(at(9), 3)
  expect(room.view.getState().goneTiles.has('8,7')).toBe(true)
})
