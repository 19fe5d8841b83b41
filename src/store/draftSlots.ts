import {createRecord} from '../services/createRecord.ts'
import {isRecord} from '../services/json.ts'
import {isBlank} from '../text/isBlank.ts'
import {isNumber, isOptional, isRecordOf, isText, isTime} from './fieldTests.ts'
import type {KeepNote} from './messageHoldHistory.ts'

/** What stands in the composer, saved while the user types. */
export type Draft = {
  /** Stays until the text is stored, and is then the id of the note. An edit has that of the held text. */
  id: string
  /** Exactly as typed, never blank. */
  text: string
  /** How long it was written on. */
  composeMs: number
  savedAt: string
  /** The held text that is being edited. */
  holdId?: string
  /** How angry its writer was when they began. */
  initialAngerScore?: number
}

export type DraftSlots = {
  /** A new text. */
  fresh?: Draft
  /** A changed text of the cooldown box. */
  edit?: Draft
}

/** Older ones have no id. */
type StoredDraft = Omit<Draft, 'id'> & {id?: string}

const isDraft = isRecordOf<StoredDraft>({
  id: isOptional(isText),
  text: text => isText(text) && !isBlank(text),
  composeMs: isNumber,
  savedAt: isTime,
  holdId: isOptional(isText),
  initialAngerScore: isOptional(isNumber),
})

const toDraft = (stored: unknown): Draft | undefined =>
  isDraft(stored) ? {...stored, id: stored.id ?? stored.holdId ?? stored.savedAt} : undefined

/** Without a draft nothing is stored. */
const filled = (slots: DraftSlots) => (slots.fresh || slots.edit ? slots : undefined)

const store = createRecord('ombly:draft-in-progress', stored => {
  const {fresh, edit} = isRecord(stored) ? stored : {}
  return filled({fresh: toDraft(fresh), edit: toDraft(edit)})
})

const none: DraftSlots = {}

export const loadDraftSlots = async () => (await store.load()) ?? none

/** Fills these slots, and gives all. Another draft that lies there was never seen by whoever wrote the new one: it goes to `keep`. */
export async function saveDraftSlots(changed: DraftSlots, keep: KeepNote) {
  const all = await store.change(async slots => {
    for (const slot of ['fresh', 'edit'] as const) {
      const draft = changed[slot]
      const unseen = slots?.[slot]
      if (draft && unseen && unseen.id !== draft.id) await keep(noteOf(unseen))
    }
    return filled({...slots, ...changed})
  })
  return all ?? none
}

export async function removeDraft(slot: keyof DraftSlots, id: string) {
  const rest = await store.change(slots =>
    slots?.[slot]?.id === id ? filled({...slots, [slot]: undefined}) : slots,
  )
  return rest ?? none
}

/** Without reading what lies there. */
export async function replaceDraftSlots(all: DraftSlots) {
  await store.save(filled(all))
  return all
}

export const clearDraftSlots = store.clear

const noteOf = ({id, text, savedAt, initialAngerScore, composeMs}: Draft) =>
  ({
    id,
    originalDraft: text.trim(),
    savedAt,
    initialAngerScore,
    status: '保留',
    kind: 'note',
    composeMs,
  }) as const
