/** Prints how the shipped app sounds, each figure with its goal: toys under furious fingers, things and songs. */
import {availableParallelism} from 'node:os'
import {type Browser, chromium} from 'playwright-core'
import {build, preview} from 'vite'
import {findChromium} from '../chromium.mjs'
import {playToys, TOY_GOALS} from './furious/playToys.ts'
import {openEars} from './shipped.ts'
import {checkSongs} from './shippedSongs.ts'
import {checkThings} from './shippedThings.ts'

export async function printFigures() {
  process.env.NODE_ENV = 'production'
  const pages = {
    mode: 'gallery',
    logLevel: 'error',
    build: {outDir: 'node_modules/.cache/sound', emptyOutDir: true},
  } as const
  await build(pages)
  // Port 0 lets the system pick a free port, so the address is known only once the server runs and
  // is read from it afterwards.
  const server = await preview({...pages, preview: {host: '127.0.0.1', port: 0}})
  const url = server.resolvedUrls!.local[0]
  const browse = async (run: (browser: Browser) => Promise<void>) => {
    const browser = await chromium.launch({
      executablePath: findChromium(),
      args: ['--disable-frame-rate-limit', '--disable-gpu-vsync'],
    })
    await run(browser)
    await browser.close()
  }
  console.log(TOY_GOALS)
  // There is one browser for each core the system offers. They all get the same call, as
  // `playToys` hands out the toys from a queue that they share.
  const players = Array.from({length: availableParallelism()}, () =>
    browse(browser => playToys(browser, url)),
  )
  await Promise.all(players)
  // Things and songs wait until all players are done, then take turns in a single new browser,
  // through the same ears.
  await browse(async browser => {
    const hear = await openEars(browser, url)
    await checkThings(hear)
    await checkSongs(hear)
  })
  await server.close()
}
