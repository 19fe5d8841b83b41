import type {Page} from 'playwright-core'
import {copyEn} from '../../src/copy/copyEn.ts'
import {getReceiptReportCopy} from '../../src/copy/receiptCopy.ts'
import {button} from '../../tests/press.ts'
import {openHome, openPage} from './openPage.ts'
import type {Part, Places} from './part.ts'
import {fastest, recordWork} from './recordWork.ts'

const ROUNDS = 5
/** How long the logo moves: the player waits that long anyway. */
const LOGO_MS = 780

const BARE_PAGE = `<!doctype html><meta name="viewport" content="width=device-width" />
  <p id="thing" style="font-size: 80px">0</p>
  <script>
    const change = () => (thing.textContent = Math.random())
    addEventListener('pointerdown', change)
    addEventListener('pointerup', change)
  </script>`

/** Each `play` returns how long its `moments` took, in the same order. */
const PLAYS: {moments: string[]; play: (places: Places) => Promise<number[]>}[] = [
  {moments: ['start of a bare page', 'press on a bare page'], play: playBare},
  {moments: ['start', 'first press', 'meter', 'press'], play: playApp},
  {moments: ['poster'], play: sharePoster},
]

/** Measures the moments by which people judge an app: how long the page works until they see something. */
export const playMoments: Part = async function* (places, isWanted) {
  for (const {moments, play} of PLAYS) {
    if (!moments.some(isWanted)) continue
    const rounds: number[][] = []
    for (let i = 0; i < ROUNDS; i++) rounds.push(await play(places))
    for (const [i, name] of moments.entries())
      if (isWanted(name)) yield {name, ms: fastest(rounds.map(times => times[i]))}
  }
}

const restart = (page: Page, after: number) =>
  recordWork(page, async () => {
    await page.reload()
    await page.waitForTimeout(after)
  })

/** Touches a point briefly. Returns how long the page worked to show its response to the finger's coming or leaving. */
async function touch(page: Page, type: 'pointerdown' | 'pointerup', x: number, y: number) {
  const tools = await page.context().newCDPSession(page)
  const work = await recordWork(page, async () => {
    await tools.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [{x, y}]})
    await page.waitForTimeout(100)
    await tools.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []})
    await page.waitForTimeout(300)
  })
  await page.waitForTimeout(700) // until nothing moves any more
  return work.between(type, `${type} answered`)
}

async function playBare({browser}: Places) {
  const page = await openPage(browser, 'a bare page')
  await page.route('**', route => route.fulfill({body: BARE_PAGE, contentType: 'text/html'}))
  await page.goto('http://bare.invalid/')
  const start = (await restart(page, 300)).between('begun', 'shown')
  const press = await touch(page, 'pointerup', 100, 100)
  await page.context().close()
  return [start, press]
}

async function playApp(places: Places) {
  const page = await openHome(places, 'moments')
  const work = await restart(page, 2500)
  // Home is built while the logo moves. Only what takes longer than that keeps the player waiting.
  const late = Math.max(0, work.between('moving', 'built') - LOGO_MS)
  const start = work.between('begun', 'moving') + late + work.between('closed', 'shown')

  const button = (await page.getByRole('button', {name: copyEn.home.primary}).boundingBox())!
  const press = () => touch(page, 'pointerup', button.x + 100, button.y + 30)
  const firstPress = await press()
  const {x, y, width, height} = (await page.getByRole('slider').boundingBox())!
  const meter = await touch(page, 'pointerdown', x + 0.9 * width, y + height / 2)
  await page.getByRole('button', {name: 'Back'}).tap()
  await page.waitForTimeout(1500)
  const times = [start, firstPress, meter, await press()]
  await page.context().close()
  return times
}

/** Shares the month's receipts in Chinese, which has the largest fonts, and measures until their picture is ready. */
async function sharePoster(places: Places) {
  const copy = getReceiptReportCopy('zh')
  const page = await openHome(places, 'poster', 'zh-CN')
  await page.getByRole('tab').nth(1).tap()
  await page.waitForTimeout(1000)
  await button(page, copy.entry(5)).tap()
  await page.waitForTimeout(1000)
  const work = await recordWork(page, async () => {
    await button(page, copy.save).tap()
    await page.waitForTimeout(1500)
  })
  await page.context().close()
  return [work.between('pointerup', 'picture')]
}
