import {JOINER, NO_BREAK_SPACE} from '../text/characters.ts'
import {keepSegments} from '../text/glue.ts'

/** Lines break only where one fact ends, behind the sign that parts it from the next. */
export const keepFacts = (text: string, sign = '·') =>
  keepSegments(text, ` ${sign} `)
    .replaceAll('-', `-${JOINER}`)
    .replaceAll(` ${sign}`, NO_BREAK_SPACE + sign)
