import {createElement, type ReactNode} from 'react'
import {renderToStaticMarkup} from 'react-dom/server'
import {expect, test} from 'vitest'
import {boySkin, girlSkin} from '../theme/skin.ts'
import {GameStats} from './GameStats.tsx'
import {gameKicker} from './gameKicker.ts'
import {MarkedLine} from './MarkedLine.tsx'
import {CANDY, inkWash, makeCommon, softShadow, sticker} from './styles.ts'

/** The texts of a view, in order, with the pictures between them. */
const seen = (view: ReactNode) =>
  [...renderToStaticMarkup(view).matchAll(/>([^<]*[^<\s][^<]*)<|src="assets\/ink\/([^"]+)"/g)].map(
    ([, text, picture]) => text ?? picture,
  )

const hits = {label: 'Hits', value: 0}
const left = {label: 'Left', value: ''}

test.each([
  ['after the first counter', [hits, left], ['Hits', '0', 'Skip', 'Left']],
  ['alone', [], ['Skip']],
])('the action of a stats row stands %s', (_, stats, expected) => {
  const action = {label: 'Skip', onPress() {}}
  expect(seen(createElement(GameStats, {sk: girlSkin, stats, action}))).toEqual(expected)
})

test.each([
  ['AGAIN and again', 'again', ['AGAIN and', 'again', 'mark-circle-wide.png']],
  ['气死我了', '气', ['气', 'mark-circle.png', '死我了']],
  ['so what so what', 'so', ['so', 'mark-circle.png', ' what so what']],
  ['no such word', 'missing', ['no such word']],
  ['no word at all', '', ['no word at all']],
])('"%s" with "%s" ringed', (line, mark, expected) => {
  expect(seen(createElement(MarkedLine, {line, mark, tone: 'girl', style: {}}))).toEqual(expected)
})

test.each([
  ['en', 30, 'Smash · 30s'],
  ['zh', 30, 'Smash · 30 秒'],
  ['zh', 'unlimited', 'Smash · 不限时'],
  ['ko', undefined, 'Smash'],
] as const)('the line above a game in %s, %s', (lang, seconds, line) => {
  expect(gameKicker(lang, 'Smash', seconds)).toBe(line)
})

test('shadows, stickers and washes take the tone of the skin', () => {
  expect(softShadow('girl').boxShadow).toBe(
    '0 1px 1px rgba(110, 70, 30, 0.040), 0 10px 20px -15px rgba(110, 70, 30, 0.280)',
  )
  expect(makeCommon(boySkin).secondaryButton.boxShadow).toBe(softShadow('boy').boxShadow)
  expect(sticker(girlSkin, CANDY.girl[0]!, 10).backgroundImage).toBe(
    'linear-gradient(180deg, #FFE5BC 0%, #ffc6a0 100%)',
  )
  expect(sticker(girlSkin, CANDY.girl[0]!, 10, false)).not.toHaveProperty('boxShadow')
  expect(inkWash('boy', 0.07)).toBe('rgba(19, 26, 43, 0.07)')
})
