// Makes the app's sounds: scripts/sound/effects/ holds the code, assets/ the files.
//
//   npm run sound                  makes what changed since it was last made
//   npm run sound -- pop toss      only sounds whose path holds one of the words
//   npm run sound -- --all         also what didn't change
//   npm run sound -- sheet pop     makes them and draws their waves and tones, to look at them
//   npm run sound -- sheet wood/hit-1 knock.wav    the same beside a recording of a real thing
import {existsSync} from 'node:fs'
import {getEffects, markMade} from './sound/catalogue.ts'
import {check} from './sound/check.ts'
import {finish, readWav, save, wav} from './sound/kit/files.ts'
import {sheetOf} from './sound/sheet.ts'

const words = process.argv.slice(3).filter(word => !word.startsWith('--'))
const wantsSheet = words[0] === 'sheet'
if (wantsSheet) words.shift()

const chosen = getEffects().filter(
  ({path}) => !words.length || words.some(word => path.includes(word)),
)
const due = wantsSheet || process.argv.includes('--all') ? chosen : chosen.filter(({made}) => !made)

const made = due.map(({path, effect}) => {
  const raw = effect.make()
  const sound = finish(raw, effect.level)
  save(`assets/${path}`, wav([sound]))
  console.log(check(path, sound, raw, effect))
  return {path, sound}
})
markMade(due)
if (!due.length) console.log(`${chosen.length} sounds, none of them changed.`)

if (wantsSheet) {
  const named = (word: string) =>
    existsSync(word)
      ? [{path: word, sound: readWav(word)}]
      : made.filter(({path}) => path.includes(word))
  console.log(sheetOf(words.length ? words.flatMap(named) : made))
}
