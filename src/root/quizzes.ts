/** Short quizzes for days without anger. */
import {hapticNotice} from '../services/haptics.ts'
import {trackStat} from '../services/usageStats.ts'
import {type QuizId, saveQuizResult} from '../store/quizResults.ts'
import {root} from './state.ts'
import {storeRecord} from './unsaved.ts'

const {getState, setState} = root

/** All quizzes, each with its last result. */
export function openQuizHub() {
  const {screen, quizHubReturn} = getState()
  const opener = screen === 'home' || screen === 'mine' ? screen : quizHubReturn
  setState({
    quizHubReturn: opener,
    activeQuizId: undefined,
    activeResultId: undefined,
    screen: 'quizHub',
  })
}

export function startQuiz(id: QuizId) {
  trackStat(`quiz.${id}.start`)
  setState({activeQuizId: id, activeResultId: undefined, screen: 'quizRun'})
}

export function finishQuiz(resultId: string) {
  const {activeQuizId: id, quizResults} = getState()
  if (!id) return
  trackStat(`quiz.${id}.done`)
  hapticNotice('success')
  setState({
    activeResultId: resultId,
    quizResults: {...quizResults, [id]: {resultId, at: Date.now()}},
    screen: 'quizResult',
  })
  storeRecord(`quiz-${id}`, async () => ({
    quizResults: await saveQuizResult(id, resultId),
  })).catch(() => {}) // it is tried again, and home says so
}
