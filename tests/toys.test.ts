import type {Route} from 'playwright-core'
import {expect, inject, test} from 'vitest'
import {sampleRound} from '../src/testing.ts'
import {openPage} from './openPhone.ts'
import {
  isShown,
  openApp,
  PAUSE,
  readStored,
  tap,
  USED_BEFORE,
  waitForHome,
  waitForText,
} from './phone.ts'
import {rate} from './playRound.ts'

/** Opens the menu with the wooden fish in it. `serve` answers the request for that toy's code. */
async function openMenu(serve: (route: Route) => Promise<void>, also = '') {
  const page = await openPage()
  await page.route('**/WoodenFishActivity*.js', serve)
  const phone = await openApp(page, inject('url'), {stored: USED_BEFORE, also})
  await waitForHome(phone)
  await tap(phone, 'I’m about to crash out')
  await tap(phone, 'Change the channel first.')
  await phone.pass(PAUSE)
  return phone
}

test('a toy that is opened before its code has arrived shows its place, and starts as soon as it can', async () => {
  let arrive = () => {}
  const arrival = new Promise<void>(done => {
    arrive = done
  })
  const phone = await openMenu(async route => {
    await arrival
    await route.continue()
  })
  await phone.getByText('Tap for Merit').tap()
  await phone.getByTestId('arriving').waitFor({state: 'attached'})
  const title = phone.getByRole('heading', {name: 'Tap for Merit'})
  const before = await title.boundingBox()
  arrive()
  await phone.getByRole('button', {name: 'TOCK'}).tap()
  expect(await isShown(phone, '+1')).toBe(true)
  expect(await title.boundingBox()).toEqual(before)
})

test('a toy whose code can’t be loaded breaks only its own screen, and works the next time', async () => {
  let tries = 0
  // React logs what broke, which would fail the test.
  const phone = await openMenu(
    route => (tries++ < 2 ? route.abort('aborted') : route.continue()),
    'console.error = () => {}',
  )
  await expect.poll(() => tries).toBe(1)
  await tap(phone, 'Tap for Merit')
  await waitForText(phone, 'This screen got stuck.')
  await tap(phone, 'Back home')
  await waitForHome(phone)
  await tap(phone, 'I’m about to crash out')
  await tap(phone, 'Change the channel first.')
  await tap(phone, 'Tap for Merit')
  await phone.getByRole('button', {name: 'TOCK'}).waitFor()
})

/** Runs in the page. For the next 5 s no round gets stored. */
function holdWritesUp() {
  const {put} = IDBObjectStore.prototype
  const end = performance.now() + 5000
  IDBObjectStore.prototype.put = function (value, key) {
    const wait = () => {
      if (performance.now() < end) this.count().onsuccess = wait
    }
    if (key === 'ombly:rescue-sessions') wait()
    return put.call(this, value, key)
  }
}

test('a view that breaks while the phone is still writing costs nobody a round', async () => {
  const page = await openPage()
  await page.route('**/WoodenFishActivity*.js', route => route.abort('aborted'))
  const old = ['a', 'b', 'c'].map(id => sampleRound({id}))
  const stored = {...USED_BEFORE, 'ombly:rescue-sessions': JSON.stringify(old)}
  const phone = await openApp(page, inject('url'), {stored, also: 'console.error = () => {}'})
  await waitForHome(phone)
  for (const text of ['I’m about to crash out', 'Just comfort me', 'Your Majesty'])
    await tap(phone, text)
  await tap(phone, 'Done, check again')
  await phone.evaluate(holdWritesUp)
  await rate(phone, 40)
  for (const text of ['Let me pick', 'Change the channel first.', 'Tap for Merit'])
    await tap(phone, text)
  await waitForText(phone, 'This screen got stuck.')
  await tap(phone, 'Back home')
  await waitForHome(phone)
  await phone.pass(10_000)
  expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([
    {finalAngerScore: 40},
    ...old,
  ])
})
