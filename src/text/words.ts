/** Chinese and Korean words, which no line breaks in two. Japanese ones need the rules in `jaPhrases.ts`, too. */
import {CJK, HANGUL, JOINER, LETTER, NO_BREAK_SPACE} from './characters.ts'
import {WORD_PAIRS} from './wordPairs.ts'

let pairs: Set<string> | undefined

/** Whether two Chinese or Japanese characters side by side are part of one word. */
export function isInWord(pair: string) {
  pairs ??= new Set(WORD_PAIRS.match(/../g))
  return pairs.has(pair)
}

/** Every line has room for so many characters, wherever it stands. */
export const LEAST_LINE = 4

const TO_LAST_MARK = new RegExp(`^.*[^${LETTER}${JOINER}]`, 'su')
const FROM_FIRST_MARK = new RegExp(`[^${LETTER}${JOINER}].*`, 'su')

/** Lines needn't end behind each word: one place in a few characters is enough, and costs less. */
export function joinShortWords(words: string[]) {
  const joined: string[] = []
  let line = ''
  for (const word of words) {
    const letters = (line + word.replace(FROM_FIRST_MARK, '')).replaceAll(JOINER, '')
    if (line && letters.length <= LEAST_LINE) joined[joined.length - 1] += word
    else {
      joined.push(word)
      line = ''
    }
    line = (line + word).replace(TO_LAST_MARK, '')
  }
  return joined
}

/** Between a number and what is counted: 10 道. */
const COUNT_GAP = /(?<=\d) (?=[\u2E80-\u9FFF])/g

/** Chinese words never break inside, and numbers stay with what they count. */
export function keepZhWords(written: string) {
  if (written.length <= LEAST_LINE || !CJK.test(written)) return written
  const text = written.replace(COUNT_GAP, NO_BREAK_SPACE + JOINER)
  let glued = ''
  let done = 0
  for (let i = 0; i < text.length; i++)
    if (isInWord(text.slice(i, i + 2))) {
      glued += text.slice(done, i + 1) + JOINER
      done = i + 1
    }
  return glued + text.slice(done)
}

/** A Korean "not" stays with what it denies, and a bare "thing" with what it is. */
export const keepHangulPairs = (text: string) =>
  text.replace(/(?<=(?:^|\s)[안못]) (?=[가-힣])| (?=거(?![가-힣]))/g, NO_BREAK_SPACE)

/** Where lines would break beside a mark, though no space stands there. */
const BESIDE_MARK = /(?<=[)”’·/–—…~＋-])(?=[가-힣\w(“‘])|(?<=[가-힣\w)”’])(?=[(“‘·–—~])/g

/** Korean words never break inside, whatever marks they hold. A text is shown so that its letters hold together. */
export const keepHangulWords = (text: string) =>
  HANGUL.test(text)
    ? keepHangulPairs(text).replace(/\S+/g, word =>
        HANGUL.test(word) ? word.replace(BESIDE_MARK, JOINER) : word,
      )
    : text
