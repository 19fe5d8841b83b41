/** The cooldown box: one text at a time, from the moment it is frozen until it is kept as a memory or deleted. */
import {hapticImpact, hapticNotice, hapticSelect} from '../services/haptics.ts'
import {clamp} from '../services/numbers.ts'
import {storeRecord} from '../services/unsaved.ts'
import {trackStat} from '../services/usageStats.ts'
import {
  clearMessageHold,
  type MessageHold,
  memoryOf,
  saveMessageHold,
} from '../store/messageHold.ts'
import {type CooldownMinutes, saveMessageHoldHistoryRecord} from '../store/messageHoldHistory.ts'
import {getRootCopy, isBoyMode} from './derived.ts'
import {rememberDraft} from './drafts.ts'
import {answered, isSaving, saveAlone} from './saving.ts'
import {isPartnerScreen, type RootState, root, type ScreenName} from './state.ts'

const {getState, setState} = root

const MINUTE = 60_000
export const COOLDOWN_MINUTES: readonly CooldownMinutes[] = [5, 10, 30]

// What is in it

/** A discarded text counts as none. */
export const getLiveHold = ({messageHold}: RootState) =>
  messageHold?.status === 'discarded' ? undefined : messageHold

/** Never more than the minutes that were chosen, though the phone's clock be set back. */
export function getHoldRemainingMs({messageHold, clockNow}: RootState) {
  if (!messageHold?.cooldownEndsAt) return 0
  const {cooldownEndsAt, cooldownMinutes} = messageHold
  return clamp(Date.parse(cooldownEndsAt) - clockNow, 0, cooldownMinutes * MINUTE)
}

/** The held text can be looked at again. */
export function isHoldCooled(state: RootState) {
  const status = state.messageHold?.status
  if (status === 'cooldown') return getHoldRemainingMs(state) === 0
  return status === 'ready' || status === 'returned'
}

/** Where the held text stands; none when it has no screen of its own. */
export function heldRecordScreen(state: RootState): ScreenName | undefined {
  const status = state.messageHold?.status
  if (status === 'returned') return 'holdReturn'
  if (isHoldCooled(state)) return 'holdRevisit'
  return status === 'cooldown' ? 'holdCooldown' : undefined
}

export const isFromPartner = (state: RootState) =>
  isBoyMode(state) && (state.screen === 'home' || isPartnerScreen(state.screen))

export function openHeldRecord() {
  const state = getState()
  const screen = heldRecordScreen(state)
  if (!screen) return
  hapticSelect()
  setState({holdFromBoy: isFromPartner(state), clockNow: Date.now(), screen})
}

// Changes

/** The text that is being taken out: a write that comes late must not put it back. */
let leavingId: string | undefined

/** Shows the text as it is now, and stores it: on a slow phone the next change must not miss this one. */
export function writeHold(messageHold: MessageHold) {
  if (messageHold.id === leavingId) return
  setState({messageHold})
  return storeRecord('hold', storeHold)
}

/** The text as it is by now, however late the phone takes it. */
async function storeHold() {
  const {messageHold} = getState()
  if (messageHold && messageHold.id !== leavingId) await saveMessageHold(messageHold)
}

/** For a text that is new in the box, or changed by its writer. */
export async function putInBox(hold: MessageHold) {
  const messageHold = await answered(saveMessageHold(hold))
  setState({messageHold, holdStorageError: undefined})
}

export const getCooldownEnd = (minutes: CooldownMinutes) =>
  new Date(Date.now() + minutes * MINUTE).toISOString()

type HoldError = 'saveCooldown' | 'saveUnfreeze' | 'saveStatus'

/** When it can't be stored, the text stays as it was and its writer is told. */
async function changeHold(fields: Partial<MessageHold>, error: HoldError) {
  const {messageHold} = getState()
  if (!messageHold) return false
  try {
    await putInBox({...messageHold, ...fields, updatedAt: new Date().toISOString()})
    return true
  } catch {
    setState({holdStorageError: getRootCopy().errors[error]})
    return false
  }
}

/** On to the next screen, unless the user has gone elsewhere while the phone was storing. */
const goOn = (from: ScreenName, to: ScreenName) =>
  setState(({screen}) => ({screen: screen === from ? to : screen}))

/** Starts anew, from now. */
export const updateCooldownDuration = (minutes: CooldownMinutes) =>
  saveAlone(async () => {
    const cooldownEndsAt = getCooldownEnd(minutes)
    const fields = {cooldownMinutes: minutes, cooldownEndsAt, status: 'cooldown'} as const
    if (!(await changeHold(fields, 'saveCooldown'))) return
    hapticSelect()
    setState({clockNow: Date.now()})
  })

