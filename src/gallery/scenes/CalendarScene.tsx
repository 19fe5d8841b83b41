/*
 * Fills the stored year once, then opens the calendar anew at a fixed pace while its screen stays
 * mounted.
 */
import {useState} from 'react'
import {CalendarScreen} from '../../calendar/CalendarScreen.tsx'
import {useFrames} from '../../platform/frames.ts'
import {openCalendar} from '../../root/calendar.ts'
import {AppPaper} from '../../ui/AppPaper.tsx'
import {CALENDAR_WASH} from '../../ui/styles.ts'
import {fillYear} from './fillYear.ts'

const POP_EVERY = 600

/** A full month whose stamps pop up again and again. */
export function CalendarScene() {
  useState(fillYear)
  // An object changed in place: it remembers the last pop between frames without causing a render.
  const [last] = useState({pop: 0})
  useFrames(now => {
    if (now < last.pop + POP_EVERY) return
    last.pop = now
    openCalendar()
  })
  return (
    <>
      <AppPaper tone="girl" wash={CALENDAR_WASH.girl} />
      <CalendarScreen />
    </>
  )
}
