import {fork} from 'node:child_process'
import {availableParallelism} from 'node:os'
import {Balance} from './Balance.ts'
import {markMade, type SongFile} from './catalogue.ts'
import {checkSong} from './checkSong.ts'
import {ogg, save} from './kit/files.ts'
import {mix} from './kit/mix.ts'

/** Makes a song's file, and prints its measures. */
export async function makeSong({path, code, play}: SongFile) {
  const song = await play()
  const balance = new Balance()
  const sides = mix(song, balance.listen)
  save(`assets/${path}`, await ogg(sides))
  console.log([checkSong(path, song, sides), ...balance.report(song)].join('\n'))
  markMade([{path, code}])
  return {path, sound: sides[0]}
}

/** Makes songs in processes of their own, since each takes half a minute: one for each processor core. */
export async function makeApart(songs: SongFile[]) {
  const waiting = [...songs]
  const made: SongFile[] = []
  const work = async () => {
    for (let song = waiting.shift(); song; song = waiting.shift())
      if ((await exitOf(song)) === 0) made.push(song)
      else process.exitCode = 1
  }
  await Promise.all(Array.from({length: availableParallelism()}, work))
  // Each process has marked its own song as made, but may have overwritten another's mark.
  markMade(made)
}

const exitOf = ({path}: SongFile) =>
  new Promise(resolve =>
    fork('scripts/run.mjs', ['scripts/sound.ts', path, '--all']).on('exit', resolve),
  )
