import {useLang} from '../copy/useCopy.ts'
import {useRoot} from '../root/state.ts'
import {AttachmentResultPage} from './AttachmentResultPage.tsx'
import {
  findWeather,
  getAttachmentResult,
  getJobQuiz,
  getJobResult,
  weatherQuiz,
} from './registry.ts'
import {TraitsResultPage} from './TraitsResultPage.tsx'

/** The result that was just reached. */
export function QuizResultScreen() {
  const lang = useLang()
  const quizId = useRoot(state => state.activeQuizId)
  const resultId = useRoot(state => state.activeResultId)
  if (quizId === 'attachment') {
    const style = getAttachmentResult(resultId, lang)
    return style ? <AttachmentResultPage result={style} /> : null
  }
  if (quizId === 'weather') {
    const weather = findWeather(resultId, lang)
    if (weather)
      return <TraitsResultPage quizId={quizId} frame={weatherQuiz(lang).frame} result={weather} />
  }
  if (quizId === 'job') {
    const job = getJobResult(resultId, lang)
    if (job) return <TraitsResultPage quizId={quizId} frame={getJobQuiz(lang)} result={job} />
  }
  return null
}
