/** The phone's note that a stored text was damaged. What it could still read of it stays. */
import {createRecord, PLAIN_TEXT} from '../services/createRecord.ts'

/** The shell writes it with the mended text, in one step. */
const store = createRecord('ombly:damaged-file', Boolean, {form: PLAIN_TEXT})

export const isDamageUntold = store.load
export const markDamageTold = store.clear
