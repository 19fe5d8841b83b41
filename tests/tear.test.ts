import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openPhone} from './openPhone.ts'
import {middleOf, type PhonePage, readToast} from './phone.ts'
import {button, press, write} from './press.ts'

/** How many labels are still on the toy. */
const left = async (phone: PhonePage) =>
  Number((await phone.getByText(/^\d+$/).last().textContent())!)

/** Keeps the text that is on the stage when it first appears. */
const LOOK = `new MutationObserver((_, look) => {
  const board = document.querySelector('[data-testid=board]')
  if (!board) return
  look.disconnect()
  window.first = board.parentElement.textContent
}).observe(document, {childList: true, subtree: true})`

test('the labels come with their stage, not after it, and stay in their place', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=tear', also: LOOK})
  const label = phone.getByText('Childish')
  const place = await middleOf(label)
  expect(await phone.evaluate('first')).toContain('Childish')
  for (let frame = 0; frame < 12; frame++) {
    await phone.pass(17)
    expect(await middleOf(label)).toEqual(place)
  }
})

test('a label that the user wrote takes another’s place, and swipes tear labels off', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=tear', height: 640})
  await phone.pass(1500)
  const before = await left(phone)
  await press(phone, 'Write your own')
  await write(phone, 'Too loud')
  await press(phone, 'Slap it on')
  expect(await left(phone)).toBe(before)
  await phone.pass(600) // the label flies there
  const more = (await button(phone, 'One more').boundingBox())!
  const slap = (await phone.getByText('SLAP').boundingBox())!
  expect(slap.x + slap.width).toBeLessThan(more.x) // or the button would cut the word

  const touch = await fingers(phone)
  const {x, y, width, height} = (await phone.getByTestId('board').boundingBox())!
  const middle = [x + width / 2, y + height / 2] as const
  for (let swipe = 0; swipe < 24 && (await left(phone)) > before - 2; swipe++) {
    const way = {x: Math.cos(swipe * 2.4), y: Math.sin(swipe * 2.4)}
    const reach = 10 + 5 * swipe
    const at = (far: number) => [middle[0] + way.x * far, middle[1] + way.y * far] as const
    await touch.down(1, ...at(-reach))
    for (let step = 1; step <= 8; step++) {
      await phone.pass(16)
      await touch.move(1, ...at(-reach + step * 32))
    }
    await touch.up(1)
    await phone.pass(250)
  }
  expect(await left(phone)).toBeLessThanOrEqual(before - 2)
})

test('a player who finds an edge, as told, rips labels off in one go', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=tear', height: 640})
  await phone.pass(7500)
  await phone.getByText('Find an edge. Rip it off.').waitFor() // it fades in by the browser's own clock
  const before = await left(phone)
  const touch = await fingers(phone)
  for (const word of ['Childish', 'Crybaby']) {
    const {x, y, width, height} = (await phone.getByText(word).boundingBox())!
    const isLeft = x < 100
    const edge = isLeft ? x + 22 : x + width - 22
    await touch.drag([edge, y + height / 2], [edge + (isLeft ? 200 : -200), y + height / 2])
    await phone.pass(100)
  }
  expect(await left(phone)).toBe(before - 2)
})

test('tape that is touched in the middle says where to begin', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=tear', height: 640})
  await phone.pass(1500)
  await phone.touchscreen.tap(...(await middleOf(phone.getByTestId('board'))))
  await phone.pass(50)
  expect(await readToast(phone)).toContain('Find the loose end.')
})

test('a player who only hears the toy is told what is left to do', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=tear', height: 640})
  await phone.pass(1500)
  const toy = phone.getByTestId('board')
  const names = new Set<string | null>()
  const clean = 'Peeled clean. Still the original.'
  for (let presses = 0; presses < 99 && !names.has(clean); presses++) {
    await toy.press('Enter')
    await phone.pass(1000)
    names.add(await toy.getAttribute('aria-label'))
  }
  expect([...names].slice(1)).toEqual(['One big pile', 'Windy', clean])
})

test('in a window that becomes taller, the storm blows down to its floor', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=tear', height: 740})
  await phone.pass(1500)
  await phone.setViewportSize({width: 360, height: 900})
  await phone.evaluate(() => drawn())
  await phone.pass(100)
  const stage = (await phone.getByTestId('board').boundingBox())!
  const storm = (await phone.locator('canvas').last().boundingBox())!
  expect(storm.y + storm.height).toBeCloseTo(stage.y + stage.height, 0)
})

test('in a split screen the toy takes all height there is, and its words can be read', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=tear', height: 400})
  await phone.pass(1500)
  const {height} = (await phone.getByText('Childish').boundingBox())!
  expect(height).toBeGreaterThan(14)
})
