import {useLang} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {AttachmentPoster, TraitsPoster} from '../quiz/posters.tsx'
import {getAttachmentQuiz, getJobQuiz, weatherQuiz} from '../quiz/registry.ts'

/** Every poster of the quizzes, side by side. */
export function QuizPostersPage() {
  const lang = useLang()
  const weather = weatherQuiz(lang)
  const job = getJobQuiz(lang)
  const posters = [
    ...weather.results.map(result => (
      <TraitsPoster key={result.id} frame={weather.frame} result={result} />
    )),
    ...job.results.map(result => <TraitsPoster key={result.id} frame={job} result={result} />),
    ...getAttachmentQuiz(lang).results.map(result => (
      <AttachmentPoster key={result.id} result={result} />
    )),
  ]
  return (
    <Box style={{width: 5 * 400, flexDirection: 'row', flexWrap: 'wrap', gap: 10}}>
      {posters.map(poster => (
        <Box key={poster.key} style={{width: 390, height: 520}}>
          {/* Posters are laid out far to the left of the screen: this brings them back. */}
          <Box style={{left: 10_000}}>{poster}</Box>
        </Box>
      ))}
    </Box>
  )
}
