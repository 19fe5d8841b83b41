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
    return style && <AttachmentResultPage result={style} />
  }
  if (quizId === 'job') {
    const job = getJobResult(resultId, lang)
    return job && <TraitsResultPage quizId="job" frame={getJobQuiz(lang)} result={job} />
  }
  const weather = findWeather(resultId, lang)
  const {frame} = weatherQuiz(lang)
  return weather && <TraitsResultPage quizId="weather" frame={frame} result={weather} />
}
