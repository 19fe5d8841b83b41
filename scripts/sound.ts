// Makes the app's sounds and songs. Their code is in effects/ and songs/ in scripts/sound/, the files are in assets/.
//
//   npm run sound                  makes those whose code has changed; then plays every toy and every song, and reports
//                                  how loud they are, what overloads the speaker, and where their beat falls
//   npm run sound -- wood toss     only sounds whose path, or file name in effects/, contains one of these words
//   npm run sound -- --all         also those whose code hasn't changed
//   npm run sound -- sheet pop     makes them, and draws their waveforms and spectra on a sheet to look at
//   npm run sound -- sheet wood/hit-1 knock.wav    the same beside a recording of a real thing
import {existsSync} from 'node:fs'
import {checkTakes} from './sound/body.ts'
import {type Effect, getEffects, getSongs, type Loop, markMade} from './sound/catalogue.ts'
import {check, checkLoop} from './sound/check.ts'
import {printFigures} from './sound/figures.ts'
import {type Sound, silence} from './sound/kit/dsp.ts'
import {finish, ogg, readWav, save, unrolled, wav} from './sound/kit/files.ts'
import {finishEffect, fitted} from './sound/kit/headroom.ts'
import {makeApart, makeSong} from './sound/makeSongs.ts'
import {checkRip} from './sound/ripped.ts'
import {sheetOf} from './sound/sheet.ts'

const words = process.argv.slice(3).filter(word => !word.startsWith('--'))
const wantsSheet = words[0] === 'sheet'
if (wantsSheet) words.shift()

const isChosen = ({path, family = ''}: {path: string; family?: string}) =>
  !words.length || words.some(word => `${family} ${path}`.includes(word))
const isDue = ({made}: {made: boolean}) => !made || wantsSheet || process.argv.includes('--all')
const effects = getEffects().filter(isChosen)
const songs = getSongs().filter(isChosen)
const due = effects.filter(isDue)
const dueSongs = songs.filter(isDue)

async function make(path: string, effect: Effect | Loop, seconds?: number) {
  const raw = await effect.make()
  const isLoop = 'loop' in effect
  const whole = seconds ? fitted(raw, seconds) : raw
  const sound = isLoop ? finish(whole, effect.level, true) : finishEffect(whole, effect.level)
  console.log(isLoop ? checkLoop(path, sound, effect) : check(path, sound, raw, effect))
  return {path, sound}
}

const write = async (path: string, sound: Sound) =>
  save(`assets/${path}`, path.endsWith('.ogg') ? await ogg([sound], 3) : wav([sound]))

const made: {path: string; sound: Sound}[] = []
for (const {path, effect} of due) {
  if (!('spans' in effect)) {
    const one = await make(path, effect)
    const {sound} = one
    const lap = 'within' in effect && effect.within
    await write(path, lap ? unrolled(sound, lap.from, lap.file) : sound)
    made.push(one)
    continue
  }
  const {start, seconds} = effect.spans.at(-1)!
  const whole = silence(start + seconds + effect.spans[0]!.start)
  for (const span of effect.spans) {
    const part = await make(`${path} ${span.name}`, span.effect, span.seconds)
    whole.add(part.sound, span.start)
    made.push(part)
  }
  await write(path, whole)
}
markMade(due)
for (const line of checkTakes(due, getEffects())) console.log(line)
for (const {path} of words.length ? due : getEffects())
  for (const line of checkRip(path)) console.log(line)

if (dueSongs.length > 1 && !wantsSheet) await makeApart(dueSongs)
else for (const song of dueSongs) made.push(await makeSong(song))
if (!due.length && !dueSongs.length)
  console.log(`${effects.length + songs.length} sounds, none of them changed.`)

if (!words.length && !wantsSheet) await printFigures()

if (wantsSheet) {
  const named = (word: string) =>
    existsSync(word)
      ? [{path: word, sound: readWav(word)}]
      : made.filter(({path}) => path.includes(word))
  console.log(sheetOf(words.length ? words.flatMap(named) : made))
}
