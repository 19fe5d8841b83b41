import type {Browser} from 'playwright-core'
import {RATE, Sound} from './kit/dsp.ts'

/** Decodes a file under assets/ as the app does. Returns its left and right channels. */
export type Hear = (path: string) => Promise<Sound[]>

export async function openEars(browser: Browser, url: string): Promise<Hear> {
  const page = await browser.newPage()
  await page.goto(`${url}assets/logo-mark.png`)
  return async path => {
    const heard = await page.evaluate(decode, [`${url}assets/${path}`, RATE] as const)
    return heard.map(side => new Sound(side))
  }
}

/** Runs in the page. */
async function decode([file, rate]: readonly [string, number]) {
  const data = await (await fetch(file)).arrayBuffer()
  const clip = await new OfflineAudioContext(2, 1, rate).decodeAudioData(data)
  return [0, clip.numberOfChannels - 1].map(side => clip.getChannelData(side))
}
