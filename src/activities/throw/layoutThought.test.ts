import {expect, test} from 'vitest'
import {textWidth} from '../../text/fit.ts'
import {evenLines, layoutThought, layoutZh, THOUGHT_TYPE, THOUGHT_WEIGHT} from './layoutThought.ts'

const BOX = {width: 206, height: 172}
const linesOf = (text: string, box = BOX, marked = true) =>
  layoutZh(text, THOUGHT_TYPE, box, marked)?.text.split('\n')

test.each([
  ['all on one line', '他倒是|睡得着', {width: 300, height: 172}, ['他倒是睡得着']],
  ['even lines rather than full ones', '一二三四|五六|七八', BOX, ['一二三四', '五六七八']],
  ['a break after a stop', '叫我冷静？你先冷静', BOX, ['叫我冷静？', '你先冷静']],
  ['no way to break', '我真没生气', BOX, undefined],
])('%s', (_, text, box, lines) => {
  expect(linesOf(text, box)).toEqual(lines)
})

test('of two equally even ways to break, the first one is taken', () => {
  expect(evenLines(['一', '二', '三'], 2, text => text.length)).toEqual(['一', '二三'])
})

test.each([
  ['zh', '够了，够了，我说，真的，够了'],
  ['en', 'And the meeting about the meeting, at 6 pm, WOW'],
  ['ko', '회의를 위한 회의를 위한 회의 좀 그만'],
] as const)('%s: on a tall and narrow card the whole text fits on four lines', (lang, text) => {
  const width = 170
  const laid = layoutThought({text, own: true}, lang, {width, height: 400})
  expect(laid.text.split('\n').length).toBeLessThanOrEqual(4)
  expect(textWidth(laid.text, laid.fontSize, THOUGHT_WEIGHT)).toBeLessThan(4 * width)
})

test('what users write is shown as they wrote it', () => {
  expect(layoutThought({text: '甲|乙', own: true}, 'zh', BOX).text).toBe('甲|乙')
  expect(layoutThought({text: '甲|乙', own: false}, 'zh', undefined).text).toBe('甲乙')
})
