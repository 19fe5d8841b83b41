import {forLang, type Lang, type LangTable} from '../copy/language.ts'

const NO_LIMIT: LangTable<string> = {
  zh: '不限时',
  en: 'no limit',
  ja: '時間無制限',
  ko: '시간 무제한',
}
const SECONDS: LangTable<string> = {zh: ' 秒', en: 's', ja: '秒', ko: '초'}

/** The line above a mini-game's title, with how long it runs if it is timed. */
export function gameKicker(lang: Lang, kicker: string, seconds?: number | 'unlimited') {
  if (seconds === undefined) return kicker
  const time = seconds === 'unlimited' ? forLang(NO_LIMIT, lang) : seconds + forLang(SECONDS, lang)
  return `${kicker} · ${time}`
}
