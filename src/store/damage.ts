/** The phone's note that its database was damaged. All it could still read is in the new one. */
import {createRecord, PLAIN_TEXT} from '../services/createRecord.ts'

/** Written by the shell, which deletes the damaged file with it: nothing may be left of what the user deletes. */
const store = createRecord('ombly:damaged-file', Boolean, {form: PLAIN_TEXT})

export const isDamageUntold = store.load
export const markDamageTold = store.clear
