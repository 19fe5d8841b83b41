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

test('the month is shared as a picture, or as a text when there can be none', async () => {
  const receipts = [9, 14, 20].map((hour, i) => {
    const completedAt = `2026-05-0${i + 2}T${`${hour}`.padStart(2, '0')}:00:00.000Z`
    const round = {completedAt, initialAngerScore: 87, finalAngerScore: 21, activitiesPlayed: []}
    return {id: `${i}`, savedAt: completedAt, reasons: ['ghosted'], round}
  })
  const phone = await openHome({stored: {'ombly:rage-receipts': JSON.stringify(receipts)}})
  await phone.getByRole('tab').nth(1).tap()
  await phone.pass(1200)
  await tap(phone, '🧾 May rage receipt →')
  await phone.getByText('How you came back down').first().waitFor()
  await phone.pass(600)
  await phone.evaluate(() => {
    const make = URL.createObjectURL
    URL.createObjectURL = (file: Blob) => {
      if (file.type === 'image/png')
        void createImageBitmap(file).then(({width, height}) => {
          document.title = `${width} x ${height}`
        })
      return make(file)
    }
    window.open = () => null
  })
  await tap(phone, 'Save as image')
  await expect.poll(() => phone.title(), {timeout: 5000}).toBe('1080 x 1440')
  await phone.pass(600)

  await phone.evaluate(() => {
    HTMLImageElement.prototype.decode = () => Promise.reject(new Error('No picture'))
  })
  await tap(phone, 'Save as image')
  await phone.getByText(/My May rage receipt: 3 receipts/).waitFor()
})
