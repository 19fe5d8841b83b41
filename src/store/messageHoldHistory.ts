import {createSessionStore} from './createSessionStore.ts'
import {isNumber, isOneOf, isOptional, isRecordOf, isText, isTexts, isTime} from './fieldTests.ts'

export type CooldownMinutes = 5 | 10 | 30

/** A mood note, or a text from the cooldown box that the user kept as a memory. */
export type MessageHoldHistoryRecord = {
  id: string
  originalDraft: string
  editedDraft?: string
  savedAt: string
  initialAngerScore?: number
  /** These words are stored in every language; the copy tables have those to show. '未发送' is no longer written. */
  status: '未发送' | '修改过' | '保留'

  // Only notes have these.
  kind?: 'note'
  composeMs?: number

  // Only memories have these.
  finalAngerScore?: number
  cooldownMinutes?: CooldownMinutes
  activitiesPlayedDuringCooldown?: string[]
  relatedRescueSessionId?: string
}

export const isCooldownMinutes = isOneOf<CooldownMinutes>(5, 10, 30)

const isMessageHoldHistoryRecord = isRecordOf<MessageHoldHistoryRecord>({
  id: isText,
  originalDraft: isText,
  editedDraft: isOptional(isText),
  savedAt: isTime,
  initialAngerScore: isOptional(isNumber),
  finalAngerScore: isOptional(isNumber),
  cooldownMinutes: isOptional(isCooldownMinutes),
  activitiesPlayedDuringCooldown: isOptional(isTexts),
  relatedRescueSessionId: isOptional(isText),
  status: isOneOf('未发送', '修改过', '保留'),
  kind: isOptional(isText),
  composeMs: isOptional(isNumber),
})

export const logStore = createSessionStore('ombly:message-hold-history', isMessageHoldHistoryRecord)
export const loadMessageHoldHistory = logStore.load
