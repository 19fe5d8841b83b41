import {SETTING_KEYS} from '../services/clearing.ts'
import {createRecord} from '../services/createRecord.ts'
import {PLAIN_TEXT} from '../services/describeRecord.ts'
import {isText} from './fieldTests.ts'

/** The day on which the user agreed to the privacy terms. Without one there is no consent. */
const store = createRecord(SETTING_KEYS.consent, day => (isText(day) ? day : undefined), {
  form: PLAIN_TEXT,
})
export const loadPrivacyConsent = store.load
export const savePrivacyConsent = store.save
export const clearPrivacyConsent = store.clear
