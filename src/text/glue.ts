/**
 * What copy and screens hold together beyond words: ends, phrases, names. The browser breaks the lines; these
 * functions only put word joiners and no-break spaces where it must not.
 */
import {
  BREAK,
  CLOSING,
  HANGUL,
  JOINER,
  NO_BREAK_SPACE,
  OPENING,
  PUNCTUATION_ONLY,
  STOPS,
  WIDE,
} from './characters.ts'
import {lastHantActive} from './hant.ts'
import {remember} from './remember.ts'
import {lastWordsOf, wordsOf} from './tokens.ts'
import {widthUnits} from './widthUnits.ts'

const DIGIT = /[0-9]/
const COUNTS_TWO = new RegExp(`${WIDE.source}|[“”‘’—…]`, 'g')

/** Whether the word is nothing but one of these marks. */
const isOne = (marks: string, word = '') => word.length === 1 && marks.includes(word)
const isPunctuation = (word: string) => PUNCTUATION_ONLY.test(word)
const hardSpaces = (word: string) => word.replaceAll(' ', NO_BREAK_SPACE)
const glue = (words: string[]) =>
  words
    .filter(word => word !== JOINER)
    .map(hardSpaces)
    .join(JOINER)

/** The last line is never a lone word: the end of the text, worth `size` characters, stays together. */
export const keepTail = remember(glueTail)

function glueTail(text: string, size = 4) {
  if (text.includes('\n')) return text
  const words = lastWordsOf(text)
  const wordWeight = Math.ceil(size / 2)
  const weight = WIDE.test(text) ? 1 : wordWeight
  const weights = words.map(word => {
    if (word === JOINER || isPunctuation(word)) return 0
    return HANGUL.test(word) ? wordWeight : weight
  })
  if (weights.reduce((sum, weight) => sum + weight, 0) < 2 * size) return text
  let start = words.length
  for (let sum = 0; sum < size && start > 0; ) sum += weights[--start]!
  start = openingBefore(words, start, 4, word => isOne(CLOSING, word))
  const tail = words.slice(start)
  return text.slice(0, text.length - tail.join('').length) + glue(tail)
}

/** The opening mark among the few words before `start`, unless an `end` comes first; else `start`. */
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

/** A Chinese heading breaks only between its phrases, if lines of so many width units have room for them. */
export const keepPhrases = (text: string, limit: number) => phrasesIn(text, limit, lastHantActive())

/** Traditional Chinese can be longer, so what is remembered holds for one of the two. */
const phrasesIn = remember(gluePhrases)

function gluePhrases(text: string, limit: number, _hant: boolean) {
  if (text.includes('\n') || !WIDE.test(text)) return keepTail(text)
  const phrases = joinShort(phrasesOf(wordsOf(text)), limit)
  if (!phrases.every(phrase => fitsLine(phrase, limit))) return keepTail(text)
  let lines = 1
  let used = 0
  for (const phrase of phrases) {
    const units = widthUnits(phrase.join(''))
    if (used > 0 && used + units > limit) {
      lines++
      used = 0
    }
    used += units
  }
  if (lines > Math.ceil(widthUnits(text) / limit)) return keepTail(text)
  return phrases.map(glue).join('')
}

function phrasesOf(words: string[]) {
  const phrases: string[][] = [[]]
  words.forEach((word, i) => {
    phrases.at(-1)!.push(word)
    const next = words[i + 1]
    if (next === undefined || isOne(`${CLOSING}${STOPS}：`, next)) return
    const ends =
      isOne(STOPS, word) ||
      (isOne(CLOSING, word) && isOne(CLOSING + STOPS, words[i - 1])) ||
      word.endsWith('—') ||
      (word === '：' && !isOne(OPENING, next))
    if (ends) phrases.push([])
  })
  return phrases
}

/** Phrases of one or two words join the one before; the first joins the one after. */
function joinShort(phrases: string[][], limit: number) {
  const isShort = (phrase: string[]) => phrase.filter(word => !isPunctuation(word)).length < 3
  const joined = [...phrases]
  const join = (at: number) => {
    const both = [...joined[at]!, ...joined[at + 1]!]
    if (fitsLine(both, limit)) joined.splice(at, 2, both)
  }
  for (let i = joined.length - 1; i > 0; i--) if (isShort(joined[i]!)) join(i - 1)
  if (joined.length > 1 && isShort(joined[0]!)) join(0)
  return joined
}

function fitsLine(phrase: string[], limit: number) {
  const text = phrase.join('')
  return [...text].length + (text.match(COUNTS_TWO)?.length ?? 0) <= limit - 2
}

/** Glues the last `size` words of a Chinese line, the given words, and numbers to their units. */
export const keepWordTail = remember(glueWordTail)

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

/** Breaks only at the separators. */
export const keepSegments = (text: string, separator = ' · ') =>
  text
    .split(separator)
    .map(part => glue(wordsOf(part)))
    .join(separator)

/** The given words never break inside. */
export const keepWords = (text: string, words: string[]) =>
  words.reduce((done, word) => done.split(word).join([...word].join(JOINER)), text)
