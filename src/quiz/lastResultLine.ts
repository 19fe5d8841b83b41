/** Sums up in one line which result a quiz had last time. */
import {getCopy, type Lang} from '../copy/language.ts'
import type {QuizId, QuizResult, QuizResults} from '../store/quizResults.ts'
import {EMOTION_TYPE_VERSION} from './emotion/emotionSpec.ts'
import {emotionTypeUi} from './emotion/emotionUi.ts'
import {getAttachmentUi, getQuizResult} from './registry.ts'

type QuizResultLine = {
  label: string
  name: string
  /** The whole line, for places that show nothing else. */
  line: string
  /** Says that the quiz has changed since. */
  legacy?: string
}

/** Undefined if the result no longer exists. */
export function lastResultLine(
  quizId: QuizId,
  entry: QuizResult | undefined,
  lang: Lang,
): QuizResultLine | undefined {
  if (!entry) return
  if (quizId === 'persona') return lang === 'zh' ? lastEmotionLine(entry) : undefined
  const result = getQuizResult(quizId, entry.resultId, lang)
  if (!result) return
  const {name, emoji} = result
  if (quizId === 'attachment') {
    const label = getAttachmentUi(lang).lastLeaningLabel
    return {label, name, line: label + name}
  }
  const label = getCopy(lang).quiz.lastResultLabel
  return {label, name, line: `${label}${emoji} ${name}`}
}

/** The results of the first emotion-type quiz, which were stored without a label. */
const legacyPersonaLabels = new Map([
  ['silent', '🤐 沉默检察官'],
  ['overthink', '🔍 过度思考侦探'],
  ['grudge', '📒 记仇策略家'],
  ['gremlin', '😈 发疯小恶魔'],
  ['blast', '💥 情绪爆破手'],
])

/** The line for the emotion-type quiz, which speaks Chinese only. */
function lastEmotionLine({resultId, version, label}: QuizResult): QuizResultLine | undefined {
  const name = label ?? legacyPersonaLabels.get(resultId)
  if (!name) return
  const lead = getCopy('zh').quiz.lastResultLabel
  const isCurrent = label && version === EMOTION_TYPE_VERSION
  const legacy = isCurrent ? undefined : emotionTypeUi.legacyResultNotice
  return {label: lead, name, line: lead + name, legacy}
}

/** The line for the newest result that has one. */
export function latestResultLine(results: QuizResults, lang: Lang) {
  const newestFirst = (Object.entries(results) as [QuizId, QuizResult][]).sort(
    ([, a], [, b]) => b.at - a.at,
  )
  for (const [quizId, entry] of newestFirst) {
    const line = lastResultLine(quizId, entry, lang)?.line
    if (line) return line
  }
}
