import {basename} from 'node:path'
import type {Browser} from 'playwright-core'
import {backbeat} from './backbeat.ts'
import {getSongs, type SongFile} from './catalogue.ts'
import {kickErrors} from './checkSong.ts'
import {RATE, Sound} from './kit/dsp.ts'
import {loudness, truePeak} from './kit/measure.ts'
import {chorusesOf} from './tune.ts'

/** Tells of each song, as it is shipped, what the app's lights and the user's feet go by. */
export async function checkSongs(browser: Browser, url: string) {
  const page = await browser.newPage()
  await page.goto(`${url}assets/logo-mark.png`)
  for (const song of getSongs()) {
    const heard = await page.evaluate(decode, [`${url}assets/${song.path}`, RATE] as const)
    const sides = heard.map(side => new Sound(side))
    console.log(await describe(song, sides))
  }
  await page.close()
}

/** Runs in the page. */
async function decode([file, rate]: readonly [string, number]) {
  const data = await (await fetch(file)).arrayBuffer()
  const clip = await new OfflineAudioContext(2, 1, rate).decodeAudioData(data)
  return Array.from({length: clip.numberOfChannels}, (_, side) => clip.getChannelData(side))
}

async function describe({path, play}: SongFile, sides: Sound[]) {
  const song = await play()
  const middle = sides[0].plus(sides.at(-1)!).times(0.5)
  const told = [
    path.padEnd(28),
    `${(middle.length / RATE).toFixed(1)} s`,
    `${loudness(sides).toFixed(1)} LUFS`,
    `peak ${truePeak(sides).toFixed(1)} dB`,
  ]
  if (!song.kicks) return told.join('  ')
  const beats = Array.from({length: song.kicks}, (_, beat) => song.at(beat))
  const off = Math.max(...kickErrors(song, middle, beats).map(Math.abs))
  const choruses = chorusesOf(basename(path, '.ogg'))
  const stretches = [{start: 0, end: choruses[0].start}, ...choruses]
  const [before, ...claps] = stretches.map(({start, end}) =>
    backbeat(song, middle, start, end).toFixed(0),
  )
  return [
    ...told,
    `${song.kicks} kicks, ${off.toFixed(1)} ms off at most`,
    `backbeat ${before} dB, in its choruses ${claps.join(' ')}`,
  ].join('  ')
}
