import {expect, inject, test} from 'vitest'
import {getKitchenCopy} from '../src/activities/cooking/kitchenCopy.ts'
import {BOARD, HANDLE, kitchenLayout, WOK} from '../src/activities/cooking/world.ts'
import {fingers} from './fingers.ts'
import {openPage, openPhone} from './openPhone.ts'
import {isShown, openApp, type PhonePage, tap, waitForText} from './phone.ts'
import {press, write} from './press.ts'

type Place = readonly [x: number, y: number]

const TOY = 'gallery.html?page=Toy&bare&toy=swat'
const openToy = (size = {}) => openPhone({path: TOY, ...size})

/** Skips the words that are cut first. */
async function openKitchen(phone: PhonePage, {skip, dishesLabel} = getKitchenCopy('en')) {
  await tap(phone, skip)
  expect(await isShown(phone, '0s')).toBe(true)
  expect(await isShown(phone, dishesLabel)).toBe(false) // or the way down to the kitchen was skipped, too
  await phone.pass(2600) // the way down, and until the vegetables have fallen in
  return findHand(phone)
}

/** Places are in the kitchen's own units. */
async function findHand(phone: PhonePage) {
  const {x, y, width, height} = (await phone.getByTestId('board').boundingBox())!
  const {K, ox, oy} = kitchenLayout(width, height)
  const placeOf = ([left, top]: Place) => [x + ox + left * K, y + oy + top * K] as const
  const touch = await fingers(phone)

  /** One touch, with a step every 16 ms. */
  const swipe = async (first: Place, ...way: Place[]) => {
    await touch.down(1, ...placeOf(first))
    for (const place of way) {
      await phone.pass(16)
      await touch.move(1, ...placeOf(place))
    }
    await touch.up(1)
  }
  const flick = async () => {
    await swipe([WOK.x, WOK.y], [WOK.x, WOK.y - 40], [WOK.x, WOK.y - 80])
    await phone.pass(1100)
  }
  return {
    touch,
    placeOf,
    swipe,
    flick,
    async cook() {
      const [x, y] = [HANDLE.x + HANDLE.w / 2, HANDLE.y + HANDLE.h / 2]
      await swipe([x, y], [x, y + 60], [x, y + 110])
      await phone.pass(2500)
      for (let i = 0; i < 3; i++) await flick()
    },
    /** How much of an area is as dark as ink, from 0 to 1. Another thread paints it, a moment later. */
    inkAt: ([left, top]: Place, wide: number, high: number) =>
      phone
        .locator('canvas')
        .first()
        .evaluate(
          (canvas, [x, y, w, h]) => {
            const copy = new OffscreenCanvas(w!, h!).getContext('2d')!
            copy.drawImage(canvas as HTMLCanvasElement, -x!, -y!)
            const {data} = copy.getImageData(0, 0, w!, h!)
            return data.filter((green, i) => i % 4 === 1 && green < 60).length / (w! * h!)
          },
          [ox + left * K, oy + top * K, wide * K, high * K].map(length => Math.round(2 * length)),
        ),
  }
}

test('bottles are labelled in the app’s own font, however late that loads', async () => {
  const ink: number[] = []
  for (const late of [0, 4000]) {
    const page = await openPage()
    await page.route('**/*ko-900*', async route => {
      await new Promise(done => setTimeout(done, late))
      await route.continue()
    })
    const phone = await openApp(page, inject('url'), {path: `${TOY}&lang=ko`})
    const {inkAt} = await openKitchen(phone, getKitchenCopy('ko'))
    const readSalt = () => inkAt([313, 66], 34, 5)
    await expect.poll(readSalt).toBeGreaterThan(0.05)
    ink.push(await readSalt())
  }
  expect(ink[1]).toBeCloseTo(ink[0]!, 2)
})

test('praise for the last cuts doesn’t stay over the kitchen', async () => {
  const phone = await openToy()
  const {swipe} = await findHand(phone)
  const praise = phone.getByText(/^×\d+$/)
  while (!(await praise.isVisible())) {
    await phone.pass(300)
    for (const y of [200, 300, 400]) await swipe([0, y], [120, y], [240, y], [360, y])
  }
  await tap(phone, 'Skip to kitchen')
  expect(await praise.isVisible()).toBe(false)
})

