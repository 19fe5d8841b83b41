import {createSessionStore} from './createSessionStore.ts'
import {isList, isRecordOf, isText} from './fieldTests.ts'

/** One vent in partner mode. */
export type VentSession = {
  id: string
  completedAt: string
  /** Exactly one. */
  activitiesPlayed: string[]
}

const store = createSessionStore(
  'ombly:vent-sessions',
  isRecordOf<VentSession>({id: isText, completedAt: isText, activitiesPlayed: isList}),
)
export const loadVentSessions = store.load
export const saveVentSession = store.save
export const clearVentSessions = store.clear
