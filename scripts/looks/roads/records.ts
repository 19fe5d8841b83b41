import {getAtlasCopy} from '../../../src/calendar/atlas/atlasCopy.ts'
import {getSunnyCopy} from '../../../src/calendar/sunnyCopy.ts'
import {getReceiptReportCopy} from '../../../src/copy/receiptCopy.ts'
import {type Guest, ORDINARY_DAY, PHONE_NAMES, withSettings} from '../guest.ts'
import {BOTH, CHINESE, type Road} from '../road.ts'
import {share} from '../share.ts'
import {usedUntil} from '../usedForAYear.ts'

/** A year of records, with a bit of everything on its last day. */
const year = {at: '2026-12-26T21:00+08:00', stored: usedUntil('2026-12-26')}

const openCalendar = ({openTab}: Guest) => openTab(1)
const openAtlas = async ({openTab, press, lang}: Guest) => {
  await openTab(2)
  await press(getAtlasCopy(lang).mineTitle)
}
const openEffects = async ({openTab, press, copy}: Guest) => {
  await openTab(2)
  await press(copy.mine.shortcuts[2]!.name)
}
const further =
  (by: number) =>
  ({scroll}: Guest) =>
    scroll(by)

const his = {...year, stored: {...year.stored, ...withSettings({homeMode: 'boy'})}}

export default {
  calendar: {
    on: PHONE_NAMES,
    start: year,
    steps: {month: openCalendar, day: further(1000)},
  },
  'calendar, nothing yet': {
    on: BOTH,
    start: {at: ORDINARY_DAY},
    steps: {
      month: openCalendar,
      'last month': ({press, copy}) => press(copy.calendar.prevMonth),
    },
  },
  'calendar, sunny day': {
    on: BOTH,
    start: {at: '2026-05-21T21:00+08:00'},
    steps: {
      'asked for': async guest => {
        await openCalendar(guest)
        await guest.scroll(1000)
      },
      marked: ({press, lang}) => press(getSunnyCopy(lang, false).button),
      'sun poked': ({press, lang}) => press(getSunnyCopy(lang, false).hint),
    },
  },
  'calendar, receipt': {
    on: BOTH,
    start: year,
    steps: {
      'opened again': async guest => {
        await openCalendar(guest)
        await guest.press('all I got was k')
      },
      'app left': ({phone}) => phone.evaluate(leaveApp),
    },
  },
  receipts: {
    on: PHONE_NAMES,
    start: year,
    steps: {
      month: async guest => {
        await openCalendar(guest)
        await guest.press(getReceiptReportCopy(guest.lang).entry(12))
      },
      shared: guest => share(guest, getReceiptReportCopy(guest.lang).save),
    },
  },
  award: {
    on: PHONE_NAMES,
    start: year,
    steps: {
      opened: async guest => {
        await openCalendar(guest)
        await guest.press(getSunnyCopy(guest.lang, false).entry(11, true))
      },
      shared: guest => share(guest, getSunnyCopy(guest.lang, false).save),
    },
  },
  effects: {on: PHONE_NAMES, start: year, steps: {top: openEffects}},
  'effects, nothing yet': {on: BOTH, steps: {top: openEffects}},
  atlas: {
    on: PHONE_NAMES,
    start: year,
    steps: {
      top: openAtlas,
      end: further(5000),
      officer: async ({scroll, phone, pass}) => {
        await scroll(-5000)
        await phone.getByRole('button').nth(1).tap()
        await pass(600)
      },
    },
  },
  'atlas, nothing yet': {
    on: BOTH,
    start: {at: ORDINARY_DAY},
    steps: {top: openAtlas},
  },
  'partner mode, records': {
    on: CHINESE,
    start: his,
    steps: {
      month: openCalendar,
      day: further(1000),
      award: ({press, lang}) => press(getSunnyCopy(lang, true).entry(11, true)),
      atlas: async guest => {
        await guest.goBack()
        await openAtlas(guest)
      },
    },
  },
  'tip jar': {
    on: BOTH,
    start: {path: 'page=TipJar'},
    steps: {
      menu: ({press, copy}) => press(copy.tip.cardTitle),
      thanks: async ({press, copy, pass}) => {
        await press(copy.tip.tiers.large.name)
        await pass(600)
      },
      failed: async ({press, copy, pass}) => {
        await press(copy.tip.thanksOk)
        await press('failed')
        await press(copy.tip.cardTitle)
        await press(copy.tip.tiers.small.name)
        await pass(600)
      },
    },
  },
} satisfies Record<string, Road>

/** Runs in the page: makes it believe that another app has come to the front. */
function leaveApp() {
  Object.defineProperty(document, 'hidden', {value: true})
  document.dispatchEvent(new Event('visibilitychange'))
}
