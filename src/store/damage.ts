/** Remembers that a stored text was damaged, until the user has been told. Its readable parts are kept. */
import {createRecord} from '../services/createRecord.ts'
import {PLAIN_TEXT} from '../services/describeRecord.ts'

/** The Android shell writes it, in the same step as the repaired text. */
const store = createRecord('ombly:damaged-file', Boolean, {form: PLAIN_TEXT})

export const isDamageUntold = store.load
export const markDamageTold = store.clear
