import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openPhone} from './openPhone.ts'
import {button, press, write} from './press.ts'

test('a label of one’s own takes another’s place, and swipes tear labels off', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=tear'})
  await phone.pass(1500)
  const left = async () => Number((await phone.getByText(/^\d+$/).last().textContent())!)
  const before = await left()
  await press(phone, 'Write your own')
  await write(phone, 'Too loud')
  await press(phone, 'Slap it on')
  await phone.pass(600)
  expect(await left()).toBe(before)
  expect(await button(phone, 'One more').isVisible()).toBe(true)

  const touch = await fingers(phone)
  const {x, y, width, height} = (await phone.getByTestId('board').boundingBox())!
  const middle = [x + width / 2, y + height / 2] as const
  for (let swipe = 0; swipe < 24 && (await left()) > before - 2; swipe++) {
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
  expect(await left()).toBeLessThanOrEqual(before - 2)
})
