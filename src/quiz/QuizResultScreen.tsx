import {useLang} from '../copy/useCopy.ts'
import {useRoot} from '../root/state.ts'
import {AttachmentResultPage} from './AttachmentResultPage.tsx'
import {JobResultPage} from './JobResultPage.tsx'
import {getAttachmentResult, getJobResult} from './registry.ts'

/** The result that was just reached. */
export function QuizResultScreen() {
  const lang = useLang()
  const quizId = useRoot(state => state.activeQuizId)
  const resultId = useRoot(state => state.activeResultId)
  const job = quizId === 'job' && getJobResult(resultId, lang)
  if (job) return <JobResultPage result={job} />
  const style = quizId === 'attachment' && getAttachmentResult(resultId, lang)
  return style ? <AttachmentResultPage result={style} /> : null
}
