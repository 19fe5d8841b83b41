import {expect, test} from 'vitest'
import {WHATS_NEW_ID} from '../src/root/whatsNew.ts'
import {fingers} from './fingers.ts'
import {openHome} from './openPhone.ts'
import {isShown, middleOf, PAUSE, readStored, tap} from './phone.ts'
import {rate} from './playRound.ts'

test('from home to the stored round: each knock counts at once, even with two thumbs', async () => {
  const phone = await openHome()
  await tap(phone, 'I’m about to crash out')
  await rate(phone, 70)
  await tap(phone, 'Change the channel first.')
  await tap(phone, 'Tap for Merit')

  const {x, y, width, height} = (await phone.getByRole('button', {name: 'TOCK'}).boundingBox())!
  const touch = await fingers(phone)
  await touch.down(1, x + width / 2, y + height / 2)
  expect(await phone.getByText('+1', {exact: true}).isVisible()).toBe(true)
  await touch.down(2, x + width / 3, y + height / 2)
  expect(await phone.getByText('+2', {exact: true}).isVisible()).toBe(true)
  await touch.up(1)
  await touch.up(2)

  await phone.pass(45_000)
  await phone.getByText('The temple is closed for today.').waitFor()
  await tap(phone, 'Done tapping, check again')
  await phone.pass(1300) // the stamp moment plays
  await rate(phone, 21)
  await phone.getByText('70 → 21').waitFor()
  await phone.pass(1400) // the landing moment plays
  await tap(phone, 'I’m good now')
  await phone.pass(50)
  expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([
    {initialAngerScore: 70, finalAngerScore: 21, activitiesPlayed: ['woodfish']},
  ])
})

test('without a time limit, a player who ends the round with a double tap still sees the result', async () => {
  const preferences = JSON.stringify({unlimitedPlay: true, whatsNewSeen: WHATS_NEW_ID})
  const phone = await openHome({stored: {'ombly:preferences': preferences}})
  await tap(phone, 'I’m about to crash out')
  await rate(phone, 70)
  await tap(phone, 'Change the channel first.')
  await tap(phone, 'Tap for Merit')
  const touch = await fingers(phone)
  const enough = await middleOf(phone.getByText('That’s enough', {exact: true}))
  await phone.pass(PAUSE)
  for (let i = 0; i < 2; i++) {
    await touch.down(1, ...enough)
    await phone.pass(50)
    await touch.up(1)
    await phone.pass(80)
  }
  expect(await isShown(phone, 'The temple is closed for today.')).toBe(true)
})
