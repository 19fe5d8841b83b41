import {Box} from '../platform/views.tsx'
import {AttachmentPoster, TraitsPoster} from '../quiz/posters.tsx'
import {getAttachmentQuiz, getJobQuiz, weatherQuiz} from '../quiz/registry.ts'
import {useChoice} from './choice.ts'

/** Every poster of the quizzes, side by side. */
export function QuizPostersPage() {
  const {lang} = useChoice()
  const spoken = lang === 'zhHant' ? 'zh' : lang
  const weather = weatherQuiz(spoken)
  const job = getJobQuiz(spoken)
  const posters = [
    ...weather.results.map(result => (
      <TraitsPoster key={result.id} frame={weather.frame} result={result} />
    )),
    ...job.results.map(result => <TraitsPoster key={result.id} frame={job} result={result} />),
    ...getAttachmentQuiz(spoken).results.map(result => (
      <AttachmentPoster key={result.id} result={result} />
    )),
  ]
  return (
    <Box style={{width: 5 * 400, flexDirection: 'row', flexWrap: 'wrap', gap: 10}}>
      {posters.map(poster => (
        <Box key={poster.key} style={{width: 390, height: 520}}>
          {/* They are laid out far beside the screen. */}
          <Box style={{left: 10_000}}>{poster}</Box>
        </Box>
      ))}
    </Box>
  )
}
