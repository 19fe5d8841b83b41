/** What follows from the root's state. Costly lists are made by the screens that draw them. */
import {IS_PVQ_TOOL} from '../copy/buildFlags.ts'
import {getCopy, type Lang, resolveHant, resolveLang} from '../copy/language.ts'
import {isPartnerScreen, type RootState, root, type ScreenName} from './state.ts'

export const getLang = ({langPreference}: RootState): Lang =>
  IS_PVQ_TOOL ? 'zh' : resolveLang(langPreference)

export const isHant = ({langPreference}: RootState) => !IS_PVQ_TOOL && resolveHant(langPreference)

/** The texts for messages that the root keeps. */
export const getRootCopy = () => getCopy(getLang(root.getState()))

/** Partner mode speaks Chinese only. Another language hides the choice without forgetting it. */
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

/** In partner mode the rescue round, the receipts and the quizzes keep their own colours. */
export const wearsBoySkin = (state: RootState) =>
  isBoyMode(state) && (isPartnerScreen(state.screen) || PARTNER_SKINNED.includes(state.screen))
