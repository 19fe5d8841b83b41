import {createSessionStore} from './createSessionStore.ts'
import {isRecordOf, isText, isTexts, isTime} from './fieldTests.ts'

/** One vent in partner mode. */
export type VentSession = {
  id: string
  completedAt: string
  /** Exactly one. */
  activitiesPlayed: string[]
}

export const ventStore = createSessionStore(
  'ombly:vent-sessions',
  isRecordOf<VentSession>({id: isText, completedAt: isTime, activitiesPlayed: isTexts}),
)
export const loadVentSessions = ventStore.load
