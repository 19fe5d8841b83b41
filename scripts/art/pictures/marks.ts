// Marker rings round a word of a title. The app stretches them over the word and 30 units more on
// every side, so the pen keeps to that margin.
import {Art} from '../kit/index.ts'

/** Once round and past the start, as one rings a word in a hurry. */
const ring = (w: number, h: number, path: string, colour: string) =>
  new Art(w, h, {off: 0}).tone(path, colour, {w: 5.2, ends: [0.75, 0.3], shake: 0.7})

const word = (colour: string) =>
  ring(
    132,
    99,
    '39,21 66,13 98,15 120,32 123,56 108,78 76,88 40,85 15,70 9,45 22,22 52,8 88,7 112,15',
    colour,
  )

const wide = (colour: string) =>
  ring(
    198,
    99,
    '50,20 96,12 150,14 183,30 188,54 168,76 120,88 66,87 24,74 11,50 24,25 68,9 124,6 168,13',
    colour,
  )

const RED = '#F24738'
const BLUE = '#2F62F0'

export const pictures = {
  'ink/mark-circle.png': () => word(RED),
  'ink/mark-circle-wide.png': () => wide(RED),
  'ink/mark-circle-boy.png': () => word(BLUE),
  'ink/mark-circle-wide-boy.png': () => wide(BLUE),
}
