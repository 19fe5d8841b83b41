import {expect, test} from 'vitest'
import LETTERS from '../src/text/fonts/posters.json' with {type: 'json'}
import {posterLetters} from './posterLetters.ts'

// One letter that is missing, and the poster is drawn with the whole fonts: that takes a second.
test.each(Object.entries(LETTERS))(
  'the small fonts have all letters of the %s posters',
  (tag, known) => {
    const missing = [...posterLetters(tag)].filter(letter => !known.includes(letter))
    expect(missing, 'npm run fonts -- poster').toEqual([])
  },
)
