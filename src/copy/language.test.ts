import {expect, test, vi} from 'vitest'
import {copyEn} from './copyEn.ts'
import {forLang, parseLocale} from './language.ts'
import {layOver} from './overlay.ts'

test.each([
  ['zh', 'zh', false],
  ['zh_CN', 'zh', false],
  ['zh-Hans-HK', 'zh', false],
  ['zh_TW', 'zh', true],
  ['zh-MO', 'zh', true],
  ['zh-Hant-CN', 'zh', true],
  ['ja_JP', 'ja', false],
  ['ko-KR', 'ko', false],
  ['en-HK', 'en', false],
  ['yue-HK', 'en', false],
])('a phone set to %s speaks %s', (locale, language, traditional) => {
  expect(parseLocale(locale)).toEqual({language, traditional})
})

test.each([
  ['zh-TW', 'system', 'zh', true],
  ['zh-TW', 'zh', 'zh', false],
  ['en-GB', 'zhHant', 'zh', true],
  ['en-GB', 'ko', 'ko', false],
  // a phone that can't tell leaves it to the runtime, which speaks English here
  ['', 'system', 'en', false],
] as const)('on a phone set to "%s" the choice %s gives %s', async (locale, pref, lang, hant) => {
  vi.resetModules() // the phone's language is read once
  const {putTestPhone} = await import('../platform/testPhone.ts')
  const {resolveHant, resolveLang} = await import('./language.ts')
  putTestPhone().locale = locale
  expect([resolveLang(pref), resolveHant(pref)]).toEqual([lang, hant])
})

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
