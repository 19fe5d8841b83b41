/** Which part of a long list of notes is drawn: what is in sight, and some more in both directions. */
import {useState} from 'react'
import type {HistoryDay} from './historySearch.ts'

/** The notes from index `from` up to `to`, and how high all those above them are, in px. */
type DrawnNotes = {from: number; to: number; above: number}

/** How many notes are added at a time. */
const PAGE = 8
/** Notes that come this near are drawn, in px. Far enough for a quick finger not to reach them first. */
export const NEAR = 900
/** Notes farther away than this are removed, in px. More than `NEAR`, or they would come right back. */
const FAR = 2700
/** The gap between two days, in px. */
export const DAY_GAP = 16

const FIRST: DrawnNotes = {from: 0, to: PAGE, above: 0}

/** What was drawn last. Kept while one of the notes is being read, so that its reader comes back to the same place. */
let left = {query: '', drawn: FIRST}

export function useDrawnNotes(query: string) {
  const [{drawn, ...found}, setPlace] = useState(left)
  const draw = (drawn: DrawnNotes) => {
    left = {query, drawn}
    setPlace(left)
  }
  return [found.query === query ? drawn : FIRST, draw] as const
}

/**
 * Returns which notes to draw as the user scrolls `to` newer or older ones. `list` contains the views of the `days`
 * that are drawn now.
 */
export function moveDrawnNotes(
  list: HTMLElement,
  days: readonly HistoryDay[],
  {from, above}: DrawnNotes,
  to: 'newer' | 'older',
): DrawnNotes {
  const page = list.closest('.scroll')!.getBoundingClientRect()
  const start = list.getBoundingClientRect().top - above
  const drawn = {from, to: from, above}
  days.forEach(({records}, i) => {
    const day = list.children[i]!.getBoundingClientRect()
    if (day.top > page.bottom + FAR) return
    drawn.to += records.length
    if (day.bottom > page.top - FAR) return
    drawn.from = drawn.to
    drawn.above = day.bottom + DAY_GAP - start
  })
  if (to === 'older') return {...drawn, to: drawn.to + PAGE}
  // A quick finger may have scrolled past the drawn notes already.
  const reached = Math.floor((from * (page.top - start)) / above)
  const first = Math.max(0, Math.min(from, reached) - PAGE)
  const isLeft = drawn.to === from
  // What is in sight stays in its place, even if the new notes turn out higher or lower than estimated.
  return {from: first, to: isLeft ? first + 4 * PAGE : drawn.to, above: (above * first) / from}
}
