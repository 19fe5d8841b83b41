/** What is heard of the app as it is: its toys under furious fingers, and its songs. */
import {availableParallelism} from 'node:os'
import {chromium} from 'playwright-core'
import {build, preview} from 'vite'
import {findChromium} from '../chromium.mjs'
import {playToys} from './furious/playToys.ts'
import {checkSongs} from './shippedSongs.ts'

export async function printFigures() {
  process.env.NODE_ENV = 'production'
  const pages = {
    mode: 'gallery',
    logLevel: 'error',
    build: {outDir: 'node_modules/.cache/sound', emptyOutDir: true},
  } as const
  await build(pages)
  const server = await preview({...pages, preview: {host: '127.0.0.1', port: 0}})
  const url = server.resolvedUrls!.local[0]
  const work = async (run: typeof playToys) => {
    const browser = await chromium.launch({
      executablePath: findChromium(),
      args: ['--disable-frame-rate-limit', '--disable-gpu-vsync'],
    })
    await run(browser, url)
    await browser.close()
  }
  console.log('\nTen seconds of furious play, as the speaker gets them')
  await Promise.all(Array.from({length: availableParallelism()}, () => work(playToys)))
  console.log('\nSongs')
  await work(checkSongs)
  await server.close()
}
