/** The clock that all screens share. */
import {getToday, openCalendar} from './calendar.ts'
import {expireHold} from './hold.ts'
import {root} from './state.ts'

const {getState, setState} = root

/** The date at the last tick. Since then, the phone may have come to another time zone. */
let today = ''

export function tick() {
  const clockNow = Date.now()
  const {landedAt = 0} = getState()
  setState({clockNow})
  if (landedAt > clockNow) setState({landedAt: undefined}) // the clock was set back, so the age is unknown
  today = getToday(getState())
  expireHold()
}

/**
 * Call when the app is back, as timers don't run while the phone sleeps. If the calendar was left on today, it moves on
 * to the new day.
 */
export function wakeUp() {
  const before = today
  tick()
  const {screen, selectedCalendarDate} = getState()
  if (before !== today && screen === 'calendar' && selectedCalendarDate === before) openCalendar()
}
