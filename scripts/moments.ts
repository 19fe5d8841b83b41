// The moments by which people judge an app, each beside the same one of a bare page: part of `npm run bench`.
import type {Browser, Page} from 'playwright-core'
import {median, recordWork, setMarks} from './marks.ts'
import {openHome, openPage} from './openPage.ts'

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
type Moment = (typeof MOMENTS)[number]
/** `pace`: how many milliseconds of the slow phone one of this machine counts. */
type Places = {home: string; gallery: string; pace: number; wanted: readonly Moment[]}
type Times = Partial<Record<Moment, number[]>>

/** `after`: until nothing moves any more, in ms. */
async function touch(
  page: Page,
  type: 'pointerdown' | 'pointerup',
  x: number,
  y: number,
  after = 700,
) {
  const tools = await page.context().newCDPSession(page)
  const worked = await recordWork(page, async () => {
    await tools.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [{x, y}]})
    await page.waitForTimeout(100)
    await tools.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []})
    await page.waitForTimeout(300)
  })
  await page.waitForTimeout(after)
  return worked.between(type, `${type} answered`)
}

const restart = (page: Page, after: number) =>
  recordWork(page, async () => {
    await page.reload()
    await page.waitForTimeout(after)
  })

async function playBare(page: Page): Promise<Times> {
  await page.route('**', route => route.fulfill({body: BARE_PAGE, contentType: 'text/html'}))
  await page.goto('http://bare.invalid/')
  const start = [(await restart(page, 300)).between('begun', 'shown')]
  const press = []
  for (let i = 0; i < 3; i++) press.push(await touch(page, 'pointerup', 100, 100, 0))
  return {start, 'first press': press, press, meter: press, poster: press}
}

async function playApp(page: Page, {home, gallery, pace, wanted}: Places): Promise<Times> {
  const times: Times = {}
  if (wanted.includes('poster')) times.poster = [await sharePoster(page, gallery)]
  if (wanted.every(moment => moment === 'poster')) return times

  await openHome(page, home)
  const worked = await restart(page, 2500)
  // Home is built while the logo moves. Only what takes longer than that holds anybody up.
  const late = Math.max(0, worked.between('moving', 'built') - LOGO_MS / pace)
  times.start = [worked.between('begun', 'moving') + late + worked.between('closed', 'shown')]
  if (wanted.every(moment => moment === 'poster' || moment === 'start')) return times

  const main = page.getByRole('button', {name: 'I’m about to crash out'})
  const button = (await main.boundingBox())!
  const pressMain = () => touch(page, 'pointerup', button.x + 100, button.y + 30)
  times['first press'] = [await pressMain()]
  const {x, y, width, height} = (await page.getByRole('slider').boundingBox())!
  times.meter = []
  for (const part of [0.5, 0.9, 0.2])
    times.meter.push(await touch(page, 'pointerdown', x + part * width, y + height / 2))
  await page.getByRole('button', {name: 'Back'}).tap()
  await page.waitForTimeout(1500)
  times.press = [await pressMain()]
  return times
}

async function sharePoster(page: Page, gallery: string) {
  await page.goto(`${gallery}gallery.html?scene=Receipts`)
  const save = page.getByText('存成图片')
  await save.waitFor()
  await page.waitForTimeout(1000)
  const worked = await recordWork(page, async () => {
    await save.tap()
    await page.waitForTimeout(1500)
  })
  return worked.between('pointerup', 'picture')
}

type Round = {bare: Times; app: Times}

/** Plays the bare page and the app in turn. */
export async function playMoments(browser: Browser, places: Places) {
  const rounds: Round[] = []
  const play = async (run: typeof playApp | typeof playBare) => {
    const page = await openPage(browser, 'moments')
    await page.addInitScript(setMarks)
    const times = await run(page, places)
    await page.close()
    return times
  }
  for (let i = 0; i < ROUNDS; i++)
    rounds.push({bare: await play(playBare), app: await play(playApp)})
  return rounds
}

/** The medians. `scale` makes up for a busy or slow machine. */
export function readMoments(rounds: Round[], wanted: readonly Moment[], scale: number) {
  const of = (who: 'bare' | 'app', moment: Moment) =>
    median(rounds.flatMap(round => round[who][moment]!)) * scale
  const wait = BARE_PRESS - of('bare', 'press')
  return wanted.map(moment => ({
    moment,
    app: of('app', moment) + wait,
    bare: of('bare', moment) + wait,
  }))
}
