/** Values that are derived from the root state. Costly lists are made by the screens that draw them. */
import {IS_PVQ_TOOL} from '../copy/buildFlags.ts'
import type {CopyTable} from '../copy/copyEn.ts'
import {getCopy, type Lang} from '../copy/language.ts'
import {resolveHant, resolveLang} from '../copy/locale.ts'
import {
  type Field,
  isHoldScreen,
  isPartnerScreen,
  type RootState,
  root,
  type ScreenName,
} from './state.ts'

export const getLang = ({langPreference}: RootState): Lang =>
  IS_PVQ_TOOL ? 'zh' : resolveLang(langPreference)

export const isHant = ({langPreference}: RootState) => !IS_PVQ_TOOL && resolveHant(langPreference)

/** Whether the launch sequence is over and everything that the screens need is loaded. */
export const isOpen = ({prefsLoaded, holdLoaded, launchDone}: RootState) =>
  prefsLoaded && holdLoaded && launchDone

/** The problem with the phone's storage that home reports, if any. */
export function getStorageTrouble(state: RootState) {
  if (!isOpen(state)) return
  if (state.notSaved) return 'notSaved'
  return state.recordsDamaged ? 'damaged' : undefined
}

type Errors = CopyTable['errors']

const LOGGED = ['rescueSessions', 'ventSessions', 'messageHoldHistory', 'rageReceipts'] as const

export const isUnread = ({readsLate, onPhone}: RootState, field: Field) =>
  readsLate && !(field in onPhone)

/** Whether the log couldn't be read so far. An empty list would look as if nothing had been logged. */
export const isLogUnread = (state: RootState) => LOGGED.some(field => isUnread(state, field))

/** The message about the latest problem with the log, if any. */
export const getLogError = (state: RootState, {loadRecords}: Errors) =>
  state.storageError ?? (isLogUnread(state) ? loadRecords : undefined)

/** The message about the latest problem with the held text or the earlier ones, if any. */
export function getHoldError(state: RootState, errors: Errors) {
  if (state.holdStorageError) return state.holdStorageError
  if (isUnread(state, 'messageHold')) return errors.loadHold
  return isUnread(state, 'messageHoldHistory') ? errors.loadHoldHistory : undefined
}

/** The copy table for messages that are kept in the root state. */
export const getRootCopy = () => getCopy(getLang(root.getState()))

/** Partner mode exists only in Chinese. Another language hides the user's choice without forgetting it. */
export const isBoyModeAvailable = (state: RootState) => getLang(state) === 'zh' && !IS_PVQ_TOOL
export const isBoyMode = (state: RootState) => isBoyModeAvailable(state) && state.boyModeChosen

const PARTNER_SKINNED: ScreenName[] = [
  'home',
  'holdHistoryList',
  'holdHistoryDetail',
  'calendar',
  'monthAward',
  'mine',
  'atlas',
  'effects',
]

/** Whether the screen has partner mode's colours. The rescue round, the receipts and the quizzes keep their own. */
export function wearsBoySkin(state: RootState) {
  const {screen, boyVenting, holdFromBoy} = state
  if (!isBoyMode(state)) return false
  if (isPartnerScreen(screen) || PARTNER_SKINNED.includes(screen)) return true
  return screen === 'activity' ? boyVenting : isHoldScreen(screen) && holdFromBoy
}

const LANDED_SHOWS_MS = 600_000

/** For a while after a round that ended well, home shows relief. */
export const isJustLanded = (state: RootState) =>
  !isBoyMode(state) &&
  state.landedAt !== undefined &&
  state.clockNow - state.landedAt < LANDED_SHOWS_MS
