/** The phone's note that its database was damaged. All it could still read is in the new one. */
import {createStore, PLAIN_TEXT} from '../services/createStore.ts'

/** Written by the shell. Removing it deletes the damaged file, which lies beside the new one. */
const store = createStore('ombly:damaged-file', note => note, {form: PLAIN_TEXT})

export const isDamageUntold = async () => (await store.load()) === 'untold'
export const markDamageTold = () => store.save('told')
