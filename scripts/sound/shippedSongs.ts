import {basename} from 'node:path'
import {backbeat} from './backbeat.ts'
import {getSongs, type SongFile} from './catalogue.ts'
import {kickError, widthOf} from './checkSong.ts'
import {RATE, type Sound} from './kit/dsp.ts'
import {loudness, truePeak} from './kit/measure.ts'
import type {Hear} from './shipped.ts'
import {chorusesOf} from './tune.ts'

const SONG_GOALS = `
Songs. Goals: -14 LUFS (the train window's -22); peaks below -1 dB; for earphones, sides at most 12 dB below the middle;
kicks at most 1 ms off, for the app's lights follow them; a backbeat, which is how much louder every second beat gets, of
5 dB or more in each chorus`

/** Tells of each song, as it is shipped, what the app's lights and the user's feet go by. */
export async function checkSongs(hear: Hear) {
  console.log(SONG_GOALS)
  for (const song of getSongs()) console.log(await describe(song, await hear(song.path)))
}

async function describe({path, play}: SongFile, sides: Sound[]) {
  const song = await play()
  const middle = sides[0].plus(sides.at(-1)!).times(0.5)
  const [loud, peak, width] = [loudness(sides), truePeak(sides), widthOf(sides)]
  const told = [
    path.padEnd(28),
    `${(middle.length / RATE).toFixed(1)} s`.padStart(7),
    `${loud.toFixed(1)} LUFS`,
    `peak ${peak.toFixed(1)} dB`,
    `sides ${width.toFixed(0)} dB`.padStart(12),
  ]
  const missed = [
    Math.abs(loud - song.loud) > 0.7 && 'LOUDNESS',
    peak > -1 && 'PEAK',
    width < -12 && 'NEARLY MONO',
  ]
  if (song.kicks) {
    const off = kickError(song, middle)
    const choruses = chorusesOf(basename(path, '.ogg'))
    const claps = choruses.map(({start, end}) => Math.round(backbeat(song, middle, start, end)))
    told.push(`${song.kicks} kicks, ${off.toFixed(1)} ms off`, `backbeat ${claps.join(' ')} dB`)
    missed.push(off > 1 && 'KICKS OFF', Math.min(...claps) < 5 && 'LOSES ITS BACKBEAT')
  }
  return [...told, ...missed.filter(Boolean)].join('  ')
}
