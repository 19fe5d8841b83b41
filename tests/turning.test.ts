import {expect, test} from 'vitest'
import {ACTIVITY_IDS} from '../src/ui/activities.ts'
import {fingers} from './fingers.ts'
import {FIRST_TOUCHES} from './firstTouches.ts'
import {openPhone} from './openPhone.ts'
import {middleOf, type PhonePage} from './phone.ts'
import {press} from './press.ts'

const UPRIGHT = {width: 360, height: 800}
const SPLIT = {width: 360, height: 400}
const TURNED = {width: 950, height: 600}

async function openToy(toy: string) {
  const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`, ...UPRIGHT})
  await phone.pass(1500)
  return {phone, touch: await fingers(phone)}
}

async function turn(phone: PhonePage, size: typeof UPRIGHT) {
  await phone.setViewportSize(size)
  await phone.pass(300)
}

/** Returns a function that says whether the play area is still the same element as now. */
async function watchPlay(phone: PhonePage) {
  const play = await phone.evaluateHandle(() =>
    [...document.querySelectorAll('#phone .app *')].find(
      element => getComputedStyle(element).touchAction === 'none',
    ),
  )
  return () => play.evaluate(play => play?.isConnected ?? true)
}

test.each(ACTIVITY_IDS)(
  'a round goes on when the screen is turned or split under two thumbs: %s',
  async toy => {
    const {phone, touch} = await openToy(toy)
    const isKept = await watchPlay(phone)
    await touch.down(2, 130, 300)
    await touch.down(3, 220, 420)
    for (const size of [SPLIT, TURNED, UPRIGHT]) {
      await touch.move(2, 150, 320)
      await turn(phone, size)
      await touch.move(3, 200, 350)
    }
    expect(await isKept()).toBe(true)
    await touch.up(2)
    await touch.up(3)
    await phone.pass(1000)
    const [answer, play] = FIRST_TOUCHES[toy]
    await play(phone, touch)
    await phone.pass(600)
    await phone.locator('#phone').getByText(answer).filter({visible: true}).first().waitFor()
  },
)

test('a thing in the hand goes back to its place when the screen is split', async () => {
  const {phone, touch} = await openToy('organize')
  const thing = phone.getByTestId('thing').first()
  const [x, y] = await middleOf(thing)
  await touch.down(1, x, y)
  await touch.move(1, x + 30, y + 60)
  await turn(phone, SPLIT)
  await phone.pass(600)
  const home = await middleOf(thing)
  await touch.move(1, x + 60, y + 20)
  await phone.pass(100)
  expect(await middleOf(thing)).toEqual(home)
  const next = await middleOf(phone.getByTestId('thing').nth(1))
  expect(Math.abs(home[1] - next[1])).toBeLessThan(15)
})

test('a cracked slab stays cracked', async () => {
  const {phone, touch} = await openToy('smash')
  await press(phone, 'That tone of voice')
  await press(phone, 'Smash this one')
  const slab = phone.getByRole('button', {name: 'That tone of voice'})
  const cracks = slab.locator('canvas')
  const countInk = () =>
    cracks.evaluate((canvas: HTMLCanvasElement) => {
      const {data} = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height)
      return data.filter((value, i) => i % 4 === 3 && value > 0).length
    })
  await cracks.waitFor()
  const [x, y] = await middleOf(slab)
  while (!(await countInk())) {
    await touch.down(1, x, y)
    await phone.pass(400)
    await touch.up(1)
    await phone.pass(400)
  }
  const before = await countInk()
  await turn(phone, SPLIT)
  expect(await countInk()).toBeGreaterThan(before / 3)
  await turn(phone, UPRIGHT)
  expect(await countInk()).toBeGreaterThan(before / 2)
})
