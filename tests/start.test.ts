import {expect, inject, test} from 'vitest'
import {openHome, openPage, openPhone} from './openPhone.ts'
import {readStored, restart, startApp, tap, waitForHome, waitForText} from './phone.ts'
import {playToAfter, rate} from './playRound.ts'
import {pressForGood} from './press.ts'

test('a new phone: launch, consent, what’s new, home; erasing everything begins anew', async () => {
  let phone = await openPhone()
  await waitForText(phone, 'Agree')
  await phone.keyboard.press('Escape')
  await waitForText(phone, 'Close app')
  await phone.keyboard.press('Escape')
  await tap(phone, 'Agree')
  await phone.pass(300)
  expect(await phone.getByRole('dialog').count()).toBe(1) // the what's-new sheet
  await phone.keyboard.press('Escape')
  await phone.pass(500)
  expect(await phone.getByRole('dialog').count()).toBe(0)

  phone = await restart(phone)
  await waitForHome(phone)
  await phone.pass(500)
  expect(await phone.getByRole('dialog').count()).toBe(0)

  await tap(phone, 'Me')
  await tap(phone, 'Erase all local data')
  await pressForGood(phone, 'Yes, erase everything')
  await phone.getByRole('status').waitFor()
  phone = await restart(phone)
  await waitForText(phone, 'Agree')
})

test('the Tab key stays in the dialog, and comes back to home after it', async () => {
  const phone = await openPhone()
  await waitForText(phone, 'Agree')
  const reached = async () => {
    const places = new Set<string>()
    for (let i = 0; i < 12; i++) {
      await phone.keyboard.press('Tab')
      places.add(
        await phone.evaluate(() => {
          const focused = document.activeElement
          if (!focused || focused === document.body) return 'page'
          return focused.closest('[role=dialog]') ? 'dialog' : 'home'
        }),
      )
    }
    return places
  }
  expect(await reached()).not.toContain('home')
  await tap(phone, 'Agree')
  await phone.pass(300)
  await phone.keyboard.press('Escape') // the what's-new sheet
  await phone.pass(500)
  expect(await reached()).toContain('home')
})

test('killed in the middle of a save, the app keeps what was saved before', async () => {
  const old = Array.from({length: 300}, (_, i) => ({
    id: `old-${i}`,
    completedAt: '2026-05-01T09:00:00Z',
    activitiesPlayed: ['smash'],
    wasAggrieved: false,
  }))
  let phone = await openHome({stored: {'ombly:rescue-sessions': JSON.stringify(old)}})
  const stored = async () =>
    (await readStored(phone, 'ombly:rescue-sessions')) as {id: string; finalAngerScore?: number}[]
  await playToAfter(phone)
  await rate(phone, 40)
  await expect.poll(async () => (await stored())[0]?.finalAngerScore).toBe(40)

  await rate(phone, 21)
  phone = await restart(phone)
  await waitForHome(phone)
  const [round, ...others] = await stored()
  expect([40, 21]).toContain(round?.finalAngerScore)
  expect(others).toEqual(old)
})

test('home comes even if the logo can never be drawn', async () => {
  const page = await openPage()
  await page.addInitScript(() => {
    HTMLImageElement.prototype.decode = () => new Promise(() => {})
  })
  const phone = await startApp(page, inject('url'))
  await phone.pass(7000)
  await phone.getByText('Agree', {exact: true}).waitFor()
})
