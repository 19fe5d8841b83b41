// Part of `npm run looks`: takes the pictures of the checkout in which it runs.
// node scripts/run.mjs scripts/looks/take.ts FOLDER [WORD …]
import {existsSync, mkdirSync, writeFileSync} from 'node:fs'
import {goAll} from './goAll.ts'

const [folder, ...words] = process.argv.slice(3)
const fileOf = (moment: string) => `${folder}/${moment}.png`

mkdirSync(folder, {recursive: true})
await goAll(
  moment => words.every(word => moment.includes(word)) && !existsSync(fileOf(moment)),
  async (phone, moment) => {
    await phone.evaluate(() => allDrawn())
    writeFileSync(fileOf(moment), await phone.screenshot())
  },
)
