/** Cuts texts at the places where a line may break. */
import {isIdeographic, JOINER, NO_LINE_START} from './characters.ts'

const GRID_OPENERS = /^[“‘「『《【（([]+$/

/** An ideograph alone, or a word with the space behind it. */
function wrapTokens(text: string) {
  const tokens: string[][] = []
  let word: string[] | undefined
  for (const char of text) {
    if (isIdeographic(char)) {
      tokens.push([char])
      word = undefined
      continue
    }
    if (word) word.push(char)
    else {
      word = [char]
      tokens.push(word)
    }
    if (char === ' ') word = undefined
  }
  return tokens
}

/** Break tokens as plain texts. */
export const wordsOf = (text: string) => wrapTokens(text).map(token => token.join(''))

/** Groups that never break inside: marks stay with their words, and no ideograph ends up alone. */
export function wrapTokensForGrid(text: string) {
  const groups: string[][] = []
  let openers: string[] = []
  for (const token of wrapTokens(text)) {
    const last = groups.at(-1)
    if (GRID_OPENERS.test(token.join(''))) openers.push(...token)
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

/** Puts words together that word joiners hold. */
export function joinGlued(words: string[]) {
  const joined: string[] = []
  for (const word of words)
    if (joined.at(-1)?.endsWith(JOINER) || (joined.length && word.startsWith(JOINER)))
      joined[joined.length - 1] += word
    else joined.push(word)
  return joined
}
