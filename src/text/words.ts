import {WORD_PAIRS} from './wordPairs.ts'

let pairs: Set<string> | undefined

/** Whether two Chinese or Japanese characters side by side are part of one word. */
export function isInWord(pair: string) {
  pairs ??= new Set(WORD_PAIRS.match(/../g))
  return pairs.has(pair)
}
