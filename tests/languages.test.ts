import type {Locator} from 'playwright-core'
import {expect, test} from 'vitest'
import {openHome} from './openPhone.ts'

test('every language can be chosen from any other, and home speaks it', async () => {
  const phone = await openHome()
  const press = async (place: Locator) => {
    await place.tap()
    await phone.pass(300)
  }
  const tabs = phone.getByRole('tab')
  for (const [language, hero] of [
    ['简体', '他TMD又双叒惹我'],
    ['繁體', '他X的又又又惹我'],
    ['日本語', 'は？またかよ！？'],
    ['한국어', '아니 또또또?!'],
    ['English', 'They did it AGAIN.'],
  ] as const) {
    await press(tabs.last())
    await press(phone.getByText(new RegExp(`^${[...language].join('\u2060?')}$`)))
    await press(tabs.first())
    const home = (await phone.locator('#phone').innerText()).replaceAll('\u2060', '')
    expect(home.replace(/\s+/g, ' ')).toContain(hero)
  }
})
