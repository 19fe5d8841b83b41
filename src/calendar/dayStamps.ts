/** What one day's records add up to: its stamp, the officer on duty, and how heated the day was. */
import type {CopyTable} from '../copy/copyEn.ts'
import {getDateKey} from '../services/dates.ts'
import type {MessageHoldHistoryRecord} from '../store/messageHoldHistory.ts'
import {type RescueSession, rescueDrop} from '../store/rescueSessions.ts'
import type {VentSession} from '../store/ventSessions.ts'
import type {DutyOfficer} from '../ui/faces/DutyOfficer.ts'
import {dutyKeyOf, getOfficer} from '../ui/faces/roster.ts'

/** Lists have the order of their stores, last saved first. That order decides between equal records. */
export type DayRecords = {
  rescues: readonly RescueSession[]
  vents: readonly VentSession[]
  /** Mood notes and kept drafts. */
  notes: readonly MessageHoldHistoryRecord[]
}

type DayDuty = {officer: DutyOfficer; status: 'landed' | 'tried' | 'steady' | 'notes'}

export type DayStamp = {
  /** The user marked the day as sunny, and no record contradicts that. */
  sunny: boolean
  /** The day shows a sign of anger. */
  upset: boolean
  duty?: DayDuty
}

const UPSET_FROM = 30

const wasUpset = (
  {id, initialAngerScore = 0, finalAngerScore = 0}: RescueSession,
  receiptIds: ReadonlySet<string>,
) => initialAngerScore >= UPSET_FROM || finalAngerScore >= UPSET_FROM || receiptIds.has(id)

export function getDayStamp(
  day: DayRecords,
  boyMode: boolean,
  markedSunny: boolean,
  receiptIds: ReadonlySet<string>,
): DayStamp {
  const {rescues, vents, notes} = day
  const upset =
    notes.length > 0 ||
    (boyMode ? vents.length > 0 : rescues.some(round => wasUpset(round, receiptIds)))
  return markedSunny && !upset
    ? {sunny: true, upset}
    : {duty: getDayDuty(day, boyMode), sunny: false, upset}
}

/** Returns the best record or, of equals, the first one. The list must not be empty. */
export const pickBest = <T>(records: readonly T[], beats: (a: T, b: T) => boolean) =>
  records.reduce((winner, record) => (beats(record, winner) ? record : winner))

const isLater = (a: {completedAt: string}, b: {completedAt: string}) =>
  a.completedAt > b.completedAt

export const dropOf = (round: RescueSession) => rescueDrop(round) ?? 0

export const hasLanded = (round: RescueSession) => dropOf(round) > 0

/** The officer of the round that helped most, or else of the newest record. */
export function getDayDuty(
  {rescues, vents, notes}: DayRecords,
  boyMode: boolean,
): DayDuty | undefined {
  if (rescues.length) {
    const landed = rescues.filter(hasLanded)
    const {activitiesPlayed, comfortMode} = landed.length
      ? pickBest(
          landed,
          (a, b) => dropOf(a) > dropOf(b) || (dropOf(a) === dropOf(b) && isLater(a, b)),
        )
      : pickBest(rescues, isLater)
    const officer = getOfficer(dutyKeyOf(activitiesPlayed, comfortMode, boyMode))
    return {officer, status: landed.length ? 'landed' : 'tried'}
  }
  if (vents.length) {
    const {activitiesPlayed} = pickBest(vents, isLater)
    return {officer: getOfficer(dutyKeyOf(activitiesPlayed, undefined, true)), status: 'steady'}
  }
  if (notes.length) return {officer: getOfficer('notes'), status: 'notes'}
}

/** How heated a day was, from 0, cool, to 3, boiling. The worst sign counts. */
export function getDayHeat({rescues, vents, notes}: DayRecords) {
  const heatOf = (value = 0, warm: number, hot: number) =>
    value >= hot ? 3 : value >= warm ? 2 : value > 0 ? 1 : 0
  const heatOfAnger = (score?: number) => heatOf(score, 50, 80)
  return Math.max(
    0,
    ...rescues.flatMap(({initialAngerScore, durationMs}) => [
      heatOfAnger(initialAngerScore),
      heatOf(durationMs, 120_000, 360_000),
    ]),
    ...vents.map(({activitiesPlayed}) => (activitiesPlayed.length > 1 ? 2 : 1)),
    ...notes.flatMap(({editedDraft, originalDraft, composeMs, initialAngerScore}) => [
      heatOf((editedDraft ?? originalDraft).length, 60, 220),
      heatOf(composeMs, 60_000, 240_000),
      heatOfAnger(initialAngerScore),
    ]),
  )
}

/** For screen readers: what the day's stamp stands for. */
export function getDayMarkLabel({rescues, vents}: DayRecords, {calendar}: CopyTable) {
  const biggest = Math.max(0, ...rescues.map(dropOf))
  if (biggest > 0) return calendar.markRescued(biggest)
  if (vents.length) return calendar.markSteady(vents.length)
}

/** Groups items by local day. The days are in the order in which they first appear in the list. */
export function groupByDate<T>(items: readonly T[], timeOf: (item: T) => string) {
  const days = new Map<string, T[]>()
  for (const item of items) {
    const key = getDateKey(new Date(timeOf(item)))
    const day = days.get(key)
    if (day) day.push(item)
    else days.set(key, [item])
  }
  return days
}
