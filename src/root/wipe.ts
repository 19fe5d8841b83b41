/** Deletes what the app has stored, and what it knows of it. */
import {phone} from '../platform/phone.ts'
import {setSoundEnabled} from '../services/audioSession.ts'
import {setHapticsEnabled} from '../services/haptics.ts'
import {clearRecentContent} from '../services/recentContent.ts'
import {clearSecrets} from '../services/secrets.ts'
import {setUnlimitedPlay} from '../services/unlimitedPlay.ts'
import {clearUsageStatsData} from '../services/usageStats.ts'
import {clearDraftSlots} from '../store/draftSlots.ts'
import {clearEmotionAttempt} from '../store/emotionAttempt.ts'
import {clearMessageHold} from '../store/messageHold.ts'
import {clearMessageHoldHistory} from '../store/messageHoldHistory.ts'
import {clearPreferences} from '../store/preferences.ts'
import {clearQuizResults} from '../store/quizResults.ts'
import {clearRageReceipts} from '../store/rageReceipts.ts'
import {clearRescueSessions} from '../store/rescueSessions.ts'
import {clearSmashItems} from '../store/smashItems.ts'
import {clearSunnyDays} from '../store/sunnyDays.ts'
import {clearVentSessions} from '../store/ventSessions.ts'
import {forgetConsent} from './consent.ts'
import {getRootCopy} from './derived.ts'
import {forgetUnsavedRounds} from './roundRecord.ts'
import {type RootState, root} from './state.ts'

const {setState} = root

export type WipeScope = 'records' | 'all'

const RECORDS = [
  clearRescueSessions,
  clearVentSessions,
  clearRageReceipts,
  clearMessageHold,
  clearMessageHoldHistory,
  clearRecentContent,
  clearSmashItems,
  clearSunnyDays,
  clearSecrets,
  clearDraftSlots,
  clearQuizResults,
  clearEmotionAttempt,
  clearUsageStatsData,
]

const SETTINGS = [
  clearPreferences,
  forgetConsent,
  // The tip jar's count, the feel of the squish toy and the scene of the train window.
  () => phone.store.remove('ombly:tips', 'ombly:squish', 'ombly:window'),
]

const CLEARS = {records: RECORDS, all: [...RECORDS, ...SETTINGS]}

const NO_RECORDS: Partial<RootState> = {
  rescueSessions: [],
  ventSessions: [],
  rageReceipts: [],
  sunnyDays: [],
  awardSeen: undefined,
  messageHold: undefined,
  messageHoldHistory: [],
  selectedHoldHistory: undefined,
  // The composer's next save would bring its text back.
  draftText: '',
  draftSlots: {},
  draftResumed: false,
  draftContext: undefined,
  editingHold: false,
  cooldownChoice: undefined,
  quizResults: {},
  roundFromHold: false,
  storageError: undefined,
  holdStorageError: undefined,
}

const FIRST_SETTINGS: Partial<RootState> = {
  langPreference: 'system',
  boyModeChosen: false,
  soundOn: true,
  hapticsOn: true,
  cooldownEnabled: false,
  unlimitedOn: false,
  reviewAskedVersion: undefined,
}

/** What came of it stands in one line on the user's page. After a failure all of it can be done again. */
export async function wipeAllRecords(scope: WipeScope) {
  try {
    await clearAll(scope)
    // What was saved meanwhile from the still full memory goes as well.
    await clearAll(scope)
  } catch {
    return setState({wipeOpen: undefined, mineNote: getRootCopy().errors.wipeFailed})
  }
  const {wipedAll, wipedRecords} = getRootCopy().errors
  setState({wipeOpen: undefined, mineNote: scope === 'all' ? wipedAll : wipedRecords})
}

async function clearAll(scope: WipeScope) {
  await Promise.all(CLEARS[scope].map(clear => clear()))
  forgetUnsavedRounds()
  setState(NO_RECORDS)
  if (scope === 'records') return
  setSoundEnabled(true)
  setHapticsEnabled(true)
  setUnlimitedPlay(false)
  setState(FIRST_SETTINGS)
}
