import {expect, test} from 'vitest'
import type {Lang} from '../copy/language.ts'
import {getSunnyCopy, type Segment} from './sunnyCopy.ts'

/** Joins the segments, with counts in brackets, and without the invisible characters that keep words together. */
const read = (segments: Segment[]) =>
  segments
    .map(segment => (typeof segment === 'string' ? segment : `[${segment.n}]`))
    .join('')
    .replaceAll('\u2060', '')
    .replaceAll('\u00a0', ' ')

const month = {year: 2026, month: 3, sunny: 0}
const en = getSunnyCopy('en', false)

test.each([
  [
    {...month, count: 1, best: {from: 70, to: 20}},
    'In March 2026 you talked yourself down [once]. Biggest drop: [70] → [20].',
  ],
  [
    {...month, count: 12, best: {from: 90, to: 20}, sunny: 3},
    'In March 2026 you talked yourself down [12] times. Biggest drop: [90] → [20]. Plus [3] sunny days with zero drama.',
  ],
  [{...month, count: 0, sunny: 1}, 'In March 2026 you had [1] sunny day with zero drama.'],
])('what the certificate says about %o', (facts, text) => {
  expect(read(en.body(facts))).toBe(text)
})

test('partner mode praises calm', () => {
  const copy = getSunnyCopy('en', true)
  expect(read(copy.body({...month, count: 2, topActivity: '敲木鱼', sunny: 1}))).toBe(
    '2026 年 3 月，吵到一半你先冷静下来 [2] 次，最常用的是「敲木鱼」。另有 [1] 天风平浪静。',
  )
  expect(copy.headline('3月', true, 2, 2)).toEqual([])
})

test('the headline names stamps only when there are some', () => {
  expect(read(en.headline('March', true, 3, 1))).toBe('[3] sunny days · [1] cool-down stamp')
  expect(read(getSunnyCopy('ko', false).headline('3월', false, 3, 0))).toBe('3월 맑음 [3]일')
})

test.each<[Lang, string]>([
  ['en', 'Jan 1, 2027'],
  ['zh', '2027 年 1 月 1 日'],
  ['ja', '令和9年1月1日'],
  ['ko', '2027년 1월 1일'],
])("December's award is issued in the new year in %s", (lang, date) => {
  expect(getSunnyCopy(lang, false).issued(2026, 12)).toBe(date)
})
