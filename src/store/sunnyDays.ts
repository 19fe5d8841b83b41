/** The days that the user marked sunny, and the newest month whose award was opened. */

import {isDateKey} from '../services/dates.ts'
import {describeRecord, PLAIN_TEXT, readList} from '../services/describeRecord.ts'
import {isText} from './fieldTests.ts'

export const sunnyStore = describeRecord('ombly:sunny-days', readList(isDateKey))
export const awardStore = describeRecord(
  'ombly:award-seen',
  month => (isText(month) && /^\d{4}-\d\d$/.test(month) ? month : undefined),
  PLAIN_TEXT,
)

/** In the order in which they were marked. */
export const loadSunnyDays = sunnyStore.load

/** A month key. */
export const loadAwardSeen = awardStore.load
