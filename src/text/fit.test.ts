import {expect, test} from 'vitest'
import {estimateLines, fitFont, fitType, fitTypeIn, lastLineEms, textWidth} from './fit.ts'

test.each([
  ['Hi', 20, 700, 0, 22],
  ['W', 10, 900, 0, 11.655],
  ['W', 10, '800', 0, 11.0775],
  ['先别', 17, 900, 0, 34],
  ['先\u2060别', 17, 400, 1, 36],
  ['😤', 20, 400, 0, 28],
  ['👩‍👩‍👧👍🏽🇫🇷🇯🇵', 20, 400, 0, 4 * 28],
  ['é', 20, 'bold', 0, 15],
])('%s at %i, weight %s, is as wide as it will be drawn', (text, size, weight, spacing, width) => {
  expect(textWidth(text, size, weight, spacing)).toBeCloseTo(width, 9)
})

test.each([
  ['shrinks to its width', {width: 100, minFontSize: 14}, {fontSize: 17}],
  ['never below the least size', {width: 100, minFontSize: 18}, {fontSize: 18}],
  ['stays when it fits', {width: 200, minFontSize: 14}, null],
  [
    'two lines shrink with their height',
    {width: 60, height: 40, lineHeight: 26, lines: 2, minFontSize: 10},
    {fontSize: 15.5, lineHeight: 20},
  ],
  ['tries whole and half sizes', {width: 118, fontSize: 20.3, minFontSize: 10}, {fontSize: 20}],
])('a title %s', (_, options, fit) => {
  expect(fitFont('Hello world', {fontSize: 20, ...options})).toEqual(fit)
})

test('a ramp gives long texts smaller type', () => {
  const ramp = [
    {upTo: 30, fontSize: 30, lineHeight: 38},
    {upTo: 40, fontSize: 26, lineHeight: 33},
    {fontSize: 22, lineHeight: 28},
  ]
  const [large, middle, small] = [30, 26, 22].map(fontSize => expect.objectContaining({fontSize}))
  const of = (count: number) => '气'.repeat(count)
  expect(fitType(of(15), ramp)).toEqual(large)
  expect(fitType(of(16), ramp)).toEqual(middle)
  expect(fitType(of(50), ramp, 0.9)).toEqual({fontSize: 20, lineHeight: 25})
  expect(fitTypeIn(of(20), ramp, {width: 300, height: 76})).toEqual(large)
  expect(fitTypeIn(of(20), ramp, {width: 300, height: 40})).toEqual(small)
  expect(fitTypeIn(of(20), ramp, {width: 0, height: 40})).toEqual(middle)
})

test('lines are estimated', () => {
  expect(estimateLines('', 20, 100)).toBe(1)
  expect(estimateLines('气'.repeat(10), 20, 100)).toBe(2)
  expect(lastLineEms('Put it down', 10)).toBe(Infinity)
  expect(lastLineEms('先别发这条\u2060消\u2060息', 5)).toBe(3)
})

test('set line breaks and glued words count as they will be drawn', () => {
  const options = {width: 100, fontSize: 20, minFontSize: 10, lines: 2}
  expect(fitFont('气死\n我了', options)).toBeNull()
  expect(fitFont('气死\n我\n了', {...options, height: 48})).toEqual({fontSize: 10})
  expect(fitFont('先别发条消息了吧呀', options)).toBeNull()
  expect(fitFont('先别发条\u2060消\u2060息\u2060了\u2060吧呀', options)).toEqual({fontSize: 16.5})
})
