import {phone} from '../platform/phone.ts'
import {serialQueue} from '../services/serialQueue.ts'
import {isRecord, readJson, writeJson} from '../services/storedJson.ts'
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

export const isDraft = isRecordOf<Draft>({
  text: text => isText(text) && text.trim() !== '',
  composeMs: isNumber,
  savedAt: isText,
  holdId: isOptional(isText),
})

const KEY = 'ombly:draft-in-progress'
const inTurn = serialQueue()
let failedToLoad = false
/** Drafts that could be read only after a failed load. The app doesn't know them, so each write keeps them. */
let unseen: DraftSlots = {}

async function read(): Promise<DraftSlots> {
  const stored = await readJson(KEY)
  const {fresh, edit} = isRecord(stored) ? stored : {}
  return {fresh: isDraft(fresh) ? fresh : undefined, edit: isDraft(edit) ? edit : undefined}
}

export async function loadDraftSlots() {
  failedToLoad = true
  const slots = await read()
  failedToLoad = false
  unseen = {}
  return slots
}

export const saveDraftSlots = (slots: DraftSlots) =>
  inTurn(async () => {
    if (failedToLoad) {
      unseen = await read()
      failedToLoad = false
    }
    const fresh = withUnseen(unseen.fresh, slots.fresh)
    const edit = withUnseen(unseen.edit, slots.edit)
    await (fresh || edit ? writeJson(KEY, {fresh, edit}) : phone.store.remove(KEY))
  })

/** The old text above the new one. An edit of another held text is out of date. */
function withUnseen(old?: Draft, draft?: Draft) {
  if (!old || !draft) return draft ?? old
  return old.holdId === draft.holdId ? {...draft, text: `${old.text}\n\n${draft.text}`} : draft
}

export const clearDraftSlots = () =>
  inTurn(async () => {
    await phone.store.remove(KEY)
    failedToLoad = false
    unseen = {}
  })
