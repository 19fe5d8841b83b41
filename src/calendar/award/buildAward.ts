import type {DutyOfficer} from '../../ui/faces/DutyOfficer.ts'
import {dropOf, getDayStamp, hasLanded, pickBest} from '../dayStamps.ts'
import {type MonthDigest, mostFrequent, recordsOn, yearAndMonth} from '../monthDigest.ts'

/** What a month is praised for. */
export type AwardFacts = {
  facts: {
    year: number
    month: number
    /** Landed rounds or, in partner mode, vents. */
    count: number
    /** The biggest drop. Not in partner mode. */
    best?: {from: number; to: number}
    /** What was played most often. In partner mode only. */
    topActivity?: string
    sunny: number
  }
  /** Who was on duty on most days. */
  presenter?: DutyOfficer
}

/** Undefined if there is nothing to praise. */
export function buildAward(
  digest: MonthDigest,
  sunnyDays: ReadonlySet<string>,
  boyMode: boolean,
  receiptIds: ReadonlySet<string>,
): AwardFacts | undefined {
  const {monthKey, ventsByDate, rescuesByDate, notesByDate, vents, rescues} = digest
  const days = new Set([
    ...(boyMode ? ventsByDate : rescuesByDate).keys(),
    ...notesByDate.keys(),
    ...[...sunnyDays].filter(key => key.startsWith(`${monthKey}-`)),
  ])
  const stamps = [...days].map(key =>
    getDayStamp(recordsOn(digest, key, boyMode), boyMode, sunnyDays.has(key), receiptIds),
  )
  const sunny = stamps.filter(stamp => stamp.sunny).length
  const presenter = mostFrequent(stamps.flatMap(({duty}) => duty?.officer ?? []))
  const [year, month] = yearAndMonth(monthKey)

  if (boyMode) {
    const count = vents.length
    if (!count && !sunny) return
    const topActivity = count ? digest.topVentActivity : undefined
    return {facts: {year, month, count, topActivity, sunny}, presenter}
  }
  const landed = rescues.filter(hasLanded)
  if (!landed.length && !sunny) return
  const best = landed.length ? pickBest(landed, (a, b) => dropOf(a) > dropOf(b)) : undefined
  return {
    facts: {
      year,
      month,
      count: landed.length,
      best: best && {from: best.initialAngerScore!, to: best.finalAngerScore!},
      sunny,
    },
    presenter,
  }
}
