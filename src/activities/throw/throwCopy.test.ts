import {expect, test} from 'vitest'
import {forLang, LANGS} from '../../copy/language.ts'
import {textWidth} from '../../text/fit.ts'
import {widthUnits} from '../../text/widthUnits.ts'
import {layoutThought, THOUGHT_LINES, THOUGHT_WEIGHT} from './layoutThought.ts'
import {THOUGHTS} from './thoughts.ts'
import {THROW_COPY} from './throwCopy.ts'

/** The space for text on the card of a phone 360 wide and 640 high. */
const CARD = {width: 212, height: 116}

test.each([
  {lang: 'zh', marked: 46, least: 6, most: 32},
  {lang: 'en', marked: 0, least: 14, most: 46},
  {lang: 'ja', marked: 49, least: 10, most: 40},
  {lang: 'ko', marked: 0, least: 7, most: 35},
] as const)('$lang: fifty thoughts that fit the smallest card', ({lang, marked, least, most}) => {
  const thoughts = THOUGHTS[lang]!
  expect(new Set(thoughts).size).toBe(50)
  expect(thoughts.filter(text => text.includes('|'))).toHaveLength(marked)
  for (const text of thoughts) {
    const units = widthUnits(text.replaceAll('|', ''))
    expect(units, text).toBeGreaterThanOrEqual(least)
    expect(units, text).toBeLessThanOrEqual(most)
    // There are marks between phrases only.
    const pieces = text.split(/\||(?<=[，。！？；…、])(?!$|\|)/)
    expect(pieces, text).not.toContain('')
    expect(pieces.length, text).toBeLessThanOrEqual(5)

    const laid = layoutThought({text, own: false}, lang, CARD)
    const lines = laid.text.split('\n')
    expect(laid.fontSize, text).toBeGreaterThanOrEqual(21)
    expect(lines.length, text).toBeLessThanOrEqual(THOUGHT_LINES)
    if (lines.length > 1)
      for (const line of lines)
        expect(textWidth(line, laid.fontSize, THOUGHT_WEIGHT), line).toBeLessThan(CARD.width)
  }
})

test.each(LANGS)('%s has a word for every throw', lang => {
  const {dropFeedback, ballFeedback, haulFeedback} = forLang(THROW_COPY, lang)
  expect([dropFeedback, ballFeedback, haulFeedback].map(list => new Set(list).size)).toEqual([
    5, 3, 2,
  ])
  expect(ballFeedback[2]).toBe(dropFeedback[0])
  for (const line of [...dropFeedback, ...ballFeedback, ...haulFeedback]) {
    const [least, most] = lang === 'zh' || lang === 'ja' ? [2, 8] : [1, 4]
    const length = least === 2 ? [...line].length : line.split(' ').length
    expect(length, line).toBeGreaterThanOrEqual(least)
    expect(length, line).toBeLessThanOrEqual(most)
  }
})
