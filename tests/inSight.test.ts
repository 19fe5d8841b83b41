import type {Page} from 'playwright-core'
import {expect, test} from 'vitest'
import {getSmashCopy} from '../src/activities/smash/smashCopy.ts'
import {getActivityTitle} from '../src/calendar/activityTitles.ts'
import {getCopy, type Lang} from '../src/copy/language.ts'
import {toHant} from '../src/text/hant.ts'
import {javaObjects} from './javaObjects.ts'
import {openHome, openPhone} from './openPhone.ts'
import {isShown, middleOf, USED_BEFORE, waitForHome} from './phone.ts'
import {rate} from './playRound.ts'
import {button, press, write} from './press.ts'

/** How many pixels of the visible page are out of sight until it is scrolled. */
const hidden = (phone: Page) =>
  phone
    .locator('.scroll')
    .filter({visible: true})
    .last()
    .evaluate(page => page.scrollHeight - page.clientHeight)

const PHONES: [locale: string, lang: Lang][] = [
  ['en-GB', 'en'],
  ['zh-CN', 'zh'],
  ['zh-TW', 'zh'],
  ['ja-JP', 'ja'],
  ['ko-KR', 'ko'],
]

test.each(PHONES)(
  '%s: on a small phone every button to go on is in sight, before and after a round',
  async (locale, lang) => {
    const phone = await openHome({locale, height: 640})
    const copy = getCopy(lang)
    const say = (text: string) => (locale === 'zh-TW' ? toHant(text) : text)
    const tap = (text: string) => press(phone, say(text))
    const play = async () => {
      await tap(copy.directions.vent.title)
      await tap(getActivityTitle('bubbles', lang))
      await tap(copy.shell.footerEarly)
      await phone.pass(1000) // the stamp moment plays
    }
    const sights: Record<string, number> = {}
    const look = async (moment: string) => {
      sights[moment] = await hidden(phone)
    }

    await tap(copy.home.primary)
    const [, last] = await middleOf(phone.getByText(say(copy.directions.comfort.title)))
    expect(last).toBeLessThan(640)
    await play()
    await look('not rated')
    await rate(phone, 62)
    await look('first score')
    await tap('80')
    await look('start told')
    await rate(phone, 95)
    await look('higher')
    await rate(phone, 21)
    await phone.pass(1500)
    await look('landed')
    expect(Object.entries(sights).filter(([, pixels]) => pixels > 0)).toEqual([])
  },
)

test('on a small phone the buttons below a long text are in sight', async () => {
  const height = 600
  const phone = await openHome({height})
  const {home, hold, cooldown, common} = getCopy('en')
  const writeMuch = async () => {
    await press(phone, home.noteSub)
    await write(phone, 'You said NOON. It is three. '.repeat(30))
  }
  const bottomOf = async (text: string) => {
    const place = (await button(phone, text).boundingBox())!
    return place.y + place.height
  }
  await writeMuch()
  await press(phone, hold.submitNoteLog)
  expect(await bottomOf(hold.tossIdle)).toBeLessThan(height)
  await press(phone, common.closeLabel)
  await writeMuch()
  await press(phone, hold.cooldownHints[10])
  await press(phone, hold.submitNoteFreeze(10))
  expect(await bottomOf(cooldown.unfreezeEarly)).toBeLessThan(height)
})

/** Finds texts that overlap. */
const findCollisions = (phone: Page) =>
  phone.evaluate(() => {
    const texts = [...document.querySelectorAll('#phone .text')].filter(
      text => text.textContent && !text.querySelector('.text') && text.getClientRects().length > 0,
    )
    const places = texts.map(text => {
      const range = document.createRange()
      range.selectNodeContents(text)
      return {said: text.textContent, ...range.getBoundingClientRect().toJSON()} as DOMRect & {
        said: string
      }
    })
    const isOn = (a: DOMRect, b: DOMRect) =>
      a.left < b.right && b.left < a.right && a.top + 4 < b.bottom && b.top + 4 < a.bottom
    return places.flatMap((a, i) =>
      places.slice(i + 1).flatMap(b => (isOn(a, b) ? [`${a.said} | ${b.said}`] : [])),
    )
  })

test.each([
  ['comfort&mode=palace', 'Royal Comfort Office'],
  ['look', 'Look up. Off the phone.'],
  ['retreat', 'Drag it into the bin.'],
])('in a split screen no texts overlap: %s', async (toy, text) => {
  const phone = await openPhone({path: `gallery.html?page=Toy&bare&toy=${toy}`, height: 420})
  await phone.pass(8000)
  expect(await isShown(phone, text)).toBe(true)
  expect(await findCollisions(phone)).toEqual([])
})

test('a note can be saved while the keyboard is up, however long it is', async () => {
  const java = `window.database = async (call, key) => (${JSON.stringify(USED_BEFORE)})[key] ?? null
    Object.assign(window, (${javaObjects})())`
  const phone = await openPhone({height: 740, also: java})
  await waitForHome(phone)
  await press(phone, getCopy('en').home.noteSub)
  await phone.evaluate(() =>
    shell.tell('insets', {top: 24, right: 0, bottom: 16, left: 0, keyboard: 290}),
  )
  await write(phone, 'Late again. '.repeat(40))
  const [, y] = await middleOf(button(phone, getCopy('en').hold.submitNoteLog))
  expect(y).toBeLessThan(740 - 290)
})

test.each(['tear', 'look'])('in a split screen no line ends inside a word: %s', async toy => {
  const phone = await openPhone({
    path: `gallery.html?page=Toy&bare&lang=ja&toy=${toy}`,
    height: 400,
  })
  await phone.pass(500)
  const label = phone.locator('#phone').getByText(getCopy('ja').shell.footerEarly)
  expect((await label.boundingBox())!.height).toBeLessThan(30)
})

test('on a narrow phone the names of the desk’s bins stay below their slots', async () => {
  const desk = {path: 'gallery.html?page=Toy&bare&toy=organize', seed: 3}
  const phone = await openPhone({...desk, width: 320})
  await phone.pass(500)
  const gap = await phone
    .getByText('Pencil case')
    .evaluate(
      ({previousElementSibling: slot, offsetTop}: HTMLElement) =>
        offsetTop - (slot as HTMLElement).offsetTop - (slot as HTMLElement).offsetHeight,
    )
  expect(gap).toBeGreaterThanOrEqual(0)
})

test('on a narrow phone the hint to pull the wall down is in sight', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Room&bare&lang=ja', width: 280})
  await phone.pass(800)
  const hint = (await phone.getByText(getSmashCopy('ja').room.pull).boundingBox())!
  expect(hint.y + hint.height).toBeLessThan(800)
})
