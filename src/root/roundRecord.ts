/** How a round is stored: as one record, however often it is saved. */
import {storeRecord, writeUnsaved} from '../services/unsaved.ts'
import {makeSessionId} from '../store/createSessionStore.ts'
import {type RescueSession, saveRescueSession} from '../store/rescueSessions.ts'
import {getRootCopy} from './derived.ts'
import {getLiveHold, writeHold} from './hold.ts'
import {type RootState, root} from './state.ts'

const {getState, setState} = root

/** Stores the round under its one id, in place when it was saved before. Fails when the phone can't write. */
export async function saveCurrentRescueSession() {
  const state = getState()
  const id = state.roundSessionId ?? state.relatedRescueSessionId ?? makeSessionId()
  const stamp =
    state.completionStamp?.id === id ? state.completionStamp : {id, at: new Date().toISOString()}
  const finalAngerScore = state.afterPicked ? state.afterLevel : state.lastFinalScore
  setState({roundSessionId: id, lastFinalScore: finalAngerScore, completionStamp: stamp})
  const session: RescueSession = {
    id,
    completedAt: stamp.at,
    initialAngerScore: state.sessionInitialLevel,
    finalAngerScore,
    activitiesPlayed: state.playedActivities,
    comfortMode: state.sessionComfortMode,
    durationMs: state.roundStartedAt === undefined ? undefined : Date.now() - state.roundStartedAt,
    wasAggrieved: state.sessionHadAggrieved || state.moodState === 'aggrieved',
  }
  await storeRecord(id, async () =>
    setState({rescueSessions: await saveRescueSession(session), storageError: undefined}),
  )
  if (getState().roundSessionId === id) setState({relatedRescueSessionId: id})
  return id
}

/** A message held in the cooldown box learns how the round went that it started. */
async function attachHoldToRescueSession(id: string, round: RootState) {
  const hold = getLiveHold(getState())
  if (!round.roundFromHold || !hold) return
  await writeHold({
    ...hold,
    initialAngerScore: round.sessionInitialLevel,
    finalAngerScore: round.afterPicked ? round.afterLevel : round.lastFinalScore,
    activitiesPlayedDuringCooldown: round.playedActivities,
    relatedRescueSessionId: id,
    updatedAt: new Date().toISOString(),
  })
}

async function saveRound() {
  const round = getState()
  await attachHoldToRescueSession(await saveCurrentRescueSession(), round)
}

/** A failure is left to the next save. */
export const autoSaveRound = () => void saveRound().catch(() => {})

/** The app may not come back: what the user has told us is written now. */
export function saveOnLeaving() {
  const {screen, afterPicked} = getState()
  if (screen === 'after' && afterPicked) autoSaveRound()
  else void writeUnsaved()
}

/** The user sees a line when it fails. */
export async function saveRoundOrTell() {
  try {
    await saveRound()
  } catch {
    setState({storageError: getRootCopy().errors.saveSession})
  }
}
