import {IS_PVQ_TOOL, IS_SITE_APK} from '../../copy/buildFlags.ts'
import {useCopy} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {isBoyMode} from '../../root/derived.ts'
import {openInfoSheet} from '../../root/navigation.ts'
import {openFeedback} from '../../root/settings.ts'
import {useRoot} from '../../root/state.ts'
import {openRate} from '../../root/updates.ts'
import {askBeforeWipe} from '../../root/wipe.ts'
import {appVersion} from '../../services/appVersion.ts'
import {useSkin} from '../../theme/skin.ts'
import {softCard} from '../../ui/styles.ts'
import {SettingRow} from './settingRows.tsx'
import {UserChoices} from './UserChoices.tsx'

export function SettingsPanel() {
  const {mine} = useCopy()
  const boyMode = useRoot(isBoyMode)
  return (
    <Box style={{...softCard(useSkin()), overflow: 'hidden'}}>
      {/* Each row has a line above it; the card cuts off the first. */}
      <Box style={{marginTop: -1}}>
        <UserChoices />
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
