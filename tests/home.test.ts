import {expect, test} from 'vitest'
import {openHome, waitForHome} from './phone.ts'

test('partner mode asks first, changes home and is still on at the next start', async () => {
  const phone = await openHome({locale: 'zh-CN'})
  const tap = async (text: string) => {
    const {x, y, width, height} = (await phone.getByText(text).boundingBox())!
    await phone.touchscreen.tap(x + width / 2, y + height / 2)
    await phone.pass(300)
  }
  const isShown = (text: string) => phone.getByText(text).isVisible()

  await tap('哄她版 →')
  await tap('不用，我就是气的那个')
  expect(await isShown('怎么了？又双叒')).toBe(false)

  await tap('哄她版 →')
  await tap('切过去看看')
  expect(await isShown('怎么了？又双叒')).toBe(true)
  expect(await isShown('来测点别的')).toBe(false)

  await phone.reload()
  await waitForHome(phone, 'zh')
  expect(await isShown('怎么了？又双叒')).toBe(true)
  await tap('← 默认版')
  expect(await isShown('来测点别的')).toBe(true)
})
