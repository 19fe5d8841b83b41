/** The user's choices on their own page. */
import {FEEDBACK_ADDRESS} from '../copy/buildFlags.ts'
import type {LanguagePref} from '../copy/language.ts'
import {phone} from '../platform/phone.ts'
import {appVersion} from '../services/appVersion.ts'
import {setSoundEnabled} from '../services/audioSession.ts'
import {hapticSelect, setHapticsEnabled} from '../services/haptics.ts'
import {setUnlimitedPlay} from '../services/unlimitedPlay.ts'
import {trackStat} from '../services/usageStats.ts'
import {type Preferences, updatePreferences} from '../store/preferences.ts'
import {hantIfActive} from '../text/hant.ts'
import {getRootCopy, isBoyMode} from './derived.ts'
import {root} from './state.ts'
import {openReviewPage} from './updates.ts'

const {getState, setState} = root

/** Only what changed is written over what is stored. The app goes by the new choice even when it can't be. */
const persistPreferences = (patch: Partial<Preferences>) =>
  void updatePreferences(patch).catch(() => {})

export function chooseLanguage(langPreference: LanguagePref) {
  if (langPreference === getState().langPreference) return
  hapticSelect()
  setState({langPreference})
  persistPreferences({language: langPreference})
}

export function toggleBoyMode() {
  const boyModeChosen = !isBoyMode(getState())
  setState({boyModeChosen})
  persistPreferences({homeMode: boyModeChosen ? 'boy' : 'girl'})
}

export function toggleSound() {
  const soundOn = !getState().soundOn
  setSoundEnabled(soundOn)
  setState({soundOn})
  persistPreferences({sound: soundOn})
}

/** The tick is felt both ways: before it falls silent, and once it is back. */
export function toggleHaptics() {
  const hapticsOn = !getState().hapticsOn
  if (hapticsOn) setHapticsEnabled(true)
  hapticSelect()
  setHapticsEnabled(hapticsOn)
  setState({hapticsOn})
  persistPreferences({haptics: hapticsOn})
}

export function toggleUnlimited() {
  const unlimitedOn = !getState().unlimitedOn
  hapticSelect()
  setUnlimitedPlay(unlimitedOn)
  setState({unlimitedOn})
  persistPreferences({unlimitedPlay: unlimitedOn})
}

export function toggleCooldown() {
  const cooldownEnabled = !getState().cooldownEnabled
  hapticSelect()
  setState({cooldownEnabled})
  persistPreferences({cooldownEnabled})
}

export function openFeedback() {
  const {modals, errors} = getRootCopy()
  const subject = encodeURIComponent(hantIfActive(modals.feedbackSubject(appVersion)))
  if (!phone.openLink(`mailto:${FEEDBACK_ADDRESS}?subject=${subject}`))
    setState({mineNote: errors.noMailApp(FEEDBACK_ADDRESS)})
}

export function openRate() {
  trackStat('rate.tap')
  openReviewPage()
}