test('a line that the user wrote is on a vegetable; three flicks cook it, and the fourth serves it', async () => {
  const phone = await openToy()
  await press(phone, '✎ Add yours')
  await write(phone, 'Always late')
  await press(phone, 'Cut it')
  const {swipe, cook, flick, inkAt} = await openKitchen(phone)
  const letters = () => inkAt([130, 148], 90, 26)
  await expect.poll(letters).toBeGreaterThan(0.05)
  const middle = BOARD.x + BOARD.w / 2
  await swipe([middle, BOARD.y], [middle, BOARD.y + 60], [middle, BOARD.y + 130])
  await phone.pass(500)
  await cook()
  expect(await isShown(phone, 'Order up.')).toBe(false)
  await flick()
  await waitForText(phone, 'Order up.')
  await waitForText(phone, 'Stir-fried · Always late')
})

test('food that nobody serves goes up in smoke; once it is tipped out, the next meal is as good as any', async () => {
  const phone = await openToy()
  const {swipe, cook, flick} = await openKitchen(phone)
  await cook()
  await waitForText(phone, 'Up in smoke.')
  await waitForText(phone, 'All gone. Tap the wok to dump it.')
  await swipe([WOK.x, WOK.y])
  await phone.pass(3000)
  await cook()
  await flick()
  await waitForText(phone, 'Order up.')
})

test.each([
  {width: 320, height: 640},
  {width: 360, height: 720},
  {width: 360, height: 800},
])('the longest hint stays above the counter, as large as the others: %j', async size => {
  const phone = await openToy(size)
  const {cook, placeOf} = await openKitchen(phone)
  const sizeOf = (text: string) =>
    phone
      .locator('#phone')
      .getByText(text)
      .evaluate(hint => getComputedStyle(hint).fontSize)
  await waitForText(phone, 'Chop it. Hold to smash.')
  const usual = await sizeOf('Hold to smash.')
  await cook()
  const hint = phone.locator('#phone').getByText('Or let it burn.')
  while (!(await hint.isVisible())) await phone.pass(100)
  const {y, height} = (await hint.boundingBox())!
  expect(y + height).toBeLessThan(placeOf([0, 72])[1])
  expect(await sizeOf('Or let it burn.')).toBe(usual)
})

test('salt gets its remark at the third shake', async () => {
  const phone = await openToy()
  const {touch, placeOf} = await openKitchen(phone)
  const [left, right, high] = [100, 130, 390]
  await touch.down(1, ...placeOf([330, 65]))
  for (const place of [
    [left, 120],
    [left, high],
  ] as const) {
    await phone.pass(16)
    await touch.move(1, ...placeOf(place))
  }
  await phone.pass(400) // the shaker turns over
  const tasted = []
  for (const x of [right, left, right, left]) {
    await touch.move(1, ...placeOf([x, high]))
    await phone.pass(100)
    tasted.push(await isShown(phone, 'Salt in the wound.'))
  }
  expect(tasted).toEqual([false, false, false, true]) // the first move only begins a shake
})

test('when the time is up, the kitchen asks for a pull, and opens', async () => {
  const phone = await openToy()
  await phone.pass(29_500)
  const {swipe} = await findHand(phone)
  const pull = () => swipe([180, 150], [180, 200], [180, 250], [180, 300])
  await phone.pass(1000)
  await pull() // too early: the words are still there
  await phone.pass(1100)
  expect(await isShown(phone, 'Pull down. There’s more.')).toBe(true)
  await pull()
  await phone.pass(800)
  expect(await isShown(phone, 'Cooked')).toBe(true)
})

test('with reduced motion the kitchen opens at once', async () => {
  const phone = await openToy()
  await phone.emulateMedia({reducedMotion: 'reduce'})
  await tap(phone, 'Skip to kitchen')
  await phone.pass(50)
  expect(await isShown(phone, 'Cooked')).toBe(true)
})
