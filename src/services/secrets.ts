/** The small surprises that activities hide, and the day on which the user first met each. */
import {createRecord} from './createRecord.ts'
import {getDateKey, isDateKey} from './dates.ts'
import {isRecord} from './json.ts'
import {storeRecord} from './unsaved.ts'
import {trackStat} from './usageStats.ts'

const SECRET_IDS = [
  'goldFish',
  'diruviBubble',
  'fortune',
  'oddQuestion',
  'cutDiruvi',
  'melon',
] as const
export type SecretId = (typeof SECRET_IDS)[number]
export type SecretsFound = Partial<Record<SecretId, string>>

function read(stored: unknown) {
  const found: SecretsFound = {}
  for (const id of SECRET_IDS) {
    const day = isRecord(stored) && stored[id]
    if (isDateKey(day)) found[id] = day
  }
  return found
}

const store = createRecord('ombly:secrets-found', read)
export const loadSecrets = () => store.load().catch((): SecretsFound => ({}))
export const clearSecrets = store.clear

/** Counts every find, but stores only the day of the first. */
export function recordSecret(id: SecretId) {
  trackStat(`secret.${id}`)
  const day = getDateKey()
  void storeRecord(`secret ${id}`, () =>
    store.change(found => (found[id] ? found : {...found, [id]: day})),
  )
}
