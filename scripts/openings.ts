// How long the page answers nobody when home or an activity opens: part of `npm run bench`.
import type {Browser, Page} from 'playwright-core'
import {copyEn} from '../src/copy/copyEn.ts'
import {ACTIVITIES, ACTIVITY_IDS, type ActivityId} from '../src/ui/activities.ts'
import {median, recordWork, setMarks} from './marks.ts'
import {openHome, openPage} from './openPage.ts'

const ROUNDS = 3

export const OPENINGS = ACTIVITY_IDS.map(id => ({id, name: ACTIVITIES[id].texts.en.title}))

/** The longest block after the tap that opens it, each time in an app that has just started. */
export async function measureOpening(browser: Browser, address: string, id: ActivityId) {
  const blocks: number[] = []
  for (let i = 0; i < ROUNDS; i++) blocks.push(await openOnce(browser, address, id))
  return median(blocks)
}

async function openOnce(browser: Browser, address: string, id: ActivityId) {
  const page = await openPage(browser, id)
  await page.addInitScript(setMarks)
  const open = await openToy(page, address, id)
  const work = await recordWork(page, open)
  await page.close()
  return work.longestAfter('pointerup')
}

/** The longest block once home is built. What comes after it mustn't hold up who is quick. */
export async function measureHome(browser: Browser, address: string) {
  const page = await openPage(browser, 'home')
  await page.addInitScript(setMarks)
  await openHome(page, address)
  const blocks: number[] = []
  for (let i = 0; i < ROUNDS; i++) {
    const work = await recordWork(page, async () => {
      await page.reload()
      await page.waitForTimeout(4000)
    })
    blocks.push(work.longestAfter('built'))
  }
  await page.close()
  return Math.max(...blocks) // the browser keeps what it has read in the second start alone
}

/** Goes to where the activity is offered. Gives the press that opens it. */
export async function openToy(page: Page, address: string, id: ActivityId) {
  await openHome(page, address)
  const press = async (text: string) => {
    await page.getByText(text, {exact: true}).filter({visible: true}).first().tap()
    await page.waitForTimeout(1000) // until nothing moves any more
  }
  const {direction, texts} = ACTIVITIES[id]
  const way = [copyEn.home.primary, copyEn.directions[direction].title]
  if (direction !== 'comfort') way.push(texts.en.title) // comfort has no menu
  const last = way.pop()!
  for (const text of way) await press(text)
  return () => press(last)
}
