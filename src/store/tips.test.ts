import {expect, test} from 'vitest'
import {putTestPhone} from '../platform/testPhone.ts'
import {addTip, clearTips, loadTipCount} from './tips.ts'

test.each([
  ['{"count":2.7}', 2],
  ['{"count":-3}', 0],
  ['{"count":"many","seen":7}', 0],
  ['[broken', 0],
  ['null', 0],
])('%s reads as %i', async (stored, count) => {
  putTestPhone({'ombly:tips': stored})
  expect(await loadTipCount()).toBe(count)
})

test('a purchase counts once, however often it is reported; one without an id always counts', async () => {
  putTestPhone()
  expect(await Promise.all([addTip('a'), addTip('a'), addTip(), addTip()])).toEqual([1, 1, 2, 3])
  for (let i = 0; i < 20; i++) await addTip(`later ${i}`)
  expect(await addTip('later 0')).toBe(23)
  expect(await addTip('a')).toBe(24) // too long ago to be remembered
  await clearTips()
  expect(await loadTipCount()).toBe(0)
})
