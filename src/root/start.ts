/** What happens when the app shows for the first time, and when it leaves the foreground or comes back. */
import {phone} from '../platform/phone.ts'
import {configureAudioSession} from '../services/audioSession.ts'
import {onStored} from '../services/createRecord.ts'
import {loadRecentContent} from '../services/recentContent.ts'
import {writeUnsaved} from '../services/unsaved.ts'
import {isDamageUntold} from '../store/damage.ts'
import {loadDraftSlots} from '../store/draftSlots.ts'
import {loadOrDropEmotionAttempt} from '../store/emotionAttempt.ts'
import {loadMessageHold} from '../store/messageHold.ts'
import {loadMessageHoldHistory} from '../store/messageHoldHistory.ts'
import {loadPreferences, toSettings} from '../store/preferences.ts'
import {loadQuizResults} from '../store/quizResults.ts'
import {loadRageReceipts, loadReceiptDrafts} from '../store/rageReceipts.ts'
import {loadRescueSessions} from '../store/rescueSessions.ts'
import {loadAwardSeen, loadSunnyDays} from '../store/sunnyDays.ts'
import {loadVentSessions} from '../store/ventSessions.ts'
import {loadConsent} from './consent.ts'
import {isOpen} from './derived.ts'
import {storeCurrentDraft} from './drafts.ts'
import {expireHold} from './hold.ts'
import {PATIENCE_MS, read, readAgain, untouched} from './reading.ts'
import {resumeReceipt, storeCurrentReceipt} from './receipts.ts'
import {comeBack, putAway} from './roundRecord.ts'
import {applySettings} from './settings.ts'
import {root, type Stored} from './state.ts'
import {checkForUpdate} from './updates.ts'
import {WHATS_NEW_ID} from './whatsNew.ts'

const {getState, setState} = root

/** Returns the call that ends what it listens to. */
export function startRoot() {
  // The app opens even when the phone never answers.
  const gate = setTimeout(() => setState({prefsLoaded: true, holdLoaded: true}), PATIENCE_MS)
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
    onStored(() => {})
  }
}

const RECORDS: {[Field in keyof Stored]: () => Promise<Stored[Field]>} = {
  quizResults: loadQuizResults,
  emotionAttempt: loadOrDropEmotionAttempt,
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

/** All at once: each fills its own fields, in whatever order they arrive. */
function loadAll() {
  void read('preferences', loadPreferences, stored => {
    applySettings(untouched(toSettings(stored)))
    return {whatsNewDue: stored.whatsNewSeen !== WHATS_NEW_ID}
  }).then(() => setState({prefsLoaded: true}))
  void checkForUpdate().then(updateVersion => setState({updateVersion}))
  void loadConsent()
  void read('recentContent', loadRecentContent, () => ({}))
  configureAudioSession()
  const fields = Object.keys(RECORDS) as (keyof Stored)[]
  const loading = new Map(fields.map(field => [field, readRecord(field)]))
  void Promise.all([loading.get('messageHold'), loading.get('draftSlots')]).then(openHold)
  // Before home shows, or not at all: it would jump in front of somebody.
  void loading.get('receiptDrafts')?.then(() => isOpen(getState()) || resumeReceipt())
  // Last: the phone may find the damage while it reads.
  void read('damage', isDamageUntold, recordsDamaged => ({recordsDamaged}))
}

function readRecord(field: keyof Stored) {
  const load: () => Promise<unknown> = RECORDS[field]
  return read(field, load, value => ({[field]: value}))
}

function openHold() {
  expireHold()
  setState({holdLoaded: true})
}

/** The launch sequence has played. */
export const endLaunch = () => setState({launchDone: true})
