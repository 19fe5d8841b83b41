// Marker rings round a word of a title. The app stretches them over the word and 30 units more on
// every side: the pen stays close to the word, or it would cross out the lines above and below.
import {Art} from '../kit/index.ts'

/** Once round and past the start, as one rings a word in a hurry. */
const ring = (w: number, h: number, path: string, colour: string) =>
  new Art(w, h, {off: 0}).tone(path, colour, {w: 5.2, ends: [0.75, 0.3], shake: 0.7})

const word = (colour: string) =>
  ring(
    132,
    99,
    '44,30 66,24 94,26 112,39 115,56 102,73 75,80 44,78 23,67 18,48 29,31 55,21 85,20 106,26',
    colour,
  )

const wide = (colour: string) =>
  ring(
    198,
    99,
    '56,30 97,24 145,26 175,38 179,55 161,71 118,80 70,79 33,70 21,52 33,34 72,22 122,20 161,25',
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
