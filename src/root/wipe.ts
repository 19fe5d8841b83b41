/** Deletes what the app has stored, and what it knows of it. */
import {type ClearScope, clearStored, isSetting} from '../services/clearing.ts'
import {forgetUnsaved} from '../services/unsaved.ts'
import {clearUsageStatsData} from '../services/usageStats.ts'
import {defaultPreferences, loadPreferences, toSettings} from '../store/preferences.ts'
import {forgetConsent} from './consent.ts'
import {getRootCopy} from './derived.ts'
import {startOver} from './memory.ts'
import {applySettings} from './settings.ts'
import {NO_TEXT, root} from './state.ts'

const {setState} = root

export const askBeforeWipe = (wipeOpen: ClearScope) => setState({wipeOpen})
export const cancelWipe = () => setState({wipeOpen: undefined})

/** There is no way back once it has begun. What came of it stands in one line on the user's page. */
export async function wipeAllRecords(scope: ClearScope) {
  const tell = (outcome: 'wipedAll' | 'wipedRecords' | 'wipeFailed') =>
    setState({mineNote: getRootCopy().errors[outcome]})
  setState({
    ...NO_TEXT,
    wipeOpen: undefined,
    selectedHoldHistory: undefined,
    roundFromHold: false,
    emotionOutcome: undefined,
    storageError: undefined,
    holdStorageError: undefined,
  })
  const rememberUnsaved = forgetUnsaved(change => scope === 'all' || !isSetting(change))
  try {
    await startOver(() => clearStored(scope))
    setState({recordsDamaged: false})
    if (scope === 'all') {
      forgetConsent()
      // The first ones, but for those chosen meanwhile.
      applySettings(toSettings(await loadPreferences().catch(() => defaultPreferences)))
    }
    await clearUsageStatsData()
    tell(scope === 'all' ? 'wipedAll' : 'wipedRecords')
  } catch {
    rememberUnsaved()
    tell('wipeFailed')
  }
}
