import {createStore} from '../services/createStore.ts'
import {isRecord} from '../services/json.ts'
import {isBlank} from '../text/isBlank.ts'
import {isNumber, isOptional, isRecordOf, isText} from './fieldTests.ts'

/** What stands in the composer, saved while the user types. */
export type Draft = {
  /** Exactly as typed, never blank. */
  text: string
  /** How long it was written on. */
  composeMs: number
  savedAt: string
  /** The held text that is being edited. */
  holdId?: string
}

export type DraftSlots = {
  /** A new text. */
  fresh?: Draft
  /** A changed text of the cooldown box. */
  edit?: Draft
}

const isDraft = isRecordOf<Draft>({
  text: text => isText(text) && !isBlank(text),
  composeMs: isNumber,
  savedAt: isText,
  holdId: isOptional(isText),
})

let failedToLoad = false
/** Drafts that could be read only after a failed load. The app doesn't know them, so each write keeps them. */
let unseen: DraftSlots = {}

function read(stored: unknown): DraftSlots | undefined {
  const {fresh, edit} = isRecord(stored) ? stored : {}
  return filled(isDraft(fresh) ? fresh : undefined, isDraft(edit) ? edit : undefined)
}

/** Without a draft nothing is stored. */
const filled = (fresh?: Draft, edit?: Draft) => (fresh || edit ? {fresh, edit} : undefined)

const store = createStore('ombly:draft-in-progress', read, {
  forget() {
    failedToLoad = false
    unseen = {}
  },
})

export async function loadDraftSlots(): Promise<DraftSlots> {
  failedToLoad = true
  const slots = await store.load()
  failedToLoad = false
  unseen = {}
  return slots ?? {}
}

/** Stores what the slots hold now, however long it has to wait for its turn. */
export function saveDraftSlots({fresh, edit}: DraftSlots) {
  const now = {fresh: fresh && {...fresh}, edit: edit && {...edit}}
  const all = () => filled(withUnseen(unseen.fresh, now.fresh), withUnseen(unseen.edit, now.edit))
  // Read first only when it must be: the app may be about to sleep.
  if (!failedToLoad) return store.save(all())
  return store.change(stored => {
    if (failedToLoad) unseen = stored ?? {}
    failedToLoad = false
    return all()
  })
}

/** The old text above the new one. An edit of another held text is out of date. */
function withUnseen(old?: Draft, draft?: Draft) {
  if (!old || !draft) return draft ?? old
  return old.holdId === draft.holdId ? {...draft, text: `${old.text}\n\n${draft.text}`} : draft
}

export const clearDraftSlots = store.clear
