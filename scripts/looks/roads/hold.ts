import {ANGRY_WORDS, HELD, NOTE_COUNT, NOTES} from '../angryWords.ts'
import {type Guest, PHONE_NAMES, withSettings} from '../guest.ts'
import {BOTH, type Road} from '../road.ts'

const openNote = ({press, copy}: Guest) => press(copy.home.noteSub)
const openBox = ({press, copy}: Guest) => press(copy.home.holdSub)
const writeAngrily = ({write, lang}: Guest) => write(ANGRY_WORDS[lang])
const askAgain =
  (question: number) =>
  ({press, copy}: Guest) =>
    press(copy.cooldown.steps[question - 1].confirm)
const throwOut = ({press, copy}: Guest) => press(copy.cooldown.forgetIt)

export default {
  box: {
    on: PHONE_NAMES,
    start: {stored: withSettings({cooldownEnabled: true})},
    steps: {
      empty: openBox,
      typed: writeAngrily,
      'time chosen': ({press, copy}) => press(copy.hold.cooldownHints[10]),
      cooling: ({press, copy}) => press(copy.hold.submitHoldTimed(10)),
      'first question': ({press, copy}) => press(copy.cooldown.unfreezeEarly),
      'second question': askAgain(1),
      'third question': askAgain(2),
      thawed: askAgain(3),
      edited: ({press, copy}) => press(copy.cooldown.edit),
      returned: async ({press, copy}) => {
        await press(copy.hold.submitCooledDone)
        await press(copy.cooldown.stillSend)
      },
      'thrown out': throwOut,
    },
  },
  note: {
    on: PHONE_NAMES,
    steps: {
      empty: openNote,
      typed: writeAngrily,
      'not saved yet': ({press, copy}) => press(copy.common.closeLabel),
      'opened again': async guest => {
        await guest.press(guest.copy.hold.leaveKeep)
        await openNote(guest)
      },
      logged: ({press, copy}) => press(copy.hold.submitNoteLog),
      'copied, on the pile': async ({press, copy}) => {
        await press(copy.hold.copyAll)
        await press(copy.hold.tossIdle)
      },
    },
  },
  'long note': {
    on: BOTH,
    start: {stored: withSettings({cooldownEnabled: true})},
    steps: {
      'almost full': async guest => {
        await openBox(guest)
        await guest.write(ANGRY_WORDS[guest.lang].repeat(40).slice(0, 990))
      },
      full: async ({phone, pass}) => {
        await phone.keyboard.insertText('!'.repeat(20))
        await pass(100)
      },
      cooling: async ({press, copy}) => {
        await press(copy.hold.cooldownHints[30])
        await press(copy.hold.submitHoldTimed(30))
      },
      thawed: async ({phone, pass}) => {
        await phone.sleepUntil('2026-05-20T10:00+08:00')
        await pass(600)
      },
      'thrown out': throwOut,
    },
  },
  'note beside a full box': {
    on: BOTH,
    start: {stored: HELD},
    steps: {
      typed: async guest => {
        await openNote(guest)
        await writeAngrily(guest)
      },
    },
  },
  'notes, none': {
    on: BOTH,
    steps: {
      list: async ({openTab, press, copy}) => {
        await openTab(2)
        await press(copy.mine.notesShortcut.name)
      },
    },
  },
  'notes, one': {
    on: BOTH,
    steps: {
      list: async guest => {
        await openNote(guest)
        await writeAngrily(guest)
        await guest.press(guest.copy.hold.submitNoteLog)
        await guest.press(guest.copy.common.closeLabel)
        await openNote(guest)
        await guest.press(guest.copy.hold.pastNotes(1))
      },
    },
  },
  notes: {
    on: PHONE_NAMES,
    start: {stored: NOTES},
    steps: {
      list: async guest => {
        await openNote(guest)
        await guest.press(guest.copy.hold.pastNotes(NOTE_COUNT))
      },
      searched: ({write}) => write('dishes'),
      'one open': ({press}) => press('Three things:'),
      'delete it?': ({press, copy}) => press(copy.history.deleteThis),
      'nothing found': ({press, copy}) => press(copy.history.deleteConfirm),
      'one from the box': async ({press, copy}) => {
        await press(copy.history.searchClear)
        await press('19:30')
      },
      'one from the box, further down': ({scroll}) => scroll(600),
    },
  },
} satisfies Record<string, Road>
