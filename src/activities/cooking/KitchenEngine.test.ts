import {beforeEach, expect, test, vi} from 'vitest'
import {KitchenEngine} from './KitchenEngine.ts'
import type {KitchenFx} from './kitchenFx.ts'
import {describeKitchen} from './kitchenScene.ts'
import {BOARD, HANDLE, type TouchPoint, WOK} from './world.ts'

const FRAME = 1000 / 60

let kitchen: KitchenEngine
let board: KitchenEngine['meal']['board']
let wok: KitchenEngine['meal']['wok']
let plate: KitchenEngine['meal']['plate']
let heard: KitchenFx[]
let now: number
let painted: string | undefined

beforeEach(() => {
  painted = undefined
  let seed = 7
  vi.spyOn(Math, 'random').mockImplementation(() => {
    seed = (seed * 16807) % 2147483647
    return seed / 2147483647
  })
  now = 1000
  heard = []
  kitchen = new KitchenEngine({
    takeLines: kinds => kinds.map(kind => ({text: kind, mine: true})),
    fit: ({text}) => ({size: 20, lines: [text]}),
  })
  ;({board, wok, plate} = kitchen.meal)
  kitchen.cues.on(cue => heard.push(cue))
  kitchen.open(now)
  return () => void vi.restoreAllMocks()
})

/** Runs one frame. If the kitchen needn't be painted again, it must look as before. */
function frame(ms = FRAME) {
  now += ms
  const isPainted = kitchen.frame(now)
  const {now: _, press, ...scene} = describeKitchen(kitchen)
  const seen = JSON.stringify({...scene, blade: press?.charge ? press : undefined})
  if (!isPainted && painted) expect(seen).toBe(painted)
  painted = seen
}

function pass(ms: number) {
  for (const end = now + ms; now < end; ) frame()
}

const at = (x: number, y: number): TouchPoint => ({x, y, time: now})

/** Swipes from one point to another in `ms`. */
function swipe(x0: number, y0: number, x1: number, y1: number, ms = 100) {
  kitchen.down(at(x0, y0))
  const steps = Math.max(1, Math.round(ms / FRAME))
  for (let i = 1; i <= steps; i++) {
    pass(FRAME)
    kitchen.move(at(x0 + ((x1 - x0) * i) / steps, y0 + ((y1 - y0) * i) / steps))
  }
  kitchen.up(at(x1, y1))
}

const count = (kind: KitchenFx['kind']) => heard.filter(cue => cue.kind === kind).length
const flick = () => {
  swipe(WOK.x, WOK.y, WOK.x, WOK.y - 80)
  pass(1200)
}

function openKitchen() {
  swipe(180, 200, 180, 290)
  pass(2500)
}

function pour() {
  for (let tries = 0; board.pieces.length && tries < 9; tries++) {
    swipe(HANDLE.x + 30, HANDLE.y + 10, HANDLE.x + 30, HANDLE.y + 110)
    pass(2500)
  }
}

test.each([
  [70, 'ended'],
  [75, 'reveal'],
])('a pull of %d ends in "%s"', (far, phase) => {
  swipe(180, 200, 180, 200 + far)
  pass(400)
  expect([kitchen.phase, kitchen.cam > 0]).toEqual([phase, phase === 'reveal'])
})

test('three vegetables drop in, and a quick finger cuts everything that it meets', () => {
  openKitchen()
  expect(board.pieces).toHaveLength(3)
  expect(count('land')).toBe(3)
  swipe(BOARD.x, 282, BOARD.x + BOARD.w, 282, 100)
  pass(800)
  expect(board.pieces).toHaveLength(5)
  expect(count('cut')).toBe(2)
  // Nothing is lost in a cut, and everything stays on the board.
  const area = (vid: number) =>
    board.pieces.filter(({shape}) => shape.vid === vid).reduce((sum, {shape}) => sum + shape.ar, 0)
  for (const {shape, x, y} of board.pieces) {
    expect(area(shape.vid)).toBeCloseTo(shape.a0, 3)
    expect(x > BOARD.x && x < BOARD.x + BOARD.w && y > BOARD.y && y < BOARD.y + BOARD.h).toBe(true)
  }
})

