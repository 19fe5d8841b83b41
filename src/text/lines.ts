/** Where the lines of a text may end, in whatever language it is. */
import {BREAK, JOINER, NO_BREAK_SPACE, NO_LINE_START, OPENING} from './characters.ts'
import {keepDenials, keepHangulWords, keepTail, keepZhWords} from './glue.ts'
import {IN_WORD, jaBreakLevel, KANA, keepJaTail, keepJaWords} from './jaPhrases.ts'
import {remember} from './remember.ts'
import {joinGlued, wordsOf, wrapTokensForGrid} from './tokens.ts'
import {isInWord} from './words.ts'

/** No line of a text ends in a lone word. */
export const keepLineEnds = (text: string, size = 4) =>
  text
    .split('\n')
    .map(line => (KANA.test(line) ? keepJaTail(line, size) : keepTail(keepDenials(line), size)))
    .join('\n')

/** Lines break between words. */
export const keepWholeWords = (text: string) =>
  KANA.test(text) ? keepJaWords(text) : keepHangulWords(keepZhWords(text))

/** What a line must take whole, for those who set lines themselves. */
export const lineParts = remember((text: string) =>
  joinGlued(wrapTokensForGrid(keepWholeWords(text)).map(part => part.join(''))).map(part =>
    part.replaceAll(JOINER, ''),
  ),
)

/** Parts a text before its glued end, which comes without its joiners. */
export const partTail = remember((text: string): [before: string, tail: string] | null => {
  const groups = joinGlued(wordsOf(text))
  let tail = groups.pop()
  if (!tail?.includes(JOINER)) return null
  while (groups.length && !isLineEnd(groups.at(-1)!, tail)) tail = groups.pop() + tail
  const words = tail.replaceAll(NO_BREAK_SPACE + JOINER, ' ').replaceAll(JOINER, '')
  return [text.slice(0, -tail.length), words]
})

function isLineEnd(before: string, next: string) {
  const [last, first] = [before.slice(-1), next[0]!]
  if (last === BREAK) return true
  if (NO_LINE_START.includes(first) || OPENING.includes(last)) return false
  return (
    !isInWord(last + first) &&
    !(KANA.test(last + first) && jaBreakLevel([last, first], 0) >= IN_WORD)
  )
}
