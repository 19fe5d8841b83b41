/** The days that the user marked sunny, and the newest month whose award was opened. */
import {createRecord, PLAIN_TEXT, readList} from '../services/createRecord.ts'
import {isDateKey} from '../services/dates.ts'
import {isText} from './fieldTests.ts'

const days = createRecord('ombly:sunny-days', readList(isDateKey))
const award = createRecord(
  'ombly:award-seen',
  month => (isText(month) && /^\d{4}-\d\d$/.test(month) ? month : undefined),
  {form: PLAIN_TEXT},
)

/** In the order in which they were marked. */
export const loadSunnyDays = days.load

/** Adds to the stored days: some may be missing in the app because they couldn't be read. Gives all. */
export const saveSunnyDays = (marked: string[]) =>
  days.change(stored => [...new Set([...stored, ...marked])])

/** A month key. */
export const loadAwardSeen = award.load

/** Gives the newest month of all. */
export const saveAwardSeen = (month: string) =>
  award.change((seen = '') => (seen > month ? seen : month))

export const clearSunnyDays = () => Promise.all([days.clear(), award.clear()])
