import type {Browser} from 'playwright-core'
import {newPage, store, USED_BEFORE} from '../../tests/phone.ts'
import {repeatChance, setDate} from '../../tests/stillClock.ts'
import {ORDINARY_DAY} from '../looks/guest.ts'
import {usedUntil} from '../looks/usedForAYear.ts'
import {setMarks} from './marks.ts'
import type {Places} from './part.ts'

/** A phone of the usual size, with the same day and the same chances in each run. Its errors are told under `name`. */
export async function openPage(browser: Browser, name: string, locale = 'en-GB') {
  const phone = {width: 412, height: 915, locale}
  const page = await newPage(browser, phone, error => console.error(`${name}: ${error.message}`))
  page.setDefaultTimeout(30_000)
  // A mouse would lie in the corner, and the browser look in every frame what is under it.
  const tools = await page.context().newCDPSession(page)
  await tools.send('Emulation.setEmitTouchEventsForMouse', {enabled: true, configuration: 'mobile'})
  const day = Date.parse(ORDINARY_DAY)
  await page.addInitScript(
    `(${repeatChance})(1);(${setDate})(() => Math.floor(${day} + performance.now()));(${setMarks})()`,
  )
  return page
}

/** Shows home, as to someone who has used the app since January. */
export async function openHome({browser, home}: Places, name: string, locale?: string) {
  const page = await openPage(browser, name, locale)
  await store(page, home, {...USED_BEFORE, ...usedUntil(ORDINARY_DAY.slice(0, 10))})
  await page.goto(home)
  await page.getByRole('tab').first().waitFor()
  await page.waitForTimeout(700) // nothing answers that nobody can have seen yet
  return page
}
