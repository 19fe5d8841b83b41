/** Searches the user's texts, and groups them by day. */
import type {CopyTable} from '../../copy/copyEn.ts'
import {getDateKey} from '../../services/dates.ts'
import type {MessageHoldHistoryRecord} from '../../store/messageHoldHistory.ts'
import {NO_BREAK_SPACE} from '../../text/characters.ts'

/**
 * Makes upper and lower case the same. Each character stays one, so that a position in the folded text is the same in
 * the original.
 */
function foldChar(char: string) {
  if (char === NO_BREAK_SPACE) return ' '
  const lower = char.toLowerCase()
  return lower.length === char.length ? lower : char
}

const foldText = (text: string) => Array.from(text, foldChar).join('')

const folded = new WeakMap<MessageHoldHistoryRecord, string>()

/** Each text is folded only once, however many letters are typed into the search. */
export function matches(record: MessageHoldHistoryRecord, query: string) {
  let text = folded.get(record)
  if (text === undefined) {
    text = foldText(record.originalDraft)
    folded.set(record, text)
  }
  return text.includes(foldText(query))
}

export type Piece = {text: string; hit: boolean}

/** Splits a text into hits and what is between them. */
export function splitHits(text: string, query: string): Piece[] {
  const wanted = foldText(query)
  const plain = foldText(text)
  const pieces: Piece[] = []
  let done = 0
  const take = (end: number, hit: boolean) => {
    if (end > done) pieces.push({text: text.slice(done, end), hit})
    done = end
  }
  for (let at = wanted ? plain.indexOf(wanted) : -1; at >= 0; at = plain.indexOf(wanted, done)) {
    take(at, false)
    take(at + wanted.length, true)
  }
  take(text.length, false)
  return pieces
}

export const newestFirst = (records: readonly MessageHoldHistoryRecord[]) =>
  [...records].sort((a, b) => (a.savedAt < b.savedAt ? 1 : a.savedAt > b.savedAt ? -1 : 0))

export type HistoryDay = {key: string; title: string; records: MessageHoldHistoryRecord[]}

/** The records must be in the order of `newestFirst`. */
export function groupByDay(records: readonly MessageHoldHistoryRecord[], {calendar}: CopyTable) {
  const days: HistoryDay[] = []
  for (const record of records) {
    const date = new Date(record.savedAt)
    const key = getDateKey(date)
    const day = days.at(-1)
    if (day?.key === key) day.records.push(record)
    else {
      const title = calendar.dayTitle(date.getMonth() + 1, date.getDate(), date.getDay())
      const year = date.getFullYear()
      const isThisYear = year === new Date().getFullYear()
      days.push({key, title: isThisYear ? title : `${title} · ${year}`, records: [record]})
    }
  }
  return days
}
