/** What happens when the app shows for the first time, and when it leaves the foreground or comes back. */
import {phone} from '../platform/phone.ts'
import {configureAudioSession} from '../services/audioSession.ts'
import {onStored} from '../services/createStore.ts'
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
import {isOpen} from './derived.ts'
import {storeCurrentDraft} from './drafts.ts'
import {expireHold} from './hold.ts'
import {resumeReceipt, storeCurrentReceipt} from './receipts.ts'
import {comeBack, putAway} from './roundRecord.ts'
import {applySettings} from './settings.ts'
import {FIRST_STATE, type RootState, root, type Stored} from './state.ts'
import {checkForUpdate} from './updates.ts'
import {WHATS_NEW_ID} from './whatsNew.ts'

const {getState, setState} = root

/** The app opens even when the phone never answers a load. */
const GATE_MS = 4000

/** Returns the call that ends what it listens to. */
export function startRoot() {
  const gate = setTimeout(() => setState({prefsLoaded: true, holdLoaded: true}), GATE_MS)
  const endListening = phone.on('state', state => {
    setState({appActive: state === 'active'})
    if (state === 'active') {
      comeBack()
      return void writeUnsaved().then(readAgain)
    }
    if (getState().screen === 'holdDraft') storeCurrentDraft()
    putAway()
    storeCurrentReceipt()
  })
  onStored(readAgain)
  loadAll()
  return () => {
    clearTimeout(gate)
    endListening()
    failed.clear()
  }
}

// A phone may read late, or not at all, while its user already writes. So nothing that is written replaces what the
// app hasn't seen: each store reads before it changes anything, and keeps both. And nothing that is read replaces what
// the user has done meanwhile: only fields that are as they were at the start are filled. The others get the rest with
// the user's own change.

const untouched = <T extends Partial<RootState>>(read: T): Partial<T> => {
  const state: Partial<RootState> = getState()
  const first: Partial<RootState> = FIRST_STATE
  const fields = Object.keys(read) as (keyof RootState)[]
  return Object.fromEntries(
    fields.filter(field => state[field] === first[field]).map(field => [field, read[field]]),
  ) as Partial<T>
}

const RECORDS: {[Field in keyof Stored]: () => Promise<Stored[Field]>} = {
  quizResults: loadQuizResults,
  emotionAttempt: () => loadOrDropEmotionAttempt(tellAttemptLost),
  rescueSessions: loadRescueSessions,
  ventSessions: loadVentSessions,
  sunnyDays: loadSunnyDays,
  awardSeen: loadAwardSeen,
  rageReceipts: loadRageReceipts,
  receiptDrafts: loadReceiptDrafts,
  draftSlots: loadDraftSlots,
  messageHold: loadMessageHold,
  messageHoldHistory: loadMessageHoldHistory,
}

const tellAttemptLost = () => setState({quizHubNote: 'invalidAttempt'})

/** All at once: each fills its own fields, in whatever order they arrive. */
function loadAll() {
  void read(loadPreferences, stored => {
    applySettings(untouched(toSettings(stored)))
    return {whatsNewDue: stored.whatsNewSeen !== WHATS_NEW_ID}
  }).then(() => setState({prefsLoaded: true}))
  void checkForUpdate().then(updateVersion => setState({updateVersion}))
  // No answer is no consent either.
  const noAnswer = new Promise<undefined>(done => setTimeout(done, GATE_MS))
  void Promise.race([loadPrivacyConsent(), noAnswer])
    .then(day => setState({consented: Boolean(day)}))
    .catch(() => {})
    .then(askForConsent)
  void read(loadRecentContent, () => ({}))
  configureAudioSession()
  const fields = Object.keys(RECORDS) as (keyof Stored)[]
  const loading = new Map(fields.map(field => [field, readRecord(field)]))
  void Promise.all([loading.get('messageHold'), loading.get('draftSlots')]).then(openHold)
  void loading.get('receiptDrafts')?.then(() => isOpen(getState()) || resumeReceipt())
  // Last: the phone may find the damage while it reads.
  void read(isDamageUntold, recordsDamaged => ({recordsDamaged}))
}

/** Where they are missed, their user reads why: see `unread`. */
async function readRecord(field: keyof Stored) {
  const tell = (isMissing: boolean) =>
    setState(({unread}) => {
      const others = unread.filter(each => each !== field)
      return {unread: isMissing ? [...others, field] : others}
    })
  const late = setTimeout(tell, GATE_MS, true)
  const load = () => RECORDS[field]() as Promise<unknown>
  await read(
    load,
    value => {
      tell(false)
      return {[field]: value}
    },
    () => tell(true),
  )
  clearTimeout(late)
}

const failed = new Set<() => Promise<void>>()

/** When the phone seems to be well again. */
function readAgain() {
  const reads = [...failed]
  failed.clear()
  for (const again of reads) void again()
}

/** Ends well in any case. */
async function read<T>(
  load: () => Promise<T>,
  fieldsOf: (loaded: T) => Partial<RootState>,
  onFailure = () => {},
) {
  try {
    setState(untouched(fieldsOf(await load())))
  } catch {
    failed.add(() => read(load, fieldsOf, onFailure))
    onFailure()
  }
}

function askForConsent() {
  if (!getState().consented) setState({consentDialog: 'ask'})
}

function openHold() {
  expireHold()
  setState({holdLoaded: true})
}

/** The launch sequence has played. */
export const endLaunch = () => setState({launchDone: true})
