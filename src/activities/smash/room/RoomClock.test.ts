import {expect, onTestFinished, test} from 'vitest'
import {time} from '../../../platform/time.ts'
import {Val} from '../../../platform/values.ts'
import {RoomClock} from './RoomClock.ts'

test('a sleeping clock tells the right time, skips nothing that is due, and wakes when something begins', () => {
  const real = time.now
  onTestFinished(() => {
    time.now = real
  })
  let now = 5000
  time.now = () => now
  const clock = new RoomClock()
  const done: string[] = []
  let woken = 0
  const sleep = () => clock.fallAsleep(() => woken++)
  clock.frame(now)
  clock.after(1000, () => done.push(`late at ${clock.now}`))
  expect(sleep()).toBe(1000)

  now += 300
  expect([clock.now, woken]).toEqual([300, 0])
  const value = new Val()
  clock.move(value, 1, 100)
  expect(woken).toBe(1)
  expect(sleep()).toBeUndefined()
  now += 50
  clock.frame(now)
  expect(value.get()).toBeCloseTo(0.5)
  now += 50
  clock.frame(now)
  expect(value.get()).toBe(1)

  // The phone was away for an hour.
  expect(sleep()).toBe(600)
  now += 3_600_000
  expect(clock.now).toBe(1000)
  clock.frame(now)
  expect(done).toEqual(['late at 1000'])
  expect(sleep()).toBe(Number.POSITIVE_INFINITY)
})