test('a slow finger cuts nothing, a tap chops, and a long press smacks', () => {
  openKitchen()
  swipe(98, 250, 98, 310, 1000)
  expect(board.pieces).toHaveLength(3)
  const {x, y} = board.pieces[2]!
  swipe(x, y, x, y, 60)
  expect([count('chop'), board.pieces.length]).toEqual([1, 4])
  pass(500)
  const next = board.pieces[0]!
  kitchen.down(at(next.x, next.y))
  pass(900)
  kitchen.up(at(next.x, next.y))
  expect(count('smack')).toBe(1)
  expect(board.pieces.length).toBeGreaterThan(5)
})

test('drumming on an onion cuts even where it has parted; a tap misses only far from all food', () => {
  openKitchen()
  const drum = (x: number, y: number) => {
    heard = []
    for (let i = 0; i < 12; i++) {
      swipe(x, y, x, y, 60)
      pass(100)
    }
    return heard.filter(cue => cue.kind === 'chop' && cue.hit).length
  }
  const {x, y} = board.pieces.find(({shape}) => shape.kind === 'onion')!
  expect(drum(x, y)).toBeGreaterThan(10)
  expect(drum(40, 110)).toBe(0)
})

test('however long the player chops, there are never more than 150 pieces on the board', () => {
  openKitchen()
  for (let i = 0; i < 60; i++) {
    const line = BOARD.y + 10 + ((i * 37) % (BOARD.h - 20))
    if (i % 2) swipe(BOARD.x, line, BOARD.x + BOARD.w, line, 60)
    else swipe(BOARD.x + (line % 300), BOARD.y, BOARD.x + (line % 300), BOARD.y + BOARD.h, 60)
    pass(150)
  }
  expect(board.pieces.length).toBeGreaterThan(60)
  expect(board.pieces.length).toBeLessThanOrEqual(150)
})

test('three flicks cook, the fourth serves, and a pull brings the next meal', () => {
  openKitchen()
  pour()
  expect([board.pieces.length, wok.items.length]).toEqual([0, 3])
  for (let i = 0; i < 3; i++) flick()
  expect([count('toss'), count('clink'), plate.dishes]).toEqual([3, 1, 0])
  expect(wok.items.map(({done}) => done)).toEqual([1, 1, 1])
  flick()
  expect(kitchen.phase).toBe('plated')
  expect(plate).toMatchObject({dishes: 1, dish: ''})
  expect(plate.plateItems).toHaveLength(3)
  expect(heard).toContainEqual({kind: 'served', line: {text: 'cucumber', mine: true}})
  pass(3000)
  expect(kitchen.hint).toBe('next')
  openKitchen()
  expect(board.pieces.map(({shape}) => shape.kind)).toEqual(['scallion', 'tomato', 'tofu'])
})

test('cooked food that nobody serves burns, and what follows it is raw', () => {
  openKitchen()
  pour()
  for (let i = 0; i < 3; i++) flick()
  pass(6500)
  expect([count('burnt'), wok.burn]).toEqual([1, 1])
  swipe(WOK.x, WOK.y, WOK.x, WOK.y, 50)
  expect(count('dump')).toBe(0) // burnt food can't be tipped out before it has shrunk
  pass(1500)
  swipe(WOK.x, WOK.y, WOK.x + 40, WOK.y, 50)
  expect([count('dump'), wok.tip?.dir]).toEqual([1, 1])
  pass(100)
  expect([wok.burn, wok.items.length]).toEqual([0, 0])
  pass(3000)
  expect(board.pieces).toHaveLength(3)
})

test('the end of every movement is painted, too: of a blade, a bottle and salt, and of a meal while the app was away', () => {
  openKitchen()
  const onion = at(98, 282)
  kitchen.down(onion)
  pass(900)
  kitchen.move(at(98, 300)) // too slow to cut
  pass(900)
  kitchen.cancel()

  kitchen.down(at(330, 65))
  for (let i = 0; i < 9; i++) {
    pass(100)
    kitchen.move(at(i % 2 ? 100 : 130, 390))
  }
  expect(count('rattle')).toBeGreaterThan(2)
  kitchen.cancel()
  pass(1000)

  pour()
  for (let i = 0; i < 3; i++) flick()
  pass(9000)
  swipe(WOK.x, WOK.y, WOK.x, WOK.y)
  pass(100)
  frame(3000)
  expect(kitchen.meal.batch).toBe(2)
})

