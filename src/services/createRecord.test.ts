import {expect, test} from 'vitest'
import {putTestPhone} from '../platform/testPhone.ts'
import {clearStored} from './clearing.ts'
import {createRecord} from './createRecord.ts'
import {readList} from './describeRecord.ts'

const isText = (value: unknown) => typeof value === 'string'
const KEY = 'ombly:names'
const names = createRecord(KEY, readList(isText))
const add = (name: string) => names.change(all => [...all, name])

test('a text that doesn’t parse is put aside before another takes its place', async () => {
  const phone = putTestPhone({[KEY]: '["a","b'})
  expect(await names.load()).toEqual([])
  phone.failWrites = `${KEY}:unreadable`
  await expect(names.save(['c'])).rejects.toThrow()
  expect(phone.stored.get(KEY)).toBe('["a","b')
  phone.failWrites = false
  await add('c')
  await add('d')
  expect(Object.fromEntries(phone.stored)).toEqual({
    [KEY]: '["c","d"]',
    [`${KEY}:unreadable`]: '["a","b',
  })
  await clearStored('records')
  expect(phone.stored.size).toBe(0)
})

test('only the unreadable parts of a text are put aside', async () => {
  const phone = putTestPhone({[KEY]: ['a', 5, null]})
  await add('b')
  await add('c')
  expect(phone.stored.get(KEY)).toBe('["a","b","c"]')
  expect(phone.stored.get(`${KEY}:unreadable`)).toBe('[5,null]')
})

test('each change builds on what the one before has stored, even after one that failed', async () => {
  const phone = putTestPhone({[KEY]: ['a', 5]})
  phone.writeTimes = [10]
  await Promise.all(['b', 'c'].map(add))
  phone.failReads = true
  await expect(add('d')).rejects.toThrow()
  phone.failReads = false
  await names.change(all => all)
  expect(phone.writes.filter(key => key === KEY)).toHaveLength(2)
  expect(await names.load()).toEqual(['a', 'b', 'c'])
})
