/** Where the dashes and the decorations of a week are on the calendar's trail. */
import type {CalendarSlot} from './toWeeks.ts'

export const BAND = 56
export const BAND_GAP = 6
/** How far the stops are below the band's upper edge, in px. */
export const STOP_Y = 20

type DecoName = 'desk' | 'mug' | 'blower' | 'letter'

export const DECO_SIZES: Record<DecoName, [width: number, height: number]> = {
  desk: [74.8, 37.4],
  mug: [66, 30.8],
  blower: [39.6, 52.8],
  letter: [96.8, 37.4],
}

type Deco = {name: DecoName; left: number; top: number}
export type SlackLine = {from: number; to: number; sag: number}

type Trail = {weeks: readonly CalendarSlot[][]; width: number; selected: string}

export const columnOf = (width: number) => (width - 6) / 7
export const dayCentre = (width: number, i: number) => 3 + columnOf(width) * (i + 0.5)

const isMarked = (cell: CalendarSlot) => Boolean(cell?.officer || cell?.sunny)

/** How near the dashes come to the middle of a stop, in px. */
function radiusOf(cell: CalendarSlot, selected: string) {
  if (cell?.key === selected) return 23
  return isMarked(cell) ? 16 : 8
}

/** The lines from stop to stop, which bend up and down in turn. */
export function linesBetweenStops({weeks, width, selected}: Trail, row: number): SlackLine[] {
  return weeks[row]!.flatMap((cell, i, week) => {
    const before = week[i - 1]
    if (!cell || !before) return []
    return {
      from: dayCentre(width, i - 1) + radiusOf(before, selected),
      to: dayCentre(width, i) - radiusOf(cell, selected),
      sag: (row + i) % 2 ? -3 : 3,
    }
  })
}

/** Decorations for the places without days or stamps, and the lines that lead to them. */
export function decorate(trail: Trail, row: number) {
  const {weeks, width, selected} = trail
  const week = weeks[row]!
  const column = columnOf(width)
  const centre = (i: number) => dayCentre(width, i)
  const firstDay = weeks[0]!.findIndex(Boolean)
  const decos: Deco[] = []
  const ways: [from: number, to: number][] = []
  const put = (name: DecoName, left: number, top: number) => decos.push({name, left, top})
  const blowerAt = (i: number) => put('blower', centre(i) - DECO_SIZES.blower[0] / 2, 1)

  if (row === 0 && firstDay >= 2) {
    const [deskWidth] = DECO_SIZES.desk
    const left = Math.max(2, (3 + centre(firstDay) - column / 2) / 2 - deskWidth / 2)
    put('desk', left, 6)
    ways.push([left + deskWidth - 6, centre(firstDay) - 8])
  } else if (row === 0 && firstDay === 1) blowerAt(0)

  if (row === weeks.length - 1) {
    const last = week.filter(Boolean).length + (row ? 0 : firstDay) - 1
    const free = 6 - last
    const putLetter = (i: number) => {
      const [letterWidth] = DECO_SIZES.letter
      const middle = (centre(i) - column / 2 + width - 3) / 2
      const left = Math.min(width - letterWidth - 2, middle - letterWidth / 2)
      put('letter', left, 13)
      return left
    }
    if (free >= 3) {
      blowerAt(last + 1)
      putLetter(last + 2)
    } else if (free === 2) ways.push([centre(last) + 8, putLetter(last + 1) + 8])
    else if (free === 1 && firstDay !== 1) blowerAt(6)
  }

  const isFree = (cell: CalendarSlot) => !isMarked(cell) && cell?.key !== selected
  if (row > 0 && row === weeks.length - 2 && isFree(week[5]) && isFree(week[6]))
    put('mug', width - DECO_SIZES.mug[0] - 6, -8)

  const lines = ways
    .filter(([from, to]) => to - from > 6)
    .map(([from, to], i): SlackLine => ({from, to, sag: i % 2 ? -3 : 3}))
  return {decos, lines}
}

const DASH = 4
const GAP = 3.4

type Dash = {x: number; y: number; turn: number}

/** Places dashes along a slack line, centred if they don't fill it. */
export function dashesAlong({from, to, sag}: SlackLine, y: number): Dash[] {
  const length = to - from
  if (length < DASH) return []
  const count = Math.max(1, Math.floor((length + GAP) / (DASH + GAP)))
  const start = from + (length - (DASH * count + GAP * (count - 1))) / 2
  return Array.from({length: count}, (_, i) => {
    const x = start + (DASH + GAP) * i + DASH / 2
    const t = (x - from) / length
    const slope = Math.atan((4 * sag * (1 - 2 * t)) / length)
    return {x, y: y + 4 * sag * t * (1 - t), turn: (slope * 180) / Math.PI}
  })
}
