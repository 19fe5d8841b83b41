import {useLang} from '../copy/useCopy.ts'
import {useRoot} from '../root/state.ts'
import {QuizRunner} from './QuizRunner.tsx'
import {getQuiz} from './registry.ts'
import {WeatherRunner} from './weather/WeatherRunner.tsx'

/** The quiz that is being taken. */
export function QuizRunScreen() {
  const quizId = useRoot(state => state.activeQuizId)
  const quiz = getQuiz(quizId, useLang())
  if (quizId === 'weather') return <WeatherRunner />
  return quiz ? <QuizRunner quiz={quiz} /> : null
}