test('time in the background doesn’t burn the food', () => {
  openKitchen()
  pour()
  for (let i = 0; i < 3; i++) flick()
  now += 60_000
  kitchen.frame(now)
  pass(500)
  expect(wok.burn).toBe(0)
})

/** Tilts the board until one piece flies. */
function pourOne() {
  kitchen.down(at(HANDLE.x + 30, HANDLE.y + 10))
  kitchen.move(at(HANDLE.x + 30, HANDLE.y + 110))
  for (let i = 0; i < 99 && !kitchen.meal.fly.length; i++) pass(FRAME)
  kitchen.cancel()
}

test('pulling the plate away doesn’t stop food on its way to the wok, where it then lies still until it is tossed', () => {
  openKitchen()
  pourOne()
  pass(1000)
  for (let i = 0; i < 3; i++) flick()
  pourOne()
  swipe(WOK.x, WOK.y, WOK.x, WOK.y - 80)
  swipe(180, 200, 180, 290)
  expect(new Set(kitchen.meal.fly.map(({dest}) => dest))).toEqual(new Set(['wok']))
  expect(plate.plateItems).toHaveLength(1)
  for (let i = 0; i < 99 && !wok.items.length; i++) pass(FRAME)
  const {wx} = wok.items[0]!
  pass(1500)
  expect(kitchen.meal.batch).toBe(2)
  expect(wok.items[0]!.wx).toBe(wx)
  swipe(WOK.x, WOK.y, WOK.x, WOK.y - 80, 2 * FRAME)
  expect(wok.items[0]!.wx).toBeCloseTo(wx, 0)
})

/** Lets time pass, and returns the farthest that any piece moved up or down in one frame. */
function findLeap(ms: number) {
  const heights = () =>
    new Map([
      ...board.pieces.map(({id, y, z}) => [id, y - z] as const),
      ...wok.items.map(({p, z}) => [-p.id, z] as const),
    ])
  let farthest = 0
  for (const end = now + ms; now < end; ) {
    const before = heights()
    pass(FRAME)
    for (const [id, height] of heights())
      farthest = Math.max(farthest, Math.abs(height - (before.get(id) ?? height)))
  }
  return farthest
}

test('pieces that hang over the board’s edge as it closes slide back, and don’t leap', () => {
  openKitchen()
  while (board.pieces.length) {
    pourOne()
    expect(findLeap(1000)).toBeLessThan(12)
  }
})

test('food that falls into the wok in mid-toss is thrown up from where it lies', () => {
  openKitchen()
  const [piece] = board.pieces
  for (let meal = 0; meal < 100; meal++) {
    wok.empty()
    for (let id = meal; id < meal + 4; id++) {
      wok.add({...piece!, id}, WOK, 0)
      wok.toss()
      do expect(findLeap(FRAME)).toBeLessThan(12)
      while (!wok.canToss)
    }
  }
})

test('food poured into the wok in mid-toss falls in front of it, not behind it', () => {
  openKitchen()
  pourOne()
  pass(1000)
  pourOne()
  kitchen.meal.doToss()
  pass(2 * FRAME)
  const {wokOnTop, food} = describeKitchen(kitchen)
  expect([wokOnTop, food.toWok.length]).toEqual([true, kitchen.meal.fly.length])
})

test('every gesture ends when the phone takes the touch away', () => {
  openKitchen()
  kitchen.down(at(HANDLE.x + 30, HANDLE.y + 10))
  kitchen.move(at(HANDLE.x + 30, HANDLE.y + 100))
  pass(100)
  expect(board.boardDY).toBeGreaterThan(20)
  kitchen.cancel()
  pass(1000)
  expect([board.boardDY, board.pieces.length]).toEqual([0, 3])
})
