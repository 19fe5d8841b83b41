/** The days that the user marked sunny, and the newest month whose award was opened. */
import {createRecord, PLAIN_TEXT, readList} from '../services/createRecord.ts'
import {isDateKey} from '../services/dates.ts'
import {isText} from './fieldTests.ts'

export const sunnyStore = createRecord('ombly:sunny-days', readList(isDateKey))
export const awardStore = createRecord(
  'ombly:award-seen',
  month => (isText(month) && /^\d{4}-\d\d$/.test(month) ? month : undefined),
  {form: PLAIN_TEXT},
)

/** In the order in which they were marked. */
export const loadSunnyDays = sunnyStore.load

/** A month key. */
export const loadAwardSeen = awardStore.load
