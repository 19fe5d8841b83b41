import {readFileSync} from 'node:fs'
import {expect, test} from 'vitest'
import {getJobQuiz, weatherQuiz} from '../../src/quiz/registry.ts'
import {filesIn} from '../filesIn.mjs'
import {SIGNS} from './signs.ts'

/** Fields whose emoji the app doesn't show. */
const DATA = /\b(?:icon|emoji): '.*/g

/** Finds the emoji in the app's texts. */
function findShown() {
  const sources = filesIn('src')
    .filter(file => /\.tsx?$/.test(file) && !/\.test\.|^src\/gallery/.test(file))
    .map(file => readFileSync(file, 'utf8').replace(DATA, ''))
  const inTexts = sources.join('').match(/\p{Emoji_Presentation}|.(?=\uFE0F)/gu) ?? []
  const results = [...getJobQuiz('en').results, ...weatherQuiz('en').results]
  return new Set([...inTexts, ...results.map(({emoji}) => [...emoji][0]!)])
}

test('every emoji in our texts is drawn in our own hand', () => {
  const shown = findShown()
  expect([...shown].filter(emoji => !SIGNS[emoji])).toEqual([])
  expect(Object.keys(SIGNS).filter(emoji => !shown.has(emoji))).toEqual([])
})

test('the page takes our own emoji from their font', () => {
  const codes = [...Object.keys(SIGNS), '\uFE0F'].map(sign => sign.codePointAt(0)!)
  const range = codes.sort((a, b) => a - b).map(code => `U+${code.toString(16).toUpperCase()}`)
  expect(readFileSync('src/text/fonts.css', 'utf8')).toContain(range.join(', '))
})
