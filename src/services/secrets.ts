/** The small surprises that activities hide, and the day on which the user first met each. */
import {phone} from '../platform/phone.ts'
import {getDateKey, isDateKey} from './dates.ts'
import {serialQueue} from './serialQueue.ts'
import {isRecord, readJson, writeJson} from './storedJson.ts'
import {trackStat} from './usageStats.ts'

const KEY = 'ombly:secrets-found'

export const SECRET_IDS = [
  'goldFish',
  'diruviBubble',
  'fortune',
  'oddQuestion',
  'cutDiruvi',
  'melon',
] as const
export type SecretId = (typeof SECRET_IDS)[number]
export type SecretsFound = Partial<Record<SecretId, string>>

const inTurn = serialQueue()

async function readSecrets(): Promise<SecretsFound> {
  const stored = await readJson(KEY)
  const found: SecretsFound = {}
  for (const id of SECRET_IDS) {
    const day = isRecord(stored) && stored[id]
    if (isDateKey(day)) found[id] = day
  }
  return found
}

export const loadSecrets = () => readSecrets().catch((): SecretsFound => ({}))

/** Counts every find, keeps the first. One that can't be stored now is stored the next time. */
export function recordSecret(id: SecretId) {
  trackStat(`secret.${id}`)
  inTurn(async () => {
    const found = await readSecrets()
    if (!found[id]) await writeJson(KEY, {...found, [id]: getDateKey()})
  }).catch(() => {})
}

export const clearSecrets = () => inTurn(() => phone.store.remove(KEY))
