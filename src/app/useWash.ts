import {getHoliday} from '../calendar/getHoliday.ts'
import type {HolidayId} from '../calendar/holidays.ts'
import {useRoot} from '../root/state.ts'
import {toneOf, useSkin} from '../theme/skin.ts'
import {CALENDAR_WASH, PAPER_WASH} from '../ui/styles.ts'
import {HOLIDAY_DECOR} from './home/holidayPieces.ts'

const holidayWash = (holiday: HolidayId) => [
  HOLIDAY_DECOR[holiday].wash,
  ...PAPER_WASH.girl.slice(1),
]

/** The colours of the paper behind the screen, from top to bottom. Undefined where it keeps its usual ones. */
export function useWash() {
  const tone = toneOf(useSkin())
  const screen = useRoot(state => state.screen)
  const holiday = useRoot(getHoliday)
  if (screen === 'calendar') return CALENDAR_WASH[tone]
  return screen === 'home' && holiday ? holidayWash(holiday) : undefined
}
