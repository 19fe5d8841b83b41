import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../platform/testPhone.ts'
import {
  clearRecentContent,
  countUp,
  loadRecentContent,
  markUsed,
  pickFresh,
  pickOneFresh,
  wasRecentlyUsed,
} from './recentContent.ts'

const KEY = 'ombly:recent-content'
const id = (item: string) => item
const letters = (n: number) => [...'abcdefghijklmnopqrst'].slice(0, n)

let phone: TestPhone
const stored = () => JSON.parse(phone.stored.get(KEY) ?? 'null')

beforeEach(async () => {
  vi.useFakeTimers()
  phone = putTestPhone()
  await clearRecentContent()
})
afterEach(() => void vi.useRealTimers())

test.each([
  // items, picked at once, share remembered, how many picks in a row never repeat
  [1, 1, 0.5, 1],
  [2, 1, 0.5, 2],
  [5, 1, 0.5, 3],
  [10, 1, 0.95, 10],
  [20, 10, 0.5, 20],
])('of %i items, %i at a time, remembering %f: %i without a repeat', (count, n, keep, fresh) => {
  const items = letters(count)
  for (let round = 0; round < 20; round++) {
    const seen = new Set<string>()
    // Only the first round starts without a memory. Later ones are like daily use.
    for (let i = 0; i < fresh / n; i++)
      for (const item of pickFresh('pool', items, id, n, keep)) seen.add(item)
    expect(seen.size).toBe(fresh)
  }
})

test('new items come first, then those that were used longest ago', () => {
  for (const item of ['a', 'b', 'gone', 'c']) markUsed('pool', item)
  expect(pickFresh('pool', letters(4), id, 4)).toEqual(['d', 'a', 'b', 'c'])
  expect(wasRecentlyUsed('pool', 'gone')).toBe(false)
  expect(pickOneFresh('pool', [], id)).toBeUndefined()
  expect(wasRecentlyUsed('pool', 'd')).toBe(true)
})

test('changes within a second are written once, a second after the first', async () => {
  markUsed('pool', 'a')
  await vi.advanceTimersByTimeAsync(900)
  countUp('hint', 7)
  expect(phone.writes).not.toContain(KEY)
  await vi.advanceTimersByTimeAsync(100)
  expect(stored()).toEqual({pool: ['a'], 'count:hint': ['1']})
  await vi.advanceTimersByTimeAsync(5000)
  expect(phone.writes.filter(key => key === KEY)).toHaveLength(1)
})

test('counters stop at their cap and survive nonsense', async () => {
  phone.stored.set(
    KEY,
    JSON.stringify({'count:old': ['9'], 'count:odd': ['many'], pool: [1, 'a'], x: 5}),
  )
  await loadRecentContent()
  expect(countUp('old', 7)).toBe(7)
  expect([1, 2, 3].map(() => countUp('odd', 2))).toEqual([1, 2, 2])
  expect(wasRecentlyUsed('pool', 'a')).toBe(true)
})

test('a memory that could not be read at first is added below what came since', async () => {
  phone.stored.set(KEY, JSON.stringify({pool: ['a'], other: ['b'], 'count:hint': ['3']}))
  phone.failReads = true
  await expect(loadRecentContent()).rejects.toThrow()
  markUsed('pool', 'c')
  countUp('hint', 7)
  await vi.advanceTimersByTimeAsync(1000)
  expect(phone.writes).not.toContain(KEY)

  phone.failReads = false
  markUsed('pool', 'd')
  await vi.advanceTimersByTimeAsync(1000)
  markUsed('pool', 'e')
  await vi.advanceTimersByTimeAsync(1000)
  expect(stored()).toEqual({pool: ['e', 'd', 'c', 'a'], other: ['b'], 'count:hint': ['4']})
})

test('a cleared memory is not written back', async () => {
  markUsed('pool', 'a')
  await clearRecentContent()
  await vi.advanceTimersByTimeAsync(2000)
  expect(phone.stored.has(KEY)).toBe(false)
  expect(wasRecentlyUsed('pool', 'a')).toBe(false)
})
