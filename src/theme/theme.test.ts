import {expect, test} from 'vitest'
import {boyAccentSkin, boySkin, girlSkin, toneOf} from './skin.ts'
import {blendHex, colors, tint, withAlpha} from './theme.ts'

test.each([
  ['a theme colour', '#F24738', '#3F6FEA'],
  ['the same in lower case', '#f24738', '#f24738'],
  ['no colour at all', 'constructor', 'constructor'],
])('the boy skin given %s', (_, color, drawn) => {
  expect(boySkin(color)).toBe(drawn)
  expect(girlSkin(color)).toBe(color)
})

test('the accent skin lightens orange and purple, and nothing else', () => {
  const other = Object.values(colors).filter(color => boyAccentSkin(color) !== boySkin(color))
  expect(other).toEqual([colors.orange, colors.purple])
  expect([girlSkin, boySkin, boyAccentSkin].map(toneOf)).toEqual(['girl', 'boy', 'boy'])
})

test('mixed colours are right to the last digit', () => {
  expect(tint('#F24738', 'girl')).toEqual(['#FADBD1', '#F9BBB0'])
  expect(tint('#F24738', 'boy')).toEqual(['#F6DDDD', '#F5BCBA'])
  expect(tint('#ffe05d', 'girl', 0.75)).toEqual(['#FCF4DD', '#FDF1C9'])
  expect(blendHex('#FFFFFF', '#000000', 0.5)).toBe('#808080')
  expect(blendHex(colors.red, colors.white, 0.5)).toBe('#f9a296')
  expect(withAlpha(colors.ink, 0.3)).toBe('rgba(33, 24, 15, 0.3)')
})
