/** Rage receipts: why a round happened, in up to three reasons and a line. */

import {getReceiptCopy, type ReceiptReasonId, receiptMaxReasons} from '../copy/receiptCopy.ts'
import {answered} from '../services/answered.ts'
import {hapticSelect} from '../services/haptics.ts'
import {
  type RageReceipt,
  type ReceiptRound,
  removeRageReceipt,
  removeReceiptDraft,
  saveRageReceipt,
  saveReceiptDraft,
} from '../store/rageReceipts.ts'
import {toOneLine} from '../store/toOneLine.ts'
import {getLang} from './derived.ts'
import {showAndStore} from './reading.ts'
import {autoSaveRound, isSoonAfter, saveCurrentRescueSession} from './roundRecord.ts'
import {isSaving, saveAlone} from './saving.ts'
import {type RootState, root} from './state.ts'

const {getState, setState} = root

/** The receipt of the round that is being played. */
export const getRoundReceipt = ({rageReceipts, relatedRescueSessionId}: RootState) =>
  rageReceipts.find(({id}) => id === relatedRescueSessionId)

/** The one that can be deleted. */
export const getSheetReceipt = (state: RootState) =>
  state.editingReceipt
    ? state.rageReceipts.find(({id}) => id === state.editingReceipt?.id)
    : getRoundReceipt(state)

/** A stored round as it is by now, a lost one as the receipt remembers it, or the one that is being played. */
export function getReceiptRound(state: RootState): ReceiptRound {
  const {editingReceipt: receipt, afterPicked, afterLevel} = state
  if (!receipt)
    return {
      completedAt: new Date(state.clockNow).toISOString(),
      initialAngerScore: state.sessionInitialLevel,
      finalAngerScore: afterPicked ? afterLevel : undefined,
      activitiesPlayed: state.playedActivities,
    }
  const {completedAt, initialAngerScore, finalAngerScore, activitiesPlayed} =
    state.rescueSessions.find(({id}) => id === receipt.id) ?? receipt.round
  return {completedAt, initialAngerScore, finalAngerScore, activitiesPlayed}
}

/** Without a stored receipt it is about the round that is being played. */
export function openReceipt(receipt?: RageReceipt) {
  const state = getState()
  // A round that is being left ends before the sheet could be filled in. A receipt that is still being saved closes it.
  if (isSaving() || isSaving('receipt')) return
  hapticSelect()
  const draft = getReceiptDraft(state, receipt?.id ?? state.roundSessionId)
  showReceipt(receipt, draft ?? receipt ?? getRoundReceipt(state))
}

const showReceipt = (
  editingReceipt?: RageReceipt,
  {reasons = [], note = ''}: Partial<RageReceipt> = {},
) =>
  setState({
    editingReceipt,
    reasons,
    receiptNote: note,
    receiptError: undefined,
    receiptOpen: true,
  })

export function closeReceipt() {
  setState({receiptOpen: false})
  dropReceiptDraft()
}

export const writeReceiptNote = (receiptNote: string) => setState({receiptNote})

export function toggleReceiptReason(id: ReceiptReasonId) {
  const {reasons} = getState()
  hapticSelect()
  if (reasons.includes(id)) setState({reasons: reasons.filter(each => each !== id)})
  else if (reasons.length < receiptMaxReasons) setState({reasons: [...reasons, id]})
}

export const saveReceipt = () =>
  changeReceipts('saveFailed', async state => {
    const {editingReceipt, reasons, receiptNote} = state
    const round = getReceiptRound(state)
    // The receipt has the round's id, which it gets with its first save.
    const id = editingReceipt?.id ?? (await saveCurrentRescueSession())
    const note = toOneLine(receiptNote) || undefined
    return saveRageReceipt({id, savedAt: new Date().toISOString(), reasons, note, round})
  })

export const deleteReceipt = () =>
  changeReceipts('removeFailed', async state => {
    const receipt = getSheetReceipt(state)
    return receipt ? removeRageReceipt(receipt.id) : state.rageReceipts
  })

const changeReceipts = (
  error: 'saveFailed' | 'removeFailed',
  change: (state: RootState) => Promise<RageReceipt[]>,
) =>
  saveAlone(async () => {
    const state = getState()
    setState({receiptError: undefined}) // or a new try would look like no answer
    const changing = change(state).then(rageReceipts => finishReceipt(rageReceipts, state))
    await answered(changing).catch(() =>
      setState({receiptError: getReceiptCopy(getLang(state))[error]}),
    )
  }, 'receipt')

/** The phone may be late: the sheet closes unless its writer has gone on in it. */
function finishReceipt(rageReceipts: RageReceipt[], before: RootState) {
  setState({rageReceipts, receiptError: undefined})
  const {receiptOpen, editingReceipt, reasons, receiptNote} = getState()
  const isSame =
    editingReceipt === before.editingReceipt &&
    reasons === before.reasons &&
    receiptNote === before.receiptNote
  if (receiptOpen && isSame) closeReceipt()
}

// What is filled in and not saved outlives the app, until the sheet is closed.

export const getReceiptDraft = ({receiptDrafts}: RootState, roundId?: string) =>
  receiptDrafts.find(({id}) => id === roundId)

/** Id of the round that the sheet is about; none as long as that isn't stored. */
const getSheetId = ({editingReceipt, roundSessionId}: RootState) =>
  editingReceipt?.id ?? roundSessionId

function dropReceiptDraft() {
  const state = getState()
  const draft = getReceiptDraft(state, getSheetId(state))
  if (!draft) return
  const rest = state.receiptDrafts.filter(each => each !== draft)
  showAndStore('receiptDrafts', rest, draft.id, () => removeReceiptDraft(draft.id))
}

export function storeCurrentReceipt() {
  const state = getState()
  if (!state.receiptOpen) return
  const {reasons, receiptNote: note, editingReceipt} = state
  const isSame = (receipt: Partial<RageReceipt> = {}) =>
    note === (receipt.note ?? '') && `${reasons}` === `${receipt.reasons ?? []}`
  if (isSame(getSheetReceipt(state))) return dropReceiptDraft()
  if (!editingReceipt && !state.roundSessionId) autoSaveRound() // gives the round its id
  const id = getSheetId(getState())!
  const kept = getReceiptDraft(state, id)
  if (kept && isSame(kept)) return // it stays as old as it is
  const savedAt = new Date().toISOString()
  const draft = {id, savedAt, reasons, note, round: getReceiptRound(state)}
  const others = state.receiptDrafts.filter(each => each.id !== id)
  showAndStore('receiptDrafts', [draft, ...others], id, () => saveReceiptDraft(draft))
}

/**
 * Opens the sheet as it stood when the app ended, for someone who is soon back. Later it waits in the log, with its
 * round.
 */
export function resumeReceipt() {
  const {receiptDrafts, hasCrashed} = getState()
  const last = receiptDrafts[0]
  // The sheet may be what broke.
  if (last && !hasCrashed && isSoonAfter(Date.parse(last.savedAt))) showReceipt(last, last)
}
