import {expect, test} from 'vitest'
import {openHome} from './openPhone.ts'
import {isShown, readStored, tap, waitForHome} from './phone.ts'
import {playRound} from './playRound.ts'

test('partner mode asks first, changes home and is still on at the next start', async () => {
  const phone = await openHome({locale: 'zh-CN'})
  const press = async (text: string) => {
    await tap(phone, text)
    await phone.pass(300) // a dialog comes or goes
  }
  const inPartnerMode = () => isShown(phone, '怎么了？又双叒')

  await press('哄她版 →')
  await press('不用，我就是气的那个')
  expect(await inPartnerMode()).toBe(false)

  await press('哄她版 →')
  await press('切过去看看')
  expect(await inPartnerMode()).toBe(true)
  expect(await isShown(phone, 'Ombly？来测点别的')).toBe(false)

  await phone.reload()
  await waitForHome(phone)
  expect(await inPartnerMode()).toBe(true)
  await press('← 默认版')
  expect(await isShown(phone, 'Ombly？来测点别的')).toBe(true)
})

test('home warns when the phone can’t store anything, until it can again', async () => {
  const phone = await openHome()
  await phone.evaluate(() => {
    const {put} = IDBObjectStore.prototype
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('Full', 'QuotaExceededError')
    }
    addEventListener('room', () => Object.assign(IDBObjectStore.prototype, {put}))
  })
  await playRound(phone)
  const warning = phone.getByText('That didn’t')
  await warning.waitFor()
  await phone.evaluate(() => {
    dispatchEvent(new Event('room'))
    document.dispatchEvent(new Event('visibilitychange')) // the user is back
  })
  await warning.waitFor({state: 'detached'})
  expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([{finalAngerScore: 21}])
})
