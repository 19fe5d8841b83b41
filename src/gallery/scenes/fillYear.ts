import {root} from '../../root/state.ts'
import type {RescueSession} from '../../store/rescueSessions.ts'
import {rosterKeys} from '../../ui/faces/roster.ts'

const DAYS = 366
/** The day with only a note, counted back from the end of this month. */
const WRITTEN = 200

/**
 * Fills the records of a year up to the end of this month: a round on every day, with each officer in turn, and one day
 * with only a note.
 */
export function fillYear() {
  const today = new Date()
  const keys = rosterKeys().filter(key => key !== 'notes')
  const noonOf = (daysAgo: number) =>
    new Date(today.getFullYear(), today.getMonth() + 1, -daysAgo, 12).toISOString()
  const rescueSessions = Array.from({length: DAYS}, (_, i): RescueSession => {
    const [activity = '', comfortMode] = keys[i % keys.length]!.split(':')
    return {
      id: `${i}`,
      completedAt: noonOf(i),
      initialAngerScore: 87,
      finalAngerScore: 21,
      activitiesPlayed: [activity],
      comfortMode,
      wasAggrieved: false,
    }
  })
  rescueSessions.splice(WRITTEN, 1)
  root.setState({
    rescueSessions,
    messageHoldHistory: [
      {id: 'note', originalDraft: 'Late again', savedAt: noonOf(WRITTEN), status: '保留'},
    ],
    sunnyDays: [noonOf(DAYS).slice(0, 10)],
  })
}
