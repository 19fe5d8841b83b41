import {expect, test} from 'vitest'
import {getBubbleCopy} from './bubbleCopy.ts'
import {fitFontSize, minDiameterFor, wordEm} from './wordSize.ts'

test.each([
  ['zh', 1, 1],
  ['en', 1.5, 3.2],
  ['ja', 2, 2],
  ['ko', 1, 2],
] as const)(
  '%s has a line for every moment, and words that fit on bubbles',
  (lang, least, most) => {
    const copy = getBubbleCopy(lang)
    const {bubbleWords, popFlavorLines, streakLines, bossIntroLines, bossHitLines} = copy
    const lists = [
      bubbleWords,
      popFlavorLines,
      streakLines,
      bossIntroLines,
      bossHitLines,
      copy.bossClearLines,
    ]
    expect(lists.map(list => new Set(list).size)).toEqual([12, 6, 4, 5, 8, 4])
    for (const word of bubbleWords) {
      expect(wordEm(word), word).toBeGreaterThanOrEqual(least)
      expect(wordEm(word), word).toBeLessThanOrEqual(most + 1e-9)
    }
  },
)

test.each([
  ['滚', 26, 22, 22],
  ['HMPH', 33, 22, 16],
  ['怒', 65, 58, 58],
  ['RAGE', 65, 58, 37],
  ['A LONG STORY', 20, 22, 11],
])('%s on a radius of %d', (word, radius, largest, size) => {
  expect(fitFontSize(word, radius - (largest === 22 ? 3 : 0), largest)).toBe(size)
})

test('a bubble is large enough for its word', () => {
  expect(['滚', 'うざ', 'ARGH', 'HMPH'].map(word => minDiameterFor(word, 16))).toEqual([
    29, 45, 63, 66,
  ])
})
