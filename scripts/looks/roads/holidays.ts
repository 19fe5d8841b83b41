import type {PhoneName} from '../guest.ts'
import {BOTH, type Road} from '../road.ts'
import {usedUntil} from '../usedForAYear.ts'

/** Some holidays are there in Chinese only: Simplified on a large phone, Traditional on a small one. */
const CHINESE: PhoneName[] = ['zh', 'zhHant']

const on = (date: string, phones = BOTH): Road => ({
  on: phones,
  start: {at: `${date}T21:00+08:00`, stored: usedUntil(date)},
  steps: {
    home: async () => {},
    calendar: async ({openTab, scroll}) => {
      await openTab(1)
      await scroll(240)
    },
  },
})

export default {
  'new year': on('2026-01-01'),
  'spring festival': on('2026-02-17', CHINESE),
  "valentine's": on('2026-02-14'),
  'may 20': on('2026-05-20', CHINESE),
  qixi: on('2026-08-19', CHINESE),
  'mid-autumn': on('2026-09-25', CHINESE),
  halloween: on('2026-10-31'),
  christmas: on('2026-12-25'),
} satisfies Record<string, Road>
