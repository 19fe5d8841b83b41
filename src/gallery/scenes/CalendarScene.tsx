import {useState} from 'react'
import {CalendarScreen} from '../../calendar/CalendarScreen.tsx'
import {useFrames} from '../../platform/frames.ts'
import {openCalendar} from '../../root/calendar.ts'
import {root} from '../../root/state.ts'
import type {RescueSession} from '../../store/rescueSessions.ts'
import {AppPaper} from '../../ui/AppPaper.tsx'
import {rosterKeys} from '../../ui/faces/roster.ts'
import {CALENDAR_WASH} from '../../ui/styles.ts'

const POP_EVERY = 600

/** A round on every day of this month, each officer in turn. */
function fillMonth() {
  const today = new Date()
  const keys = rosterKeys().filter(key => key !== 'notes')
  const rescueSessions = Array.from({length: 31}, (_, i): RescueSession => {
    const [activity = '', comfortMode] = keys[i % keys.length]!.split(':')
    return {
      id: `${i}`,
      completedAt: new Date(today.getFullYear(), today.getMonth(), i + 1, 12).toISOString(),
      initialAngerScore: 87,
      finalAngerScore: 21,
      activitiesPlayed: [activity],
      comfortMode,
      wasAggrieved: false,
    }
  })
  root.setState({rescueSessions})
}

/** A full month whose stamps pop up again and again. */
export function CalendarScene() {
  useState(fillMonth)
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
