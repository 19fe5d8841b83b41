/** Helpers for unit tests: complete records, of which a test sets only the fields that matter to it. */
import type {MessageHold} from './store/messageHold.ts'
import type {MessageHoldHistoryRecord} from './store/messageHoldHistory.ts'
import type {RescueSession} from './store/rescueSessions.ts'

const SAVED = '2026-05-19T09:00:00.000Z'

export const sampleRound = (fields: Partial<RescueSession> = {}): RescueSession => ({
  id: 'round',
  completedAt: SAVED,
  activitiesPlayed: ['smash'],
  wasAggrieved: false,
  ...fields,
})

export const sampleHold = (fields: Partial<MessageHold> = {}): MessageHold => ({
  id: 'hold',
  text: 'Fine.',
  createdAt: SAVED,
  updatedAt: SAVED,
  cooldownMinutes: 10,
  status: 'cooldown',
  ...fields,
})

export const sampleNote = (
  fields: Partial<MessageHoldHistoryRecord> = {},
): MessageHoldHistoryRecord => ({
  id: 'note',
  originalDraft: 'No.',
  savedAt: SAVED,
  status: '保留',
  ...fields,
})

/** Gives the phone time to finish what it was asked for. */
export const settle = (ms = 5) => new Promise(done => setTimeout(done, ms))
