import {expect, test} from 'vitest'
import {JOINER} from '../../text/characters.ts'
import {setKeyword, splitPrompt} from './promptText.ts'

const BOX = {width: 300, height: 112}

test.each([
  ['short enough for one line', '赤いもの', 40, ['赤いもの']],
  ['broken at its marks', '数字が|ついてる|もの', 40, ['数字がついてる', 'もの']],
  [
    'with a part too long for large type',
    'あいうえお|かきくけこさしすせ',
    29,
    ['あいうえお', 'かきくけこさしすせ'],
  ],
])('a Japanese prompt %s', (_, prompt, fontSize, lines) => {
  const {type, text} = setKeyword(prompt, 'ja', BOX)
  expect(type.fontSize).toBe(fontSize)
  expect(text.replaceAll(JOINER, '').split('\n')).toEqual(lines)
})

test('an English prompt in a Japanese round breaks at its spaces, and stays in its box', () => {
  const prompt = 'Find something you wipe things with'
  expect(setKeyword(prompt, 'ja', BOX).text).toBe(prompt)
  // In larger type each of its words would need a line.
  expect(setKeyword('Find something flat', 'ja', {width: 288, height: 112}).type.fontSize).toBe(34)
})

test.each([
  ['zh', '找一个红色的东西', '找一个', '红色的东西'],
  ['en', 'Find something red', 'Find something', 'red'],
  ['en', 'A red thing', '', 'A red thing'],
  ['ko', '빨간 거', '찾아봐', '빨간 거'],
] as const)('%s: %s', (lang, prompt, lead, keyword) => {
  expect(splitPrompt(prompt, lang)).toEqual({lead, keyword})
})
