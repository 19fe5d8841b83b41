import {root} from '../../root/state.ts'
import type {RescueSession} from '../../store/rescueSessions.ts'
import {rosterKeys} from '../../ui/faces/roster.ts'

const DAYS = 366
/** Days ago, from the end of this month. Nothing was played then. */
const WRITTEN = 200

/** A round on every day up to the end of this month, each officer in turn, and a day with a note alone. */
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
