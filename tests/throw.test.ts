import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openHome, openPhone} from './openPhone.ts'
import {isShown, middleOf, PAUSE, type PhonePage, readStored, tap} from './phone.ts'
import {rate} from './playRound.ts'
import {goBack} from './press.ts'

async function openThoughts(stored?: Record<string, string>) {
  const phone = await openHome({stored})
  await tap(phone, 'I’m about to crash out')
  await rate(phone, 70)
  await tap(phone, 'Let it out')
  await tap(phone, 'Bin That Thought')
  await phone.pass(PAUSE)
  return phone
}

const thoughtOn = (phone: PhonePage) => phone.getByTestId('thought')

test('a thought left alone must be crumpled first; the bag of a full bin is flung out, and the bin burps', async () => {
  const phone = await openThoughts()
  const touch = await fingers(phone)
  const [x, y] = await middleOf(thoughtOn(phone))
  const throwDown = () => touch.drag([x, y], [x, y + 120])

  await phone.pass(3000)
  await throwDown()
  await phone.pass(700)
  expect(await isShown(phone, 'Too big to fit')).toBe(true)
  expect(await isShown(phone, 'Crumple it!')).toBe(true)
  await touch.down(1, x, y)
  await phone.pass(400)
  await touch.move(1, x + 4, y + 6)
  await touch.up(1)
  await throwDown()
  await phone.pass(700)
  expect(await isShown(phone, '1')).toBe(true)

  for (let i = 0; i < 7; i++) {
    await throwDown()
    await phone.pass(700)
  }
  expect(await isShown(phone, 'Bin’s full')).toBe(true)
  expect(await isShown(phone, '7')).toBe(true)
  const hidesBag = await thoughtOn(phone).evaluate(({style}) => Number(style.zIndex) > 3)
  expect(hidesBag).toBe(false)
  const bag = phone.getByRole('button', {name: 'Fling the bag out'})
  const [bagX, bagY] = await middleOf(bag)
  // A thought that still bounces off the lid stays in front of the bin when a thumb takes the bag.
  await throwDown()
  await touch.down(2, bagX, bagY)
  expect(await thoughtOn(phone).evaluate(({style}) => Number(style.zIndex) > 3)).toBe(true)
  await touch.up(2)
  await phone.pass(700)
  // The next thought, which the other thumb already holds, stays in front of the bin, too.
  await touch.down(2, x, y)
  await touch.drag([bagX, bagY], [bagX, bagY - 90])
  expect(await thoughtOn(phone).evaluate(({style}) => Number(style.zIndex) > 3)).toBe(true)
  await touch.up(2)
  await phone.pass(600)
  expect(await bag.isVisible()).toBe(false)
  for (let i = 0; i < 3; i++) {
    await throwDown()
    await phone.pass(700)
  }
  expect(await isShown(phone, 'Stuffed')).toBe(true)

  await phone.pass(40_000)
  expect(await isShown(phone, 'Took out 1 bag')).toBe(true)
  await tap(phone, 'Done binning, check again')
})

test('a thought held while the app is put away is back in its place', async () => {
  const phone = await openThoughts()
  const touch = await fingers(phone)
  const [x, y] = await middleOf(thoughtOn(phone))
  await touch.down(1, x, y)
  await touch.move(1, x, y + 120)
  await phone.sleepUntil('2026-05-20T09:10+08:00')
  await phone.pass(600)
  expect((await middleOf(thoughtOn(phone)))[1]).toBeCloseTo(y, -1)
  await touch.up(1)
  await phone.pass(600)
  expect(await isShown(phone, '0')).toBe(true)
})

test('a thought falls into the bin, and not behind it', async () => {
  const phone = await openThoughts()
  const touch = await fingers(phone)
  const front = phone.getByText('BIN', {exact: true}).locator('..')
  const {x: left, width} = (await front.boundingBox())!
  const [x, y] = await middleOf(thoughtOn(phone))
  const [, bottom] = await middleOf(front)
  await touch.drag([x, y], [x + 60, bottom])
  const hidden = []
  while (!(await isShown(phone, '1'))) {
    const card = (await thoughtOn(phone).boundingBox())!
    const isBehind = await thoughtOn(phone).evaluate(({style}) => Number(style.zIndex) < 4)
    if (isBehind) hidden.push(Math.max(left - card.x, card.x + card.width - left - width))
    await phone.pass(16)
  }
  expect(hidden.length).toBeGreaterThan(3)
  expect(Math.max(...hidden)).toBeLessThan(4) // the thought is a little askew
})

