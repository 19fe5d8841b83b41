/** The user's choices. Only what changed is written over what is stored. */
import type {LanguagePref} from '../copy/language.ts'
import {setSoundEnabled} from '../services/audioSession.ts'
import {setHapticsEnabled} from '../services/haptics.ts'
import {setUnlimitedPlay} from '../services/unlimitedPlay.ts'
import {type Preferences, updatePreferences} from '../store/preferences.ts'
import {isBoyMode} from './derived.ts'
import {root} from './state.ts'

const {getState, setState} = root

/** The app goes by the new choice even when it can't be stored. */
const keep = (patch: Partial<Preferences>) => void updatePreferences(patch).catch(() => {})

export function setLanguage(langPreference: LanguagePref) {
  setState({langPreference})
  keep({language: langPreference})
}

export function toggleBoyMode() {
  const boyModeChosen = !isBoyMode(getState())
  setState({boyModeChosen})
  keep({homeMode: boyModeChosen ? 'boy' : 'girl'})
}

export function setSound(soundOn: boolean) {
  setSoundEnabled(soundOn)
  setState({soundOn})
  keep({sound: soundOn})
}

export function setHaptics(hapticsOn: boolean) {
  setHapticsEnabled(hapticsOn)
  setState({hapticsOn})
  keep({haptics: hapticsOn})
}

export function setUnlimited(unlimitedOn: boolean) {
  setUnlimitedPlay(unlimitedOn)
  setState({unlimitedOn})
  keep({unlimitedPlay: unlimitedOn})
}

export function setCooldown(cooldownEnabled: boolean) {
  setState({cooldownEnabled})
  keep({cooldownEnabled})
}
