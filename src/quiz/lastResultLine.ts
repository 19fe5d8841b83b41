/** What a quiz gave the user last time, in a line. */
import {getCopy, type Lang} from '../copy/language.ts'
import type {QuizId, QuizResult, QuizResults} from '../store/quizResults.ts'
import {getAttachmentUi, getQuizResult} from './registry.ts'

type QuizResultLine = {
  label: string
  name: string
  /** All of it, where it stands alone. */
  line: string
}

/** Nothing for a result that no longer exists. */
export function lastResultLine(
  quizId: QuizId,
  entry: QuizResult | undefined,
  lang: Lang,
): QuizResultLine | undefined {
  const result = entry && getQuizResult(quizId, entry.resultId, lang)
  if (!result) return
  const {name, emoji} = result
  if (quizId === 'attachment') {
    const label = getAttachmentUi(lang).lastLeaningLabel
    return {label, name, line: label + name}
  }
  const label = getCopy(lang).quiz.lastResultLabel
  return {label, name, line: `${label}${emoji} ${name}`}
}

/** Of the newest result that has one. */
export function latestResultLine(results: QuizResults, lang: Lang) {
  const newestFirst = (Object.entries(results) as [QuizId, QuizResult][]).sort(
    ([, a], [, b]) => b.at - a.at,
  )
  for (const [quizId, entry] of newestFirst) {
    const line = lastResultLine(quizId, entry, lang)?.line
    if (line) return line
  }
}
