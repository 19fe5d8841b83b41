import {expect, test} from 'vitest'
import {getCopy} from '../src/copy/language.ts'
import {openHome} from './openPhone.ts'
import {isShown, PAUSE, type PhonePage, readStored, USED_BEFORE, waitForText} from './phone.ts'
import {button, press, write} from './press.ts'

const {hold, cooldown, settings} = getCopy('zh')
const WORDS = '我也等了两个小时。'

const openPartner = (locale = 'zh-CN') =>
  openHome({
    width: 360,
    height: 640,
    locale,
    stored: {
      'ombly:preferences': JSON.stringify({
        ...JSON.parse(USED_BEFORE['ombly:preferences']),
        homeMode: 'boy',
      }),
    },
  })

async function vent(phone: PhonePage, toy: string, enough = '差不多了') {
  await press(phone, toy)
  await phone.pass(20_000)
  await press(phone, enough)
  await button(phone, '去哄她').waitFor()
}

test.each([
  ['zh-CN', '我真的气死了', '不行，我现在真的气', '怒气泡泡', '知道了，我去说', '回首页'],
  ['zh-TW', '我真的氣死了', '不行，我現在真的氣', '怒氣泡泡', '知道了，我去說', '回首頁'],
])('he vents, reads up and goes to talk: %s', async (locale, angry, cool, toy, ready, home) => {
  const phone = await openPartner(locale)
  await press(phone, angry)
  await press(phone, cool)
  await vent(phone, toy)
  for (const text of ['去哄她', ready, home]) await press(phone, text)
  expect(await button(phone, angry).isVisible()).toBe(true)
  expect(await readStored(phone, 'ombly:vent-sessions')).toMatchObject([
    {activitiesPlayed: ['bubbles']},
  ])
})

test('what he writes down instead is in the calendar', async () => {
  const phone = await openPartner()
  for (const text of ['我真的气死了', '我也很委屈啊', '把委屈写下来']) await press(phone, text)
  await write(phone, WORDS)
  await press(phone, hold.submitNoteLogBoy)
  await press(phone, hold.loggedToCalendarBoy)
  expect(await phone.getByText(WORDS).last().isVisible()).toBe(true)
})

test('a text from the box lists each toy he played from there, once', async () => {
  const phone = await openPartner()
  for (const text of ['我真的气死了', '我也很委屈啊', '把委屈写下来']) await press(phone, text)
  await write(phone, WORDS)
  await press(phone, hold.cooldownHints[5])
  await press(phone, hold.submitNoteFreeze(5))
  await press(phone, cooldown.goCoolOff)
  await vent(phone, '怒气泡泡')
  for (const toy of ['敲木鱼', '怒气泡泡']) {
    await press(phone, '再来一个')
    await vent(phone, toy)
  }
  await press(phone, '回首页')
  await press(phone, '冷静箱里还压着一条')
  await press(phone, cooldown.goCoolOff)
  await phone.pass(300_000) // the text thaws meanwhile
  for (const text of ['返回', cooldown.forgetIt, cooldown.keepAsMemory]) await press(phone, text)
  await button(phone, '我真的气死了').waitFor()
  expect(await readStored(phone, 'ombly:message-hold-history')).toMatchObject([
    {originalDraft: WORDS, activitiesPlayedDuringCooldown: ['bubbles', 'woodfish']},
  ])
})

test('the guide leads back to his own page; the mode is there in Chinese only', async () => {
  const phone = await openPartner()
  await phone.getByRole('tab').nth(2).tap()
  await phone.pass(PAUSE)
  expect(await phone.locator('[role=button][aria-description]').count()).toBe(4)
  expect(await isShown(phone, '0 / 5')).toBe(true)
  await press(phone, '去哄她')
  await press(phone, '返回')
  await press(phone, 'English')
  expect(await isShown(phone, 'What works for you')).toBe(true)
  expect(await isShown(phone, settings.modeBoy)).toBe(false)
  await press(phone, '繁體')
  await waitForText(phone, '去哄她')
})
