/** The phone's note that its database was damaged. All it could still read is in the new one. */
import {createStore, PLAIN_TEXT} from '../services/createStore.ts'

/** Written by the shell, which deletes the damaged file with it: nothing may be left of what the user deletes. */
const store = createStore('ombly:damaged-file', Boolean, {form: PLAIN_TEXT})

export const isDamageUntold = store.load
export const markDamageTold = store.clear
