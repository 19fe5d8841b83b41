/** What stands in the composer, kept while it is being typed. */
import {storeRecord} from '../services/unsaved.ts'
import {type Draft, type DraftSlots, saveDraftSlots} from '../store/draftSlots.ts'
import {isBlank} from '../text/isBlank.ts'
import {type RootState, root} from './state.ts'

const {getState, setState} = root

const getSlot = ({editingHold}: RootState): keyof DraftSlots => (editingHold ? 'edit' : 'fresh')

/** The text that the composer began with; as long as it stands there, nothing was typed. */
export const getDraftBaseline = ({editingHold, messageHold}: RootState) =>
  editingHold ? (messageHold?.text ?? '') : ''

export const getComposeMs = ({composeStartedAt}: RootState) =>
  composeStartedAt === undefined ? undefined : Date.now() - composeStartedAt

/** Nothing when nothing was typed that could be lost. */
export function currentDraft(): Draft | undefined {
  const state = getState()
  const {draftText: text, editingHold, messageHold} = state
  if (isBlank(text) || text === getDraftBaseline(state)) return
  return {
    text,
    composeMs: getComposeMs(state) ?? 0,
    savedAt: new Date().toISOString(),
    holdId: editingHold ? messageHold?.id : undefined,
  }
}

export function rememberDraft(slot: keyof DraftSlots, draft?: Draft) {
  const {draftSlots} = getState()
  if (!draft && !draftSlots[slot]) return
  setState({draftSlots: {...draftSlots, [slot]: draft}})
  void storeRecord('drafts', () => saveDraftSlots(getState().draftSlots))
}

export const storeCurrentDraft = () => rememberDraft(getSlot(getState()), currentDraft())
export const dropCurrentDraft = () => rememberDraft(getSlot(getState()))
