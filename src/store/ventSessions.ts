import {createSessionStore} from './createSessionStore.ts'
import {isRecordOf, isText, isTexts, isTime} from './fieldTests.ts'

/** One vent in partner mode. */
export type VentSession = {
  id: string
  completedAt: string
  /** Exactly one. */
  activitiesPlayed: string[]
}

const store = createSessionStore(
  'ombly:vent-sessions',
  isRecordOf<VentSession>({id: isText, completedAt: isTime, activitiesPlayed: isTexts}),
)
export const loadVentSessions = store.load
export const saveVentSession = store.save
export const clearVentSessions = store.clear
