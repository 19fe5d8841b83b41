import {LangProvider} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {AttachmentPoster, JobPoster} from '../quiz/posters.tsx'
import {getAttachmentQuiz, getJobQuiz} from '../quiz/registry.ts'
import {useChoice} from './choice.ts'

/** Every poster of the quizzes, side by side. */
export function QuizPostersPage() {
  const {lang} = useChoice()
  const spoken = lang === 'zhHant' ? 'zh' : lang
  const posters = [
    ...getJobQuiz(spoken).results.map(result => <JobPoster key={result.id} result={result} />),
    ...getAttachmentQuiz(spoken).results.map(result => (
      <AttachmentPoster key={result.id} result={result} />
    )),
  ]
  return (
    <LangProvider value={spoken}>
      <Box style={{width: 5 * 400, flexDirection: 'row', flexWrap: 'wrap', gap: 10}}>
        {posters.map(poster => (
          <Box key={poster.key} style={{width: 390, height: 520}}>
            {/* They are laid out far beside the screen. */}
            <Box style={{left: 10_000}}>{poster}</Box>
          </Box>
        ))}
      </Box>
    </LangProvider>
  )
}
