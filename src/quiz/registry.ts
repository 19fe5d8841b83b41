/** Finds quizzes and their results in a given language. */
import {forLang, type Lang, type LangTable} from '../copy/language.ts'
import type {QuizId} from '../store/quizResults.ts'
import {attachmentQuizEn, attachmentUiEn} from './attachment/attachmentQuizEn.ts'
import {attachmentQuizJa, attachmentUiJa} from './attachment/attachmentQuizJa.ts'
import {attachmentQuizKo, attachmentUiKo} from './attachment/attachmentQuizKo.ts'
import {attachmentQuizZh, attachmentUiZh} from './attachment/attachmentQuizZh.ts'
import {jobQuizEn} from './job/jobQuizEn.ts'
import {jobQuizJa} from './job/jobQuizJa.ts'
import {jobQuizKo} from './job/jobQuizKo.ts'
import {jobQuizZh} from './job/jobQuizZh.ts'
import type {QuizSpec} from './quizSpec.ts'
import {weatherQuizEn} from './weather/weatherQuizEn.ts'
import {weatherQuizJa} from './weather/weatherQuizJa.ts'
import {weatherQuizKo} from './weather/weatherQuizKo.ts'
import {weatherQuizZh} from './weather/weatherQuizZh.ts'

const JOB = {zh: jobQuizZh, en: jobQuizEn, ja: jobQuizJa, ko: jobQuizKo}
const ATTACHMENT = {
  zh: attachmentQuizZh,
  en: attachmentQuizEn,
  ja: attachmentQuizJa,
  ko: attachmentQuizKo,
}
const WEATHER = {zh: weatherQuizZh, en: weatherQuizEn, ja: weatherQuizJa, ko: weatherQuizKo}
const ATTACHMENT_UI = {
  zh: attachmentUiZh,
  en: attachmentUiEn,
  ja: attachmentUiJa,
  ko: attachmentUiKo,
}

const HUB_DESCRIPTION: LangTable<string> = {
  zh: '生气天气动手测，吵架职业纯属胡闹，\n恋爱依恋专查恋爱脑。',
  en: 'Anger Weather is hands-on.\nFight Job is pure nonsense.\nAttachment Style is you at 2 a.m.',
  ja: '怒り天気は、手を動かすだけ。\nケンカ中の肩書きは、ただの悪ふざけ。\n愛着タイプは、深夜2時のあなた。',
  ko: '빡침 날씨는 손만 움직이면 끝.\n싸움 직업은 그냥 웃자고 하는 거.\n애착 유형은 새벽 2시의 너.',
}

export const quizHubDescription = (lang: Lang) => forLang(HUB_DESCRIPTION, lang)

export const weatherQuiz = (lang: Lang) => forLang(WEATHER, lang)
export const getJobQuiz = (lang: Lang) => forLang(JOB, lang)
export const getAttachmentQuiz = (lang: Lang) => forLang(ATTACHMENT, lang)
export const getAttachmentUi = (lang: Lang) => forLang(ATTACHMENT_UI, lang)

export function getQuiz(quizId: string | undefined, lang: Lang): QuizSpec | undefined {
  if (quizId === 'job') return getJobQuiz(lang)
  if (quizId === 'attachment') return getAttachmentQuiz(lang)
}

export const getQuizResult = (quizId: string, resultId: string, lang: Lang) =>
  quizId === 'weather'
    ? findWeather(resultId, lang)
    : getQuiz(quizId, lang)?.results.find(({id}) => id === resultId)

export const findWeather = (resultId: string | undefined, lang: Lang) =>
  weatherQuiz(lang).results.find(({id}) => id === resultId)

export const getJobResult = (resultId: string | undefined, lang: Lang) =>
  getJobQuiz(lang).results.find(({id}) => id === resultId)

export const getAttachmentResult = (resultId: string | undefined, lang: Lang) =>
  getAttachmentQuiz(lang).results.find(({id}) => id === resultId)

export type QuizCard = Pick<QuizSpec, 'title' | 'cardLine' | 'color'> & {
  id: QuizId
  /** How many characters at the end of the title stay together on one line. */
  titleTail?: number
}

/** The cards in the list of quizzes, from top to bottom. */
export const getQuizCards = (lang: Lang): QuizCard[] => [
  {...weatherQuiz(lang), id: 'weather', titleTail: lang === 'ja' ? 3 : undefined},
  {...getJobQuiz(lang), titleTail: lang === 'zh' ? 3 : undefined},
  getAttachmentQuiz(lang),
]
