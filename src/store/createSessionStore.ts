import {phone} from '../platform/phone.ts'
import {serialQueue} from '../services/serialQueue.ts'
import {readList, writeJson} from '../services/storedJson.ts'

export const makeSessionId = () => `${Date.now()}-${Math.floor(Math.random() * 100000)}`

/**
 * A stored list of records, the one saved last at the front.
 * A change reads the list first and completes with the new one. When it can't read, it fails and writes nothing.
 */
export function createSessionStore<T extends {id: string}>(
  key: string,
  isValid: (value: unknown) => value is T,
) {
  const inTurn = serialQueue()
  const load = () => readList(key, isValid)
  const change = (makeNext: (records: T[]) => T[]) =>
    inTurn(async () => {
      const records = makeNext(await load())
      await writeJson(key, records)
      return records
    })
  const without = (records: T[], id: string) => records.filter(record => record.id !== id)

  return {
    load,
    /** Replaces the record of the same id whole. */
    save: (record: T) => change(records => [record, ...without(records, record.id)]),
    remove: (id: string) => change(records => without(records, id)),
    clear: () => inTurn(() => phone.store.remove(key)),
  }
}
