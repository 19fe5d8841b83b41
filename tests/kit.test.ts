import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openPhone} from './openPhone.ts'

test('a pressed button gives way at once and springs back beyond its place', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Kit&bare&lang=en'})
  const touch = await fingers(phone)
  const label = phone.getByText("I'm furious")
  const place = (await label.boundingBox())!
  /** How far the button's colour is shifted from its line: 2 at rest. */
  const offset = () =>
    label.evaluate(element => {
      const color = element.closest('[role=button]')!.querySelector('[aria-hidden]')!
      return new DOMMatrix(getComputedStyle(color).transform).e
    })

  expect(await offset()).toBe(2)
  await touch.down(1, place.x + 5, place.y + 5)
  await phone.pass(120)
  expect(await offset()).toBeLessThan(0.2)
  await touch.up(1)
  const way: number[] = []
  for (let ms = 0; ms < 800; ms += 16) {
    await phone.pass(16)
    way.push(await offset())
  }
  expect(Math.max(...way)).toBeGreaterThan(2.1)
  expect(way.at(-1)).toBe(2)
})

test('a stage keeps its size when its game is over', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Kit&bare&lang=en'})
  const height = () => phone.getByTestId('stage').evaluate(stage => stage.clientHeight)
  const playing = await height()
  const done = phone.getByRole('button', {name: 'Done'})
  const before = await done.boundingBox()
  for (let hit = 0; hit < 5; hit++) await phone.getByRole('button', {name: 'Hit'}).tap()
  expect(await done.boundingBox()).not.toEqual(before)
  expect(await height()).toBe(playing)
})
