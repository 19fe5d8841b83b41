/** Cuts texts at the places where a line may break. */
import {isIdeographic, JOINER, NO_LINE_START} from './characters.ts'

const GRID_OPENERS = /^[“‘「『《【（([]+$/

const IDEOGRAPHS = '\\u2E80-\\u312F\\u3190-\\u9FFF\\uF900-\\uFAFF\\uFE30-\\uFE4F\\uFF00-\\uFF60'
const WORD = new RegExp(`[${IDEOGRAPHS}]|[^ ${IDEOGRAPHS}]+ ?| `, 'gu')

/** Splits a text into single ideographs, and other words with the space after them. */
export const wordsOf = (text: string): string[] => text.match(WORD) ?? []

/** Returns groups that never break inside: marks stay with their words, and no ideograph ends up alone. */
export function wrapTokensForGrid(text: string) {
  const groups: string[][] = []
  let openers: string[] = []
  for (const word of wordsOf(text)) {
    const token = [...word]
    const last = groups.at(-1)
    if (GRID_OPENERS.test(word)) openers.push(...token)
    else if (!openers.length && last && NO_LINE_START.includes(token[0]!)) last.push(...token)
    else {
      groups.push([...openers, ...token])
      openers = []
    }
  }
  if (openers.length) groups.push(openers)
  const [before, last] = groups.slice(-2)
  if (before && last && isIdeographic(before[0]!) && isIdeographic(last[0]!)) {
    before.push(...last)
    groups.pop()
  }
  return groups
}

/** Joins the words that have a word joiner between them. */
export function joinGlued(words: string[]) {
  const joined: string[] = []
  for (const word of words)
    if (joined.at(-1)?.endsWith(JOINER) || (joined.length && word.startsWith(JOINER)))
      joined[joined.length - 1] += word
    else joined.push(word)
  return joined
}
