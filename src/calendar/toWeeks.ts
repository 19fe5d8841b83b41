import type {CalendarCell} from './calendarCells.ts'

export type CalendarSlot = CalendarCell | undefined

/** Splits a month into weeks. The last one is filled up with blanks. */
export function toWeeks(cells: readonly CalendarSlot[]) {
  const weeks: CalendarSlot[][] = []
  for (let start = 0; start < cells.length; start += 7)
    weeks.push(Array.from({length: 7}, (_, i) => cells[start + i]))
  return weeks
}

/** The properties of both month grids. */
export type GridProps = {
  cells: readonly CalendarSlot[]
  /** Seven letters, Sunday first. */
  weekdays: readonly string[]
  selected: string
  today: string
  onPick: (key: string) => void
  fallbackWidth: number
}
