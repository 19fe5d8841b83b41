/** What happens when the app shows for the first time, and when it leaves the foreground or comes back. */
import type {CopyTable} from '../copy/copyEn.ts'
import {phone} from '../platform/phone.ts'
import {configureAudioSession} from '../services/audioSession.ts'
import {loadRecentContent} from '../services/recentContent.ts'
import {writeUnsaved} from '../services/unsaved.ts'
import {isDamageUntold} from '../store/damage.ts'
import {loadDraftSlots} from '../store/draftSlots.ts'
import {loadOrDropEmotionAttempt} from '../store/emotionAttempt.ts'
import {loadMessageHold} from '../store/messageHold.ts'
import {loadMessageHoldHistory} from '../store/messageHoldHistory.ts'
import {loadPreferences, toSettings} from '../store/preferences.ts'
import {loadPrivacyConsent} from '../store/privacyConsent.ts'
import {loadQuizResults} from '../store/quizResults.ts'
import {loadRageReceipts, loadReceiptDrafts} from '../store/rageReceipts.ts'
import {loadRescueSessions} from '../store/rescueSessions.ts'
import {loadAwardSeen, loadSunnyDays} from '../store/sunnyDays.ts'
import {loadVentSessions} from '../store/ventSessions.ts'
import {getRootCopy} from './derived.ts'
import {storeCurrentDraft} from './drafts.ts'
import {expireHold} from './hold.ts'
import {resumeReceipt, storeCurrentReceipt} from './receipts.ts'
import {comeBack, putAway} from './roundRecord.ts'
import {applySettings} from './settings.ts'
import {type RootState, root, type Stored} from './state.ts'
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
    if (state === 'active') {
      comeBack()
      return void writeUnsaved()
    }
    if (getState().screen === 'holdDraft') storeCurrentDraft()
    putAway()
    storeCurrentReceipt()
  })
  loadAll()
  return () => {
    clearTimeout(gate)
    endListening()
  }
}

/** A line for the user about a failed load. */
type Failure = (errors: CopyTable['errors']) => Partial<RootState>

const RECORDS: {[Field in keyof Stored]: [load: () => Promise<Stored[Field]>, failed?: Failure]} = {
  quizResults: [loadQuizResults],
  emotionAttempt: [() => loadOrDropEmotionAttempt(tellAttemptLost)],
  rescueSessions: [loadRescueSessions, ({loadRecords}) => ({storageError: loadRecords})],
  ventSessions: [loadVentSessions],
  sunnyDays: [loadSunnyDays],
  awardSeen: [loadAwardSeen],
  rageReceipts: [loadRageReceipts],
  receiptDrafts: [loadReceiptDrafts],
  draftSlots: [loadDraftSlots],
  messageHold: [loadMessageHold, ({loadHold}) => ({holdStorageError: loadHold})],
  messageHoldHistory: [
    loadMessageHoldHistory,
    ({loadHoldHistory}) => ({holdStorageError: loadHoldHistory}),
  ],
}

const tellAttemptLost = () => setState({quizHubNote: 'invalidAttempt'})

/** All at once: each load fills its own fields, in whatever order they arrive. */
function loadAll() {
  void load(loadPreferences(), stored => {
    applySettings(toSettings(stored))
    return {whatsNewDue: stored.whatsNewSeen !== WHATS_NEW_ID}
  }).then(() => setState({prefsLoaded: true}))
  void load(checkForUpdate(), updateVersion => ({updateVersion}))
  // No answer is no consent either.
  const noAnswer = new Promise<undefined>(done => setTimeout(done, GATE_MS))
  void load(Promise.race([loadPrivacyConsent(), noAnswer]), day => ({
    consented: Boolean(day),
  })).then(askForConsent)
  void load(loadRecentContent(), () => ({}))
  configureAudioSession()
  const fields = Object.keys(RECORDS) as (keyof Stored)[]
  const loading = new Map(fields.map(field => [field, loadRecord(field)]))
  void Promise.all([loading.get('messageHold'), loading.get('draftSlots')]).then(openHold)
  void loading.get('receiptDrafts')?.then(resumeReceipt)
  // Last: the phone may find the damage while it reads.
  void load(isDamageUntold(), recordsDamaged => ({recordsDamaged}))
}

function loadRecord(field: keyof Stored) {
  const [read, failed] = RECORDS[field]
  return load<unknown>(read(), value => ({[field]: value}), failed)
}

/** Ends well in any case. Without a line about the failure the fields just stay as they are. */
const load = <T>(
  loading: Promise<T>,
  fieldsOf: (loaded: T) => Partial<RootState>,
  failed?: Failure,
) =>
  loading
    .then(loaded => setState(fieldsOf(loaded)))
    .catch(() => failed && setState(failed(getRootCopy().errors)))

function askForConsent() {
  if (!getState().consented) setState({consentDialog: 'ask'})
}

function openHold() {
  expireHold()
  setState({holdLoaded: true})
}

/** The launch sequence has played. */
export const endLaunch = () => setState({launchDone: true})
