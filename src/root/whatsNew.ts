import {forceNextRoom} from '../activities/smash/sceneArt.ts'
import {updatePreferences} from '../store/preferences.ts'
import {startActivityRound} from './round.ts'
import {root} from './state.ts'

/** Change this with each new sheet of news. Every user sees a sheet once. */
export const WHATS_NEW_ID = '1.4.1'
/** The news is a room, and the sheet's button leads there. */
const WHATS_NEW_ROOM = 'bathroom'

export function openWhatsNew() {
  root.setState({whatsNewDue: false, whatsNewOpen: true})
  void updatePreferences({whatsNewSeen: WHATS_NEW_ID})
}

export const closeWhatsNew = () => root.setState({whatsNewOpen: false})

export function goFromWhatsNew() {
  closeWhatsNew()
  forceNextRoom(WHATS_NEW_ROOM)
  startActivityRound('smash')
}
