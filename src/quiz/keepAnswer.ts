import {keepWordTail} from '../text/glue.ts'

/** A longer phrase may fill more than a line on a small phone. */
const LONGEST = 9

/** An answer in Chinese or Japanese breaks between its phrases, not in the middle of a word. */
export const keepAnswer = (text: string) =>
  keepWordTail(
    text,
    text.split(/[，。、：！？…]/).filter(({length}) => length > 1 && length <= LONGEST),
  )
