/** English months and plurals. */

const MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
]

/** Months count from 1. */
export const monthName = (month: number) => MONTHS[month - 1] ?? ''

export const plural = (count: number, one: string, many = `${one}s`) => (count === 1 ? one : many)

export const counted = (count: number, one: string, many?: string) =>
  `${count} ${plural(count, one, many)}`
