/**
 * Clears what is stored on the phone. Everything counts as a record unless it is listed here, so that no store can be
 * forgotten.
 */
import {phone} from '../platform/phone.ts'
import type {serialQueue} from './serialQueue.ts'

/** Where the user's choices are stored. They are cleared only when everything is erased. */
export const SETTING_KEYS = {
  preferences: 'ombly:preferences',
  consent: 'ombly:privacy-consent',
  tips: 'ombly:tips',
  squish: 'ombly:squish',
  window: 'ombly:window',
}

/** Takes the name that a change was given in `storeRecord`. For a setting, it begins with one of the keys above. */
export const isSetting = (change: string) => change.split(' ')[0]! in SETTING_KEYS

/** Never cleared here: the usage counter deletes its days by itself, and keeps the day of the installation. */
export const USAGE_KEY = 'ombly:usage-stats'

/** Where a store puts aside what it can't read. */
export const spareKeyOf = (key: string) => `${key}:unreadable`

export type ClearScope = 'records' | 'all'

type Store = {forget(): void; runInTurn?: ReturnType<typeof serialQueue>}

const stores = new Map<string, Store>()

/** Clearing waits for the running changes of each registered store, and then calls its `forget`. */
export const registerStore = (key: string, store: Store) => void stores.set(key, store)

/** Clears everything in one step. It takes the turn of every store first, so that none changes anything meanwhile. */
export async function clearStored(scope: ClearScope) {
  const settings = Object.values(SETTING_KEYS).flatMap(key => [key, spareKeyOf(key)])
  const stay = [USAGE_KEY, ...(scope === 'records' ? settings : [])]
  let end = () => {}
  const ended = new Promise<void>(done => {
    end = done
  })
  const takeTurn = ({runInTurn}: Store) =>
    new Promise<void>(begin => {
      if (!runInTurn) return begin()
      void runInTurn(() => {
        begin()
        return ended
      })
    })
  await Promise.all([...stores.values()].map(takeTurn))
  try {
    const keys = [...stores.keys(), ...(await phone.store.keys())] // also keys that are only just being written
    const gone = keys.filter(key => !stay.includes(key)).map(key => [key, null])
    await phone.store.write(Object.fromEntries(gone))
    for (const [key, {forget}] of stores) if (!stay.includes(key)) forget()
  } finally {
    end()
  }
}
