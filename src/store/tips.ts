/** How many drinks the user has bought for the officer. */
import {SETTING_KEYS} from '../services/clearing.ts'
import {createRecord} from '../services/createRecord.ts'
import {isNumber, isText} from './fieldTests.ts'

type TipRecord = {
  count: number
  /** Ids of the latest purchases, oldest first: a shop may report one twice. */
  seen: string[]
}

const REMEMBERED = 20

function read(stored: unknown): TipRecord {
  const {count, seen} = Object(stored) as Record<keyof TipRecord, unknown>
  return {
    count: isNumber(count) && count > 0 ? Math.floor(count) : 0,
    seen: Array.isArray(seen) ? seen.filter(isText).slice(-REMEMBERED) : [],
  }
}

const store = createRecord(SETTING_KEYS.tips, read)

export const loadTipCount = async () => (await store.load()).count

/** Returns the new count. A purchase that has an id is counted only once. */
export async function addTip(transactionId?: string) {
  const {count} = await store.change(tips => {
    if (transactionId === undefined) return {...tips, count: tips.count + 1}
    if (tips.seen.includes(transactionId)) return tips
    const seen = [...tips.seen, transactionId].slice(-REMEMBERED)
    return {count: tips.count + 1, seen}
  })
  return count
}

export const clearTips = store.clear
