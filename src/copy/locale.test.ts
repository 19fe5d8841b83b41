import {expect, test, vi} from 'vitest'
import {LANGS} from './language.ts'
import {parseLocale} from './locale.ts'

test.each(LANGS)('a phone set to %s gets that language', lang => {
  expect(parseLocale(lang).language).toBe(lang)
})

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
  // if the phone can't say, the runtime's language counts: English here
  ['', 'system', 'en', false],
] as const)('on a phone set to "%s" the choice %s gives %s', async (locale, pref, lang, hant) => {
  vi.resetModules() // the phone's language is read once
  const {putTestPhone} = await import('../platform/testPhone.ts')
  const {resolveHant, resolveLang} = await import('./locale.ts')
  putTestPhone().locale = locale
  expect([resolveLang(pref), resolveHant(pref)]).toEqual([lang, hant])
})
