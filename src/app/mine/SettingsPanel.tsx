import {IS_PVQ_TOOL, IS_SITE_APK} from '../../copy/buildFlags.ts'
import {JA_LANGUAGE_NAME} from '../../copy/copyJa.ts'
import {KO_LANGUAGE_NAME} from '../../copy/copyKo.ts'
import {JA_READY, KO_READY, type LanguagePref} from '../../copy/language.ts'
import {useCopy} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {isBoyMode, isBoyModeAvailable} from '../../root/derived.ts'
import {openInfoSheet} from '../../root/navigation.ts'
import {
  chooseLanguage,
  openFeedback,
  openRate,
  toggleBoyMode,
  toggleCooldown,
  toggleHaptics,
  toggleSound,
  toggleUnlimited,
} from '../../root/settings.ts'
import {useRoot} from '../../root/state.ts'
import {askBeforeWipe} from '../../root/wipe.ts'
import {appVersion} from '../../services/appVersion.ts'
import {useSkin} from '../../theme/skin.ts'
import {softCard} from '../../ui/styles.ts'
import {ChoiceRow, SettingRow, SwitchRow} from './settingRows.tsx'

export function SettingsPanel() {
  const {settings, mine} = useCopy()
  const boyMode = useRoot(isBoyMode)
  const hasModes = useRoot(isBoyModeAvailable)
  const soundOn = useRoot(state => state.soundOn)
  const hapticsOn = useRoot(state => state.hapticsOn)
  const unlimitedOn = useRoot(state => state.unlimitedOn)
  const cooldownEnabled = useRoot(state => state.cooldownEnabled)
  return (
    <Box style={{...softCard(useSkin()), overflow: 'hidden'}}>
      {/* Each row has a line above it; the card cuts off the first. */}
      <Box style={{marginTop: -1}}>
        {!IS_PVQ_TOOL && <LanguageRow />}
        {hasModes && (
          <ChoiceRow
            label={settings.modeLabel}
            sub={settings.modeSub}
            choices={[
              [
                {value: 'girl', name: settings.modeGirl},
                {value: 'boy', name: settings.modeBoy},
              ],
            ]}
            chosen={boyMode ? 'boy' : 'girl'}
            onChoose={mode => (mode === 'boy') !== boyMode && toggleBoyMode()}
          />
        )}
        <SwitchRow
          label={settings.soundLabel}
          sub={settings.soundSubAndroid}
          on={soundOn}
          onToggle={toggleSound}
        />
        {!IS_PVQ_TOOL && (
          <SwitchRow
            label={settings.hapticsLabel}
            sub={settings.hapticsSub}
            on={hapticsOn}
            onToggle={toggleHaptics}
          />
        )}
        <SwitchRow
          label={settings.unlimitedLabel}
          sub={unlimitedOn ? settings.unlimitedOn : settings.unlimitedOff}
          on={unlimitedOn}
          onToggle={toggleUnlimited}
        />
        <SwitchRow
          label={mine.cooldownLabel}
          sub={cooldownEnabled ? mine.cooldownOn : mine.cooldownOff}
          on={cooldownEnabled}
          onToggle={toggleCooldown}
        />
        <SettingRow
          label={mine.manageData}
          sub={mine.manageDataSub}
          onPress={() => openInfoSheet('data')}
        />
        <SettingRow
          danger
          label={mine.wipeRecords}
          sub={boyMode ? mine.wipeRecordsSubBoy : mine.wipeRecordsSub}
          onPress={() => askBeforeWipe('records')}
        />
        <SettingRow
          danger
          label={mine.wipeAll}
          sub={mine.wipeAllSub}
          onPress={() => askBeforeWipe('all')}
        />
        <SettingRow
          label={mine.privacyPolicy}
          sub={mine.privacyPolicySub}
          onPress={() => openInfoSheet('privacy')}
        />
        {!IS_PVQ_TOOL && (
          <SettingRow label={mine.feedback} sub={mine.feedbackSub} onPress={openFeedback} />
        )}
        {!IS_PVQ_TOOL && !IS_SITE_APK && (
          <SettingRow label={mine.rate} sub={mine.rateSub} onPress={openRate} />
        )}
        <SettingRow
          label={mine.about}
          aside={`v${appVersion}`}
          onPress={() => openInfoSheet('about')}
        />
      </Box>
    </Box>
  )
}

function LanguageRow() {
  const {settings} = useCopy()
  const chosen = useRoot(state => state.langPreference)
  // Each language keeps its own script.
  const own = (value: LanguagePref, name: string) => ({value, name, noHant: true})
  const choices = [
    {value: 'system' as LanguagePref, name: settings.languageSystem},
    own('zh', settings.languageZh),
    own('zhHant', settings.languageZhHant),
    own('en', settings.languageEn),
    ...(JA_READY ? [own('ja', JA_LANGUAGE_NAME)] : []),
    ...(KO_READY ? [own('ko', KO_LANGUAGE_NAME)] : []),
  ]
  return (
    <ChoiceRow
      label={settings.languageLabel}
      sub={settings.languageSub}
      choices={choices.length > 5 ? [choices.slice(0, 3), choices.slice(3)] : [choices]}
      chosen={chosen}
      onChoose={chooseLanguage}
    />
  )
}
