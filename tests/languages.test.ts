import type {Locator} from 'playwright-core'
import {expect, test} from 'vitest'
import {getCopy, LANGS, type Lang} from '../src/copy/language.ts'
import {toHant} from '../src/text/hant.ts'
import {openHome, openPhone} from './openPhone.ts'
import type {PhonePage} from './phone.ts'
import {PAUSE} from './phone.ts'
import {press} from './press.ts'

test('every language can be chosen from any other, and home speaks it', async () => {
  const phone = await openHome()
  const touch = async (place: Locator) => {
    await place.tap()
    await phone.pass(PAUSE)
  }
  const tabs = phone.getByRole('tab')
  for (const [language, hero] of [
    ['简体', '他TMD又双叒惹我'],
    ['繁體', '他X的又又又惹我'],
    ['日本語', 'は？またかよ！？'],
    ['한국어', '아니 또또또?!'],
    ['English', 'They did it AGAIN.'],
  ] as const) {
    await touch(tabs.last())
    await touch(phone.getByText(language, {exact: true}))
    await touch(tabs.first())
    const home = await phone.locator('#phone').innerText()
    expect(home.replace(/\s+/g, ' ')).toContain(hero)
  }
})

test.each(LANGS)('home has room for its words on a small phone: %s', async lang => {
  const phone = await openHome({locale: lang, width: 360, height: 640})
  const {heroTitle, heroTitleInkWidth} = getCopy(lang).home
  const headline = phone.getByRole('heading', {name: heroTitle.split('\n')[0]})
  const widest = await headline.evaluate(title => {
    title.style.width = '999px'
    const {fontSize} = getComputedStyle(title.querySelector('.text')!)
    const widths = Array.from(title.children, line => line.getBoundingClientRect().width)
    return (36 * Math.max(...widths)) / Number.parseFloat(fontSize)
  })
  expect(widest, 'heroTitleInkWidth').toBeGreaterThan(heroTitleInkWidth - 20)
  expect(widest, 'heroTitleInkWidth').toBeLessThan(heroTitleInkWidth + 5)
  const bottoms = await phone
    .getByRole('button')
    .evaluateAll(buttons => buttons.map(button => button.getBoundingClientRect().bottom))
  const {y: tabs} = (await phone.getByRole('tab').first().boundingBox())!
  expect(Math.max(...bottoms)).toBeLessThan(tabs)
})

/** Everything that a screen reader says about the page. */
async function hear(phone: PhonePage) {
  const browser = await phone.context().newCDPSession(phone)
  const {nodes} = await browser.send('Accessibility.getFullAXTree')
  return nodes.flatMap(({name, description}) => [name?.value ?? '', description?.value ?? ''])
}

test.each(['en-GB', 'zh-CN', 'zh-TW', 'ja-JP', 'ko-KR'])(
  'screen readers get whole words, however the lines break: %s',
  async locale => {
    const lang = locale.slice(0, 2) as Lang
    const {home, mine, modals} = getCopy(lang)
    const say = locale === 'zh-TW' ? toHant : (text: string) => text
    const phone = await openHome({locale})
    const heard = await hear(phone)
    await phone.getByRole('tab').last().tap()
    await press(phone, say(mine.wipeAll))
    heard.push(...(await hear(phone)))
    expect(heard).toEqual(expect.arrayContaining([home.primary, modals.wipeAllConfirm].map(say)))

    const path = `gallery.html?page=Toy&bare&toy=woodfish&lang=${locale === 'zh-TW' ? 'zhHant' : lang}`
    const toy = await openPhone({locale, path})
    await toy.pass(1500)
    heard.push(...(await hear(toy)))
    expect(heard.filter(words => /[\u2060\u200B]/.test(words))).toEqual([])
  },
)
