import {beforeEach, expect, test} from 'vitest'
import {putTestPhone, type TestPhone} from '../platform/testPhone.ts'
import {settle} from '../testing.ts'
import {rememberHant} from '../text/hant.ts'
import {
  chooseLanguage,
  openFeedback,
  toggleBoyMode,
  toggleCooldown,
  toggleHaptics,
  toggleSound,
  toggleUnlimited,
} from './settings.ts'
import {resetRoot, root} from './state.ts'

const KEY = 'ombly:preferences'
const STORED = {
  homeMode: 'girl',
  language: 'zh',
  sound: false,
  haptics: false,
  cooldownEnabled: true,
  unlimitedPlay: true,
  whatsNewSeen: '1.0.0',
}

let phone: TestPhone

beforeEach(() => {
  phone = putTestPhone({[KEY]: STORED})
  resetRoot()
})

test.each([
  ['sound', toggleSound, {sound: false}],
  ['haptics', toggleHaptics, {haptics: false}],
  ['unlimited play', toggleUnlimited, {unlimitedPlay: true}],
  ['the cooldown box', toggleCooldown, {cooldownEnabled: true}],
  ['the language', () => chooseLanguage('zhHant'), {language: 'zhHant'}],
])('only %s is stored, as the rest may not have been read', async (_, change, written) => {
  change()
  await settle()
  expect(phone.writes.filter(key => key === KEY)).toHaveLength(1)
  expect(JSON.parse(phone.stored.get(KEY)!)).toMatchObject({...STORED, ...written})
})

test('the haptics switch is felt when it is turned off and when it is turned on', () => {
  toggleHaptics()
  toggleCooldown()
  toggleHaptics()
  expect(phone.haptics).toHaveLength(2)
})

test('another language hides partner mode without forgetting it', () => {
  chooseLanguage('zh')
  toggleBoyMode()
  chooseLanguage('en')
  chooseLanguage('en')
  expect(root.getState().boyModeChosen).toBe(true)
  expect(phone.haptics).toHaveLength(2)
})

test('without a mail app the address is shown', () => {
  phone.failServices = true
  openFeedback()
  expect(phone.opened[0]).toMatch(/^mailto:\S+@\S+\?subject=Ombly%20feedback%20v[\d.]+$/)
  expect(root.getState().mineNote).toContain('@')
})

test('the subject of a mail is in Traditional Chinese if the app is', () => {
  chooseLanguage('zhHant')
  rememberHant(true)
  openFeedback()
  rememberHant(false)
  expect(decodeURIComponent(phone.opened[0]!)).toContain('意見回饋')
})
