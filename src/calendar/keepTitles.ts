import {JOINER, NO_BREAK_SPACE} from '../text/characters.ts'
import {keepSegments} from '../text/glue.ts'

/** Titles parted by slashes. Lines break only where one ends, behind the slash. */
export const keepTitles = (titles: string) =>
  keepSegments(titles, ' / ').replaceAll('-', `-${JOINER}`).replaceAll(' /', `${NO_BREAK_SPACE}/`)
