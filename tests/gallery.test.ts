import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openPhone} from './openPhone.ts'

test('two fingers drag, turn and stretch a thing', async () => {
  const phone = await openPhone({path: 'gallery.html?page=TwoFingers&bare'})
  const touch = await fingers(phone)
  const area = (await phone.getByTestId('drag').boundingBox())!
  const [x, y] = [area.x + 100, area.y + 60]
  await touch.down(1, x, y)
  await touch.move(1, x + 30, y)
  await touch.down(2, x + 130, y)
  await touch.move(2, x + 30, y + 50)
  await phone.pass(20)
  const thing = phone.getByTestId('drag').locator('.box')
  expect(await thing.getAttribute('style')).toContain(
    'translate(40px, 45px) rotate(90deg) scale(0.5, 0.5)',
  )
})
