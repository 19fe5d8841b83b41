import {expect, test} from 'vitest'
import {openHome, tap} from './phone.ts'
import {playToAfter, rate} from './playRound.ts'

test('a round is put on record with three reasons and a line, and the calendar shows them', async () => {
  const phone = await openHome()
  await playToAfter(phone)
  await rate(phone, 21)
  await phone.pass(1400) // the landing
  await tap(phone, '🧾 Receipt?')
  for (const reason of ['Left me on read', 'Dry replies', 'Silent treatment', 'Petty stuff'])
    await phone.getByText(reason, {exact: true}).tap({force: true})
  await phone.getByRole('textbox').fill('all I got  back was k')
  await phone.getByRole('textbox').press('Enter')
  expect(await phone.evaluate(() => document.activeElement?.tagName)).toBe('BODY')
  await tap(phone, 'Save receipt')
  await phone.getByText('🧾 Edit receipt').waitFor()
  await phone.pass(500)

  await tap(phone, 'I’m good now')
  await phone.getByText('That passed.').waitFor()
  await phone.pass(3000)
  await phone.getByRole('tab').nth(1).tap()
  await phone.pass(1200)
  const row = phone.getByText(/Left me on read,\s*Dry replies,\s*Silent treatment/).first()
  await row.waitFor()
  await phone.getByText('“all I got back was k”').first().waitFor()
  expect(await phone.getByText('Petty stuff').count()).toBe(0)
})
