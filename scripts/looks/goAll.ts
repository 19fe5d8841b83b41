import {availableParallelism} from 'node:os'
import {type Browser, chromium} from 'playwright-core'
import {build, preview} from 'vite'
import {newPage, openApp, type PhonePage, waitForHome} from '../../tests/phone.ts'
import {findChromium} from '../chromium.mjs'
import {makeGuest, PHONE_NAMES, type PhoneName, startOn} from './guest.ts'
import {BOTH, type Road} from './road.ts'
import {waitForAll} from './waitForAll.ts'

const files = import.meta.glob<{default: Record<string, Road>}>('./roads/*.ts', {eager: true})
const roads = Object.values(files).flatMap(file => Object.entries(file.default))

/** Where the app looks for a newer version. There is none, unless a road says so. */
const SITE = 'ombly.example'

/** A road taken on one phone. `due`: its moments that are still to be seen. */
type Trip = {name: string; road: Road; on: PhoneName; due: Set<string>}
type See = (phone: PhonePage, moment: string, on: PhoneName) => Promise<unknown>

/**
 * Goes along all roads of this checkout, in one browser for each processor core, and calls `see` at each moment that is
 * due. `inAll`: roads for `BOTH` phones are taken in all languages. Returns whether every due moment was seen.
 */
export async function goAll(isDue: (moment: string) => boolean, see: See, inAll = false) {
  const trips = roads.flatMap(([name, road]) =>
    (inAll && road.on === BOTH ? PHONE_NAMES : road.on).map((on): Trip => {
      const moments = Object.keys(road.steps).map(step => momentOf(name, step, on))
      return {name, road, on, due: new Set(moments.filter(isDue))}
    }),
  )
  // The longest first, so that all browsers end at about the same time.
  const waiting = trips.filter(({due}) => due.size).sort((a, b) => b.due.size - a.due.size)
  if (!waiting.length) return true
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
    let browser = await launch()
    for (let trip = waiting.shift(); trip; trip = waiting.shift()) {
      await go(trip, browser, url, see)
      if (browser.isConnected()) continue
      browser = await launch()
      await go(trip, browser, url, see)
    }
    await browser.close()
  }
  await Promise.all(Array.from({length: availableParallelism()}, walk))
  await server.close()
  return trips.every(({due}) => !due.size)
}

/** Pictures are saved under this name, so it has none of the characters that Windows forbids there. */
const momentOf = (name: string, step: string, on: PhoneName) =>
  `${name}, ${step}, ${on}`.replace(/[?:*"<>|]/g, '')

const launch = () =>
  chromium.launch({
    executablePath: findChromium(),
    // Smooth scrolling runs in real time, so a picture could catch the page halfway.
    args: ['--disable-frame-rate-limit', '--disable-gpu-vsync', '--disable-smooth-scrolling'],
  })

async function go({name, road, on, due}: Trip, browser: Browser, url: string, see: See) {
  const errors: Error[] = []
  let at = 'the start'
  try {
    const page = await newPage(browser, startOn(on, road.start ?? {}), error => errors.push(error))
    page.setDefaultTimeout(15_000) // eight browsers start at once
    await page.route(`https://${SITE}/**`, route => route.fulfill({json: {}}))
    const phone = await openApp(page, url, {...startOn(on, road.start ?? {}), also: waitForAll(1)})
    if (!road.start?.path) await waitForHome(phone)
    const guest = await makeGuest(phone, on)
    for (const [step, run] of Object.entries(road.steps)) {
      const moment = momentOf(name, step, on)
      at = step
      await run(guest)
      if (due.has(moment)) await see(phone, moment, on)
      due.delete(moment)
      if (!due.size) break
    }
  } catch (error) {
    errors.push(error as Error)
  }
  const told = errors.map(({message}) => message.split('\n').slice(0, 3).join(' '))
  for (const message of new Set(told)) console.error(`${name}, ${on}, at ${at}: ${message}`)
  await Promise.all(browser.contexts().map(context => context.close()))
}
