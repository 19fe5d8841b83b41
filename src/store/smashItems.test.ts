import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../platform/testPhone.ts'
import {
  addSmashItem,
  addSmashItems,
  bumpSmashCount,
  clampSmashText,
  clearSmashItems,
  loadSmashItems,
  type SmashItem,
  smashLinesFor,
  takeSmashGone,
  toSmashText,
  touchSmashItems,
} from './smashItems.ts'

const KEY = 'ombly:smash-items'
const line = (text: string, createdAt = '2026-01-01', fields: object = {}): SmashItem => ({
  id: `id-${text}`,
  text,
  createdAt,
  smashCount: 0,
  ...fields,
})
const texts = (items: {text: string}[]) => items.map(({text}) => text)
const numbers = (from: number, to: number) =>
  Array.from({length: to - from + 1}, (_, i) => String(from + i))

let phone: TestPhone

beforeEach(() => {
  vi.useFakeTimers({toFake: ['Date'], now: new Date('2026-03-10T09:00:00Z')})
  phone = putTestPhone()
})
afterEach(() => void vi.useRealTimers())

test.each([
  ['  The \n meeting  ', 'The meeting', '  The \n meeting  '],
  ['x'.repeat(60), `${'x'.repeat(47)}…`, 'x'.repeat(48)],
  ['烦'.repeat(30), `${'烦'.repeat(23)}…`, '烦'.repeat(24)],
  [`${'x'.repeat(46)} 烦烦`, `${'x'.repeat(46)}…`, `${'x'.repeat(46)} `],
  [' \n', '', ' \n'],
  ['👩‍👩‍👧'.repeat(10), `${'👩‍👩‍👧'.repeat(9)}…`, '👩‍👩‍👧'.repeat(9)], // never half a family
])('%j is stored as %j and cut while typing to %j', (typed, stored, clamped) => {
  expect(toSmashText(typed)).toBe(stored)
  expect(clampSmashText(typed)).toBe(clamped)
})

test('a line written again moves to the front and keeps its id, date, count and language', async () => {
  phone.stored.set(
    KEY,
    JSON.stringify([line('a'), line('b', '2026-01-01', {smashCount: 4, lang: 'ja'})]),
  )
  const {added, items} = await addSmashItems([' b ', 'c', '', 'c'], 'en')
  expect(added.map(entry => [entry.item.text, entry.added])).toEqual([
    ['b', false],
    ['c', true],
    ['c', false],
  ])
  expect(texts(items)).toEqual(['c', 'b', 'a'])
  expect(items[1]).toEqual({
    ...line('b', '2026-01-01', {smashCount: 4, lang: 'ja'}),
    touchedAt: '2026-03-10T09:00:00.000Z',
  })
  await expect(addSmashItem(' ', 'en')).rejects.toThrow()
})

test('a full pile drops the line untouched for longest, and reports it once', async () => {
  const pile = numbers(1, 50).map(text => line(text))
  pile[20]!.touchedAt = '2025-12-31'
  phone.stored.set(KEY, JSON.stringify(pile))
  expect(texts((await addSmashItem('new', 'en')).gone)).toEqual(['21'])
  expect(texts((await addSmashItem('newer', 'en')).gone)).toEqual(['1'])
  expect(await loadSmashItems()).toHaveLength(50)
  expect(await takeSmashGone()).toEqual(['21', '1'])
  expect(await takeSmashGone()).toEqual([])
})

test('no line is dropped while the phone can’t store that the user must be told', async () => {
  phone = putTestPhone({[KEY]: numbers(1, 50).map(text => line(text)), [`${KEY}-gone`]: ['old']})
  phone.failReads = `${KEY}-gone`
  await expect(addSmashItem('new')).rejects.toThrow()
  expect(await takeSmashGone()).toEqual([])
  phone.failReads = false
  phone.failWrites = `${KEY}-gone`
  await expect(addSmashItem('new')).rejects.toThrow()
  expect(await takeSmashGone()).toEqual([])
  phone.failWrites = false
  expect(await loadSmashItems()).toHaveLength(50)
  await addSmashItem('new')
  expect(await takeSmashGone()).toEqual(['old', '1'])
})

test('lines of one call never push each other out', async () => {
  phone.stored.set(KEY, JSON.stringify([line('old')]))
  const {items, gone} = await addSmashItems(numbers(1, 60), 'en')
  expect(items).toHaveLength(60)
  expect(texts(gone)).toEqual(['old'])
  await addSmashItems(numbers(100, 159), 'en')
  expect(await takeSmashGone()).toEqual(numbers(1, 50).reverse())
})

test('using lines changes them in their place; nothing is written when none matches', async () => {
  phone.stored.set(KEY, JSON.stringify([line('a'), line('b')]))
  await touchSmashItems(['x'])
  expect(phone.writes).not.toContain(KEY)
  await touchSmashItems(['b'])
  const items = await bumpSmashCount('id-b')
  expect(items).toMatchObject([line('a'), {text: 'b', smashCount: 1}])
  expect(items[1]!.touchedAt).toBe('2026-03-10T09:00:00.000Z')
  await clearSmashItems()
  expect(phone.stored.size).toBe(0)
})

test('a line without a stored language gets one by its letters', () => {
  const items = [
    line('烦'),
    line('うるさい'),
    line('시끄러워'),
    line('Noise'),
    line('うるさい', '', {lang: 'ja'}),
    line(' '),
  ]
  expect(smashLinesFor(items, 'zh')).toEqual(['烦', 'うるさい'])
  expect(smashLinesFor(items, 'en')).toEqual(['시끄러워', 'Noise'])
  expect(smashLinesFor(items, 'ja')).toEqual(['うるさい'])
})
