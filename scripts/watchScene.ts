// What a scene costs in a frame: part of `npm run bench`.
import type {Browser} from 'playwright-core'
import {openPage} from './openPage.ts'

/** How long a scene is watched, in ms. */
const STRETCH = 3000
const DISPLAY_FRAME = 1000 / 60

declare global {
  interface Window {
    missedFrames: number
  }
}

/** Milliseconds of the page's main thread a frame, and how many frames a second came out. */
export async function watchScene(browser: Browser, address: string, slowed: number) {
  const page = await openPage(browser, address)
  await page.addInitScript(countMissedFrames, DISPLAY_FRAME)
  await page.goto(address, {waitUntil: 'networkidle'})
  const tools = await page.context().newCDPSession(page)
  // What other programs take from the processor doesn't count.
  await tools.send('Performance.enable', {timeDomain: 'threadTicks'})
  await page.waitForTimeout(1000) // loading isn't what we measure
  await tools.send('Emulation.setCPUThrottlingRate', {rate: slowed})
  const look = async () => {
    const {metrics} = await tools.send('Performance.getMetrics')
    const worked = metrics.find(({name}) => name === 'TaskDuration')!.value * 1000
    return {worked, missed: await page.evaluate(() => window.missedFrames), at: performance.now()}
  }
  const before = await look()
  await page.waitForTimeout(STRETCH)
  const after = await look()
  await page.close()
  const passed = after.at - before.at
  const frames = passed / DISPLAY_FRAME - (after.missed - before.missed)
  return {ms: (after.worked - before.worked) / frames, rate: (frames * 1000) / passed}
}

/**
 * Runs in the page before its own scripts. A frame is missed when the one before has asked for it and a later one
 * comes. Nothing asks for frames here, for that would wake a scene that rests.
 */
function countMissedFrames(length: number) {
  window.missedFrames = 0
  let [running, last] = [0, 0]
  const ask = window.requestAnimationFrame
  window.requestAnimationFrame = answer => {
    const asked = running
    return ask(now => {
      if (asked && now > last) window.missedFrames += Math.round((now - asked) / length) - 1
      running = last = now
      answer(now)
      running = 0
    })
  }
}
