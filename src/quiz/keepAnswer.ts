import {keepWordTail} from '../text/glue.ts'
import {KANA} from '../text/jaPhrases.ts'

/** In characters. A longer phrase may not fit on one line of a small phone. */
const LONGEST = 9

/** Makes an answer in Chinese break between its phrases, not in the middle of a word. */
export const keepAnswer = (text: string) =>
  KANA.test(text)
    ? text
    : keepWordTail(
        text,
        text.split(/[，。：！？…「」“”]/).filter(({length}) => length > 1 && length <= LONGEST),
      )
