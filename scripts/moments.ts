// The moments by which people judge an app, each beside the same one of a bare page: part of `npm run bench`.
import type {Browser, CDPSession, Page} from 'playwright-core'

/** What a press on the bare page counts, so that a busy or slow machine gives the same figures. */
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

export const MOMENTS = ['start', 'first press', 'press', 'meter'] as const
type Times = Record<(typeof MOMENTS)[number], number[]>

declare global {
  /** When home, or the bare page, was there to be seen. */
  var shownAt: Promise<number>
  /** The time from the next such touch to the frame that answers it. */
  var answerTo: (type: TouchPart) => Promise<number>
}

type TouchPart = 'pointerdown' | 'pointerup'

/** Runs in the page before its own scripts. */
function keepTime() {
  const afterFrame = () =>
    new Promise<number>(done =>
      requestAnimationFrame(() => {
        const {port1, port2} = new MessageChannel()
        port1.onmessage = () => done(performance.now())
        port2.postMessage(0)
      }),
    )
  globalThis.answerTo = type =>
    new Promise(done => {
      const touched = async ({timeStamp}: Event) => done((await afterFrame()) - timeStamp)
      addEventListener(type, touched, {capture: true, once: true})
    })
  globalThis.shownAt = new Promise(done => {
    addEventListener('DOMContentLoaded', () => {
      const launch = document.getElementById('launch')
      if (!launch) return done(afterFrame())
      new MutationObserver(() => launch.hidden && done(afterFrame())).observe(launch, {
        attributes: true,
      })
    })
  })
}

/** Loads the page anew on the slowed processor. Returns when it showed. */
async function restart(page: Page, tools: CDPSession, slowed: number) {
  await tools.send('Emulation.setCPUThrottlingRate', {rate: slowed})
  await page.reload()
  const shown = await page.evaluate(() => shownAt)
  await page.waitForTimeout(1500)
  return shown
}

/** Returns how long the page took to answer the finger that came down, or that went up. */
async function touch(page: Page, tools: CDPSession, part: TouchPart, x: number, y: number) {
  const answer = page.evaluate(part => answerTo(part), part)
  await page.waitForTimeout(50)
  await tools.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [{x, y}]})
  await page.waitForTimeout(100)
  await tools.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []})
  const ms = await answer
  await page.waitForTimeout(1000) // until nothing moves any more
  return ms
}

async function playBare(page: Page, tools: CDPSession, slowed: number): Promise<Times> {
  await page.route('**', route => route.fulfill({body: BARE_PAGE, contentType: 'text/html'}))
  await page.goto('http://bare.invalid/')
  const start = [await restart(page, tools, slowed)]
  const press = []
  for (let i = 0; i < 3; i++) press.push(await touch(page, tools, 'pointerup', 100, 100))
  return {start, 'first press': press, press, meter: press}
}

async function playApp(
  page: Page,
  tools: CDPSession,
  slowed: number,
  address: string,
): Promise<Times> {
  await page.goto(address)
  await page.getByText('Agree', {exact: true}).tap()
  await page.getByText('Later', {exact: true}).tap() // the news
  const start = [(await restart(page, tools, slowed)) - LOGO_MS]

  const main = page.getByRole('button', {name: 'I’m about to crash out'})
  const button = (await main.boundingBox())!
  const pressMain = () => touch(page, tools, 'pointerup', button.x + 100, button.y + 30)
  const first = [await pressMain()]
  const {x, y, width, height} = (await page.getByRole('slider').boundingBox())!
  const meter = []
  for (const part of [0.5, 0.9, 0.2])
    meter.push(await touch(page, tools, 'pointerdown', x + part * width, y + height / 2))
  await page.getByRole('button', {name: 'Back'}).tap()
  await page.waitForTimeout(1500)
  return {start, 'first press': first, press: [await pressMain()], meter}
}

const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[numbers.length >> 1]

/** Plays the bare page and the app in turn, and prints the medians. */
export async function measureMoments(browser: Browser, slowed: number, address: string) {
  const rounds: {bare: Times; app: Times}[] = []
  const play = async (run: typeof playApp) => {
    const context = await browser.newContext({
      viewport: {width: 412, height: 915},
      deviceScaleFactor: 2,
      isMobile: true,
      hasTouch: true,
    })
    const page = await context.newPage()
    page.on('pageerror', error => console.error(error))
    await page.addInitScript(keepTime)
    const times = await run(page, await context.newCDPSession(page), slowed, address)
    await context.close()
    return times
  }
  for (let i = 0; i < ROUNDS; i++)
    rounds.push({bare: await play(playBare), app: await play(playApp)})
  const of = (who: 'bare' | 'app', moment: keyof Times) =>
    median(rounds.flatMap(round => round[who][moment]))
  const scale = BARE_PRESS / of('bare', 'press')
  const show = (ms: number) => (ms * scale).toFixed(0).padStart(4)
  console.log(`\nmoment           ms until it shows, slowed ${slowed} times   a bare page`)
  for (const moment of MOMENTS)
    console.log(
      `${moment.padEnd(16)} ${show(of('app', moment))}${show(of('bare', moment)).padStart(42)}`,
    )
}
