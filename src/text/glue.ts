/**
 * Functions that keep more than single words together: the ends of texts, phrases, names. The browser breaks the lines;
 * these only put word joiners and no-break spaces where it must not.
 */
import {cached} from './cached.ts'
import {
  BREAK,
  CLOSING,
  HANGUL,
  JOINER,
  NO_BREAK_SPACE,
  OPENING,
  PUNCTUATION_ONLY,
  WIDE,
} from './characters.ts'
import {wordsOf} from './tokens.ts'

const DIGIT = /[0-9]/

/** Whether the word is nothing but one of these marks. */
export const isOne = (marks: string, word = '') => word.length === 1 && marks.includes(word)
export const isPunctuation = (word: string) => PUNCTUATION_ONLY.test(word)
const hardSpaces = (word: string) => word.replaceAll(' ', NO_BREAK_SPACE)
/** Joins words so that no line ends between them. */
export const glue = (words: string[]) =>
  words
    .filter(word => word !== JOINER)
    .map(hardSpaces)
    .join(JOINER)

/**
 * Keeps the end of a text together, worth `size` characters, so that the last line is never a lone word. A text that is
 * worth less than `least` stays as it is.
 */
export const keepTail = cached(glueTail)

function glueTail(text: string, size = 4, least = 2 * size) {
  if (text.includes('\n')) return text
  const words = wordsOf(text)
  const wordWeight = Math.ceil(size / 2)
  const weight = WIDE.test(text) ? 1 : wordWeight
  const weights = words.map(word => {
    if (word === JOINER || isPunctuation(word)) return 0
    return HANGUL.test(word) ? wordWeight : weight
  })
  if (weights.reduce((sum, weight) => sum + weight, 0) < least) return text
  let start = words.length
  for (let sum = 0; sum < size && start > 0; ) sum += weights[--start]!
  start = openingBefore(words, start, 4, word => isOne(CLOSING, word))
  const tail = words.slice(start)
  return text.slice(0, text.length - tail.join('').length) + glue(tail)
}

/** Finds an opening mark up to `reach` words before `start`. Returns `start` if there is none or an end comes first. */
function openingBefore(
  words: string[],
  start: number,
  reach: number,
  isEnd: (word: string) => boolean,
) {
  for (let i = start - 1; i >= Math.max(0, start - reach); i--) {
    if (isOne(OPENING, words[i])) return i
    if (isEnd(words[i]!)) break
  }
  return start
}

/** Glues the last `size` words of a Chinese line, the given words, and numbers to their units. */
export const keepWordTail = cached(glueWordTail)

function glueWordTail(text: string, given: string[] = [], size = 2) {
  if (text.includes('\n') || !WIDE.test(text) || HANGUL.test(text)) return keepTail(text)
  const words = wordsOf(text)
  const glued = words.map((word, i) => DIGIT.test(word) && WIDE.test(words[i + 1] ?? ''))
  glueGiven(words, given, glued)
  if (size > 0) glued.fill(true, tailStart(words, glued, size))
  return words
    .map((word, i) => {
      if (i === words.length - 1) return hardSpaces(word)
      if (glued[i]) return hardSpaces(word) + JOINER
      return word === '：' && isOne(OPENING, words[i + 1]) ? word + BREAK : word
    })
    .join('')
}

function glueGiven(words: string[], given: string[], glued: boolean[]) {
  const text = words.join('')
  for (const wanted of given) {
    let end = 0
    for (const before of text.split(wanted).slice(0, -1)) {
      const start = end + before.length
      end = start + wanted.length
      let at = 0
      words.forEach((word, i) => {
        at += word.length
        if (at > start && at < end) glued[i] = true
      })
    }
  }
}

function tailStart(words: string[], glued: boolean[], size: number) {
  let start = words.length
  for (let count = 0; count < size && start > 0; ) if (!isPunctuation(words[--start]!)) count++
  const number = words.findIndex((word, i) => i >= start && !WIDE.test(word) && word !== ' ')
  if (number >= 0 && DIGIT.test(words[number]!)) start = number
  while (start > 0 && glued[start - 1]) start--
  return openingBefore(words, start, 3, isPunctuation)
}

/** Lets lines end only at the separators. */
export const keepSegments = (text: string, separator = ' · ') =>
  text
    .split(separator)
    .map(part => glue(wordsOf(part)))
    .join(separator)

/** Keeps the given words from breaking inside. */
export const keepWords = (text: string, words: string[]) =>
  words.reduce((done, word) => done.split(word).join([...word].join(JOINER)), text)
