import type {Browser} from 'playwright-core'
import {newPage, store, USED_BEFORE} from '../../tests/phone.ts'
import {repeatChance, setDate} from '../../tests/stillClock.ts'
import {ORDINARY_DAY} from '../looks/guest.ts'
import {usedUntil} from '../looks/usedForAYear.ts'
import {setMarks} from './marks.ts'
import type {Places} from './part.ts'

/** Opens a page of the usual phone size, with the same date and random numbers in each run. `name` marks its errors. */
export async function openPage(browser: Browser, name: string, locale = 'en-GB') {
  const phone = {width: 412, height: 915, locale}
  const page = await newPage(browser, phone, error => console.error(`${name}: ${error.message}`))
  page.setDefaultTimeout(30_000)
  // Otherwise a mouse pointer sits in the corner, and the browser checks what is under it in every frame.
  const tools = await page.context().newCDPSession(page)
  await tools.send('Emulation.setEmitTouchEventsForMouse', {enabled: true, configuration: 'mobile'})
  const day = Date.parse(ORDINARY_DAY)
  await page.addInitScript(
    `(${repeatChance})(1);(${setDate})(() => Math.floor(${day} + performance.now()));(${setMarks})()`,
  )
  return page
}

/** Opens home with the records of someone who has used the app since January. */
export async function openHome({browser, home}: Places, name: string, locale?: string) {
  const page = await openPage(browser, name, locale)
  await store(page, home, {...USED_BEFORE, ...usedUntil(ORDINARY_DAY.slice(0, 10))})
  await page.goto(home)
  await page.getByRole('tab').first().waitFor()
  await page.waitForTimeout(700) // buttons ignore presses until a player can have seen them
  return page
}
