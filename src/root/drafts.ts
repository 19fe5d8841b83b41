/** What stands in the composer, kept while it is being typed. */
import {isUnsaved} from '../services/unsaved.ts'
import {
  type Draft,
  type DraftSlots,
  removeDraft,
  replaceDraftSlots,
  saveDraftSlots,
} from '../store/draftSlots.ts'
import {type KeepNote, saveMessageHoldHistoryRecord} from '../store/messageHoldHistory.ts'
import {isBlank} from '../text/isBlank.ts'
import {showAndStore} from './reading.ts'
import {type RootState, root} from './state.ts'

const {getState, setState} = root

const getSlot = ({editingHold}: RootState): keyof DraftSlots => (editingHold ? 'edit' : 'fresh')

/** The text that the composer began with; as long as it stands there, nothing was typed. */
export const getDraftBaseline = ({editingHold, messageHold}: RootState) =>
  editingHold ? (messageHold?.text ?? '') : ''

/** Only time in which the app was in front. */
export const getComposeMs = ({composeStartedAt, leftAt = Date.now()}: RootState) =>
  composeStartedAt === undefined ? undefined : Math.max(0, leftAt - composeStartedAt)

/** That of the round from which the composer was opened, or of the one in which the text was begun. */
export function getDraftScore({draftContext, draftSlots: {fresh}, draftId}: RootState) {
  const begun = fresh?.id === draftId ? fresh.initialAngerScore : undefined
  return draftContext?.initialAngerScore ?? begun
}

/** Nothing when nothing was typed that could be lost. */
export function currentDraft(): Draft | undefined {
  const state = getState()
  const {draftText: text, draftId: id, editingHold, messageHold} = state
  if (isBlank(text) || text === getDraftBaseline(state)) return
  return {
    id,
    text,
    composeMs: getComposeMs(state) ?? 0,
    savedAt: new Date().toISOString(),
    holdId: editingHold ? messageHold?.id : undefined,
    initialAngerScore: editingHold ? undefined : getDraftScore(state),
  }
}

/** Without a draft, the one of this id is dropped. Another that lies there was read late, and isn't its writer's to drop. */
export function rememberDraft(slot: keyof DraftSlots, id: string, draft?: Draft) {
  const {draftSlots} = getState()
  const isSame = draftSlots[slot]?.id === id
  if (!draft && !isSame) return
  // Once it has been stored, nothing unseen can lie there. Then it is handed over at once: the app may be about to end.
  const isAllSeen = isSame && !isUnsaved('draftSlots ')
  showAndStore('draftSlots', {...draftSlots, [slot]: draft}, id, () => {
    if (isAllSeen) return replaceDraftSlots(getState().draftSlots)
    return draft ? saveDraftSlots({[slot]: draft}, keepInLog) : removeDraft(slot, id)
  })
}

const rememberCurrent = (draft?: Draft) => {
  const state = getState()
  rememberDraft(getSlot(state), state.draftId, draft)
}
export const storeCurrentDraft = () => rememberCurrent(currentDraft())
export const dropCurrentDraft = () => rememberCurrent()

/** For a text that was found where the user has already written another. */
export const keepInLog: KeepNote = async note =>
  setState({messageHoldHistory: await saveMessageHoldHistoryRecord(note)})
