/** Finds words in what was written, however the lines were glued for showing them. */
import type {CopyTable} from '../../copy/copyEn.ts'
import {getDateKey} from '../../services/dates.ts'
import type {MessageHoldHistoryRecord} from '../../store/messageHoldHistory.ts'
import {JOINER, NO_BREAK_SPACE} from '../../text/characters.ts'

/** One character stays one: places in the folded text are places in the text. */
function foldChar(char: string) {
  if (char === NO_BREAK_SPACE) return ' '
  const lower = char.toLowerCase()
  return lower.length === char.length ? lower : char
}

const foldText = (text: string) => Array.from(text, foldChar).join('')

const folded = new WeakMap<MessageHoldHistoryRecord, string>()

/** Folded once for all letters that are typed into the search. */
export function matches(record: MessageHoldHistoryRecord, query: string) {
  let text = folded.get(record)
  if (text === undefined) {
    text = foldText(record.originalDraft)
    folded.set(record, text)
  }
  return text.includes(foldText(query))
}

export type Piece = {text: string; hit: boolean}

/** Parts a shown text into what was searched for and the rest. Marks that hold words together count as nothing. */
export function splitHits(text: string, query: string): Piece[] {
  const wanted = foldText(query)
  if (!wanted) return [{text, hit: false}]
  let plain = ''
  const places: number[] = []
  for (let i = 0; i < text.length; i++) {
    if (text[i] === JOINER) continue
    places.push(i)
    plain += foldChar(text[i]!)
  }
  const pieces: Piece[] = []
  let done = 0
  const take = (end: number, hit: boolean) => {
    if (end > done) pieces.push({text: text.slice(done, end), hit})
    done = end
  }
  for (let at = plain.indexOf(wanted); at >= 0; at = plain.indexOf(wanted, at + wanted.length)) {
    take(places[at]!, false)
    take(places[at + wanted.length - 1]! + 1, true)
  }
  take(text.length, false)
  return pieces
}

export const newestFirst = (records: readonly MessageHoldHistoryRecord[]) =>
  [...records].sort((a, b) => (a.savedAt < b.savedAt ? 1 : a.savedAt > b.savedAt ? -1 : 0))

export type HistoryDay = {key: string; title: string; records: MessageHoldHistoryRecord[]}

/** Takes the records in the order of `newestFirst`. */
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
