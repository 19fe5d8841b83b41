import {updatePreferences} from '../store/preferences.ts'
import {root} from './state.ts'

/** Changes with each sheet of news. Everyone sees a sheet once. */
export const WHATS_NEW_ID = '1.4.1'

export function openWhatsNew() {
  root.setState({whatsNewDue: false, whatsNewOpen: true})
  updatePreferences({whatsNewSeen: WHATS_NEW_ID}).catch(() => {})
}
