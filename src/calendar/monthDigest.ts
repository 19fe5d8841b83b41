/**
 * What one month's records add up to. With years of records this takes a while, so only the screens that show it
 * compute it.
 */
import {useMemo} from 'react'
import {getCopy, type Lang} from '../copy/language.ts'
import {monthKeyToDate, shiftMonthKey} from '../services/dates.ts'
import type {MessageHoldHistoryRecord} from '../store/messageHoldHistory.ts'
import {type RescueSession, rescueDrop} from '../store/rescueSessions.ts'
import type {VentSession} from '../store/ventSessions.ts'
import {getActivityTitle} from './activityTitles.ts'
import {type DayRecords, groupByDate, hasLanded} from './dayStamps.ts'

export type MonthDigest = DayRecords & {
  monthKey: string
  /** The month's name in the app's language. */
  label: string
  rescuesByDate: Map<string, RescueSession[]>
  ventsByDate: Map<string, VentSession[]>
  notesByDate: Map<string, MessageHoldHistoryRecord[]>
  landedRescues: number
  triedRescues: number
  /** Mean drop of the landed rounds. */
  averageReduction: number
  topRescueActivity: string
  topVentActivity: string
}

export const yearAndMonth = (monthKey: string) =>
  monthKey.split('-').map(Number) as [number, number]

export function makeMonthDigest(monthKey: string, all: DayRecords, lang: Lang): MonthDigest {
  // Stored times can be compared as texts. To parse thousands of them would take longer than all the rest.
  const from = monthKeyToDate(monthKey).toISOString()
  const to = monthKeyToDate(shiftMonthKey(monthKey, 1)).toISOString()
  const isOfMonth = (time: string) => time >= from && time < to
  const rescues = all.rescues.filter(({completedAt}) => isOfMonth(completedAt))
  const vents = all.vents.filter(({completedAt}) => isOfMonth(completedAt))
  const notes = all.notes.filter(({savedAt}) => isOfMonth(savedAt))
  const landed = rescues.filter(hasLanded)
  const drops = landed.reduce((sum, round) => sum + (rescueDrop(round) ?? 0), 0)
  return {
    monthKey,
    label: getCopy(lang).calendar.monthLabel(...yearAndMonth(monthKey)),
    rescues,
    vents,
    notes,
    rescuesByDate: groupByDate(rescues, ({completedAt}) => completedAt),
    ventsByDate: groupByDate(vents, ({completedAt}) => completedAt),
    notesByDate: groupByDate(notes, ({savedAt}) => savedAt),
    landedRescues: landed.length,
    triedRescues: rescues.length - landed.length,
    averageReduction: landed.length && Math.round(drops / landed.length),
    topRescueActivity: topActivityTitle(landed, lang),
    topVentActivity: topActivityTitle(vents, lang),
  }
}

/** Computed again only when one of the inputs changes. */
export const useMonthDigest = (
  monthKey: string,
  rescues: readonly RescueSession[],
  vents: readonly VentSession[],
  notes: readonly MessageHoldHistoryRecord[],
  lang: Lang,
) =>
  useMemo(
    () => makeMonthDigest(monthKey, {rescues, vents, notes}, lang),
    [monthKey, rescues, vents, notes, lang],
  )

/** The records of one day of the month, without those of the other mode. */
export const recordsOn = (digest: MonthDigest, dateKey: string, boyMode: boolean): DayRecords => ({
  rescues: (!boyMode && digest.rescuesByDate.get(dateKey)) || [],
  vents: (boyMode && digest.ventsByDate.get(dateKey)) || [],
  notes: digest.notesByDate.get(dateKey) ?? [],
})

/** The activity that was played most often or, of equals, the first one in the records. */
function topActivityTitle(records: readonly {activitiesPlayed: string[]}[], lang: Lang) {
  const top = mostFrequent(records.flatMap(({activitiesPlayed}) => activitiesPlayed))
  return top === undefined ? getCopy(lang).common.none : getActivityTitle(top, lang)
}

export function mostFrequent<T>(items: readonly T[]) {
  const counts = new Map<T, number>()
  for (const item of items) counts.set(item, (counts.get(item) ?? 0) + 1)
  let top: T | undefined
  for (const [item, count] of counts) if (top === undefined || count > counts.get(top)!) top = item
  return top
}
