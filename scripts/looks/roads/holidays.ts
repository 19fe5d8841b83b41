import type {PhoneName} from '../guest.ts'
import {BOTH, CHINESE, type Road} from '../road.ts'
import {usedUntil} from '../usedForAYear.ts'

const HOLIDAYS: Record<string, [date: string, phones: PhoneName[]]> = {
  'new year': ['2026-01-01', BOTH],
  'spring festival': ['2026-02-17', CHINESE],
  "valentine's": ['2026-02-14', BOTH],
  'may 20': ['2026-05-20', CHINESE],
  qixi: ['2026-08-19', CHINESE],
  'mid-autumn': ['2026-09-25', CHINESE],
  halloween: ['2026-10-31', BOTH],
  christmas: ['2026-12-25', BOTH],
}

const start = (date: string) => ({at: `${date}T21:00+08:00`, stored: usedUntil(date)})

export default Object.fromEntries(
  Object.entries(HOLIDAYS).flatMap(([name, [date, on]]): [string, Road][] => [
    [name, {on, start: start(date), steps: {home: async () => {}}}],
    [
      `calendar, ${name}`,
      {on: ['zh'], start: start(date), steps: {month: ({openTab}) => openTab(1)}},
    ],
  ]),
)
