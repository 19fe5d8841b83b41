import {expect, test} from 'vitest'
import {shownAbove} from './horizon.ts'
import {moonAt, sunAt} from './painters/sunPath.ts'

test.each([
  [0, 306, 268],
  [1.5, 156, 70],
  [3, 74, 276],
])('in phase %d of the day, the sun is at %d, %d', (phase, x, y) => {
  expect(sunAt(phase)).toEqual([x, y])
})

test('the sun rises from behind the land in the morning, and has set behind it at the end of the dusk', () => {
  const seen = (phase: number) => {
    const at = sunAt(phase)
    return at ? shownAbove(at, 10, 'summer', 0) : undefined
  }
  expect([seen(-0.2), seen(-0.1), seen(1.5), seen(3.1), seen(3.2)]).toEqual([
    undefined,
    0,
    1,
    0,
    undefined,
  ])
})

test('the moon stands still until it is night, climbs, and stays up', () => {
  expect([moonAt(2), moonAt(4.2)].flat().map(Math.round)).toEqual([48, 250, 108, 80])
  expect(moonAt(3.5)[1]).toBeLessThan(moonAt(3.2)[1])
})
