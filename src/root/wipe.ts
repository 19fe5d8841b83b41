/** Deletes what the app has stored, and what it knows of it. */
import {type ClearScope, clearStored} from '../services/clearing.ts'
import {forgetUnsaved} from '../services/unsaved.ts'
import {clearUsageStatsData} from '../services/usageStats.ts'
import {defaultPreferences, toSettings} from '../store/preferences.ts'
import {forgetConsent} from './consent.ts'
import {getRootCopy} from './derived.ts'
import {startOver} from './memory.ts'
import {applySettings} from './settings.ts'
import {isHoldScreen, NO_TEXT, root} from './state.ts'

const {getState, setState} = root

export const askBeforeWipe = (wipeOpen: ClearScope) => setState({wipeOpen})
export const cancelWipe = () => setState({wipeOpen: undefined})

/** There is no way back once it has begun. What came of it stands in one line on the user's page. */
export async function wipeAllRecords(scope: ClearScope) {
  cancelWipe()
  const tell = (outcome: 'wipedAll' | 'wipedRecords' | 'wipeFailed') =>
    setState({mineNote: getRootCopy().errors[outcome]})
  try {
    await startOver(() => clearStored(scope))
    forgetUnsaved()
    forgetTraces()
    if (scope === 'all') {
      forgetConsent()
      applySettings(toSettings(defaultPreferences))
    }
    await clearUsageStatsData()
    tell(scope === 'all' ? 'wipedAll' : 'wipedRecords')
  } catch {
    tell('wipeFailed')
  }
}

function forgetTraces() {
  const {screen} = getState()
  setState({recordsDamaged: false, storageError: undefined, holdStorageError: undefined})
  // Whoever has gone on while a slow phone was deleting keeps what they have begun.
  if (screen === 'holdDraft') return setState({editingHold: false})
  setState({...NO_TEXT, selectedHoldHistory: undefined, roundFromHold: false})
  if (screen === 'mine') setState({emotionOutcome: undefined})
  else if (isHoldScreen(screen)) setState({screen: 'mine'}) // its text is gone
}
