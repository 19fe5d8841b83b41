/*
 * Turns the digest of one month into the cells of a grid with seven columns. `makeCalendarCells`
 * works out the dates and blanks, and `makeCell` looks up the records of each day, gets its stamp
 * from them and puts together the label for screen readers. Nothing is stored between calls.
 */
import {getCopy, type Lang} from '../copy/language.ts'
import {getDateKey, monthKeyToDate} from '../services/dates.ts'
import type {DutyOfficer} from '../ui/faces/DutyOfficer.ts'
import {getDayMarkLabel, getDayStamp} from './dayStamps.ts'
import {type HolidayId, holidayName, holidayOn} from './holidays.ts'
import {type MonthDigest, recordsOn} from './monthDigest.ts'
import {getSunnyCopy} from './sunnyCopy.ts'

/** One day of the month grid. */
export type CalendarCell = {
  key: string
  /** From 1. */
  day: number
  officer?: DutyOfficer
  sunny: boolean
  holiday?: HolidayId
  /** For screen readers. */
  label: string
}

type Month = {
  digest: MonthDigest
  boyMode: boolean
  lang: Lang
  sunnyDays: ReadonlySet<string>
  receiptIds: ReadonlySet<string>
  /** Receipts whose round is no longer stored, by day. */
  looseReceipts: ReadonlyMap<string, readonly unknown[]>
}

const SEPARATORS: Record<Lang, string> = {zh: '，', ja: '、', en: ', ', ko: ', '}

/** The days of a month, with blanks before the first one, as weeks start on Sunday. */
export function makeCalendarCells(month: Month): (CalendarCell | undefined)[] {
  const first = monthKeyToDate(month.digest.monthKey)
  // Day 0 of the next month is the last day of this one, so February 2024 gives 29. In December
  // the month index 12 rolls over to January, which still gives 31.
  const days = new Date(first.getFullYear(), first.getMonth() + 1, 0).getDate()
  // A month that starts on a Wednesday gets three blanks. The end isn't filled up to a full week.
  return [
    ...Array.from({length: first.getDay()}, () => undefined),
    ...Array.from({length: days}, (_, i) =>
      makeCell(month, i + 1, getDateKey(new Date(first.getFullYear(), first.getMonth(), i + 1))),
    ),
  ]
}

function makeCell(
  {digest, boyMode, lang, sunnyDays, receiptIds, looseReceipts}: Month,
  day: number,
  key: string,
): CalendarCell {
  const copy = getCopy(lang)
  const records = recordsOn(digest, key, boyMode)
  const {duty, sunny} = getDayStamp(records, boyMode, sunnyDays.has(key), receiptIds)
  // Loose receipts have no round in `records`, so they are added to the entry count here. Partner
  // mode leaves them out.
  const extra = boyMode ? 0 : (looseReceipts.get(key)?.length ?? 0)
  const entries = records.rescues.length + records.vents.length + records.notes.length + extra
  // On a sunny day the sunny mark replaces the one made from the records.
  const mark = sunny ? getSunnyCopy(lang, boyMode).cellMark : getDayMarkLabel(records, copy)
  const text = copy.calendar.cellLabel(day, entries, mark)
  const holiday = boyMode ? undefined : holidayOn(key, lang)
  return {
    key,
    day,
    officer: duty?.officer,
    sunny,
    holiday,
    label: holiday ? text + SEPARATORS[lang] + holidayName(holiday, lang) : text,
  }
}
