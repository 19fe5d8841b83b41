/** The settings, which the user changes on their own page. */
import {FEEDBACK_ADDRESS} from '../copy/buildFlags.ts'
import type {LanguagePref} from '../copy/language.ts'
import {phone} from '../platform/phone.ts'
import {appVersion} from '../services/appVersion.ts'
import {setSoundEnabled} from '../services/audioSession.ts'
import {hapticSelect, setHapticsEnabled} from '../services/haptics.ts'
import {setUnlimitedPlay} from '../services/unlimitedPlay.ts'
import {
  defaultPreferences,
  type Preferences,
  type Settings,
  toSettings,
  updatePreferences,
} from '../store/preferences.ts'
import {hantIfActive} from '../text/hant.ts'
import {getRootCopy, isBoyMode} from './derived.ts'
import {root} from './state.ts'

const {getState, setState} = root

/** Applies settings to the running app. */
function applySettings(settings: Partial<Settings>) {
  setState(settings)
  const {soundOn, hapticsOn, unlimitedOn} = getState()
  setSoundEnabled(soundOn)
  setHapticsEnabled(hapticsOn)
  setUnlimitedPlay(unlimitedOn)
}

/** Applies a new choice, and stores only what changed. The choice applies even if it can't be stored. */
export function choose(settings: Partial<Settings>, patch: Partial<Preferences>) {
  setState(({chosen}) => ({chosen: [...chosen, settings]}))
  applySettings(settings)
  void updatePreferences(patch)
}

/** Applies stored preferences, except for what the user has chosen since the app started. */
export const applyPreferences = (preferences: Preferences) =>
  applySettings(Object.assign(toSettings(preferences), ...getState().chosen))

/** For a wipe. Returns a function that restores the default settings, except for what was chosen since the wipe began. */
export function beginReset() {
  const begin = {}
  setState(({chosen}) => ({chosen: [...chosen, begin]}))
  return () => {
    setState(({chosen}) => ({chosen: chosen.slice(chosen.indexOf(begin) + 1)}))
    applyPreferences(defaultPreferences)
  }
}

export function chooseLanguage(langPreference: LanguagePref) {
  if (langPreference === getState().langPreference) return
  hapticSelect()
  choose({langPreference}, {language: langPreference})
}

export function toggleBoyMode() {
  const boyModeChosen = !isBoyMode(getState())
  choose({boyModeChosen}, {homeMode: boyModeChosen ? 'boy' : 'girl'})
}

export function toggleSound() {
  const soundOn = !getState().soundOn
  choose({soundOn}, {sound: soundOn})
}

/** Ticks before and after the change: one of the two is felt, whether haptics are switched on or off. */
export function toggleHaptics() {
  const hapticsOn = !getState().hapticsOn
  hapticSelect()
  choose({hapticsOn}, {haptics: hapticsOn})
  hapticSelect()
}

export function toggleUnlimited() {
  const unlimitedOn = !getState().unlimitedOn
  hapticSelect()
  choose({unlimitedOn}, {unlimitedPlay: unlimitedOn})
}

export function toggleCooldown() {
  const cooldownEnabled = !getState().cooldownEnabled
  hapticSelect()
  choose({cooldownEnabled}, {cooldownEnabled})
}

export function openFeedback() {
  const {modals, errors} = getRootCopy()
  const subject = encodeURIComponent(hantIfActive(modals.feedbackSubject(appVersion)))
  if (!phone.openLink(`mailto:${FEEDBACK_ADDRESS}?subject=${subject}`))
    setState({mineNote: errors.noMailApp(FEEDBACK_ADDRESS)})
}
