import {expect, onTestFinished, test, vi} from 'vitest'
import {
  formatClock,
  formatDateTime,
  getDateKey,
  getDayDistance,
  monthKeyToDate,
  shiftMonthKey,
} from './dates.ts'

test('keys follow the local clock', () => {
  const lateNight = new Date(2026, 2, 5, 0, 30)
  expect(getDateKey(lateNight)).toBe('2026-03-05')
  expect(formatDateTime(lateNight.toISOString())).toBe('2026-03-05 00:30')
  expect(formatClock(lateNight.getTime())).toBe('00:30')
  expect(monthKeyToDate('2026-02')).toEqual(new Date(2026, 1, 1))
})

test.each([
  ['2026-01', -1, '2025-12'],
  ['2025-12', 1, '2026-01'],
  ['2026-03', -14, '2025-01'],
  ['2026-03', 0, '2026-03'],
])('%s and %i months is %s', (key, months, shifted) => {
  expect(shiftMonthKey(key, months)).toBe(shifted)
})

test.each(['UTC', 'Europe/Berlin', 'America/New_York'])('days are counted right in %s', zone => {
  vi.stubEnv('TZ', zone)
  onTestFinished(() => void vi.unstubAllEnvs())
  expect(getDayDistance('2026-03-01', '2026-04-01')).toBe(31)
  expect(getDayDistance('2026-11-10', '2026-10-20')).toBe(-21)
})
