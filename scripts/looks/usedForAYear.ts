/** The records on the phone of someone who has been angry since January, and has tried everything. */
import type {ReceiptReasonId} from '../../src/copy/receiptCopy.ts'
import {emotionTypeSpec} from '../../src/quiz/emotion/emotionSpec.ts'
import type {EmotionAttempt} from '../../src/store/emotionAttempt.ts'
import type {MessageHoldHistoryRecord} from '../../src/store/messageHoldHistory.ts'
import type {QuizResults} from '../../src/store/quizResults.ts'
import type {RageReceipt} from '../../src/store/rageReceipts.ts'
import type {RescueSession} from '../../src/store/rescueSessions.ts'
import type {VentSession} from '../../src/store/ventSessions.ts'
import {rosterKeys} from '../../src/ui/faces/roster.ts'

/**
 * Every field may be missing. An empty round still counts as a round, just without scores, and
 * plays the toy whose turn it is.
 */
type Day = {
  rounds?: {
    anger?: [before: number, after: number]
    /** Without a list, one toy is played, and a different one each time. */
    toys?: string[]
    /**
     * Only a round with reasons leaves a receipt, so a note without reasons would be stored
     * nowhere.
     */
    reasons?: ReceiptReasonId[]
    note?: string
  }[]
  notes?: string[]
  /** The toys played in partner mode. */
  vents?: string[]
  sunny?: boolean
}

/** The year repeats these days; the last one has a bit of everything. */
const DAYS: Day[] = [
  {rounds: [{anger: [92, 20]}], vents: ['smash']},
  {},
  {},
  {sunny: true},
  {notes: ['k']},
  {vents: ['woodfish', 'bubbles']},
  {rounds: [{}, {anger: [71, 40], reasons: ['coldWar', 'ghosted']}], vents: ['swat']},
  {
    rounds: [
      {anger: [87, 21], reasons: ['ghosted', 'jealousy', 'brokenPromise'], note: 'all I got was k'},
      {anger: [40, 64], toys: ['woodfish', 'bubbles', 'channel']},
      {},
    ],
    notes: ['She said five minutes. It was forty. FORTY. And then “relax”, of all words.', '行 🙂'],
    vents: ['smash', 'bubbles', 'woodfish'],
  },
]

const OFFICERS = rosterKeys().filter(key => key !== 'notes')

/**
 * Days past the end of a month roll over: day 31 is 1 February. UTC keeps the result the same in
 * every time zone.
 */
const timeOf = (day: number, hour: number) =>
  new Date(Date.UTC(2026, 0, 1 + day, hour)).toISOString()

/** The records from the start of 2026 up to and including this day. */
export function usedUntil(lastDay: string) {
  // The four lists of records are filled from the front, so the newest comes first; sunnyDays runs
  // from oldest to newest.
  const rounds: RescueSession[] = []
  const receipts: RageReceipt[] = []
  const notes: MessageHoldHistoryRecord[] = []
  const vents: VentSession[] = []
  const sunnyDays: string[] = []
  // Dates written as YYYY-MM-DD sort as text just as they do in time, so `lastDay` must have that
  // form. A day before 2026 leaves all five lists empty.
  for (let day = 0; timeOf(day, 0).slice(0, 10) <= lastDay; day++) {
    // There are eight kinds of day, so 9 January is like 1 January again.
    const now = DAYS[day % DAYS.length]!
    now.rounds?.forEach(({anger, toys, reasons, note}, i) => {
      // The count of rounds so far picks the toy, so the turn carries on from one day to the next.
      // A key with a colon splits into toy and mode; without one the mode stays undefined.
      const [toy = '', comfortMode] = OFFICERS[rounds.length % OFFICERS.length]!.split(':')
      // The rounds of a day end at 2, 7 and 12 o'clock. The place in the roster is added to the
      // final score, so the very first round ends at 20 + 0. This must be worked out before the
      // round joins the list, or the count would be one too high.
      const round = {
        id: `round-${day}-${i}`,
        completedAt: timeOf(day, 2 + 5 * i),
        initialAngerScore: anger?.[0],
        // Makes some toys help more than others.
        finalAngerScore: anger && anger[1] + (rounds.length % OFFICERS.length),
        activitiesPlayed: toys ?? [toy],
        comfortMode,
        wasAggrieved: false,
      }
      rounds.unshift(round)
      if (reasons)
        receipts.unshift({id: round.id, savedAt: round.completedAt, reasons, note, round})
    })
    now.notes?.forEach((originalDraft, i) => {
      const savedAt = timeOf(day, 1 + i)
      notes.unshift({id: `note-${day}-${i}`, originalDraft, savedAt, status: '保留', kind: 'note'})
    })
    now.vents?.forEach((toy, i) => {
      const completedAt = timeOf(day, 2 + i)
      vents.unshift({id: `vent-${day}-${i}`, completedAt, activitiesPlayed: [toy]})
    })
    if (now.sunny) sunnyDays.push(timeOf(day, 0).slice(0, 10))
  }
  return storedAs({
    'ombly:rescue-sessions': rounds,
    'ombly:rage-receipts': receipts,
    'ombly:message-hold-history': notes,
    'ombly:vent-sessions': vents,
    'ombly:sunny-days': sunnyDays,
    'ombly:secrets-found': {goldFish: '2026-01-07', fortune: '2026-01-08', melon: '2026-01-08'},
  })
}

/**
 * Turns each record into JSON text under its own key; fields that are undefined, such as the
 * scores of a round without anger, drop out. The constants below call this while the module loads,
 * so it has to stand above them.
 */
const storedAs = (records: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(records).map(([key, record]) => [key, JSON.stringify(record)]))

const quizzes: QuizResults = {
  weather: {resultId: 'lowPressure', at: 1},
  job: {resultId: 'pr', at: 2},
  attachment: {resultId: 'fearful', at: 3},
}

export const QUIZZES_TAKEN = storedAs({'ombly:quiz': quizzes})

const {quizId, schemaVersion, version, questions} = emotionTypeSpec
/**
 * Each question but the last is answered with its third option, so those need at least three. With
 * five questions, four have answers and the current index is 4. The option order is given for all
 * of them, the open one too.
 */
const attempt: EmotionAttempt = {
  quizId,
  schemaVersion,
  version,
  attemptId: 'left',
  selectedOptions: Object.fromEntries(
    questions.slice(0, -1).map(({id, options}) => [id, options[2]!.id]),
  ),
  optionOrderByQuestion: Object.fromEntries(
    questions.map(({id, options}) => [id, options.map(option => option.id)]),
  ),
  currentQuestionIndex: questions.length - 1,
}

/** The emotion-type quiz, left at its last question. */
export const QUIZ_LEFT = storedAs({'ombly:quiz:attempt': attempt})
