import {createRecord, readList} from '../services/createRecord.ts'

export const makeSessionId = () => `${Date.now()}-${Math.floor(Math.random() * 100000)}`

/** A stored list of records, the one saved last at the front. Each change completes with the new list. */
export function createSessionStore<T extends {id: string}>(
  key: string,
  isValid: (value: unknown) => value is T,
  read = readList(isValid),
) {
  const {load, change, clear} = createRecord(key, read)
  const without = (records: T[], id: string) => records.filter(record => record.id !== id)
  return {
    load,
    /** Replaces the record of the same id whole. */
    save: (record: T) => change(records => [record, ...without(records, record.id)]),
    remove: (id: string) => change(records => without(records, id)),
    clear,
  }
}
