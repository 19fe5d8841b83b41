import {readdirSync} from 'node:fs'
import {openPage} from './openPage.ts'
import type {Part} from './part.ts'
import {recordWork} from './recordWork.ts'

/** How long a scene is watched, in ms: long enough for everything that it does. */
const STRETCH = 4000

/** Measures what a frame of each scene in the gallery costs: script, layout and painting. */
export const watchScenes: Part = async function* ({browser, gallery}, isWanted) {
  const files = readdirSync('src/gallery/scenes').filter(file => file.endsWith('Scene.tsx'))
  const names = files.map(file => file.replace('Scene.tsx', ''))
  for (const name of names.filter(name => name !== 'Reference' && isWanted(name))) {
    const page = await openPage(browser, name)
    await page.goto(`${gallery}gallery.html?scene=${name}`)
    await page.waitForSelector('#phone .app > *', {state: 'attached'})
    await page.waitForTimeout(1000) // loading isn't what we measure
    const {ms, frames, seconds} = await recordWork(page, () => page.waitForTimeout(STRETCH))
    await page.context().close()
    yield {name, ms: frames && ms / frames, frames: frames / seconds}
  }
}
