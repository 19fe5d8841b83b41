import {basename} from 'node:path'
import {SONG_VOLUME} from '../../src/platform/MusicPlayer.ts'
import {backbeat} from './backbeat.ts'
import {getSongs, type SongFile} from './catalogue.ts'
import {kickError, widthOf} from './checkSong.ts'
import {clashesOf} from './kit/clashes.ts'
import {RATE, type Sound} from './kit/dsp.ts'
import {loudness, toDb, truePeak} from './kit/measure.ts'
import {phoneBass} from './phoneBass.ts'
import type {Hear} from './shipped.ts'
import {checkTune, chorusesOf, NEW_BARS} from './tune.ts'

/** By how many dB the bass line must stand out above the other players on a phone, at least. */
const BASS = -2

const SONG_GOALS = `
Songs. Goals: ${(toDb(SONG_VOLUME) - 14).toFixed(1)} LUFS at the volume of the app, so that they aren't much louder than the toys (the train
window's ${(toDb(SONG_VOLUME) - 22).toFixed(1)}); peaks below -1 dB; for earphones, sides at most 12 dB below the middle; kicks at most 1 ms off,
as the app's lights follow them; a backbeat, which is how much louder every second beat is, of 5 dB or more in each chorus; on
a phone's speaker a bass line of ${BASS} dB or more compared with the others; no note a semitone beside the tune; no player with the
same rhythm in more than half of the bars; and ${NEW_BARS} new bars in the last chorus`

/** Prints the measures of each shipped song that matter to the app's lights and the player's feet. */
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
    `${(loud + toDb(SONG_VOLUME)).toFixed(1)} LUFS`,
    `peak ${peak.toFixed(1)} dB`,
    `sides ${width.toFixed(0)} dB`.padStart(12),
  ]
  const {fresh, share} = checkTune(basename(path, '.ogg'), song)
  const clashes = clashesOf(song).length
  told.push(`${clashes} clashes`, `${Math.round(100 * share)} % one rhythm`)
  const missed = [
    Math.abs(loud - song.loud) > 0.7 && 'LOUDNESS',
    peak > -1 && 'PEAK',
    width < -12 && 'NEARLY MONO',
    clashes > 0 && 'OUT OF TUNE',
    share > 0.5 && 'MONOTONOUS',
  ]
  if (song.kicks) {
    const off = kickError(song, middle)
    const choruses = chorusesOf(basename(path, '.ogg'))
    const claps = choruses.map(({start, end}) => Math.round(backbeat(song, middle, start, end)))
    told.push(`${song.kicks} kicks, ${off.toFixed(1)} ms off`, `backbeat ${claps.join(' ')} dB`)
    const bass = phoneBass(song, middle, choruses[0]!.start, choruses[0]!.end)
    told.push(`bass ${bass.toFixed(0)} dB on a phone`, `${fresh} new bars`)
    missed.push(bass < BASS && 'NO BASS ON A PHONE', fresh! < NEW_BARS && 'NOTHING NEW')
    missed.push(off > 1 && 'KICKS OFF', Math.min(...claps) < 5 && 'LOSES ITS BACKBEAT')
  }
  return [...told, ...missed.filter(Boolean)].join('  ')
}
