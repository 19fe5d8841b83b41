/** The days that the user marked sunny, and the newest month whose award was opened. */
import {createStore, PLAIN_TEXT, readList} from '../services/createStore.ts'
import {isDateKey} from '../services/dates.ts'
import {isText} from './fieldTests.ts'

const days = createStore('ombly:sunny-days', readList(isDateKey))
const award = createStore(
  'ombly:award-seen',
  month => (isText(month) && /^\d{4}-\d\d$/.test(month) ? month : undefined),
  {form: PLAIN_TEXT},
)

/** In the order in which they were marked. Empty when they can't be read. */
export const loadSunnyDays = () => days.load().catch((): string[] => [])

/** Adds to the stored days: some may be missing in the app because they couldn't be read. Gives all. */
export const saveSunnyDays = (marked: string[]) =>
  days.change(stored => [...new Set([...stored, ...marked])])

/** A month key. Nothing when it can't be read. */
export const loadAwardSeen = () => award.load().catch(() => undefined)
export const saveAwardSeen = award.save

export const clearSunnyDays = () => Promise.all([days.clear(), award.clear()])
