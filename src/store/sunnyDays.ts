/** The days that the user marked sunny, and the newest month whose award was opened. */
import {phone} from '../platform/phone.ts'
import {isDateKey} from '../services/dates.ts'
import {serialQueue} from '../services/serialQueue.ts'
import {readList, writeJson} from '../services/storedJson.ts'

const DAYS_KEY = 'ombly:sunny-days'
const AWARD_KEY = 'ombly:award-seen'
const inTurn = serialQueue()

const readDays = () => readList(DAYS_KEY, isDateKey)

/** In the order in which they were marked. Empty when they can't be read. */
export const loadSunnyDays = () => readDays().catch((): string[] => [])

/** Adds to the stored days: some may be missing in the app because they couldn't be read. Gives all. */
export const saveSunnyDays = (days: string[]) =>
  inTurn(async () => {
    const all = [...new Set([...(await readDays()), ...days])]
    await writeJson(DAYS_KEY, all)
    return all
  })

/** A month key. Nothing when it can't be read. */
export async function loadAwardSeen() {
  const month = await phone.store.get(AWARD_KEY).catch(() => null)
  return month && /^\d{4}-\d\d$/.test(month) ? month : undefined
}

export const saveAwardSeen = (monthKey: string) => phone.store.set(AWARD_KEY, monthKey)

export const clearSunnyDays = () => inTurn(() => phone.store.remove(DAYS_KEY, AWARD_KEY))
