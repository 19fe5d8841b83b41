/**
 * Where the lines of a text may end, in whatever language it is. In this order:
 * 1. Copy and screens mark what must hold together beyond words, with `keepWords` and its like in `glue.ts`.
 * 2. `keepLineEnds` holds the end of a text together, so that no word stands alone on the last line.
 * 3. `keepWholeWords` holds words together.
 * 4. `showGlue` turns all these marks into styles, and the browser breaks the lines.
 * `Text` does all but the first.
 */
import {BREAK, JOINER, NO_BREAK_SPACE, NO_LINE_START, OPENING} from './characters.ts'
import {keepTail} from './glue.ts'
import {IN_WORD, jaBreakLevel, KANA, keepJaTail, keepJaWords} from './jaPhrases.ts'
import {remember} from './remember.ts'
import {joinGlued, lastWordsOf, wrapTokensForGrid} from './tokens.ts'
import {isInWord, joinShortWords, keepHangulPairs, keepHangulWords, keepZhWords} from './words.ts'

/** Of three words, the last one may stand alone unless it is as short as here: "that's plugged in". */
const SHORT_END = /^(\S+ \S+) (?=[\w’]{1,4}\W?$)/

/** No line of a text ends in a lone word. */
export const keepLineEnds = remember(glueLineEnds)

function glueLineEnds(text: string, size = 4) {
  return text
    .split('\n')
    .map(line =>
      KANA.test(line)
        ? keepJaTail(line, size)
        : keepHangulPairs(keepTail(line.replace(SHORT_END, `$1${NO_BREAK_SPACE}${JOINER}`), size)),
    )
    .join('\n')
}

/** Lines break between words. */
export const keepWholeWords = remember((text: string) =>
  KANA.test(text) ? keepJaWords(text) : keepHangulWords(keepZhWords(text)),
)

/** What a line must take whole, for those who set lines themselves. */
export const lineParts = remember((text: string) =>
  joinGlued(wrapTokensForGrid(keepWholeWords(text)).map(part => part.join(''))).map(part =>
    part.replaceAll(JOINER, ''),
  ),
)

/** The same for those who reckon with the lines of a `Text`. */
export const shownParts = remember((text: string) => joinShortWords(lineParts(text)))

/** Parts a text before its glued end, which comes without its joiners. */
export const partTail = remember((text: string): [before: string, tail: string] | null => {
  const groups = joinGlued(lastWordsOf(text))
  let tail = groups.pop()
  if (!tail?.includes(JOINER)) return null
  const isJapanese = KANA.test(text)
  while (groups.length && !isLineEnd(groups.at(-1)!, tail, isJapanese)) tail = groups.pop() + tail
  if (tail[0] === BREAK) tail = tail.slice(1) // belongs to the line before
  const words = tail.replaceAll(NO_BREAK_SPACE + JOINER, ' ').replaceAll(JOINER, '')
  return [text.slice(0, -tail.length), words]
})

function isLineEnd(before: string, next: string, isJapanese: boolean) {
  const [last, first] = [before.slice(-1), next[0]!]
  if (last === BREAK) return true
  if (NO_LINE_START.includes(first) || OPENING.includes(last) || isInWord(last + first))
    return false
  return !isJapanese || jaBreakLevel([last, first], 0) < IN_WORD
}
