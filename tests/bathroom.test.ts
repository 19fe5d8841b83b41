import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openHome, openPhone} from './openPhone.ts'
import {tap, waitForHome} from './phone.ts'

test('the what’s-new sheet leads to a slab, and behind that is the bathroom', async () => {
  const phone = await openHome({stored: {'ombly:preferences': '{}'}})
  await waitForHome(phone)
  await tap(phone, 'Go smash')
  await tap(phone, 'That tone of voice')
  await tap(phone, 'Smash this one')
  await phone.pass(500)
  const touch = await fingers(phone)
  const pull = phone.getByText('Pull down. There’s more.')
  for (let i = 0; i < 20 && !(await pull.isVisible()); i++) {
    await touch.down(1, 120 + 20 * (i % 6), 360)
    await phone.pass(700)
    await touch.up(1)
    await phone.pass(600)
  }
  await touch.down(1, 180, 300)
  for (let y = 320; y < 560; y += 20) {
    await touch.move(1, 180, y)
    await phone.pass(16)
  }
  await touch.up(1)
  await phone.pass(1500)
  expect(await phone.locator('img[src*="b-toilet.png"]').isVisible()).toBe(true)
})

test('blows flatten the duck, blow the lid off the toilet and burst the tub', async () => {
  const phone = await openPhone({
    path: 'gallery.html?page=Room&bare&open&bathroom',
    width: 1180,
    height: 760,
  })
  await phone.pass(800)
  const touch = await fingers(phone)
  const strike = async (times: number, x: number, y: number) => {
    for (let i = 0; i < times; i++) {
      await touch.down(1, x, y)
      await phone.pass(60)
      await touch.up(1)
      await phone.pass(400)
    }
  }
  const duck = phone.locator('img[src*="b-stool.png"]')
  const before = (await duck.boundingBox())!
  await strike(3, 762, 435)
  await phone.pass(1000)
  const flat = (await duck.boundingBox())!
  expect(flat.height).toBeLessThan(before.height / 2)
  await strike(3, 185, 470)
  expect(await phone.locator('img[src*="b-toilet-lid.png"]').count()).toBe(1)
  await strike(8, 680, 540)
  expect(await phone.locator('img[src*="b-sofa-7.png"]').isVisible()).toBe(true)
})

test('the hardest blows bring the wall down, and the window with it', async () => {
  const phone = await openPhone({
    path: 'gallery.html?page=Room&bare&open&bathroom',
    width: 1180,
    height: 760,
  })
  await phone.pass(800)
  const touch = await fingers(phone)
  const top = async () => (await phone.locator('img[src*="b-win"]').boundingBox())!.y
  const before = await top()
  for (let i = 0; i < 40 && (await top()) < before + 60; i++) {
    await touch.down(1, 462 + ((59 * i) % 75), 260 + ((36 * i) % 160))
    await phone.pass(760)
    await touch.up(1)
    await phone.pass(300)
  }
  expect(await top()).toBeGreaterThan(before + 60)
})
