import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openPhone} from './phone.ts'

test('hard blows dent the wall, then open it: the sky shows, and stays', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Room&bare&open'})
  const touch = await fingers(phone)
  const spot = {x: 230, y: 180}
  /** How the two pictures of the wall, dents and holes, are painted there. Another thread does it, a moment later. */
  const painted = () =>
    phone.locator('canvas').evaluateAll(
      (canvases, {x, y}) =>
        canvases.map(element => {
          const canvas = element as HTMLCanvasElement
          const {left, top, width, height} = canvas.getBoundingClientRect()
          const copy = new OffscreenCanvas(1, 1).getContext('2d')!
          const at = [
            ((x - left) / width) * canvas.width,
            ((y - top) / height) * canvas.height,
          ] as const
          copy.drawImage(canvas, -Math.floor(at[0]), -Math.floor(at[1]))
          return [...copy.getImageData(0, 0, 1, 1).data]
        }),
      spot,
    )
  const strike = async () => {
    await touch.down(1, spot.x, spot.y)
    await phone.pass(720)
    await touch.up(1)
    await phone.pass(600)
  }

  expect(await painted()).toEqual([
    [0, 0, 0, 0],
    [0, 0, 0, 0],
  ])
  await strike()
  await expect.poll(async () => (await painted())[0]![3]).toBe(255)
  for (let i = 0; i < 9; i++) await strike()
  await expect
    .poll(async () => {
      const [red, , blue, alpha] = (await painted())[1]!
      return alpha === 255 && blue! > red! + 20
    })
    .toBe(true)
})
