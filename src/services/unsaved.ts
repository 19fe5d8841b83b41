/**
 * What the user has told the app, until the phone has stored it. What fails is tried again with the next record, and
 * when the app leaves or comes back; home says so meanwhile.
 */

type Unsaved = {
  write: () => Promise<unknown>
  writing?: Promise<unknown>
}

const unsaved = new Map<string, Unsaved>()

let tell = (_isWaiting: boolean) => {}

export function onUnsaved(listener: typeof tell) {
  tell = listener
}

/** Gives the call that remembers again what couldn't be written until then. */
export function forgetUnsaved(isForgotten = (_name: string) => true) {
  const forgotten = [...unsaved].filter(([name]) => isForgotten(name))
  for (const [name] of forgotten) unsaved.delete(name)
  tell(unsaved.size > 0)
  return () => {
    for (const [name, record] of forgotten)
      if (!record.writing && !unsaved.has(name)) unsaved.set(name, record)
    void writeUnsaved()
  }
}

/** Longer than anyone waits, in ms. When the phone has stored everything after all, the warning goes. */
const LATE = 10_000

/**
 * Begins at once: the app may be about to sleep. Fails when the phone can't write. Of one name only the latest record
 * is tried again.
 */
export function storeRecord<T>(name: string, write: () => Promise<T>) {
  const record: Unsaved = {write}
  unsaved.delete(name) // or it would keep the place of the older one
  unsaved.set(name, record)
  void writeUnsaved()
  return record.writing as Promise<T>
}

/** Oldest first, so that the lists keep their order. Never fails: whoever stored a record has been told. */
export const writeUnsaved = () =>
  Promise.allSettled(
    [...unsaved].map(([name, record]) => {
      record.writing ??= attempt(name, record)
      return record.writing
    }),
  )

async function attempt(name: string, record: Unsaved) {
  const warn = () => tell(unsaved.size > 0)
  const late = setTimeout(warn, LATE)
  try {
    const result = await record.write()
    if (unsaved.get(name) === record) unsaved.delete(name)
    if (!unsaved.size) tell(false)
    return result
  } catch (failure) {
    record.writing = undefined
    warn()
    throw failure
  } finally {
    clearTimeout(late)
  }
}
