import {getToday} from '../root/calendar.ts'
import {getLang, isBoyMode} from '../root/derived.ts'
import type {RootState} from '../root/state.ts'
import {holidaySeason} from './holidays.ts'

/** The holiday that home is decorated for. Partner mode has none. */
export const getHoliday = (state: RootState) =>
  isBoyMode(state) ? undefined : holidaySeason(getToday(state), getLang(state))
