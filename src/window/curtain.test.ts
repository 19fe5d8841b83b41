import {afterAll, beforeEach, expect, test} from 'vitest'
import {time} from '../platform/time.ts'
import {
  type Curtain,
  curtainDown,
  curtainDrop,
  curtainGrab,
  curtainMove,
  curtainUp,
  makeCurtain,
  stepCurtain,
} from './curtain.ts'

const real = {...time}
let now = 0
beforeEach(() => {
  now = 0
  time.now = () => now
})
afterAll(() => void Object.assign(time, real))

function pass(curtain: Curtain, seconds: number) {
  for (let left = seconds; left > 0; left -= 0.016) stepCurtain(curtain, 0.016)
}

/** Drags from one height to another in `ms`, holds still for `rest`, and lets go. */
function drag(curtain: Curtain, from: number, to: number, ms: number, rest = 0) {
  curtainDown(curtain, from)
  for (let i = 1; i <= 8; i++) {
    now += ms / 8
    curtainMove(curtain, from + ((to - from) * i) / 8)
  }
  now += rest
  curtainUp(curtain)
}

const halfDrawn = () => ({...makeCurtain(), v: 0.5})

test.each([
  ['flung down', 100, 200, 120, 1],
  ['flung up', 200, 100, 120, 0],
  ['let go slowly below the middle', 100, 120, 800, 1],
  ['let go slowly above the middle', 100, 94, 800, 0],
  ['pulled too far', 100, 1000, 800, 1],
])('%s, a half drawn curtain goes to its end', (_, from, to, ms, end) => {
  const curtain = halfDrawn()
  drag(curtain, from, to, ms)
  pass(curtain, 1.2)
  expect(curtain.v).toBe(end)
})

test('a finger that rests before it lifts doesn’t fling the curtain', () => {
  const curtain = halfDrawn()
  drag(curtain, 100, 120, 20, 80)
  pass(curtain, 1.2)
  expect(curtain.v).toBe(1)
})

test('a tap raises a drawn curtain, and tugs at the cord of a raised one', () => {
  const curtain = {...makeCurtain(), v: 1}
  drag(curtain, 300, 300, 50)
  pass(curtain, 1)
  expect(curtain.v).toBe(0)
  drag(curtain, 20, 20, 50)
  pass(curtain, 0.19)
  expect(curtain.v).toBeGreaterThan(0.03)
  pass(curtain, 0.5)
  expect(curtain.v).toBe(0)
})

test.each([0.05, 0.15, 0.3])(
  'the second tap of a double tap, %d s later, doesn’t leave the curtain hanging halfway',
  delay => {
    for (const v of [0, 1]) {
      const curtain = {...makeCurtain(), v}
      drag(curtain, 10, 10, 50)
      pass(curtain, delay)
      curtainDown(curtain, 10)
      curtainDrop(curtain)
      pass(curtain, 1)
      expect([0, 1]).toContain(curtain.v)
    }
  },
)

test('it covers the glass once for each time it comes down', () => {
  const curtain = makeCurtain()
  const covers = (to: number) => {
    curtain.covered = false
    drag(curtain, 0, to, 800)
    pass(curtain, 1.2)
    return curtain.covered
  }
  expect([covers(569), covers(-100), covers(-569), covers(569)]).toEqual([true, false, false, true])
})

test.each([
  ['the cord', 254, 40, 0, true],
  ['below the cord', 254, 60, 0, false],
  ['the upper edge', 60, 20, 0, true],
  ['the upper edge in full screen', 60, 20, 1, false],
  ['the longer cord in full screen', 254, 70, 1, true],
])('a raised curtain can be taken at %s: %s', (_, x, y, zoom, taken) => {
  expect(curtainGrab(makeCurtain(), x, y, 320, zoom)).toBe(taken)
})
