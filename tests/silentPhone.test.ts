import {expect, test} from 'vitest'
import {openPhone} from './openPhone.ts'

test.each([
  ['squish', '[data-part=under]'],
  ['smash', 'input, textarea'],
  ['retreat', '[data-testid=thought]'],
])('a phone that never answers keeps nobody from %s', async (toy, thing) => {
  const phone = await openPhone({
    path: `gallery.html?page=Toy&bare&toy=${toy}`,
    also: 'IDBObjectStore.prototype.get = () => ({})',
  })
  await phone.pass(2500)
  expect(await phone.locator(thing).isVisible()).toBe(true)
})
