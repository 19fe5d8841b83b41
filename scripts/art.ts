// Draws the app's pictures. Their code is in scripts/art/pictures/, the files are in assets/.
//
//   npm run art                    draws those whose code has changed
//   npm run art -- hammer moon     only pictures whose path contains one of the words
//   npm run art -- --all           also those whose code hasn't changed
//   npm run art -- sheet hammer    draws them, then puts them side by side on a sheet to look at
import {existsSync} from 'node:fs'
import {getPictures, markDrawn} from './art/catalogue.ts'
import {writeDoodleBoxes} from './art/doodleBoxes.ts'
import {hasProfile, writeEdgeProfiles} from './art/edgeProfiles.ts'
import {sheetOf} from './art/sheet.ts'
import {hasSkyline, writeSkyline} from './art/skyline.ts'
import {drawAll} from './art/team.ts'

const words = process.argv.slice(3).filter(word => !word.startsWith('--'))
const wantsSheet = words[0] === 'sheet'
if (wantsSheet) words.shift()

const {pictures, faults} = await getPictures()
const chosen = pictures.filter(({path}) => !words.length || words.some(word => path.includes(word)))
const due = process.argv.includes('--all') ? chosen : chosen.filter(({drawn}) => !drawn)

const {drawn, faults: undrawn, boxes} = await drawAll(due)
markDrawn(drawn)
writeDoodleBoxes(boxes)
if (due.some(({path}) => hasProfile(path))) await writeEdgeProfiles()
if (due.some(({path}) => hasSkyline(path))) await writeSkyline()
if (!due.length) console.log(`${chosen.length} pictures, none of them changed.`)
if (wantsSheet) {
  const paths = chosen.map(({path}) => path).filter(path => existsSync(`assets/${path}`))
  console.log(await sheetOf(words, paths))
}

for (const fault of [...faults, ...undrawn]) console.error(fault)
if (faults.length || undrawn.length) process.exitCode = 1
