// What the app costs while nobody touches it: part of `npm run bench`.
import type {Browser, Page} from 'playwright-core'
import {copyEn} from '../src/copy/copyEn.ts'
import {OPENINGS, openToy} from './openings.ts'
import {openHome, openPage} from './openPage.ts'

/** Home wears no holiday clothes then. */
const ORDINARY_DAY = new Date(2026, 2, 11, 15).getTime()
/** So long nobody has touched it, in ms; by the second time every round has ended. */
const SILENT = 12_000
const OVER = 62_000
const STRETCH = 4000

type Rest = {
  /** Milliseconds that its thread works in a second. */
  ms: number
  /** How often a second its scripts ask for a picture. */
  frames: number
}

const PLACES: {name: string; open: (page: Page, address: string) => Promise<unknown>}[] = [
  {name: 'a bare page', open: page => page.goto('about:blank')},
  {name: 'home', open: openHome},
  {
    name: 'calendar',
    async open(page, address) {
      await openHome(page, address)
      await page.getByRole('tab', {name: copyEn.home.tabs.calendar}).tap()
    },
  },
  ...OPENINGS.map(({id, name}) => ({
    name,
    open: async (page: Page, address: string) => (await openToy(page, address, id))(),
  })),
]

export const RESTING = PLACES.map(({name}) => name)

/** All of them rest at the same time, and don't disturb each other. */
export async function watchRest(browser: Browser, address: string, names: readonly string[]) {
  return Promise.all(
    PLACES.filter(({name}) => names.includes(name)).map(async ({name, open}) => {
      const page = await openPage(browser, name)
      await page.addInitScript(countFrames, ORDINARY_DAY)
      await open(page, address)
      await page.waitForTimeout(SILENT)
      const untouched = await watch(page)
      await page.waitForTimeout(OVER - SILENT)
      const over = await watch(page)
      await page.close()
      return {name, untouched, over}
    }),
  )
}

async function watch(page: Page): Promise<Rest> {
  const tools = await page.context().newCDPSession(page)
  await tools.send('Performance.enable', {timeDomain: 'threadTicks'})
  const look = async () => {
    const {metrics} = await tools.send('Performance.getMetrics')
    const worked = metrics.find(({name}) => name === 'TaskDuration')!.value * 1000
    return {
      worked,
      frames: await page.evaluate(() => globalThis.framesAsked),
      at: performance.now(),
    }
  }
  const before = await look()
  await page.waitForTimeout(STRETCH)
  const after = await look()
  const seconds = (after.at - before.at) / 1000
  return {
    ms: (after.worked - before.worked) / seconds,
    frames: (after.frames - before.frames) / seconds,
  }
}

declare global {
  var framesAsked: number
}

/** Runs in the page before its own scripts. */
function countFrames(today: number) {
  globalThis.framesAsked = 0
  const ask = globalThis.requestAnimationFrame
  globalThis.requestAnimationFrame = answer => {
    globalThis.framesAsked++
    return ask(answer)
  }
  const off = today - Date.now()
  const {now} = Date
  globalThis.Date = class extends Date {
    constructor(...parts: [number]) {
      super(...(parts.length ? parts : ([now() + off] as [number])))
    }
    static now = () => now() + off
  } as DateConstructor
}
