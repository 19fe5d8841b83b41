/** Where the screens lead. There is no history: every way back goes to a screen that is known by name. */

import {pressTopBack} from '../platform/back.ts'
import {trackStat} from '../services/usageStats.ts'
import type {RosterKey} from '../ui/faces/roster.ts'
import {openCalendar} from './calendar.ts'
import {openQuizHub} from './quizzes.ts'
import {completeAndReset} from './round.ts'
import {reset} from './roundRecord.ts'
import {type InfoSheetName, isQuizScreen, root, type ScreenName} from './state.ts'

const {getState, setState} = root

export const setScreen = (screen: ScreenName) => setState({screen})

export const openMine = () => setState({mineNote: undefined, screen: 'mine'})

export function openAtlas() {
  trackStat('atlas.open')
  setScreen('atlas')
}

export const closeAtlas = () => setState({pick: undefined, screen: 'mine'})

/** Shows a close-up of an officer that the user has met. */
export const openOfficer = (pick: RosterKey) => setState({pick})
export const closeOfficer = () => setState({pick: undefined})

export const openInfoSheet = (infoSheet: InfoSheetName) => setState({infoSheet})
export const closeInfoSheet = () => setState({infoSheet: undefined})

/** Back to where the quizzes were opened. */
export function closeQuizHub() {
  if (getState().quizHubReturn === 'mine') openMine()
  else setScreen('home')
}

export type Tab = 'home' | 'calendar' | 'mine'

export function openTab(tab: Tab) {
  if (tab !== 'home') trackStat(`home.${tab}`)
  if (tab === 'mine') openMine()
  else if (tab === 'calendar') openCalendar()
  else setScreen(tab)
}

/** Called by the back button when no sheet is open. Returns false to leave the app. */
export function pressBack() {
  const {screen, dutyStamp} = getState()
  if (screen === 'activity' && dutyStamp) return true
  if (pressTopBack()) return true
  if (screen === 'home') return false
  if (screen === 'after') completeAndReset()
  else if (screen === 'calmChoose') reset()
  else if (isQuizScreen(screen)) openQuizHub()
  else setScreen('home')
  return true
}
