import {useEffect, useMemo} from 'react'
import {useLang} from '../../copy/useCopy.ts'
import {isBoyMode, isLogUnread} from '../../root/derived.ts'
import {root, useRoot} from '../../root/state.ts'
import {loadSecrets} from '../../services/secrets.ts'
import {atlasCount, countMeetings, findHolidayStamps} from './atlasData.ts'

function useMeetings() {
  const boyMode = useRoot(isBoyMode)
  const rescues = useRoot(state => state.rescueSessions)
  const vents = useRoot(state => state.ventSessions)
  const notes = useRoot(state => state.messageHoldHistory)
  return useMemo(
    () => countMeetings({rescues, vents, notes}, boyMode),
    [rescues, vents, notes, boyMode],
  )
}

/** How many officers the user has met. Undefined while the log can't be read. */
export function useAtlasCount() {
  const boyMode = useRoot(isBoyMode)
  const unread = useRoot(isLogUnread)
  const met = useMeetings()
  return useMemo(() => (unread ? undefined : atlasCount({met}, boyMode)), [unread, met, boyMode])
}

export function useAtlasData() {
  const lang = useLang()
  const boyMode = useRoot(isBoyMode)
  const met = useMeetings()
  const rescues = useRoot(state => state.rescueSessions)
  const notes = useRoot(state => state.messageHoldHistory)
  const receipts = useRoot(state => state.rageReceipts)
  const days = useRoot(state => state.sunnyDays)
  const secrets = useRoot(state => state.secrets)
  const holidays = useMemo(() => {
    if (boyMode) return []
    const receiptIds = new Set(receipts.map(({id}) => id))
    return findHolidayStamps({rescues, vents: [], notes}, new Set(days), receiptIds, lang)
  }, [boyMode, rescues, notes, receipts, days, lang])
  return {met, sunnyDays: days.length, holidays, secrets}
}

/**
 * Reads the secrets each time the page that leads to the atlas shows, as toys store them without telling the root. So
 * the atlas has them when it opens.
 */
export function useNewSecrets() {
  useEffect(() => void loadSecrets().then(secrets => root.setState({secrets})), [])
}
