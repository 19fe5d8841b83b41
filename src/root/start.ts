/** What happens when the app shows for the first time, and when it leaves the foreground or comes back. */
import type {CopyTable} from '../copy/copyEn.ts'
import {phone} from '../platform/phone.ts'
import {configureAudioSession} from '../services/audioSession.ts'
import {loadRecentContent} from '../services/recentContent.ts'
import {isDamageUntold} from '../store/damage.ts'
import {loadDraftSlots} from '../store/draftSlots.ts'
import {loadMessageHold} from '../store/messageHold.ts'
import {loadMessageHoldHistory} from '../store/messageHoldHistory.ts'
import {loadPreferences, toSettings} from '../store/preferences.ts'
import {loadPrivacyConsent} from '../store/privacyConsent.ts'
import {loadQuizResults} from '../store/quizResults.ts'
import {loadRageReceipts} from '../store/rageReceipts.ts'
import {loadRescueSessions} from '../store/rescueSessions.ts'
import {loadAwardSeen, loadSunnyDays} from '../store/sunnyDays.ts'
import {loadVentSessions} from '../store/ventSessions.ts'
import {getRootCopy} from './derived.ts'
import {storeCurrentDraft} from './drafts.ts'
import {expireHold} from './hold.ts'
import {saveOnLeaving} from './roundRecord.ts'
import {applySettings} from './settings.ts'
import {type RootState, root} from './state.ts'
import {writeUnsaved} from './unsaved.ts'
import {checkForUpdate} from './updates.ts'
import {WHATS_NEW_ID} from './whatsNew.ts'

const {getState, setState} = root

/** The app opens even when the phone never answers a load. Stores don't write over what they couldn't read. */
const GATE_MS = 4000

/** Returns the call that ends what it listens to. */
export function startRoot() {
  const gate = setTimeout(() => setState({prefsLoaded: true, holdLoaded: true}), GATE_MS)
  const endListening = phone.on('state', state => {
    setState({appActive: state === 'active'})
    if (state === 'active') return void writeUnsaved().catch(() => {})
    if (getState().screen === 'holdDraft') storeCurrentDraft()
    saveOnLeaving()
  })
  loadAll()
  return () => {
    clearTimeout(gate)
    endListening()
  }
}

/** All at once: each load fills its own fields, in whatever order they arrive. */
function loadAll() {
  load(
    loadPreferences(),
    stored => {
      applySettings(toSettings(stored))
      return {whatsNewDue: stored.whatsNewSeen !== WHATS_NEW_ID}
    },
    {settled: () => setState({prefsLoaded: true})},
  )
  load(checkForUpdate(), updateVersion => ({updateVersion}))
  // No answer is no consent either.
  const noAnswer = new Promise<undefined>(done => setTimeout(done, GATE_MS))
  load(Promise.race([loadPrivacyConsent(), noAnswer]), day => ({consented: Boolean(day)}), {
    settled: askForConsent,
  })
  load(loadRecentContent(), () => ({}))
  configureAudioSession()
  load(loadQuizResults(), quizResults => ({quizResults}))
  load(loadRescueSessions(), rescueSessions => ({rescueSessions}), {
    failed: ({loadRecords}) => ({storageError: loadRecords}),
  })
  load(loadVentSessions(), ventSessions => ({ventSessions}))
  load(loadSunnyDays(), sunnyDays => ({sunnyDays}))
  load(loadAwardSeen(), awardSeen => ({awardSeen}))
  load(loadRageReceipts(), rageReceipts => ({rageReceipts}))
  const loadingDrafts = loadDraftSlots()
    .then(draftSlots => setState({draftSlots}))
    .catch(() => {})
  load(loadMessageHold(), messageHold => ({messageHold}), {
    failed: ({loadHold}) => ({holdStorageError: loadHold}),
    settled: () => void loadingDrafts.finally(openHold),
  })
  load(loadMessageHoldHistory(), messageHoldHistory => ({messageHoldHistory}), {
    failed: ({loadHoldHistory}) => ({holdStorageError: loadHoldHistory}),
  })
  // Last: the phone may find the damage while it reads.
  load(isDamageUntold(), recordsDamaged => ({recordsDamaged}))
}

type Ending = {
  /** A line for the user about a failed load. Without it the fields just stay as they are. */
  failed?(errors: CopyTable['errors']): Partial<RootState>
  settled?(): void
}

function load<T>(
  loading: Promise<T>,
  fieldsOf: (loaded: T) => Partial<RootState>,
  {failed, settled}: Ending = {},
) {
  loading
    .then(loaded => setState(fieldsOf(loaded)))
    .catch(() => failed && setState(failed(getRootCopy().errors)))
    .finally(settled)
}

function askForConsent() {
  if (!getState().consented) setState({consentDialog: 'ask'})
}

function openHold() {
  expireHold()
  setState({holdLoaded: true})
}