test('a line written now is the next thought, and is added to the smash pile', async () => {
  const phone = await openThoughts()
  await tap(phone, '✎ Add yours')
  await phone.pass(PAUSE)
  const field = phone.getByRole('textbox')
  await field.fill('W'.repeat(60))
  expect(await field.inputValue()).toHaveLength(48)
  await field.fill('  The   printer ')
  await phone.getByRole('button', {name: 'Add it'}).tap()
  await phone.pass(50)
  await phone.keyboard.type('Her tone') // the keyboard stays up
  await tap(phone, 'Bin them')
  expect(await thoughtOn(phone).textContent()).toBe('The printer')
  await expect
    .poll(() => readStored(phone, 'ombly:smash-items'))
    .toMatchObject([{text: 'Her tone'}, {text: 'The printer', lang: 'en', smashCount: 0}])

  // A key can throw it, too.
  await phone.pass(500)
  await thoughtOn(phone).press('Enter')
  await phone.pass(600)
  expect(await isShown(phone, '1')).toBe(true)
})

test('after the back button has closed the sheet, leaving takes two presses again', async () => {
  const phone = await openThoughts()
  await goBack(phone)
  await tap(phone, '✎ Add yours')
  await goBack(phone)
  expect(await phone.getByRole('textbox').count()).toBe(0)
  await goBack(phone)
  expect(await thoughtOn(phone).isVisible()).toBe(true)
  await goBack(phone)
  expect(await isShown(phone, 'Bin That Thought')).toBe(true)
  expect(await thoughtOn(phone).count()).toBe(0)
})

test('saved lines can be picked at any speed, and the field that moves under the finger takes no tap', async () => {
  const texts = ['That meeting about the meeting again', 'Dave']
  const pile = texts.map(text => ({
    id: text,
    text,
    lang: 'en',
    createdAt: '2026-05-01T09:00:00.000Z',
    smashCount: 0,
  }))
  const phone = await openThoughts({'ombly:smash-items': JSON.stringify(pile)})
  await tap(phone, '✎ Add yours')
  await phone.pass(PAUSE)
  for (const text of texts) {
    await phone.getByRole('dialog').getByText(text).tap()
    await phone.pass(100)
  }
  expect(await isShown(phone, '2 / 5')).toBe(true)
})

test('a text may be too long while the keyboard composes, and is cut when that is done', async () => {
  const phone = await openThoughts()
  await tap(phone, '✎ Add yours')
  await phone.pass(PAUSE)
  const field = phone.getByRole('textbox')
  await field.fill('烦'.repeat(23))
  const keyboard = await phone.context().newCDPSession(phone)
  const text = 'zhen fan'
  await keyboard.send('Input.imeSetComposition', {text, selectionStart: 8, selectionEnd: 8})
  expect(await field.inputValue()).toBe('烦'.repeat(23) + text)
  await keyboard.send('Input.insertText', {text: '真烦'})
  expect(await field.inputValue()).toBe(`${'烦'.repeat(23)}真`)
})

test('pasted text becomes one line', async () => {
  const phone = await openThoughts()
  await tap(phone, '✎ Add yours')
  await phone.pass(PAUSE)
  await phone.getByRole('textbox').evaluate(field => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text', '他说\n随便')
    field.dispatchEvent(new ClipboardEvent('paste', {clipboardData, bubbles: true}))
  })
  expect(await phone.getByRole('textbox').inputValue()).toBe('他说随便')
})

test('a tablet that is turned loses no line that is being written', async () => {
  const path = 'gallery.html?page=Toy&bare&toy=retreat'
  const phone = await openPhone({path, width: 800, height: 1100})
  await tap(phone, '✎ Add yours')
  await phone.pass(PAUSE)
  await phone.getByRole('textbox').fill('The printer')
  await phone.getByRole('button', {name: 'Add it'}).tap()
  await phone.getByRole('textbox').fill('Her tone')
  await phone.setViewportSize({width: 1100, height: 800})
  await phone.pass(500)
  expect(await isShown(phone, 'The printer')).toBe(true)
  expect(await phone.getByRole('textbox').inputValue()).toBe('Her tone')
})
