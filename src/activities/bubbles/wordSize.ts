/** How large a word can be on something round. */

/** Characters that fill a whole square of their font. */
const SQUARE =
  /[\u1100-\u11FF\u2E80-\u9FFF\uAC00-\uD7AF\uF900-\uFAFF\uFE30-\uFE4F\uFF00-\uFF60\uFFE0-\uFFE6]/
const LETTERS: Record<string, number> = {M: 0.95, W: 0.95, I: 0.4, J: 0.62}

/** Width in ems. */
export function wordEm(word: string) {
  let em = 0
  for (const letter of word) em += SQUARE.test(letter) ? 1 : (LETTERS[letter] ?? 0.75)
  return em
}

/** Distance from the middle of a word to its corner, in ems. Words are about 0.72 high. */
const reach = (word: string) => Math.sqrt(wordEm(word) ** 2 / 4 + 0.13)

/** The share of a circle's radius that a word may take up. */
const ROOM = 0.88
const SMALLEST = 11

export const fitFontSize = (word: string, radius: number, largest: number) =>
  Math.max(SMALLEST, Math.min(largest, Math.floor((ROOM * radius) / reach(word))))

/** Diameter of the smallest bubble on which the word fits at this font size. Includes the line, 3 wide. */
export const minDiameterFor = (word: string, fontSize: number) =>
  Math.ceil(2 * ((fontSize * reach(word)) / ROOM + 3))
