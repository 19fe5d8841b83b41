/** The cooldown box as the app sees it, and the ways to the text in it. */
import {hapticSelect} from '../services/haptics.ts'
import {saveMessageHold} from '../store/messageHold.ts'
import {isBoyMode} from './derived.ts'
import {isPartnerScreen, type RootState, root, type ScreenName} from './state.ts'

const {getState, setState} = root

/** A discarded text counts as none. */
export const getLiveHold = ({messageHold}: RootState) =>
  messageHold?.status === 'discarded' ? undefined : messageHold

export function getHoldRemainingMs({messageHold, clockNow}: RootState) {
  const endsAt = messageHold?.cooldownEndsAt
  return endsAt ? Math.max(0, Date.parse(endsAt) - clockNow) : 0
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

const isFromPartner = (state: RootState) =>
  isBoyMode(state) && (state.screen === 'home' || isPartnerScreen(state.screen))

/** Opens the composer, or with the cooldown box on the text that is already in it. */
export function openDontSend() {
  const state = getState()
  hapticSelect()
  const held = state.cooldownEnabled ? heldRecordScreen(state) : undefined
  setState({holdFromBoy: isFromPartner(state), screen: held ?? 'holdDraft'})
}

export function openHeldRecord() {
  const state = getState()
  const screen = heldRecordScreen(state)
  if (!screen) return
  hapticSelect()
  setState({holdFromBoy: isFromPartner(state), screen})
}

/** A text that has cooled down long enough may be looked at again. */
export function expireHold() {
  const {messageHold: hold, screen} = getState()
  if (hold?.status !== 'cooldown' || !hold.cooldownEndsAt) return
  if (Date.parse(hold.cooldownEndsAt) > Date.now()) return
  const ready = {...hold, status: 'ready' as const, updatedAt: new Date().toISOString()}
  setState({messageHold: ready, screen: screen === 'holdCooldown' ? 'holdRevisit' : screen})
  saveMessageHold(ready).catch(() => {})
}
