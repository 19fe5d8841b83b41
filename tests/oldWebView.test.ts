import {execFileSync} from 'node:child_process'
import {existsSync, readdirSync, readFileSync} from 'node:fs'
import {describe, expect, inject, test} from 'vitest'
import {oldChromium} from '../scripts/chromium.mjs'
import {HARMLESS} from '../scripts/oldPhones.mjs'
import {getCopy, type Lang} from '../src/copy/language.ts'
import {fingers} from './fingers.ts'
import {FIRST_TOUCHES} from './firstTouches.ts'
import {listen} from './listen.ts'
import {openPage} from './openPhone.ts'
import {readStored, startApp, tap, type Wanted, waitForText} from './phone.ts'
import {playRound} from './playRound.ts'

const browser = oldChromium(92)

/** Reports unknown style values, too: the type check only knows which styles the old browser has. */
async function openOldPhone(path = '', wanted: Wanted = {}) {
  const page = await openPage({browser, ...wanted})
  await page.addInitScript(refuseUnknownValues)
  return startApp(page, inject('url') + path)
}

describe.runIf(existsSync(browser))('on a phone that never updates its web view', () => {
  test('a round is played, from consent to the stored record', async () => {
    const phone = await openOldPhone()
    await waitForText(phone, 'Agree')
    await tap(phone, 'Agree')
    await phone.pass(300)
    await phone.keyboard.press('Escape') // the what's-new sheet
    await playRound(phone)
    expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([
      {initialAngerScore: 87, finalAngerScore: 21, activitiesPlayed: ['smash']},
    ])
  })

  test('keys and screen readers reach a dialog, and nothing that it covers', async () => {
    const phone = await openOldPhone()
    await waitForText(phone, 'Agree')
    const reached = () =>
      phone.evaluate(() =>
        [...document.querySelectorAll<HTMLElement>('#phone *')]
          .filter(each => each.tabIndex >= 0 && each.matches('[tabindex], :enabled, a'))
          .map(each => each.textContent),
      )
    expect(await reached()).toEqual(['Privacy Policy', 'Agree', 'Don’t agree'])
    await tap(phone, 'Agree')
    await phone.pass(300)
    await phone.keyboard.press('Escape') // the what's-new sheet
    await phone.pass(500)
    expect(await reached()).toContain('I’m about to crash out')
  })

  test.each(Object.entries(FIRST_TOUCHES))('%s reacts to a finger', async (toy, [answer, play]) => {
    const phone = await openOldPhone(`gallery.html?page=Toy&bare&toy=${toy}`)
    await phone.pass(1500)
    await play(phone, await fingers(phone))
    await phone.pass(700)
    await phone.getByText(answer, {exact: true}).first().waitFor()
  })

  test.each(['en-GB', 'zh-CN', 'ja-JP', 'ko-KR'])(
    'each text is heard in one piece, with all its spaces: %s',
    async locale => {
      const phone = await openOldPhone('', {locale})
      while (!(await phone.getByRole('dialog').isVisible())) await phone.pass(100)
      const plain = (text: string) =>
        text
          .replace(/\u2060/g, '')
          .replace(/\s/g, ' ')
          .trim()
      const {points, agreeBefore, policyLink, agreeAfter} = getCopy(
        locale.slice(0, 2) as Lang,
      ).consent
      const words = [...points, agreeBefore, policyLink, agreeAfter].map(plain)
      const heard = (await listen(phone)).map(({name}) => plain(name))
      expect(heard.slice(2, -2)).toEqual(words.filter(text => text.length > 1))
    },
  )

  test('lines are even, and words that stay on one line are heard as separate words', async () => {
    const phone = await openOldPhone('gallery.html?page=Toy&bare&toy=comfort')
    await phone.pass(1500)
    const title = phone.getByText('I don’t want to hear from anyone')
    const used = await title.evaluate(text => text.clientWidth)
    const {width} = (await title.boundingBox())!
    expect(used).toBeLessThan(width - 20)

    const card = await openOldPhone('gallery.html?page=Toy&bare&toy=retreat&lang=zh')
    await card.pass(1500)
    const thought = card.getByTestId('thought').getByText('当时就该')
    expect(await thought.evaluate(text => text.clientHeight)).toBe(2 * 42)

    const tools = await phone.context().newCDPSession(phone)
    const {nodes} = await tools.send('Accessibility.getFullAXTree')
    const buttons = nodes.filter(({role}) => role?.value === 'button').map(({name}) => name?.value)
    expect(buttons.join()).toContain('I don’t want to hear from anyone')
  })

  const pages = readdirSync('src/gallery').filter(file => file.endsWith('Page.tsx'))
  test.each(pages)('a page of the gallery opens without errors: %s', async file => {
    const phone = await openOldPhone(`gallery.html?bare&page=${file.replace('Page.tsx', '')}`)
    await phone.pass(300)
  })

  test('the style sheets are understood', async () => {
    const folder = 'node_modules/.cache/gallery/app'
    const sheets = readdirSync(folder).filter(file => file.endsWith('.css'))
    const styles = sheets
      .flatMap(file => [
        ...readFileSync(`${folder}/${file}`, 'utf8').matchAll(/([^{}]+){([^{}]*)}/g),
      ])
      .filter(([, selector]) => !selector!.startsWith('@'))
      .flatMap(([, selector, body]) => [
        ...selector!.split(',').map(each => `selector(${each})`),
        ...body!.split(';').map(each => `(${each})`),
      ])
      .filter(style => !HARMLESS.includes(`css.properties.${style.match(/[\w-]+/)}`))
    const phone = await openPage({browser})
    const isUnknown = (style: string) => !CSS.supports(style)
    expect(await phone.evaluate(`${JSON.stringify(styles)}.filter(${isUnknown})`)).toEqual([])
  })

  test.each([71, 92] as const)('a web view reports to the phone if it is too old: %s', version => {
    const shell = `<script>PhoneScreen = {outdated: () => document.write('too old')}</script>
      <script src="${inject('url')}oldWebView.js"></script>`
    const page = execFileSync(
      oldChromium(version),
      ['--headless', '--no-sandbox', '--disable-gpu', '--dump-dom', `data:text/html,${shell}`],
      {encoding: 'utf8', stdio: 'pipe'},
    )
    expect(page.includes('<body>too old')).toBe(version < 92)
  })
})

/** Runs in the page. Turns each style value that an element ignores into an error. */
function refuseUnknownValues() {
  for (const {prototype} of [HTMLElement, SVGElement]) {
    const {get} = Object.getOwnPropertyDescriptor(prototype, 'style')!
    Object.defineProperty(prototype, 'style', {
      get() {
        const style = get!.call(this)
        return new Proxy(style, {
          get: (_, name) =>
            typeof style[name] === 'function' ? style[name].bind(style) : style[name],
          set(_, name, value) {
            style[name] = value
            if (value && !style[name]) console.error(`${String(name)}: ${value}`)
            return true
          },
        })
      },
    })
  }
}
