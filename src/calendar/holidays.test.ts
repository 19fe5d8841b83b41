import {expect, test} from 'vitest'
import type {Lang} from '../copy/language.ts'
import {
  type HolidayId,
  holidayName,
  holidayOn,
  holidaySeason,
  holidaysFor,
  nextHolidayDate,
} from './holidays.ts'

test.each<[string, Lang, HolidayId | undefined]>([
  ['2026-02-17', 'zh', 'springFestival'],
  ['2026-02-17', 'en', undefined],
  ['2026-02-14', 'ko', 'valentine'],
  ['2045-09-25', 'zh', 'midAutumn'],
  ['2046-02-06', 'zh', undefined],
  ['2046-12-25', 'zh', 'christmas'],
])('the holiday on %s in %s', (day, lang, holiday) => {
  expect(holidayOn(day, lang)).toBe(holiday)
})

test.each<[string, Lang, HolidayId | undefined]>([
  ['2026-12-17', 'en', undefined],
  ['2026-12-18', 'en', 'christmas'],
  ['2026-12-28', 'en', 'newYear'],
  ['2026-02-10', 'zh', 'valentine'],
  ['2026-02-14', 'zh', 'valentine'],
  ['2026-02-15', 'zh', 'springFestival'],
  ['2026-02-18', 'zh', undefined],
])('the season on %s in %s', (day, lang, holiday) => {
  expect(holidaySeason(day, lang)).toBe(holiday)
})

test('the next date of a holiday is today, later this year, next year or unknown', () => {
  expect(nextHolidayDate('christmas', '2026-12-25')).toBe('2026-12-25')
  expect(nextHolidayDate('christmas', '2026-12-26')).toBe('2027-12-25')
  expect(nextHolidayDate('qixi', '2026-08-20')).toBe('2027-08-08')
  expect(nextHolidayDate('qixi', '2045-08-20')).toBeUndefined()
})

test('each language has its own holidays', () => {
  expect(holidaysFor('ja')).toEqual(['newYear', 'valentine', 'halloween', 'christmas'])
  expect(holidaysFor('zh')).toHaveLength(8)
  expect(holidayName('springFestival', 'ja')).toBe('Chinese New Year')
})
