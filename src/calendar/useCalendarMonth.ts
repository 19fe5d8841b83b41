/** Everything that the calendar shows of a month. Each part is computed again only when its records change. */
import {useMemo} from 'react'
import {useLang} from '../copy/useCopy.ts'
import {getThisMonth} from '../root/calendar.ts'
import {isBoyMode} from '../root/derived.ts'
import {useRoot} from '../root/state.ts'
import {shiftMonthKey} from '../services/dates.ts'
import {buildAward} from './award/buildAward.ts'
import {makeCalendarCells} from './calendarCells.ts'
import {groupByDate} from './dayStamps.ts'
import {useMonthDigest} from './monthDigest.ts'

export function useCalendarMonth() {
  const lang = useLang()
  const boyMode = useRoot(isBoyMode)
  const digest = useDigest(useRoot(state => state.viewMonthKey))
  const {receiptIds, looseReceipts} = useReceiptDays()
  const sunnyDays = useSunnyDays()
  const cells = useMemo(
    () => makeCalendarCells({digest, boyMode, lang, sunnyDays, receiptIds, looseReceipts}),
    [digest, boyMode, lang, sunnyDays, receiptIds, looseReceipts],
  )
  return {digest, cells, sunnyDays, receiptIds, looseReceipts}
}

export type CalendarMonth = ReturnType<typeof useCalendarMonth>

export function useDigest(monthKey: string) {
  const rescues = useRoot(state => state.rescueSessions)
  const vents = useRoot(state => state.ventSessions)
  const notes = useRoot(state => state.messageHoldHistory)
  return useMonthDigest(monthKey, rescues, vents, notes, useLang())
}

function useSunnyDays() {
  const days = useRoot(state => state.sunnyDays)
  return useMemo(() => new Set(days), [days])
}

function useReceiptDays() {
  const receipts = useRoot(state => state.rageReceipts)
  const rescues = useRoot(state => state.rescueSessions)
  return useMemo(() => {
    const rounds = new Set(rescues.map(({id}) => id))
    return {
      receiptIds: new Set(receipts.map(({id}) => id)),
      looseReceipts: groupByDate(
        receipts.filter(({id}) => !rounds.has(id)),
        ({round}) => round.completedAt,
      ),
    }
  }, [receipts, rescues])
}

/** What a month is praised for. Undefined if there is nothing to praise. */
export function useAward(monthKey: string) {
  const digest = useDigest(monthKey)
  const boyMode = useRoot(isBoyMode)
  const sunnyDays = useSunnyDays()
  const {receiptIds} = useReceiptDays()
  return useMemo(
    () => buildAward(digest, sunnyDays, boyMode, receiptIds),
    [digest, sunnyDays, boyMode, receiptIds],
  )
}

/**
 * Which award the calendar offers. On the current month's page it is last month's, until it has been opened. Earlier
 * months always offer their own.
 */
export function useAwardEntry() {
  const thisMonth = useRoot(getThisMonth)
  const lastMonth = shiftMonthKey(thisMonth, -1)
  const viewed = useRoot(state => state.viewMonthKey)
  const seen = useRoot(state => state.awardSeen ?? '')
  const monthKey = viewed >= thisMonth ? lastMonth : viewed
  const award = useAward(monthKey)
  const isNew = monthKey === lastMonth && seen < monthKey
  return award && (viewed < thisMonth || isNew) ? {monthKey, isNew} : undefined
}
