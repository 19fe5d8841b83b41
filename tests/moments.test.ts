import {expect, test} from 'vitest'
import {openHome} from './openPhone.ts'
import {tap, waitForHome} from './phone.ts'
import {playSmash, playToAfter, rate} from './playRound.ts'

test('the stamp ends by itself or by a tap, but not by a double tap on the button before', async () => {
  const phone = await openHome()
  const isOver = () => phone.getByText('Check again').isVisible()
  for (const text of ['I’m about to crash out', 'Let it out']) await tap(phone, text)
  await playSmash(phone)
  await phone.pass(150)
  await phone.getByRole('status').tap()
  await phone.pass(100)
  expect(await isOver()).toBe(false)
  await phone.getByRole('status').tap()
  await phone.pass(50)
  expect(await isOver()).toBe(true)
})

test('relief shows once for each activity, and blocks no button', async () => {
  const phone = await openHome()
  const sigh = phone.getByText('Phew')
  await playToAfter(phone)
  await rate(phone, 21)
  expect(await sigh.isVisible()).toBe(true)
  await phone.getByText('Mostly hurt').tap()
  await phone.getByRole('button', {name: 'Mostly hurt', pressed: true}).waitFor()
  await phone.pass(400)
  expect(await sigh.isVisible()).toBe(false)
  await rate(phone, 60)
  await rate(phone, 10)
  expect(await sigh.isVisible()).toBe(false)
})

test('the what’s-new sheet leads into the new room', async () => {
  const phone = await openHome({stored: {'ombly:preferences': '{}'}})
  await waitForHome(phone)
  await tap(phone, 'Go smash')
  expect(await phone.getByRole('dialog').count()).toBe(0)
  expect(await phone.getByText('Smash Room').isVisible()).toBe(true)
})
