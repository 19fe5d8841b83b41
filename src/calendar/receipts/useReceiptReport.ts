import {useMemo} from 'react'
import {useLang} from '../../copy/useCopy.ts'
import {useRoot} from '../../root/state.ts'
import {buildReceiptMonthReport} from './receiptReport.ts'

/** Sums up the receipts of the month that the calendar shows. */
export function useReceiptReport() {
  const lang = useLang()
  const receipts = useRoot(state => state.rageReceipts)
  const rescues = useRoot(state => state.rescueSessions)
  const monthKey = useRoot(state => state.viewMonthKey)
  return useMemo(
    () => buildReceiptMonthReport(receipts, rescues, monthKey, lang),
    [receipts, rescues, monthKey, lang],
  )
}
