// Part of `npm run looks`: takes the pictures of the checkout in which it runs.
// node scripts/run.mjs scripts/looks/take.ts FOLDER [WORD …]
import {existsSync, mkdirSync, writeFileSync} from 'node:fs'
import {availableParallelism} from 'node:os'
import {type Browser, chromium} from 'playwright-core'
import {build, preview} from 'vite'
import {newPage, openApp, waitForHome} from '../../tests/phone.ts'
import {findChromium} from '../chromium.mjs'
import {makeGuest, type PhoneName, startOn} from './guest.ts'
import type {Road} from './road.ts'
import {waitForAll} from './waitForAll.ts'

const files = import.meta.glob<{default: Record<string, Road>}>('./roads/*.ts', {eager: true})
const roads = Object.values(files).flatMap(file => Object.entries(file.default))

/** Where the app looks for a newer version. There is none, unless a road says so. */
const SITE = 'ombly.example'

const [folder, ...words] = process.argv.slice(3)
const fileOf = (moment: string) => `${folder}/${moment}.png`

type Trip = {name: string; road: Road; on: PhoneName; due: string[]}

const trips = roads.flatMap(([name, road]) =>
  road.on.map((on): Trip => {
    const moments = Object.keys(road.steps).map(step => `${name}, ${step}, ${on}`)
    const wanted = moments.filter(moment => words.every(word => moment.includes(word)))
    return {name, road, on, due: wanted.filter(moment => !existsSync(fileOf(moment)))}
  }),
)
const waiting = trips.filter(({due}) => due.length)
mkdirSync(folder, {recursive: true})
if (waiting.length) await takeAll()

async function takeAll() {
  process.env.NODE_ENV = 'production'
  process.env.VITE_SITE_HOST = SITE
  const pages = {
    mode: 'gallery',
    logLevel: 'error',
    build: {outDir: 'node_modules/.cache/looks/app', emptyOutDir: true},
  } as const
  await build(pages)
  const server = await preview({...pages, preview: {host: '127.0.0.1', port: 0}})
  const url = server.resolvedUrls!.local[0]
  const walk = async () => {
    const browser = await chromium.launch({
      executablePath: findChromium(),
      // A page would glide in the browser's own time, and be caught on its way.
      args: ['--disable-frame-rate-limit', '--disable-gpu-vsync', '--disable-smooth-scrolling'],
    })
    for (let trip = waiting.shift(); trip; trip = waiting.shift()) await go(trip, browser, url)
    await browser.close()
  }
  await Promise.all(Array.from({length: availableParallelism()}, walk))
  await server.close()
}

async function go({name, road, on, due}: Trip, browser: Browser, url: string) {
  const errors: Error[] = []
  const page = await newPage(browser, startOn(on, road.start ?? {}), error => errors.push(error))
  page.setDefaultTimeout(15_000) // eight browsers start at once
  await page.route(`https://${SITE}/**`, route => route.fulfill({json: {}}))
  let at = 'the start'
  try {
    const phone = await openApp(page, url, {...startOn(on, road.start ?? {}), also: waitForAll(1)})
    if (!road.start?.path) await waitForHome(phone)
    const guest = await makeGuest(phone, on)
    const left = new Set(due)
    for (const [step, run] of Object.entries(road.steps)) {
      const moment = `${name}, ${step}, ${on}`
      at = step
      await run(guest)
      if (left.delete(moment)) {
        await page.evaluate(() => allDrawn())
        writeFileSync(fileOf(moment), await page.screenshot())
      }
      if (!left.size) break
    }
  } catch (error) {
    errors.push(error as Error)
  }
  const told = errors.map(({message}) => message.split('\n').slice(0, 3).join(' '))
  for (const message of new Set(told)) console.error(`${name}, ${on}, at ${at}: ${message}`)
  await page.context().close()
}
