import {expect, test} from 'vitest'
import {openPhone} from './openPhone.ts'
import {PAUSE, waitForHome} from './phone.ts'
import {goBack, press} from './press.ts'

const SILENT = 'IDBObjectStore.prototype.get = () => ({})'

test.each([
  ['squish', '[data-part=under]'],
  ['smash', 'input, textarea'],
  ['retreat', '[data-testid=thought]'],
])('storage that never answers keeps nobody from %s', async (toy, thing) => {
  const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`, also: SILENT})
  await phone.pass(2500)
  expect(await phone.locator(thing).isVisible()).toBe(true)
})

test('while nothing can be read, the app asks for no consent, and no page says that nothing was stored', async () => {
  const phone = await openPhone({also: SILENT})
  await waitForHome(phone)
  await phone.pass(2000)
  expect(await phone.getByRole('dialog').count()).toBe(0)
  const said: string[] = []
  const read = async () => {
    await phone.pass(PAUSE)
    said.push((await phone.locator('#phone').innerText()).replace(/\s+/g, ' '))
  }
  await phone.getByRole('tab', {name: 'Log'}).tap()
  await read()
  await phone.getByRole('tab', {name: 'Me'}).tap()
  await read()
  for (const page of ['My mood notes', 'What works for you', 'Officer guide']) {
    await press(phone, page)
    await read()
    await goBack(phone)
  }
  for (const page of said) {
    expect(page).toContain('Couldn’t read')
    expect(page).not.toMatch(/\b0\b|nothing|no notes/i)
  }
})
