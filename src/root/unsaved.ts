/** Records that the phone hasn't taken yet, or couldn't read any more. Home says so. */
import {markDamageTold} from '../store/damage.ts'
import {type RootState, root} from './state.ts'

const {setState} = root

/** Stores a record and gives what the app then knows of it. */
type Write = () => Promise<Partial<RootState>>

const unsaved = new Map<string, Write>()

/** For a phone that doesn't answer. When it has stored the record after all, the warning goes. */
export const tellUnsaved = () => setState({notSaved: unsaved.size > 0})

export const forgetUnsaved = () => unsaved.clear()

/** Fails when the phone can't write. The record then waits for the next one, or for the app to leave or come back. */
export function storeRecord(id: string, write: Write) {
  unsaved.set(id, write)
  return writeUnsaved()
}

export async function writeUnsaved() {
  // Oldest first, so that the lists keep their order.
  for (const id of [...unsaved.keys()]) {
    const write = unsaved.get(id)
    if (!write) continue // written or wiped meanwhile
    try {
      const fields = await write()
      if (unsaved.get(id) === write) unsaved.delete(id)
      setState(fields)
    } catch (failure) {
      tellUnsaved()
      throw failure
    }
  }
  if (!unsaved.size) setState({notSaved: false})
}

/** From now on the user knows. The call that it returns takes the line away. */
export function tellDamageOnce() {
  markDamageTold().catch(() => {})
  return () => setState({recordsDamaged: false})
}