/** A text that has cooled down long enough may be looked at again. */
export function expireHold() {
  if (isSaving()) return // the next tick sees what came of it
  const {messageHold: hold, screen} = getState()
  if (hold?.status !== 'cooldown' || !hold.cooldownEndsAt) return
  const {cooldownMinutes: minutes, cooldownEndsAt} = hold
  const left = Date.parse(cooldownEndsAt) - Date.now()
  const updatedAt = new Date().toISOString()
  // The phone's clock was set back: the minutes begin anew, or they would stand still until it has caught up.
  if (left > minutes * MINUTE)
    return void writeHold({...hold, cooldownEndsAt: getCooldownEnd(minutes), updatedAt})
  if (left > 0) return
  if (screen === 'holdCooldown') setState({screen: 'holdRevisit'})
  void writeHold({...hold, status: 'ready', updatedAt})
}

// Out before its time, after three questions

export function openUnfreezeFlow() {
  hapticImpact('light')
  setState({unfreezeStep: 1})
}

export function cancelUnfreeze() {
  hapticSelect()
  setState({unfreezeStep: 0})
}

/** The questions are over when their screen is. */
export const dropUnfreeze = () => setState({unfreezeStep: 0})

export function advanceUnfreeze() {
  const {unfreezeStep} = getState()
  if (unfreezeStep === getRootCopy().cooldown.steps.length) return unfreezeCooldown()
  hapticImpact('medium')
  setState({unfreezeStep: unfreezeStep + 1})
}

const unfreezeCooldown = () =>
  saveAlone(async () => {
    trackStat('hold.unfreeze')
    const cooldownEndsAt = new Date().toISOString()
    if (await changeHold({status: 'ready', cooldownEndsAt}, 'saveUnfreeze')) hapticNotice('success')
    setState({unfreezeStep: 0})
    goOn('holdCooldown', 'holdRevisit')
  })

// Thawed

/** Its writer still wants to send it, and will do so somewhere else. */
export const returnHeldDraft = () =>
  saveAlone(async () => {
    await changeHold({status: 'returned'}, 'saveStatus')
    goOn('holdRevisit', 'holdReturn')
  })

export function discardHeldDraft() {
  hapticImpact('medium')
  setState({discardAsk: false, screen: 'holdDiscard'})
}

/** Once the text has faded. */
export const askAboutDiscard = () => setState({discardAsk: true})

/** There is no way back to a text that is just being kept or deleted. */
export function cancelDiscard() {
  if (isSaving()) return
  const {messageHold} = getState()
  setState({screen: messageHold?.status === 'returned' ? 'holdReturn' : 'holdRevisit'})
}

/** Empties the box. When the phone can't, the text and the question about it stay. */
async function leaveBox(
  error: 'saveKeep' | 'deleteHard',
  store: (hold: MessageHold) => Promise<Partial<RootState>>,
) {
  const {messageHold: hold} = getState()
  if (!hold) return setState({screen: 'home'})
  leavingId = hold.id
  try {
    const fields = await answered(store(hold))
    rememberDraft('edit')
    setState({
      ...fields,
      messageHold: undefined,
      draftText: '',
      editingHold: false,
      roundFromHold: false,
      draftContext: undefined,
      holdStorageError: undefined,
      screen: 'home',
    })
  } catch {
    setState({holdStorageError: getRootCopy().errors[error]})
  }
  leavingId = undefined
}

export const keepDiscardMemory = () =>
  saveAlone(async () => {
    trackStat('hold.keep')
    await leaveBox('saveKeep', async hold => {
      const messageHoldHistory = await saveMessageHoldHistoryRecord(memoryOf(hold))
      await clearMessageHold()
      return {messageHoldHistory}
    })
  })

export const deleteHeldDraft = () =>
  saveAlone(async () => {
    trackStat('hold.delete')
    await leaveBox('deleteHard', async () => {
      await clearMessageHold()
      return {}
    })
  })

// What its writer does meanwhile

/** Remembers what was played in partner mode while the text cooled, each activity once. */
export function attachVentToHold(activity: string) {
  const state = getState()
  const hold = getLiveHold(state)
  const played = hold?.activitiesPlayedDuringCooldown ?? []
  if (!state.roundFromHold || !hold || played.includes(activity)) return
  void writeHold({
    ...hold,
    activitiesPlayedDuringCooldown: [...played, activity],
    updatedAt: new Date().toISOString(),
  })
}
