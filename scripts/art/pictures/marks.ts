// Marks of a felt pen: the check on a picked answer, and rings round a word of a title. The app stretches them over the
// word and 30 units more on every side: the pen stays close to the word, or it would cross out the lines above and below.
import {Art} from '../kit/index.ts'

/** Once round and past the start, as one rings a word in a hurry. */
const ring = (w: number, h: number, path: string, colour: string) =>
  new Art(w, h, {off: 0}).tone(path, colour, {w: 5.2, ends: [0.75, 0.3], shake: 0.7})

const word = (colour: string) =>
  ring(
    132,
    99,
    '45,32 66,26 90,27 107,39 109,55 98,70 73,77 46,75 27,65 22,48 32,32 55,23 82,22 101,27',
    colour,
  )

const wide = (colour: string) =>
  ring(
    198,
    99,
    '59,31 97,26 142,27 170,38 174,54 157,69 117,77 72,76 37,68 26,52 37,35 74,24 120,22 157,27',
    colour,
  )

const check = (colour: string) =>
  new Art(40, 38, {off: 0}).tone('5,19 15,31! 35,5', colour, {w: 7, ends: [0.7, 0.45]})

const RED = '#F24738'
const BLUE = '#2F62F0'

export const pictures = {
  'ink/mark-check.png': () => check(RED),
  'ink/mark-check-boy.png': () => check(BLUE),
  'ink/mark-circle.png': () => word(RED),
  'ink/mark-circle-wide.png': () => wide(RED),
  'ink/mark-circle-boy.png': () => word(BLUE),
  'ink/mark-circle-wide-boy.png': () => wide(BLUE),
}
