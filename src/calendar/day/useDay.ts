import {useMemo} from 'react'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import type {ReceiptRound} from '../../store/rageReceipts.ts'
import {getDayStamp} from '../dayStamps.ts'
import {recordsOn} from '../monthDigest.ts'
import type {CalendarMonth} from '../useCalendarMonth.ts'

/** A round, or a receipt whose round is no longer stored. */
export type RoundRow = ReceiptRound & {id: string}

/** The records of the picked day, newest first. */
export function useDay({digest, sunnyDays, receiptIds, looseReceipts}: CalendarMonth) {
  const boyMode = useRoot(isBoyMode)
  const key = useRoot(state => state.selectedCalendarDate)
  return useMemo(() => {
    const records = recordsOn(digest, key, boyMode)
    const loose = boyMode ? [] : (looseReceipts.get(key) ?? [])
    const newestFirst = <T>(items: readonly T[], timeOf: (item: T) => string) =>
      [...items].sort((a, b) => Number(timeOf(a) < timeOf(b)) - Number(timeOf(a) > timeOf(b)))
    const rows: RoundRow[] = [...records.rescues, ...loose.map(({id, round}) => ({...round, id}))]
    return {
      stamp: getDayStamp(records, boyMode, sunnyDays.has(key), receiptIds),
      rows: newestFirst(rows, ({completedAt}) => completedAt),
      vents: newestFirst(records.vents, ({completedAt}) => completedAt),
      notes: newestFirst(records.notes, ({savedAt}) => savedAt),
      hasLoose: loose.length > 0,
    }
  }, [digest, sunnyDays, receiptIds, looseReceipts, boyMode, key])
}
