import {waitForHome} from '../../../tests/phone.ts'
import {HELD} from '../angryWords.ts'
import {type Guest, ORDINARY_DAY, PHONE_NAMES, withSettings} from '../guest.ts'
import {BOTH, type Road} from '../road.ts'

const at = ORDINARY_DAY
const stay = async () => {}

const untilItThaws = {
  cooling: stay,
  thawed: async ({phone, pass}: Guest) => {
    await phone.sleepUntil('2026-05-21T10:00+08:00')
    await pass(100)
  },
}

export default {
  'first start': {
    on: PHONE_NAMES,
    start: {at, stored: {'ombly:privacy-consent': '', 'ombly:preferences': '{"sound":false}'}},
    steps: {
      consent: ({pass}) => pass(300),
      declined: ({press, copy}) => press(copy.consent.disagree),
      news: async ({press, copy, phone, pass}) => {
        await press(copy.consent.declineBack)
        // Found by its place, as the other button's text ends in the same word in some languages.
        await phone.getByRole('dialog').getByRole('button').first().tap()
        await pass(1200)
      },
    },
  },
  home: {on: PHONE_NAMES, start: {at}, steps: {fresh: stay}},
  'home, text in the box': {on: PHONE_NAMES, start: {at, stored: HELD}, steps: untilItThaws},
  'home, box always used': {
    on: BOTH,
    start: {at, stored: {...HELD, ...withSettings({cooldownEnabled: true})}},
    steps: untilItThaws,
  },
  'home, records damaged': {
    on: PHONE_NAMES,
    start: {at, stored: {'ombly:damaged-file': 'yes'}},
    steps: {told: stay},
  },
  'new version': {
    on: PHONE_NAMES,
    start: {at},
    steps: {
      home: async ({phone}) => {
        const json = {androidSite: {versionCode: 99, version: '1.5.0'}}
        await phone.route('**/version.json', route => route.fulfill({json}))
        await phone.reload()
        await waitForHome(phone)
      },
      mine: ({openTab}) => openTab(2),
    },
  },
  crash: {
    on: PHONE_NAMES,
    steps: {
      card: async ({press, phone, button, copy, pass}) => {
        await press(copy.home.primary)
        await phone.evaluate(breakViews)
        await button(copy.directions.vent.title).tap()
        await pass(600)
      },
    },
  },
} satisfies Record<string, Road>

/** Runs in the page: from now on, listing a direction's toys fails, and so the app crashes. */
function breakViews() {
  console.error = () => {}
  const {map} = Array.prototype
  Object.assign(Array.prototype, {
    map(this: unknown[], ...how: Parameters<typeof map>) {
      if (this.includes('smash')) throw new Error('Broken for a picture')
      return map.apply(this, how)
    },
  })
}
