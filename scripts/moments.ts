// The moments by which people judge an app, each beside the same one of a bare page: part of `npm run bench`.
import type {Browser, Page} from 'playwright-core'
import {openPage} from './openPage.ts'

/** What a press on the bare page takes: most of it is the wait for the next frame. */
const BARE_PRESS = 30
/** How long the logo moves. The rest of the start is the app's own. */
const LOGO_MS = 780
const ROUNDS = 5

const BARE_PAGE = `<!doctype html><meta name="viewport" content="width=device-width" />
  <p id="thing" style="font-size: 80px">0</p>
  <script>
    const change = () => (thing.textContent = Math.random())
    addEventListener('pointerdown', change)
    addEventListener('pointerup', change)
  </script>`

/** A poster is there when its picture goes to the share sheet. */
export const MOMENTS = ['start', 'first press', 'press', 'meter', 'poster'] as const
type Times = Record<(typeof MOMENTS)[number], number[]>

/** Runs in the page before its own scripts. Each mark knows how long the page's thread has worked until then. */
function setMarks() {
  const mark = (name: string) => performance.mark(name)
  const markFrame = (name: string) =>
    requestAnimationFrame(() => {
      const {port1, port2} = new MessageChannel()
      port1.onmessage = () => mark(name)
      port2.postMessage(0)
    })
  for (const type of ['pointerdown', 'pointerup'])
    addEventListener(
      type,
      () => {
        mark(type)
        markFrame(`${type} answered`)
      },
      {capture: true},
    )
  const keep = URL.createObjectURL
  URL.createObjectURL = file => {
    mark('picture')
    return keep(file)
  }
  mark('begun')
  addEventListener('DOMContentLoaded', () => {
    const launch = document.getElementById('launch')
    if (!launch) return markFrame('shown')
    markFrame('moving')
    new MutationObserver(() => {
      if (!launch.hidden) return
      mark('closed')
      markFrame('shown')
    }).observe(launch, {attributes: true})
    const app = new MutationObserver(() => {
      if (!document.querySelector('.app > *')) return
      app.disconnect()
      markFrame('built')
    })
    app.observe(document.getElementById('phone')!, {childList: true, subtree: true})
  })
}

/** `tts`: how long its thread had worked, in microseconds. */
type TraceEvent = {name: string; tts: number}

/** Returns how long the page's thread worked between two marks, in ms. */
async function record(page: Page, run: () => Promise<unknown>) {
  const browser = page.context().browser()!
  await browser.startTracing(page, {categories: ['blink.user_timing', '-*']})
  await run()
  const {traceEvents}: {traceEvents: TraceEvent[]} = JSON.parse(
    (await browser.stopTracing()).toString(),
  )
  return (from: string, to: string) => {
    const first = traceEvents.find(({name}) => name === from)!
    // The page that was there before may have left a mark too.
    const last = traceEvents.find(({name, tts}) => name === to && tts > first.tts)!
    return (last.tts - first.tts) / 1000
  }
}

async function touch(page: Page, type: 'pointerdown' | 'pointerup', x: number, y: number) {
  const tools = await page.context().newCDPSession(page)
  const worked = await record(page, async () => {
    await tools.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [{x, y}]})
    await page.waitForTimeout(100)
    await tools.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []})
    await page.waitForTimeout(300)
  })
  await page.waitForTimeout(700) // until nothing moves any more
  return worked(type, `${type} answered`)
}

const restart = (page: Page) =>
  record(page, async () => {
    await page.reload()
    await page.waitForTimeout(2500)
  })

async function playBare(page: Page): Promise<Times> {
  await page.route('**', route => route.fulfill({body: BARE_PAGE, contentType: 'text/html'}))
  await page.goto('http://bare.invalid/')
  const start = [(await restart(page))('begun', 'shown')]
  const press = []
  for (let i = 0; i < 3; i++) press.push(await touch(page, 'pointerup', 100, 100))
  return {start, 'first press': press, press, meter: press, poster: press}
}

async function playApp(page: Page, slowed: number, address: string): Promise<Times> {
  await page.goto(address)
  await page.getByText('Agree', {exact: true}).tap()
  await page.getByText('Later', {exact: true}).tap() // the news
  const worked = await restart(page)
  // Home is built while the logo moves. Only what takes longer than that holds anybody up.
  const late = Math.max(0, worked('moving', 'built') - LOGO_MS / slowed)
  const start = [worked('begun', 'moving') + late + worked('closed', 'shown')]

  const main = page.getByRole('button', {name: 'I’m about to crash out'})
  const button = (await main.boundingBox())!
  const pressMain = () => touch(page, 'pointerup', button.x + 100, button.y + 30)
  const first = [await pressMain()]
  const {x, y, width, height} = (await page.getByRole('slider').boundingBox())!
  const meter = []
  for (const part of [0.5, 0.9, 0.2])
    meter.push(await touch(page, 'pointerdown', x + part * width, y + height / 2))
  await page.getByRole('button', {name: 'Back'}).tap()
  await page.waitForTimeout(1500)
  const press = [await pressMain()]
  return {start, 'first press': first, press, meter, poster: [await sharePoster(page, address)]}
}

async function sharePoster(page: Page, address: string) {
  await page.goto(`${address}gallery.html?scene=Receipts`)
  const save = page.getByText('存成图片')
  await save.waitFor()
  await page.waitForTimeout(1000)
  const worked = await record(page, async () => {
    await save.tap()
    await page.waitForTimeout(1500)
  })
  return worked('pointerup', 'picture')
}

const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[numbers.length >> 1]

type Round = {bare: Times; app: Times}

/** Plays the bare page and the app in turn. */
export async function playMoments(browser: Browser, address: string, slowed: number) {
  const rounds: Round[] = []
  const play = async (run: typeof playApp | typeof playBare) => {
    const page = await openPage(browser, 'moments')
    await page.addInitScript(setMarks)
    const times = await run(page, slowed, address)
    await page.close()
    return times
  }
  for (let i = 0; i < ROUNDS; i++)
    rounds.push({bare: await play(playBare), app: await play(playApp)})
  return rounds
}

/** Prints the medians. `scale` makes up for a busy or slow machine. */
export function printMoments(rounds: Round[], slowed: number, scale: number) {
  const of = (who: 'bare' | 'app', moment: keyof Times) =>
    median(rounds.flatMap(round => round[who][moment])) * slowed * scale
  const wait = BARE_PRESS - of('bare', 'press')
  const show = (ms: number) => (ms + wait).toFixed(0).padStart(4)
  console.log(`\nmoment           ms until it shows, slowed ${slowed} times   a bare page`)
  for (const moment of MOMENTS)
    console.log(
      `${moment.padEnd(16)} ${show(of('app', moment))}${show(of('bare', moment)).padStart(42)}`,
    )
}
