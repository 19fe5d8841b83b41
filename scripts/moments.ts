// The moments by which people judge an app, each beside the same one of a bare page: part of `npm run bench`.
import type {Browser, BrowserContext, CDPSession, Page} from 'playwright-core'

/** What a press on a bare page takes on the phone that all figures are scaled to, in ms. */
const BARE_PRESS = 30
/** How long the logo moves. The rest of the start is the app's own. */
const LOGO_MS = 780
const ROUNDS = 5

const BARE_PAGE = `<!doctype html><meta name="viewport" content="width=device-width" />
  <style>body { font: 80px sans-serif }</style><p id="thing">0</p>
  <script>
    const change = () => (thing.textContent = Math.random())
    addEventListener('pointerdown', change)
    addEventListener('pointerup', change)
  </script>`

type Moments = Record<'start' | 'press' | 'first press' | 'jump', number[]>

declare global {
  /** When home, or the bare page, was there to be seen. */
  var shownAt: Promise<number>
  /** The time from the next such touch to the frame that answers it. */
  var answerTo: (type: 'pointerdown' | 'pointerup') => Promise<number>
}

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
      const tell = () => done(afterFrame())
      if (launch)
        new MutationObserver(() => launch.hidden && tell()).observe(launch, {attributes: true})
      else tell()
    })
  })
}

class Phone {
  private constructor(
    private readonly context: BrowserContext,
    readonly page: Page,
    private readonly tools: CDPSession,
    private readonly slowed: number,
  ) {}

  static async open(browser: Browser, slowed: number) {
    const context = await browser.newContext({
      viewport: {width: 412, height: 915},
      deviceScaleFactor: 2,
      isMobile: true,
      hasTouch: true,
    })
    const page = await context.newPage()
    page.on('pageerror', error => console.error(error))
    await page.addInitScript(keepTime)
    return new Phone(context, page, await context.newCDPSession(page), slowed)
  }

  /** Until it can be seen. */
  async start() {
    await this.tools.send('Emulation.setCPUThrottlingRate', {rate: this.slowed})
    await this.page.reload()
    return this.page.evaluate(() => shownAt)
  }

  async touch(type: 'pointerdown' | 'pointerup', x: number, y: number) {
    const answer = this.page.evaluate(type => answerTo(type), type)
    await this.page.waitForTimeout(50)
    await this.tools.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [{x, y}]})
    await this.page.waitForTimeout(150)
    await this.tools.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []})
    const ms = await answer
    await this.page.waitForTimeout(1500) // until nothing moves any more
    return ms
  }

  close = () => this.context.close()
}

async function playBare(browser: Browser, slowed: number): Promise<Moments> {
  const phone = await Phone.open(browser, slowed)
  await phone.page.route('**', route => route.fulfill({body: BARE_PAGE, contentType: 'text/html'}))
  await phone.page.goto('http://bare.invalid/')
  const start = [await phone.start()]
  const press = [await phone.touch('pointerup', 100, 100), await phone.touch('pointerup', 100, 100)]
  const jump = [await phone.touch('pointerdown', 100, 100)]
  await phone.close()
  return {start, press, 'first press': press, jump}
}

async function playApp(browser: Browser, slowed: number, address: string): Promise<Moments> {
  const phone = await Phone.open(browser, slowed)
  const {page} = phone
  const placeOf = async (role: 'button' | 'slider', name?: string) =>
    (await page.getByRole(role, {name}).boundingBox())!
  await page.goto(address)
  await page.getByText('Agree', {exact: true}).tap()
  await page.getByText('Later', {exact: true}).tap() // the news
  const start = [(await phone.start()) - LOGO_MS]
  await page.waitForTimeout(2000)

  const main = await placeOf('button', 'I’m about to crash out')
  const pressMain = () =>
    phone.touch('pointerup', main.x + main.width / 2, main.y + main.height / 2)
  const first = [await pressMain()]
  const meter = await placeOf('slider')
  const jumpTo = (part: number) =>
    phone.touch('pointerdown', meter.x + part * meter.width, meter.y + meter.height / 2)
  await jumpTo(0.5)
  const jump = [await jumpTo(0.9), await jumpTo(0.2)]
  await page.getByRole('button', {name: 'Back'}).tap()
  await page.waitForTimeout(2000)
  const press = [await pressMain()]
  await phone.close()
  return {start, press, 'first press': first, jump}
}

const median = (numbers: number[]) => [...numbers].sort((a, b) => a - b)[numbers.length >> 1]

/** Plays the bare page and the app in turn, and prints the medians. */
export async function measureMoments(browser: Browser, slowed: number, ...addresses: string[]) {
  const plays = [
    playBare,
    ...addresses.map(
      address => (browser: Browser, slowed: number) => playApp(browser, slowed, address),
    ),
  ]
  const all: Moments[][] = plays.map(() => [])
  for (let round = 0; round < ROUNDS; round++)
    for (const [i, play] of plays.entries()) all[i].push(await play(browser, slowed))
  const of = (name: keyof Moments, i: number) => median(all[i].flatMap(each => each[name]))
  const scale = BARE_PRESS / of('press', 0)
  for (const name of ['start', 'first press', 'press', 'jump'] as const)
    console.log(
      name.padEnd(16),
      ...all.map((_, i) => (of(name, i) * scale).toFixed(0).padStart(5)),
      process.env.RAW
        ? all
            .map(a =>
              a
                .flatMap(e => e[name])
                .map(Math.round)
                .join(' '),
            )
            .join(' | ')
        : '',
    )
}
