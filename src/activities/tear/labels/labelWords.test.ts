import {expect, test} from 'vitest'
import {toHant} from '../../../text/hant.ts'
import {textLines} from './labelText.ts'
import {LABEL_WORDS} from './labelWords.ts'

const SIZES = {sticker: 11, clear: 6, strong: 4, wrap: 4, film: 3, velcro: 3}

test.each([
  ['en', 5, 21, 1],
  ['zh', 2, 6, 8],
  ['ja', 2, 8, 12],
  ['ko', 3, 9, 0],
] as const)(
  '%s has a word for every label of a round, and each fits on its label',
  (lang, least, most, marked) => {
    const pools = LABEL_WORDS[lang]!
    const words = Object.values(pools).flat()
    const lengths = words.map(word => word.replaceAll('|', '').length)
    expect(
      Object.fromEntries(Object.entries(pools).map(([kind, {length}]) => [kind, length])),
    ).toEqual(SIZES)
    expect(new Set(words).size).toBe(words.length)
    expect([Math.min(...lengths), Math.max(...lengths)]).toEqual([
      expect.toSatisfy(length => length >= least),
      expect.toSatisfy(length => length <= most),
    ])
    expect(words.filter(word => word.split('|').length === 2)).toHaveLength(marked)
    for (const word of pools.sticker) {
      const {lines, tw} = textLines('sticker', word, 60)
      expect(lines.length).toBeLessThan(3)
      expect(tw, word).toBeLessThan(90)
    }
  },
)

test.each([
  ['a word that nearly fits gets smaller', 'sticker', 'Moody', 62, ['Moody']],
  ['a longer one breaks at its mark', 'sticker', '小题|大做', 60, ['小题', '大做']],
  ['where it fits on one line, the mark isn’t shown', 'sticker', '小题|大做', 120, ['小题大做']],
  ['English breaks between its words', 'strong', 'Hard to love', 100, ['Hard to', 'love']],
  ['an emoji stays whole', 'sticker', 'such a 🤡 clown', 60, ['such a', '🤡 clown']],
  [
    'an emoji made of several stays whole too',
    'sticker',
    '우리가족👨‍👩‍👧👨‍👩‍👧최고야',
    60,
    ['우리가족👨‍👩‍👧', '👨‍👩‍👧최고야'],
  ],
  ['clear tape never breaks', 'clear', 'Here we go again', 40, ['Here we go again']],
] as const)('%s', (_, kind, word, room, lines) => {
  expect(textLines(kind, word, room).lines).toEqual(lines)
})

test('a phone that can’t split text into words breaks between characters, but never before a full stop', () => {
  const {Segmenter} = Intl
  Object.assign(Intl, {Segmenter: undefined})
  const {lines} = textLines('sticker', toHant('怎么办呢。'), 60)
  Object.assign(Intl, {Segmenter})
  expect(lines).toEqual(['怎麼', '辦呢。'])
})
