import {describeRecord} from '../services/describeRecord.ts'
import {createSessionStore} from './createSessionStore.ts'
import {isNumber, isOptional, isRecordOf, isText, isTexts, isTime} from './fieldTests.ts'
import type {RescueSession} from './rescueSessions.ts'

/** Why a rescue round happened. */
export type RageReceipt = {
  /** The round's id, so a round has one receipt at most. */
  id: string
  savedAt: string
  /** Ids of one to three reasons. */
  reasons: string[]
  note?: string
  /** A copy of the round, which the receipt may outlive. */
  round: ReceiptRound
}

export type ReceiptRound = Pick<
  RescueSession,
  'completedAt' | 'initialAngerScore' | 'finalAngerScore' | 'activitiesPlayed'
>

const isRageReceipt = isRecordOf<RageReceipt>({
  id: isText,
  savedAt: isTime,
  reasons: isTexts,
  note: isOptional(isText),
  round: isRecordOf<ReceiptRound>({
    completedAt: isTime,
    initialAngerScore: isOptional(isNumber),
    finalAngerScore: isOptional(isNumber),
    activitiesPlayed: isTexts,
  }),
})

export const receiptStore = createSessionStore('ombly:rage-receipts', isRageReceipt)
export const loadRageReceipts = receiptStore.load

/** Receipts that were filled in and not saved. They may have no reason yet. */
export const receiptDraftStore = describeRecord(
  'ombly:receipt-in-progress',
  stored => [stored].flat().filter(isRageReceipt), // older versions stored a single draft
)
