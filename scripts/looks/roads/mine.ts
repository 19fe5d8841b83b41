import type {MessageHoldHistoryRecord} from '../../../src/store/messageHoldHistory.ts'
import type {RescueSession} from '../../../src/store/rescueSessions.ts'
import {PAUSE} from '../../../tests/phone.ts'
import {type Guest, PHONE_NAMES} from '../guest.ts'
import {BOTH, type Road} from '../road.ts'

const rounds = ['bubbles', 'woodfish', 'bubbles'].map(
  (toy, i): RescueSession => ({
    id: `round-${i}`,
    completedAt: `2026-05-1${i}T04:00:00.000Z`,
    initialAngerScore: 90,
    finalAngerScore: 20 + i,
    activitiesPlayed: [toy],
    wasAggrieved: false,
  }),
)

const notes = rounds.map(
  ({id, completedAt}): MessageHoldHistoryRecord => ({
    id,
    originalDraft: 'k',
    savedAt: completedAt,
    status: '保留',
    kind: 'note',
  }),
)

const openMine = ({openTab}: Guest) => openTab(2)

async function openLink({phone, pass}: Guest, number: number) {
  await phone.getByRole('link').nth(number).tap()
  await pass(600)
}

const further = ({scroll}: Guest) => scroll(480)

export default {
  mine: {
    on: PHONE_NAMES,
    start: {stored: {'ombly:rescue-sessions': JSON.stringify(rounds)}},
    steps: {
      top: openMine,
      'further down': further,
      'still further': further,
      end: ({scroll}) => scroll(2000),
      'settings changed': async ({phone, pass}) => {
        for (const row of await phone.getByRole('switch').all()) {
          await row.tap()
          await pass(PAUSE)
        }
      },
    },
  },
  'mine, nothing yet': {on: BOTH, steps: {top: openMine}},
  'mine, only notes': {
    on: PHONE_NAMES,
    start: {stored: {'ombly:message-hold-history': JSON.stringify(notes)}},
    steps: {top: openMine},
  },
  'mine, sheets': {
    on: PHONE_NAMES,
    steps: {
      data: async guest => {
        await openMine(guest)
        await guest.press(guest.copy.mine.manageData)
      },
      privacy: async ({press, copy}) => {
        await press(copy.modals.ok)
        await press(copy.mine.privacyPolicy)
      },
      'privacy, end': ({scroll}) => scroll(5000),
      collected: async guest => {
        await guest.scroll(-5000)
        await openLink(guest, 0)
      },
      shared: async guest => {
        await guest.goBack()
        await openLink(guest, 1)
      },
      about: async ({goBack, press, copy}) => {
        await goBack()
        await goBack()
        await press(copy.mine.about)
      },
      'clear the records?': async ({goBack, press, copy}) => {
        await goBack()
        await press(copy.mine.wipeRecords)
      },
      'erase everything?': async ({goBack, press, copy}) => {
        await goBack()
        await press(copy.mine.wipeAll)
      },
      erased: ({press, copy}) => press(copy.modals.wipeAllConfirm),
    },
  },
} satisfies Record<string, Road>
