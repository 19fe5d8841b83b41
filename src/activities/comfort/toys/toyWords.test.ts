import {expect, test} from 'vitest'
import {LANGS} from '../../../copy/language.ts'
import {textWidth} from '../../../text/fit.ts'
import {widthUnits} from '../../../text/widthUnits.ts'
import {getComfortCopy} from '../comfortCopy.ts'
import {getComfortToyCopy} from './toyCopy.ts'
import {dealWords, jaTwoLines, pickEndLine, pickSay, splitWord, unmarkWord} from './toyWords.ts'

test('every word is dealt once before one comes again', () => {
  const dealt = dealWords(10, ['a', 'b', 'c', 'd', 'a'])
  expect(new Set(dealt.slice(0, 4))).toEqual(new Set(['a', 'b', 'c', 'd']))
  expect(dealt.slice(4)).toEqual([...dealt.slice(0, 4), ...dealt.slice(0, 2)])
  expect(dealWords(2, [])).toEqual(['', ''])
})

test.each([
  ['not my job', 6, ['not', 'my job']],
  ['nope', 6, ['nope']],
  ['没有意思', 6, ['没有', '意思']],
  ['嗯，然后呢', 6, ['嗯，', '然后呢']],
  ['は\u200Bいはい', 6, ['は', 'いはい']],
  ['누구세요', 6, ['누구세요']],
])('%s is split well when %i units fit on a line', (word, units, lines) => {
  expect(splitWord(word, units)).toEqual(lines)
})

test('a Japanese remark breaks after the stop that gives the most even lines', () => {
  expect(jaTwoLines('あ、いいいい、うううう', 14)).toBe('あ、いいいい、\nうううう')
  expect(jaTwoLines('短い、ね', 14)).toBe('短い、ね')
})

test('a remark fits in its bubble, and the last line is none of the words in play', () => {
  for (const lang of LANGS) {
    const {whateverLines, notWorthLines} = getComfortCopy(lang)
    const said = pickSay('notWorth', lang, notWorthLines)!
    expect(widthUnits(said)).toBeLessThanOrEqual(lang === 'en' || lang === 'ko' ? 56 : 44)
    const inHand = whateverLines.slice(1)
    expect(inHand).not.toContain(pickEndLine('whatever', lang, whateverLines, inHand))
  }
})

/** Space for a word on a disc, on a phone of 360 by 640, in px. */
const DISC_ROOM = 26
/** The smallest font size that can be read. */
const LEAST_TYPE = 8

test('words fit on their discs, and enough of them are short enough for ten stones', () => {
  for (const lang of LANGS) {
    const {discWords} = getComfortToyCopy(lang)
    expect(new Set(discWords).size).toBe(14)
    expect(discWords.filter(word => widthUnits(word) > 10)).toEqual([])
    const lines = discWords.flatMap(word => splitWord(word, 6))
    expect(lines.filter(line => textWidth(line, LEAST_TYPE, 900) > DISC_ROOM)).toEqual([])
    const stones = getComfortCopy(lang).whateverLines.slice(0, -2)
    const short = stones.filter(line => widthUnits(unmarkWord(line)) <= 16)
    expect(short.length).toBeGreaterThanOrEqual(15)
  }
})
