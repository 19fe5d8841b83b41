/** Local days and months as texts, `2026-03-05` and `2026-03`. They sort by date and serve as keys of stored records. */
import {twoDigits} from '../text/twoDigits.ts'

export const getMonthKey = (date = new Date()) =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}`

export const getDateKey = (date = new Date()) => `${getMonthKey(date)}-${twoDigits(date.getDate())}`

/** Checks the form of a stored value, not whether there is such a day. */
export const isDateKey = (value: unknown): value is string =>
  typeof value === 'string' && /^\d{4}-\d\d-\d\d$/.test(value)

/** The month's first midnight. */
export function monthKeyToDate(monthKey: string) {
  const [year = 0, month = 1] = monthKey.split('-').map(Number)
  return new Date(year, month - 1)
}

export function shiftMonthKey(monthKey: string, months: number) {
  const date = monthKeyToDate(monthKey)
  date.setMonth(date.getMonth() + months)
  return getMonthKey(date)
}

/** Counts from noon to noon, so that days of 23 or 25 hours count as one. Returns NaN unless both are dates. */
export function getDayDistance(from: string, to: string) {
  const noon = (dateKey: string) => new Date(`${dateKey}T12:00`).getTime()
  return Math.round((noon(to) - noon(from)) / 86_400_000)
}

/** Takes a stored time or a number of ms. */
export function formatClock(time: string | number) {
  const date = new Date(time)
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`
}

export const formatDateTime = (time: string | number) =>
  `${getDateKey(new Date(time))} ${formatClock(time)}`
