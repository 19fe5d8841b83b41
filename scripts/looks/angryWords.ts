/** Examples of what our users write, and records with them, as stored on a phone. */
import type {Lang} from '../../src/copy/language.ts'
import type {MessageHold} from '../../src/store/messageHold.ts'
import type {MessageHoldHistoryRecord} from '../../src/store/messageHoldHistory.ts'

export const ANGRY_WORDS: Record<Lang, string> = {
  en: 'You said NOON. It is three. I cleared my whole day for this and you send me a thumbs up???',
  zh: '你说中午到，现在都三点了。我一整天都空出来等你，你就回我一个「嗯」？',
  ja: '昼に来るって言ったよね。もう三時だよ。一日空けて待ってたのに、スタンプひとつって何？',
  ko: '점심에 온다며. 지금 세 시야. 하루를 다 비워 놨는데 이모티콘 하나 보내고 끝이야?',
}

const TEXTS = [
  ...Object.values(ANGRY_WORDS),
  'k',
  'Three things:\n1. The dishes.\n2. The DISHES.\n3. Your mother, who rang at seven to ask about the dishes.',
  '哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈哈 行 🙂',
  'NOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOOO',
]

const notes = TEXTS.map(
  (originalDraft, i): MessageHoldHistoryRecord => ({
    id: `note-${i}`,
    originalDraft,
    savedAt: `2026-05-${19 - (i >> 1)}T0${i}:12:00.000Z`,
    status: '保留',
    kind: 'note',
  }),
)

/** A draft that has been through the cooldown box, with everything that a record can contain. */
const memory: MessageHoldHistoryRecord = {
  id: 'memory',
  originalDraft: ANGRY_WORDS.en,
  editedDraft: 'Are you all right?',
  savedAt: '2026-05-19T11:30:00.000Z',
  initialAngerScore: 87,
  finalAngerScore: 21,
  cooldownMinutes: 30,
  activitiesPlayedDuringCooldown: ['swat', 'bubbles', 'woodfish'],
  status: '修改过',
}

export const NOTES = {'ombly:message-hold-history': JSON.stringify([memory, ...notes])}
export const NOTE_COUNT = notes.length + 1

const held: MessageHold = {
  id: 'held',
  text: ANGRY_WORDS.en,
  createdAt: '2026-05-21T00:55:00.000Z',
  updatedAt: '2026-05-21T00:55:00.000Z',
  cooldownMinutes: 30,
  cooldownEndsAt: '2026-05-21T01:25:00.000Z',
  status: 'cooldown',
}

/** A draft in the cooldown box. It thaws 25 minutes after `ORDINARY_DAY` starts. */
export const HELD = {'ombly:message-hold': JSON.stringify(held)}
