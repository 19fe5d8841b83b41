/** The holidays for which the app is decorated. Each language has its own. */
import {forLang, LANGS, type Lang, type LangTable} from '../copy/language.ts'
import {getDateKey} from '../services/dates.ts'

type Holiday = {
  /** Month and day. If they change from year to year, a date for each year. */
  date: string | Record<number, string>
  name: LangTable<string>
  /** The languages in which it is celebrated. */
  langs: readonly Lang[]
}

/** Lunar dates, from 2026 on. They are written down here, as browsers get some years wrong. */
const byYear = (dates: string) =>
  Object.fromEntries(dates.split(' ').map((date, index) => [2026 + index, date]))

/** On a day with two holidays the first one counts. */
const HOLIDAYS = {
  newYear: {
    date: '01-01',
    name: {zh: '元旦', en: 'New Year', ja: 'お正月', ko: '새해'},
    langs: LANGS,
  },
  springFestival: {
    date: byYear(
      '02-17 02-06 01-26 02-13 02-03 01-23 02-11 01-31 02-19 02-08 01-28 02-15 02-04 01-24 02-12 02-01 01-22 02-10 01-30 02-17',
    ),
    name: {zh: '春节', en: 'Chinese New Year', ja: null, ko: null},
    langs: ['zh'],
  },
  valentine: {
    date: '02-14',
    name: {zh: '情人节', en: 'Valentine’s', ja: 'バレンタイン', ko: '밸런타인'},
    langs: LANGS,
  },
  may20: {date: '05-20', name: {zh: '520', en: '520', ja: null, ko: null}, langs: ['zh']},
  qixi: {
    date: byYear(
      '08-19 08-08 08-26 08-16 08-05 08-24 08-12 08-01 08-20 08-10 08-28 08-17 08-07 08-26 08-14 08-03 08-22 08-11 07-31 08-19',
    ),
    name: {zh: '七夕', en: 'Qixi', ja: null, ko: null},
    langs: ['zh'],
  },
  midAutumn: {
    date: byYear(
      '09-25 09-15 10-03 09-22 09-12 10-01 09-19 09-08 09-27 09-16 10-04 09-24 09-13 10-02 09-20 09-10 09-28 09-17 10-05 09-25',
    ),
    name: {zh: '中秋', en: 'Mid-Autumn', ja: null, ko: null},
    langs: ['zh'],
  },
  halloween: {
    date: '10-31',
    name: {zh: '万圣节', en: 'Halloween', ja: 'ハロウィン', ko: '핼러윈'},
    langs: LANGS,
  },
  christmas: {
    date: '12-25',
    name: {zh: '圣诞', en: 'Christmas', ja: 'クリスマス', ko: '크리스마스'},
    langs: LANGS,
  },
} satisfies Record<string, Holiday>

export type HolidayId = keyof typeof HOLIDAYS

const IDS = Object.keys(HOLIDAYS) as HolidayId[]

/** The decorations appear this many days before a holiday. */
const SEASON_DAYS = 7

/** Undefined after the last year that is listed. */
function monthDay(id: HolidayId, year: number): string | undefined {
  const {date}: Holiday = HOLIDAYS[id]
  return typeof date === 'string' ? date : date[year]
}

export const holidaysFor = (lang: Lang) =>
  IDS.filter(id => (HOLIDAYS[id].langs as readonly Lang[]).includes(lang))

export const holidayName = (id: HolidayId, lang: Lang) => forLang(HOLIDAYS[id].name, lang)

const yearOf = (dateKey: string) => Number(dateKey.slice(0, 4))

export const holidayOn = (dateKey: string, lang: Lang) =>
  holidaysFor(lang).find(id => monthDay(id, yearOf(dateKey)) === dateKey.slice(5))

/** The holiday of this day or of the week after it. */
export function holidaySeason(dateKey: string, lang: Lang) {
  const [year = 0, month = 1, day = 1] = dateKey.split('-').map(Number)
  for (let ahead = 0; ahead <= SEASON_DAYS; ahead++) {
    const id = holidayOn(getDateKey(new Date(year, month - 1, day + ahead)), lang)
    if (id) return id
  }
}

/** Returns the date key of the next time it is celebrated, which may be this very day. */
export function nextHolidayDate(id: HolidayId, dateKey: string) {
  for (const year of [yearOf(dateKey), yearOf(dateKey) + 1]) {
    const date = monthDay(id, year)
    if (date && `${year}-${date}` >= dateKey) return `${year}-${date}`
  }
}
