import {expect, test} from 'vitest'
import {openPhone} from './openPhone.ts'

test('a surface shows its painted scene, and paints it again at another size', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Surface'})
  const colorAt = (x: number, y: number) =>
    phone
      .locator('canvas')
      .evaluate(
        (canvas: HTMLCanvasElement, at) => [
          ...canvas.getContext('2d')!.getImageData(at[0]! * 2, at[1]! * 2, 1, 1).data,
        ],
        [x, y],
      )
  const [white, grass] = [
    [255, 252, 244, 255],
    [95, 168, 69, 255],
  ]
  // The baked clouds lie at 24 and at 110 from the right.
  expect(await colorAt(60, 35)).toEqual(white)
  expect(await colorAt(320 - 64, 60)).toEqual(white)
  expect(await colorAt(307, 230)).toEqual(grass)
  await phone.locator('select').last().selectOption('400')
  await phone.pass(20)
  expect(await colorAt(400 - 64, 70)).toEqual(white)
})
