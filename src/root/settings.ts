/** The settings, which the user changes on their own page. */
import {FEEDBACK_ADDRESS} from '../copy/buildFlags.ts'
import type {LanguagePref} from '../copy/language.ts'
import {phone} from '../platform/phone.ts'
import {appVersion} from '../services/appVersion.ts'
import {setSoundEnabled} from '../services/audioSession.ts'
import {hapticSelect, setHapticsEnabled} from '../services/haptics.ts'
import {setUnlimitedPlay} from '../services/unlimitedPlay.ts'
import {trackStat} from '../services/usageStats.ts'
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
import {openReviewPage} from './updates.ts'

const {getState, setState} = root

/** Applies settings to the running app. */
export function applySettings(settings: Partial<Settings>) {
  setState(settings)
  const {soundOn, hapticsOn, unlimitedOn} = getState()
  setSoundEnabled(soundOn)
  setHapticsEnabled(hapticsOn)
  setUnlimitedPlay(unlimitedOn)
}

/** What the user has chosen since they last began to erase everything. */
let chosen: Partial<Settings> = {}

/** Applies a new choice, and stores only what changed. The choice applies even if it can't be stored. */
function choose(settings: Partial<Settings>, patch: Partial<Preferences>) {
  applySettings(settings)
  Object.assign(chosen, settings)
  void updatePreferences(patch)
}

export function forgetChoices() {
  chosen = {}
}

/** Goes back to the default settings, except for those that the user has chosen meanwhile. */
export const applyFirstSettings = () =>
  applySettings({...toSettings(defaultPreferences), ...chosen})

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

export function openRate() {
  trackStat('rate.tap')
  openReviewPage()
}
