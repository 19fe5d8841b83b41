import {expect, test} from 'vitest'
import {areaOf} from '../../services/polygons.ts'
import {fitChip, fitOwn} from './chipText.ts'
import {CANDY_FEEL, hitPiece, poseAt, SAND_FEEL, shatter, slicePiece} from './flyingPieces.ts'
import {type CutMark, leastArea, MAX_PIECES, splitByLines} from './splits.ts'
import {cutThrough, isSlashed, makeChip, placeAt, placeScar} from './targets.ts'

const [W, H] = [160, 56]
const line = (x: number, y: number, angle: number): CutMark => ({x, y, angle})

test.each([
  ['through the middle', [line(80, 28, 90)], 2],
  ['near its end, moved inwards', [line(4, 28, 90)], 2],
  ['along a chip too thin for it', [line(80, 28, 0)], 1, 24],
  ['through a corner, among others', [line(80, 28, 90), line(2, 2, -45)], 2],
  ['by many lines', [22, 44, 66, 88, 110, 132].map(x => line(x, 28, 90)), MAX_PIECES],
])('a chip cut %s', (_, lines, count, height = H) => {
  const pieces = splitByLines(W, height, 20, lines)
  expect(pieces).toHaveLength(count)
  const whole = areaOf(splitByLines(W, height, 20, [])[0]!.poly)
  expect(pieces.reduce((sum, {poly}) => sum + areaOf(poly), 0)).toBeCloseTo(whole, 3)
  if (count > 1)
    for (const {poly} of pieces) expect(areaOf(poly)).toBeGreaterThanOrEqual(leastArea(W, height))
})

const chip = {
  id: 1,
  w: W,
  h: H,
  radius: 20,
  center: {x: 200, y: 300},
  pivot: {x: W / 2, y: H / 2},
  tilt: 0,
}
const blade = {angle: 90, strength: 0.5, now: 0, feel: CANDY_FEEL}

test('halves start where they were, move away from the cut, and can be cut again or kicked', () => {
  const halves = shatter(chip, [line(80, 28, 90)], blade)
  const [a, b] = halves.map(half => poseAt(half, 0))
  expect(Math.abs(a!.x - b!.x)).toBeGreaterThan(W / 2 - 5)
  expect(a!.y).toBeCloseTo(300, 0)
  const [left, right] = halves.sort((a, b) => a.start.x - b.start.x)
  expect(left!.vx).toBeLessThan(right!.vx + 50)

  const at = poseAt(left!, 300)
  expect(hitPiece(left!, at, at, 100)).toBeUndefined() // too young
  const through = hitPiece(left!, at, at, 300)!
  expect(through.x).toBeCloseTo(left!.pivot.x)
  expect(slicePiece(left!, through, 2, {...blade, now: 300})).toHaveLength(2)
  expect(slicePiece(left!, through, MAX_PIECES, {...blade, now: 300})).toHaveLength(1)
})

test('sand hangs for a moment before it falls', () => {
  const [piece] = shatter(chip, [line(80, 28, 90)], {...blade, strength: 0, feel: SAND_FEEL})
  const fall = (from: number, to: number) => poseAt(piece!, to).y - poseAt(piece!, from).y
  expect(fall(0, 250)).toBeLessThan(20)
  expect(fall(250, 900)).toBeGreaterThan(100)
})

const board = {width: 320, height: 400}
const target = (big = false) =>
  makeChip(
    {text: 'Ugh', type: fitChip('Ugh', big, 300)!, mine: false, color: 0, big, radius: 20},
    board,
    0,
  )

test('a slash hits a turning chip, but not one that is far away', () => {
  const each = target()
  const {x, y} = placeAt(each, 1000)
  const middle = {x: x + each.width / 2, y: y + 28}
  expect(isSlashed(each, {x: 0, y: middle.y}, {x: 320, y: middle.y}, 1000)).toBe(true)
  expect(isSlashed(each, middle, middle, 1000)).toBe(true)
  expect(isSlashed(each, {x: 0, y: y - 150}, {x: 320, y: y - 150}, 1000)).toBe(false)
})

test('each scar of a stubborn chip adds a piece to those it breaks into', () => {
  let stubborn = {...target(true), width: 200}
  for (let hits = 1; hits <= 4; hits++) {
    const scar = placeScar(stubborn, cutThrough(stubborn, {x: 0, y: 0}, 10, 0))
    stubborn = {...stubborn, scars: [...stubborn.scars, scar]}
    expect(splitByLines(200, 84, 20, stubborn.scars, true)).toHaveLength(hits + 1)
  }
})

test.each([
  ['short', 'Ugh', ['Ugh']],
  ['long', 'Brings up every old fight', ['Brings up', 'every old fight']],
  [
    'too long for the usual type, but still broken between words',
    'He never hears a word I say, then blames me',
    ['He never hears a word', 'I say, then blames me'],
  ],
  ['one endless word', 'A'.repeat(40), ['A'.repeat(20), 'A'.repeat(20)]],
  ['Chinese, and broken after its comma', '一吵架，就翻旧账不睡觉', ['一吵架，', '就翻旧账不睡觉']],
])('a phrase that is %s', (_, text, lines) => {
  expect(fitOwn(text, 230).lines).toEqual(lines)
})
