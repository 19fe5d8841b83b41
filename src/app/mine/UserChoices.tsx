import type {ComponentType} from 'react'
import {IS_PVQ_TOOL} from '../../copy/buildFlags.ts'
import {JA_LANGUAGE_NAME} from '../../copy/copyJa.ts'
import {KO_LANGUAGE_NAME} from '../../copy/copyKo.ts'
import {JA_READY, KO_READY, type LanguagePref} from '../../copy/language.ts'
import {useCopy} from '../../copy/useCopy.ts'
import {isBoyMode, isBoyModeAvailable} from '../../root/derived.ts'
import {
  chooseLanguage,
  toggleBoyMode,
  toggleCooldown,
  toggleHaptics,
  toggleSound,
  toggleUnlimited,
} from '../../root/settings.ts'
import {useRoot} from '../../root/state.ts'
import type {Choices} from '../../store/preferences.ts'
import {ChoiceRow, SwitchRow} from './settingRows.tsx'

/** From top to bottom. */
const ROWS: Record<keyof Choices, ComponentType> = {
  language: LanguageRow,
  homeMode: ModeRow,
  sound: SoundRow,
  haptics: HapticsRow,
  unlimitedPlay: UnlimitedRow,
  cooldownEnabled: CooldownRow,
}

/** A row for each thing that the user can choose. */
export const UserChoices = () => Object.entries(ROWS).map(([name, Row]) => <Row key={name} />)

function LanguageRow() {
  const {settings} = useCopy()
  const chosen = useRoot(state => state.langPreference)
  if (IS_PVQ_TOOL) return
  const names: Record<LanguagePref, string | false> = {
    system: settings.languageSystem,
    zh: settings.languageZh,
    zhHant: settings.languageZhHant,
    en: settings.languageEn,
    ja: JA_READY && JA_LANGUAGE_NAME,
    ko: KO_READY && KO_LANGUAGE_NAME,
  }
  const choices = (Object.keys(names) as LanguagePref[]).flatMap(value => {
    const name = names[value]
    // The names of languages are never converted to Traditional Chinese.
    return name ? {value, name, noHant: value !== 'system'} : []
  })
  const half = Math.ceil(choices.length / 2)
  return (
    <ChoiceRow
      label={settings.languageLabel}
      sub={settings.languageSub}
      choices={choices.length > 5 ? [choices.slice(0, half), choices.slice(half)] : [choices]}
      chosen={chosen}
      onChoose={chooseLanguage}
    />
  )
}

function ModeRow() {
  const {modeLabel, modeSub, modeGirl, modeBoy} = useCopy().settings
  const boyMode = useRoot(isBoyMode)
  const hasModes = useRoot(isBoyModeAvailable)
  if (!hasModes) return
  return (
    <ChoiceRow
      label={modeLabel}
      sub={modeSub}
      choices={[
        [
          {value: 'girl', name: modeGirl},
          {value: 'boy', name: modeBoy},
        ],
      ]}
      chosen={boyMode ? 'boy' : 'girl'}
      onChoose={mode => (mode === 'boy') !== boyMode && toggleBoyMode()}
    />
  )
}

function SoundRow() {
  const {soundLabel, soundSubAndroid} = useCopy().settings
  const on = useRoot(state => state.soundOn)
  return <SwitchRow label={soundLabel} sub={soundSubAndroid} on={on} onToggle={toggleSound} />
}

function HapticsRow() {
  const {hapticsLabel, hapticsSub} = useCopy().settings
  const on = useRoot(state => state.hapticsOn)
  if (IS_PVQ_TOOL) return
  return <SwitchRow label={hapticsLabel} sub={hapticsSub} on={on} onToggle={toggleHaptics} />
}

function UnlimitedRow() {
  const {unlimitedLabel, unlimitedOn, unlimitedOff} = useCopy().settings
  const on = useRoot(state => state.unlimitedOn)
  const sub = on ? unlimitedOn : unlimitedOff
  return <SwitchRow label={unlimitedLabel} sub={sub} on={on} onToggle={toggleUnlimited} />
}

function CooldownRow() {
  const {cooldownLabel, cooldownOn, cooldownOff} = useCopy().mine
  const on = useRoot(state => state.cooldownEnabled)
  const sub = on ? cooldownOn : cooldownOff
  return <SwitchRow label={cooldownLabel} sub={sub} on={on} onToggle={toggleCooldown} />
}
