import {expect, test} from 'vitest'
import {roomFraming, slabFraming} from './geometry.ts'

test.each([
  ['phone', 390, 700, 534, {s: 1.0428, x: 0, y: 7.97, panMax: 160}],
  ['phone in a wide room', 390, 700, 734, {s: 1.0428, x: 0, y: 7.97, panMax: 360}],
  ['long phone', 390, 844, 534, {s: 1.0428, x: 0, y: 83.42, panMax: 160}],
  ['tablet', 800, 700, 534, {s: 1.1474, x: 93.7, panMax: 0}],
  ['next to nothing', 10, 10, 534, {s: 0.1}],
])('%s: the view shows the room from its wall to its crate', (_, width, height, roomW, cam) => {
  const seen = roomFraming(width, height, roomW)
  for (const [name, value] of Object.entries(cam))
    expect(seen[name as keyof typeof seen]).toBeCloseTo(value, name === 's' ? 3 : 0)
})

test('before the pull, the slab covers its place on the wall', () => {
  const {s, x, y} = slabFraming({left: 30, top: 100, width: 330, height: 260})
  expect([30 - x, 104 - y]).toEqual([92 * s, 88 * s])
})
