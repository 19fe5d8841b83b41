import {expect, test} from 'vitest'
import {openHome} from './openPhone.ts'
import {isShown, middleOf, PAUSE, type PhonePage, readStored, tap} from './phone.ts'

const NOTE = {id: 'note', originalDraft: 'Always late', status: '保留', kind: 'note'}
const ROUND = {id: 'round', initialAngerScore: 87, finalAngerScore: 21, wasAggrieved: false}

const stored = {
  'ombly:message-hold-history': JSON.stringify([{...NOTE, savedAt: '2026-05-12T01:00:00.000Z'}]),
  'ombly:rescue-sessions': JSON.stringify([
    {...ROUND, completedAt: '2026-05-12T02:00:00.000Z', activitiesPlayed: ['smash']},
  ]),
}

async function openCalendar(phone: PhonePage) {
  await phone.getByRole('tab').nth(1).tap()
  await phone.pass(PAUSE)
}

const dayOf = (phone: PhonePage, label: RegExp) => phone.getByRole('button', {name: label})

/** Opacity of a day's stamp, from 0 to 1. Any box round the picture may make it fade. */
const stampShown = (phone: PhonePage, label: RegExp) =>
  dayOf(phone, label)
    .locator('img')
    .first()
    .evaluate(picture => {
      let shown = 1
      for (let box: Element | null = picture; box; box = box.parentElement)
        shown *= Number(getComputedStyle(box).opacity)
      return shown
    })

test('from 18:00 on a calm day can be marked sunny, once', async () => {
  const phone = await openHome({at: '2026-05-20T17:59:40+08:00'})
  await openCalendar(phone)
  const question = 'No drama so far today?'
  expect(await isShown(phone, question)).toBe(false)
  await phone.pass(30_000)
  expect(await isShown(phone, question)).toBe(true)
  const button = await middleOf(phone.getByRole('button', {name: 'No drama today'}))
  await phone.touchscreen.tap(...button)
  await phone.touchscreen.tap(...button)
  await phone.pass(20)
  expect(await stampShown(phone, /sunny day/)).toBe(1)
  await expect.poll(() => readStored(phone, 'ombly:sunny-days')).toEqual(['2026-05-20'])

  await phone.getByRole('button', {name: 'Poke the sun'}).tap()
  await phone.pass(2000)
  await phone.getByRole('button', {name: 'Poke the sun'}).tap()
  await phone.pass(2000)
  const answer = phone.locator('.text', {hasText: 'Sunny vibes only.'})
  expect(await answer.isVisible()).toBe(true)
  await phone.pass(700)
  expect(await answer.isVisible()).toBe(false)
})

test('an empty calendar goes back to the first month of the app', async () => {
  const phone = await openHome({at: '2026-03-20T09:00+08:00'})
  await openCalendar(phone)
  const back = phone.getByRole('button', {name: 'Previous month'})
  for (const month of ['February', 'January']) {
    expect(await back.isEnabled()).toBe(true)
    await back.tap()
    await phone.pass(200)
    expect(await isShown(phone, month)).toBe(true)
  }
  expect(await back.isEnabled()).toBe(false)
  await tap(phone, 'Back to this month')
  expect(await isShown(phone, 'March')).toBe(true)
})

test('a day’s stamp stays when the day is picked, and while one of its notes is smashed', async () => {
  const phone = await openHome({stored})
  await openCalendar(phone)
  const day = /12.*66/
  await dayOf(phone, day).tap()
  await phone.pass(20)
  expect(await stampShown(phone, day)).toBe(1)
  await phone.pass(PAUSE)
  await phone.getByText('Always late').tap()
  await phone.pass(PAUSE)
  await phone.getByRole('button', {name: 'Throw it on the pile'}).tap()
  const smash = phone.getByRole('button', {name: 'Go smash it'})
  while (!(await smash.isVisible())) await phone.pass(100)
  await phone.pass(PAUSE)
  await smash.tap()
  await phone.pass(PAUSE)
  for (const close of ['Leave this activity', 'Close']) {
    await phone.getByRole('button', {name: close}).tap()
    await phone.pass(PAUSE)
  }
  expect(await stampShown(phone, day)).toBe(1)
})
