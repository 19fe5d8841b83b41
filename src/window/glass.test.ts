import {expect, test} from 'vitest'
import {pullReach} from './curtain.ts'
import {EXIT, exitSpot, fullGlass, glassView} from './glass.ts'

test.each([
  [360, 800],
  [320, 562],
])('full screen fills a phone of %d by %d', (width, height) => {
  const {x, y, w, h, r} = fullGlass({width, height}, 24, 48)
  expect([x <= 0, y <= 0, x + w >= width, y + h >= height, r]).toEqual([true, true, true, true, 0])
})

test('on an unfolded phone the glass stands whole in the middle, clear of the bars', () => {
  const {x, y, w, h, r} = fullGlass({width: 700, height: 800}, 24, 48)
  expect(y).toBe(36)
  expect(y + h).toBe(800 - 60)
  expect(x + w / 2).toBe(350)
  expect(w / h).toBeCloseTo(320 / 562)
  expect(r).toBeGreaterThan(29)
})

test.each([280, 320, 360, 412, 480, 700])(
  'on a screen %d wide, the exit button and the cord leave each other room',
  width => {
    const screen = {width, height: 800}
    const glass = fullGlass(screen, 24, 48)
    const {left, top} = exitSpot(glass, screen)
    const {k, vw} = glassView(glass)
    const cord = pullReach(vw, 1)
    const beside = left - (glass.x + k * cord.x) >= 24
    const below = top >= glass.y + k * cord.bottom
    expect(beside || below).toBe(true)
    expect(left + EXIT).toBeLessThan(width)
  },
)
