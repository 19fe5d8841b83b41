import {expect, test} from 'vitest'
import {BIN_IDS, getObjectPool} from '../src/activities/organize/roundObjects.ts'
import {SCENE_IDS} from '../src/activities/packs/packs.ts'
import {WHATS_NEW_ID} from '../src/root/whatsNew.ts'
import {fingers} from './fingers.ts'
import {openHome, openPhone} from './openPhone.ts'
import {isShown, middleOf, PAUSE, type PhonePage, readStored, tap} from './phone.ts'
import {rate} from './playRound.ts'

async function openToy(title: string, stored?: Record<string, string>) {
  const phone = await openHome({stored})
  await tap(phone, 'I’m about to crash out')
  await rate(phone, 70)
  await tap(phone, 'Change the channel first.')
  await tap(phone, title)
  await phone.pass(100)
  return phone
}

test('ten answers, even hasty ones, lead to the seconds they took', async () => {
  const phone = await openToy('Brain, Change the Channel')
  const or = await middleOf(phone.getByText('or', {exact: true}))
  for (let answer = 1; answer <= 10; answer++) {
    await phone.pass(1700)
    for (const away of [60, 62]) {
      await phone.touchscreen.tap(or[0], or[1] + (answer % 2 ? away : -away))
      await phone.pass(40)
    }
    await phone.pass(260)
    expect(await isShown(phone, `${answer}/10`)).toBe(true)
  }
  expect(await isShown(phone, 'Your brain changed the channel for')).toBe(true)
  expect(await isShown(phone, '20')).toBe(true)
  await tap(phone, 'Done switching, check again')
  await phone.pass(1300) // the stamp moment plays
  await rate(phone, 21)
  await phone.getByText('70 → 21').waitFor()
  expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([
    {activitiesPlayed: ['channel']},
  ])
})

test('a player who finds the tenth thing with a double tap still sees the result', async () => {
  const phone = await openToy('Look Around')
  const found = await middleOf(phone.getByText('Found it', {exact: true}))
  await phone.pass(PAUSE)
  const findAll = async () => {
    for (let i = 0; i < 10; i++) {
      await phone.touchscreen.tap(...found)
      await phone.pass(160)
      await phone.touchscreen.tap(...found)
      await phone.pass(400)
    }
  }
  await findAll()
  const result = (seconds: number) =>
    isShown(phone, `About ${seconds} seconds where the real world had the wheel.`)
  expect(await result(60)).toBe(true)
  await tap(phone, 'Go again')
  await phone.pass(400)
  expect(await isShown(phone, '1/10')).toBe(true)
  await findAll()
  expect(await result(62)).toBe(true)
})

const MESS = 'gallery.html?page=Toy&bare&toy=organize'

/** Opens the tidying toy, and goes on to a mess with this thing in it. */
async function openMess(thing: string): Promise<PhonePage> {
  const phone = await openPhone({path: MESS})
  await phone.getByText('That’s enough').waitFor()
  while (!(await isShown(phone, thing))) {
    await tap(phone, 'That’s enough')
    await phone.pass(400)
  }
  return phone
}

test('a thing springs back from the wrong bin and stays in its own; the eighth brings the report', async () => {
  const phone = await openMess('Pen')
  const touch = await fingers(phone)
  const drag = async (thing: string, bin: string) => {
    const from = await middleOf(phone.getByRole('button', {name: thing, exact: true}))
    await touch.drag(from, await middleOf(phone.getByText(bin, {exact: true})))
    await phone.pass(1000)
  }
  const pen = phone.getByRole('button', {name: 'Pen', exact: true})
  const place = await middleOf(pen)
  await drag('Pen', 'Paper tray')
  expect(await middleOf(pen)).toEqual(place)
  expect(await isShown(phone, '0/8')).toBe(true)
  await drag('Pen', 'Pencil case')
  expect(await isShown(phone, '1/8')).toBe(true)

  const things = phone.getByTestId('thing')
  while (await things.count()) {
    const thing = (await things.first().getAttribute('aria-label'))!
    for (const bin of ['Pencil case', 'Paper tray', 'Little dish'])
      if (await phone.getByRole('button', {name: thing, exact: true}).count())
        await drag(thing, bin)
  }
  expect(await isShown(phone, 'Items back in place: 8')).toBe(true)
})

test('on a low screen, where the toy is shown smaller, a thing stays under its finger', async () => {
  const phone = await openPhone({path: MESS, width: 320, height: 568})
  const touch = await fingers(phone)
  const uppermost = phone.getByTestId('thing').last()
  const [x, y] = await middleOf(uppermost)
  await touch.down(1, x, y)
  await touch.move(1, x + 60, y + 80)
  await phone.pass(20)
  const [nowX, nowY] = await middleOf(uppermost)
  expect([nowX - x, nowY - y].map(Math.round)).toEqual([60, 80])
})

test('a player who ends an endless tidy-up with a double tap still sees the report', async () => {
  const preferences = JSON.stringify({unlimitedPlay: true, whatsNewSeen: WHATS_NEW_ID})
  const phone = await openToy('Tidy Something', {'ombly:preferences': preferences})
  await phone.getByTestId('thing').first().press('Enter')
  await phone.pass(400)
  expect(await isShown(phone, '1/8')).toBe(true)
  // A thing that a finger still holds at the end, and drops later, doesn't count.
  const touch = await fingers(phone)
  const held = phone.getByTestId('thing').last()
  const label = await held.getAttribute('aria-label')
  const bin = SCENE_IDS.flatMap(id => getObjectPool('en', id)).find(each => each.label === label)!
  const enough = await middleOf(phone.getByText('That’s enough', {exact: true}))
  await phone.pass(PAUSE)
  await touch.down(2, ...(await middleOf(held)))
  await touch.move(2, 60 + 120 * BIN_IDS.indexOf(bin.category), enough[1] - 100)
  for (let i = 0; i < 2; i++) {
    await touch.down(1, ...enough)
    await touch.up(1)
    await phone.pass(120)
  }
  await touch.up(2)
  await phone.pass(600)
  expect(await isShown(phone, 'Items back in place: 1')).toBe(true)
})
