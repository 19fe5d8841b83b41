import {expect, test} from 'vitest'
import {copyEn} from './copyEn.ts'
import {forLang} from './language.ts'
import {layOver} from './overlay.ts'

test('a language without its own text speaks English', () => {
  const words = {zh: '气', en: 'Mad', ja: null, ko: '화'}
  expect([forLang(words, 'ja'), forLang(words, 'ko')]).toEqual(['Mad', '화'])
})

test('a translation may be partial, and its lists may be longer', () => {
  const lines = ['一', '二', '三', '四', '五', '六', '七']
  const copy = layOver(copyEn, {
    completionLines: lines,
    home: {tabs: {mine: 'マイ'}, holdSubCooling: minutes => `あと${minutes}分`},
  })

  expect(copy.completionLines).toEqual(lines)
  expect(copy.home.tabs).toEqual({home: 'Cool off', calendar: 'Log', mine: 'マイ'})
  expect(copy.home.holdSubCooling(5)).toBe('あと5分')
  expect(copy.home.primary).toBe(copyEn.home.primary)
  expect(copyEn.home.tabs.mine).toBe('Me')
})
