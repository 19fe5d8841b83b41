import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openHome, readStored, tap} from './phone.ts'
import {rate} from './playRound.ts'

test('from home to the stored round: each knock counts at once, also with two thumbs', async () => {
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
  await phone.pass(1300) // the stamp
  await rate(phone, 21)
  await phone.getByText('70 → 21').waitFor()
  await phone.pass(1400) // the landing
  await tap(phone, 'I’m good now')
  await phone.pass(50)
  expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([
    {initialAngerScore: 70, finalAngerScore: 21, activitiesPlayed: ['woodfish']},
  ])
})
