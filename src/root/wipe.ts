/** Deletes what the app has stored, and what it knows of it. */
import {answered} from '../services/answered.ts'
import {type ClearScope, clearStored} from '../services/clearing.ts'
import {forgetUnsaved} from '../services/unsaved.ts'
import {clearUsageStatsData} from '../services/usageStats.ts'
import {defaultPreferences, toSettings} from '../store/preferences.ts'
import {forgetConsent} from './consent.ts'
import {getRootCopy} from './derived.ts'
import {applySettings} from './settings.ts'
import {NO_RECORDS, root} from './state.ts'

const {setState} = root

/** It has begun and can't be called back. A phone that never answers holds nobody, though. */
let wiping = false

export const askBeforeWipe = (wipeOpen: ClearScope) => setState({wipeOpen})
export function cancelWipe() {
  if (!wiping) setState({wipeOpen: undefined})
}

/** What came of it stands in one line on the user's page. After a failure all of it can be done again. */
export async function wipeAllRecords(scope: ClearScope) {
  if (wiping) return
  // What is saved meanwhile from the still full memory goes as well.
  const clearing = clearAll(scope).then(() => clearAll(scope))
  const free = () => {
    wiping = false
  }
  wiping = true
  void answered(clearing).catch(free)
  try {
    await clearing
  } catch {
    return setState({wipeOpen: undefined, mineNote: getRootCopy().errors.wipeFailed})
  } finally {
    free()
  }
  const {wipedAll, wipedRecords} = getRootCopy().errors
  setState({wipeOpen: undefined, mineNote: scope === 'all' ? wipedAll : wipedRecords})
}

async function clearAll(scope: ClearScope) {
  await Promise.all([clearStored(scope), clearUsageStatsData()])
  forgetUnsaved()
  setState(NO_RECORDS)
  if (scope === 'records') return
  forgetConsent()
  applySettings(toSettings(defaultPreferences))
}
