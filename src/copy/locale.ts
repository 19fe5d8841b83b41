/** Which language the app speaks. The launch needs this before the texts have loaded: don't import any here. */
import {phone} from '../platform/phone.ts'
import type {Lang, LanguagePref} from './language.ts'

type DeviceLanguage = {language: Lang; traditional: boolean}

/** Read once: a change of the phone's language shows after a restart. */
let deviceLanguage: DeviceLanguage | undefined

export const resolveSystemLang = () => getDeviceLanguage().language

export function resolveLang(pref: LanguagePref): Lang {
  if (pref === 'system') return resolveSystemLang()
  return pref === 'zhHant' ? 'zh' : pref
}

/** Whether Chinese is shown in Traditional characters. */
export const resolveHant = (pref: LanguagePref) =>
  pref === 'system' ? getDeviceLanguage().traditional : pref === 'zhHant'

function getDeviceLanguage() {
  deviceLanguage ??= parseLocale(readLocale())
  return deviceLanguage
}

function readLocale() {
  for (const read of [
    () => phone.locale(),
    () => new Intl.DateTimeFormat().resolvedOptions().locale,
  ]) {
    try {
      const locale = read()
      if (locale) return locale
    } catch {
      // The next one may work.
    }
  }
  return 'en'
}

/** Takes both `zh_TW` and `zh-Hant-CN`. The first two letters decide the language. */
export function parseLocale(locale: string): DeviceLanguage {
  const tag = locale.toLowerCase().replaceAll('_', '-')
  const language = (['zh', 'ja', 'ko'] as const).find(lang => tag.startsWith(lang)) ?? 'en'
  const parts = tag.split('-')
  const traditional =
    language === 'zh' &&
    !parts.includes('hans') &&
    ['hant', 'tw', 'hk', 'mo'].some(part => parts.includes(part))
  return {language, traditional}
}

/** Returns the page's `lang`. It decides how characters look: Chinese and Japanese share them, but not their shapes. */
export const langTag = (lang: string, hant: boolean) =>
  lang === 'zh' ? (hant ? 'zh-Hant' : 'zh-Hans') : lang
