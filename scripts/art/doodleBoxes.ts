// Writes down where the drawings of a doodle are in the square they share, so that the app can put them together.
import {basename} from 'node:path'
import {DOODLE_BOXES} from '../../src/activities/comfort/madness/doodleBoxes.ts'
import {writeCode} from './writeCode.ts'

const FILE = 'src/activities/comfort/madness/doodleBoxes.ts'
/** Finds the number of a redrawing in its file's name. All redrawings of a layer share one box. */
const BOIL = /(?<=-\d+)-\d/

/** Drawings that weren't made this time keep their boxes. */
export function writeDoodleBoxes(drawn: Record<string, number[]>) {
  const fresh = Object.entries(drawn).map(([path, box]) => [
    basename(path, '.webp').replace(BOIL, ''),
    box,
  ])
  if (!fresh.length) return
  const boxes = {...DOODLE_BOXES, ...Object.fromEntries(fresh)}
  const names = Object.keys(boxes).sort((a, b) => a.localeCompare(b, 'en', {numeric: true}))
  writeCode(
    FILE,
    `/** Where each layer of the workout's doodles lies in its square; \`npm run art\` writes this file. */
export const DOODLE_BOXES: Record<string, readonly [x: number, y: number, w: number, h: number]> = {
${names.map(name => `  '${name}': [${boxes[name]}],\n`).join('')}}
`,
  )
}
