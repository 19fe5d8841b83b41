import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openHome, openPhone} from './openPhone.ts'
import {isShown, middleOf, PAUSE, readStored, tap, waitForText} from './phone.ts'
import {rate} from './playRound.ts'
import {press, write} from './press.ts'

const LINE = 'He chews with his mouth open'

test('a written line is smashed to pieces, then its room; the pile remembers', async () => {
  const phone = await openHome()
  const openRoom = async () => {
    await tap(phone, 'I’m about to crash out')
    await rate(phone, 90)
    await tap(phone, 'Let it out')
    await tap(phone, 'Smash Room')
  }
  await openRoom()
  await phone.getByLabel('What are we smashing today?').fill(LINE)
  const touch = await fingers(phone)
  const submit = await middleOf(phone.getByText('Smash this one'))
  await phone.pass(PAUSE)
  await touch.down(1, ...submit)
  await touch.up(1)
  const slab = phone.getByRole('button', {name: LINE})
  await slab.waitFor()
  // A nervous second tap lands on "That’s enough".
  await touch.down(1, ...submit)
  await touch.up(1)
  await phone.pass(500)

  const {x, y, width, height} = (await slab.boundingBox())!
  // A player who hammers on has the finger down again as the slab bursts, and pulls the view down with it.
  for (let blow = 0; await slab.isVisible(); blow++) {
    expect(blow).toBeLessThan(12)
    if (blow) await touch.up(1)
    await touch.down(1, x + width * (0.2 + 0.15 * (blow % 5)), y + height / 2)
    await phone.pass(1020)
  }
  await phone.pass(600)
  expect(await isShown(phone, 'Smashed. No refunds.')).toBe(true)

  for (let way = 0; way <= 200; way += 20) {
    await touch.move(1, x + width / 2, y + height / 2 + way)
    await phone.pass(16)
  }
  await touch.up(1)
  await phone.pass(1500)
  await tap(phone, 'That’s enough')
  await tap(phone, 'I’m good now')
  await phone.pass(1300) // the stamp moment plays
  await rate(phone, 20)
  await phone.pass(1400) // the landing moment plays
  await tap(phone, 'I’m good now')
  await phone.pass(500)
  expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([
    {initialAngerScore: 90, finalAngerScore: 20, activitiesPlayed: ['smash']},
  ])

  await openRoom()
  await waitForText(phone, LINE)
  expect(await isShown(phone, 'Smashed 1×')).toBe(true)
})

test('the hammer is over a finger that strikes again at once, wherever the last blow has thrown the slab', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=smash'})
  await write(phone, LINE)
  await press(phone, 'Smash this one')
  await phone.pass(1000)
  const [x, y] = await middleOf(phone.getByRole('button', {name: LINE}))
  const touch = await fingers(phone)
  const hammer = phone.locator('svg[viewBox^="-53 -159"]').last()
  const places = []
  for (const wait of [2000, 30, 60, 90]) {
    await phone.pass(wait)
    await touch.down(1, x - 50, y)
    await phone.pass(600)
    places.push((await hammer.boundingBox())!)
    await touch.up(1)
    await phone.pass(50)
  }
  for (const place of places) {
    expect(place.x).toBeCloseTo(places[0]!.x, 0)
    expect(place.y).toBeCloseTo(places[0]!.y, 0)
  }
})

test('the letters of the first line are ready to fly before its first blow, or the wall would be empty for a moment', async () => {
  const also = `window.ready = 0
    const {postMessage} = Worker.prototype
    Worker.prototype.postMessage = function (order, lent) {
      if (order.news?.letters) ready++
      postMessage.call(this, order, lent)
    }`
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=smash', also})
  await write(phone, LINE)
  await press(phone, 'Smash this one')
  await phone.getByRole('button', {name: LINE}).waitFor()
  await phone.pass(500)
  expect(await phone.evaluate('ready')).toBe(1)
})

test('a line in the form is kept while the app is put away, until it is smashed', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=smash'})
  await write(phone, 'Late again')
  await phone.sleepUntil('2026-05-20T09:05+08:00')
  const kept = () => readStored(phone, 'ombly:lines-in-progress')
  await expect.poll(kept).toEqual(['Late again'])
  await phone.reload()
  await phone.getByRole('textbox').waitFor()
  await expect.poll(() => phone.getByRole('textbox').inputValue()).toBe('Late again')
  await press(phone, 'Smash this one')
  await expect.poll(kept).toEqual([])
})

test('nervous taps delete one line, and smash none', async () => {
  const lines = ['One', 'Two', 'Three'].map(text => ({
    id: text,
    text,
    createdAt: '2026-05-01',
    smashCount: 0,
  }))
  const phone = await openHome({stored: {'ombly:smash-items': JSON.stringify(lines)}})
  await tap(phone, 'I’m about to crash out')
  await tap(phone, 'Let it out')
  await tap(phone, 'Smash Room')
  const touch = await fingers(phone)
  const tapTwice = async (x: number, y: number, until: () => Promise<void>) => {
    await phone.pass(PAUSE)
    await touch.down(1, x, y)
    await touch.up(1)
    await until()
    await phone.pass(100)
    await touch.down(1, x, y)
    await touch.up(1)
    await phone.pass(50)
  }
  const remove = phone.getByRole('button', {name: 'Delete “One”'})
  await remove.waitFor()
  await phone.pass(200) // a button that deletes must have been in sight for longer
  const place = await middleOf(remove)
  await tapTwice(...place, () => remove.waitFor({state: 'detached'}))
  for (let more = 0; more < 3; more++) {
    await phone.pass(350)
    await phone.touchscreen.tap(...place)
  }
  expect(await readStored(phone, 'ombly:smash-items')).toMatchObject([{id: 'Two'}, {id: 'Three'}])

  await tap(phone, 'Write a new one')
  const back = phone.getByText('← Pick one off the pile')
  await tapTwice(...(await middleOf(back)), () => back.waitFor({state: 'detached'}))
  expect(await isShown(phone, 'My pile')).toBe(true)
})
