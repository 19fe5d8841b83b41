import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../platform/testPhone.ts'
import {settle} from '../testing.ts'
import {clearSecrets, loadSecrets, recordSecret} from './secrets.ts'

const KEY = 'ombly:secrets-found'
let phone: TestPhone

beforeEach(() => {
  vi.useFakeTimers({now: new Date(2026, 2, 10), toFake: ['Date']})
  phone = putTestPhone({
    [KEY]: {melon: '2026-01-02', goldFish: 'soon', fortune: 5, unicorn: '2026-01-02'},
  })
})
afterEach(() => void vi.useRealTimers())

test('a find keeps its first day; nonsense is gone after the next write', async () => {
  expect(await loadSecrets()).toEqual({melon: '2026-01-02'})
  recordSecret('melon')
  recordSecret('goldFish')
  recordSecret('fortune')
  await settle()
  expect(JSON.parse(phone.stored.get(KEY)!)).toEqual({
    melon: '2026-01-02',
    goldFish: '2026-03-10',
    fortune: '2026-03-10',
  })
})

test('finds that can not be read are not written over', async () => {
  phone.failReads = true
  recordSecret('goldFish')
  await settle()
  expect(await loadSecrets()).toEqual({})
  phone.failReads = false
  expect(await loadSecrets()).toEqual({melon: '2026-01-02'})
})

test('a find right after clearing is the only one; a failed clearing is reported', async () => {
  const cleared = clearSecrets()
  recordSecret('cutDiruvi')
  await cleared
  await settle()
  expect(await loadSecrets()).toEqual({cutDiruvi: '2026-03-10'})
  phone.failWrites = true
  await expect(clearSecrets()).rejects.toThrow()
})
