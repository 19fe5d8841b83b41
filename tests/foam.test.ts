import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openPhone} from './openPhone.ts'

test('a finger wipes foam off, even if it was down before it got there', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Foam&bare'})
  const area = phone.getByLabel('foam')
  const {x, y, width, height} = (await area.boundingBox())!
  /** The share of the area that is covered with foam now. */
  const covered = async () => {
    await phone.waitForTimeout(100)
    return area.locator('canvas').evaluate((canvas: HTMLCanvasElement) => {
      const {width, height} = canvas
      const copy = new OffscreenCanvas(width, height).getContext('2d')!
      copy.drawImage(canvas, 0, 0)
      const {data} = copy.getImageData(0, 0, width, height)
      let full = 0
      for (let i = 3; i < data.length; i += 4) if (data[i]! > 200) full++
      return full / (width * height)
    })
  }
  const touch = await fingers(phone)

  await phone.pass(600)
  await expect.poll(covered).toBeGreaterThan(0.4)
  const landed = await covered()

  await phone.pass(600)
  await touch.down(1, x + width / 2, y - 3) // beside the foam
  await touch.move(1, x + width / 2, y + 100)
  await touch.move(1, x + width / 2, y + height - 100)
  await phone.pass(17)
  await expect.poll(covered).toBeLessThan(landed - 0.05)
  const wiped = await covered()

  await phone.pass(2000)
  expect(await covered()).toBeCloseTo(wiped, 3)
})
