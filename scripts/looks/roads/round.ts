import {getActivityTitle} from '../../../src/calendar/activityTitles.ts'
import {getReceiptCopy, receiptReasonTags} from '../../../src/copy/receiptCopy.ts'
import {middleOf} from '../../../tests/phone.ts'
import {rate} from '../../../tests/playRound.ts'
import {type Guest, ORDINARY_DAY, PHONE_NAMES} from '../guest.ts'
import {BOTH, type Road} from '../road.ts'

const start = {at: ORDINARY_DAY}

const openMeter = ({press, copy}: Guest) => press(copy.home.primary)
const rateAt =
  (level: number) =>
  ({phone}: Guest) =>
    rate(phone, level)

async function holdMeter({phone, touch, pass}: Guest) {
  const [x, y] = await middleOf(phone.getByRole('slider'))
  await touch.down(1, x, y)
  await pass(16)
  await touch.move(1, x + 40, y)
  await pass(400)
}

/** Opens a toy, and leaves it at once. */
async function play({press, copy, lang}: Guest, toy: string) {
  await press(getActivityTitle(toy, lang))
  await press(copy.shell.footerEarly)
}

/** Goes from the first anger meter to the second. */
async function vent(guest: Guest) {
  await guest.press(guest.copy.directions.vent.title)
  await play(guest, 'bubbles')
  await guest.pass(1000) // until the stamp has shown
}

/** Goes from home through a whole round, with these ratings before and after it. */
const playRound = (before: number, after: number) => async (guest: Guest) => {
  await openMeter(guest)
  await rate(guest.phone, before)
  await vent(guest)
  await rate(guest.phone, after)
  await guest.pass(1500) // until the landing has played, or the round is saved
}

export default {
  round: {
    on: PHONE_NAMES,
    start,
    steps: {
      meter: openMeter,
      rated: rateAt(87),
      after: vent,
      'after, higher': rateAt(95),
      'after, lower': rateAt(62),
      landed: async guest => {
        await rate(guest.phone, 21)
        await guest.pass(1500)
      },
      'home, landed': ({press, copy}) => press(copy.after.done),
    },
  },
  'round, details': {
    on: BOTH,
    start,
    steps: {
      'finger on the meter': async guest => {
        await openMeter(guest)
        await holdMeter(guest)
      },
      'rated mild': async guest => {
        await guest.touch.up(1)
        await rate(guest.phone, 30)
      },
      'after, finger on the meter': async guest => {
        await vent(guest)
        await holdMeter(guest)
      },
      'after, hurt': async ({touch, press, copy}) => {
        await touch.up(1)
        await press(copy.after.moodAggrieved)
      },
      'directions again': ({press, copy}) => press(copy.after.pickMyself),
      landing: async guest => {
        await guest.goBack()
        await rate(guest.phone, 21)
      },
      'calm choices': async ({pass, press, copy}) => {
        await pass(1500)
        await press(copy.after.stayLonger)
      },
    },
  },
  'round, toys': {
    on: BOTH,
    steps: {
      vent: async guest => {
        await openMeter(guest)
        await guest.press(guest.copy.directions.vent.title)
      },
      'vent, further down': ({scroll}) => scroll(1000),
      distract: async ({goBack, press, copy}) => {
        await goBack()
        await press(copy.directions.distract.title)
      },
      'distract, further down': ({scroll}) => scroll(1000),
      'gentle stamp': guest => play(guest, 'channel'),
      stamp: async guest => {
        await guest.pass(1000)
        await guest.press(guest.copy.after.pickMyself)
        await guest.press(guest.copy.directions.vent.title)
        await play(guest, 'bubbles')
      },
    },
  },
  'round without a first score': {
    on: BOTH,
    steps: {
      after: async guest => {
        await openMeter(guest)
        await vent(guest)
      },
      rated: rateAt(62),
      'start told': ({press}) => press('80'),
      landed: async guest => {
        await guest.press('80')
        await rate(guest.phone, 21)
        await guest.pass(1500)
      },
    },
  },
  receipt: {
    on: PHONE_NAMES,
    steps: {
      empty: async guest => {
        await playRound(87, 62)(guest)
        await guest.press(getReceiptCopy(guest.lang).entry)
      },
      'opened again': async ({press, write, lang}) => {
        for (const {label} of receiptReasonTags(lang).slice(0, 3)) await press(label)
        await write('k')
        await press(getReceiptCopy(lang).save)
        await press(getReceiptCopy(lang).entrySaved)
      },
    },
  },
  'round, put away for hours': {
    on: PHONE_NAMES,
    start,
    steps: {
      home: async guest => {
        await playRound(87, 62)(guest)
        await guest.press(getReceiptCopy(guest.lang).entry)
        await guest.write('k')
        await guest.phone.sleepUntil('2026-05-21T12:00+08:00')
        await guest.pass(600)
      },
      log: async ({openTab, scroll}) => {
        await openTab(1)
        await scroll(1000)
      },
      receipt: ({press, lang}) => press(getReceiptCopy(lang).entry),
    },
  },
  'round, phone full': {
    on: BOTH,
    start,
    steps: {
      after: async guest => {
        await guest.phone.evaluate(fillPhone)
        await playRound(87, 62)(guest)
      },
      home: ({press, copy}) => press(copy.common.backHome),
    },
  },
} satisfies Record<string, Road>

/** Runs in the page: from now on, nothing can be stored. */
function fillPhone() {
  IDBObjectStore.prototype.put = () => {
    throw new DOMException('Full', 'QuotaExceededError')
  }
}
