import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openHome, openPhone} from './openPhone.ts'
import {isShown, type PhonePage, readStored, tap} from './phone.ts'
import {rate} from './playRound.ts'
import {press, write} from './press.ts'

/** Slashes across the whole board, at several heights, until enough cuts in a row bring a fever. */
async function slashToFever(phone: PhonePage) {
  const fever = phone.getByText(/on a roll|Slice away|Good timing/)
  const touch = await fingers(phone)
  const {x, y, width, height} = (await phone.getByTestId('board').boundingBox())!
  for (let i = 0; !(await fever.isVisible()); i++) {
    const at = y + height * (0.3 + 0.15 * (i % 4))
    await touch.down(1, x + 4, at)
    for (let way = 0.1; way < 1; way += 0.22) {
      await phone.pass(12)
      await touch.move(1, x + width * way, at)
    }
    await touch.up(1)
    await phone.pass(120)
  }
}

test('words are cut to pieces until it is quiet, and a line that the user wrote is stored', async () => {
  const phone = await openHome()
  await tap(phone, 'I’m about to crash out')
  await rate(phone, 87)
  await tap(phone, 'Let it out')
  await press(phone, 'Slice the Noise')
  await press(phone, '✎ Add yours')
  await write(phone, 'Always late')
  await press(phone, 'Cut it')
  await expect
    .poll(() => readStored(phone, 'ombly:smash-items'))
    .toMatchObject([{text: 'Always late'}])
  await phone.pass(1200)
  await slashToFever(phone)
  expect(Number(await phone.getByText(/^\d+$/).first().textContent())).toBeGreaterThanOrEqual(12)
  while (!(await isShown(phone, 'That’s better. Much quieter.'))) await phone.pass(800)
  await tap(phone, 'Done cutting, check again')
  await phone.pass(1300) // the stamp moment plays
  await rate(phone, 21)
  await phone.getByText('87 → 21').waitFor()
  expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([
    {activitiesPlayed: ['swat']},
  ])
  expect(await isShown(phone, 'Done cutting, check again')).toBe(false)
})

test('lines that are being written when the app is put away are there when it starts again', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=swat'})
  await press(phone, '✎ Add yours')
  await write(phone, 'Always late')
  await press(phone, 'Add it')
  await write(phone, 'Never sorry')
  await phone.evaluate(() => {
    Object.defineProperty(document, 'hidden', {value: true})
    document.dispatchEvent(new Event('visibilitychange'))
  })
  const kept = () => readStored(phone, 'ombly:lines-in-progress')
  await expect.poll(kept).toEqual(['Always late', 'Never sorry'])
  await phone.reload()
  await press(phone, '✎ Add yours')
  await phone.getByText('Never sorry').waitFor()
  await press(phone, 'Cut them')
  await expect.poll(kept).toEqual([])
})

test('a thumb that lifts doesn’t take the blade from the other one', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=swat'})
  const board = (await phone.getByTestId('board').boundingBox())!
  const touch = await fingers(phone)
  const [left, right, top] = [board.x + 60, board.x + board.width - 60, board.y + 100]
  await touch.down(1, left, top)
  await touch.down(2, right, top)
  for (let way = 20; way <= 60; way += 20) {
    await phone.pass(12)
    await touch.move(1, left, top + way)
    await touch.move(2, right, top + way)
  }
  await touch.up(1)
  await phone.pass(12)
  await touch.move(2, right, top + 80)
  const blades = await phone.locator('[data-testid=board]').evaluate(element =>
    Array.from(element.previousElementSibling!.querySelectorAll('g'), blade => {
      const {x, height} = blade.getBBox()
      return {x, height: Math.round(height)}
    }).filter(({height}) => height > 0),
  )
  expect(blades.map(({height}) => height)).toEqual([60, 80])
  expect(blades[1]!.x).toBeGreaterThan(board.width / 2)
})

test('a slash that begins on the counters above the board cuts, too', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=swat'})
  const touch = await fingers(phone)
  const {x, y, width, height} = (await phone.getByTestId('board').boundingBox())!
  const sliced = () => phone.getByText('Sliced').locator('..').textContent()
  const before = await sliced()
  for (let slash = 0; slash < 20 && (await sliced()) === before; slash++) {
    await phone.pass(200)
    const across = x + width * (0.2 + 0.15 * (slash % 5))
    await touch.down(1, across, y - 50)
    for (let way = -30; way < height; way += way < 20 ? 10 : 60) {
      await phone.pass(8)
      await touch.move(1, across, y + way)
    }
    await touch.up(1)
  }
  expect(await sliced()).not.toBe(before)
})
