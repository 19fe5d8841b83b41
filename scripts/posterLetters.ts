import {getSunnyCopy} from '../src/calendar/sunnyCopy.ts'
import {forLang, getCopy, type Lang} from '../src/copy/language.ts'
import {getReceiptReportCopy, receiptReasonTags} from '../src/copy/receiptCopy.ts'
import {POSTER_COPY} from '../src/quiz/posterCopy.ts'
import {getAttachmentQuiz, getJobQuiz, weatherQuiz} from '../src/quiz/registry.ts'
import {toHant} from '../src/text/hant.ts'
import {getActivityRegistry} from '../src/ui/activityRegistry.ts'
import {getOfficer, rosterKeys} from '../src/ui/faces/roster.ts'

const MONTHS = Array.from({length: 12}, (_, i) => i + 1)

/** The texts that can appear on the posters that users share. After a change, run `npm run fonts -- poster`. */
const textsOn = (lang: Lang) => [
  getReceiptReportCopy(lang),
  receiptReasonTags(lang),
  getSunnyCopy(lang, false),
  lang === 'zh' && getSunnyCopy(lang, true), // partner mode exists only in Chinese
  MONTHS.map(getSunnyCopy(lang, false).honor), // each month's name is written out there
  getActivityRegistry(lang).map(({title}) => title),
  rosterKeys().map(key => forLang(getOfficer(key).name, lang)),
  getCopy(lang).quiz.traitsTitle,
  forLang(POSTER_COPY, lang),
  quizPosterTexts(lang),
]

function quizPosterTexts(lang: Lang) {
  const weather = weatherQuiz(lang)
  const attachment = getAttachmentQuiz(lang)
  return [
    [getJobQuiz(lang), attachment, weather.frame].map(({title, resultKicker}) => [
      title,
      resultKicker,
    ]),
    weather.frame.resultLabels?.traits,
    [...getJobQuiz(lang).results, ...weather.results].map(({name, tagline, traits}) => [
      name,
      tagline,
      traits,
    ]),
    attachment.results.map(({name, title, opening, sections}) => [name, title, opening, sections]),
  ]
}

/** Turns texts into one string. Texts that are functions are included as source code, which has their words. */
const spell = (texts: unknown) =>
  JSON.stringify(texts, (_, value) => (typeof value === 'function' ? String(value) : value))

/** The letters on posters that need a Chinese, Japanese or Korean font. */
export function posterLetters(tag: string) {
  const texts = spell(textsOn(tag.startsWith('zh') ? 'zh' : (tag as Lang)))
  const shown = tag === 'zh-Hant' ? toHant(texts) : texts
  const own = shown.match(/[\u2014\u2026\u2e80-\ud7ff\uff00-\uffef]/g)
  return [...new Set(own)].sort().join('')
}
