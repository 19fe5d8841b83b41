/** The emotion-type quiz while it is being answered. Each change returns a new attempt. */
import {shuffle} from '../../services/lists.ts'
import type {EmotionAttempt} from '../../store/emotionAttempt.ts'
import type {EmotionQuestion} from './emotionShapes.ts'
import {emotionTypeSpec} from './emotionSpec.ts'
import type {EmotionAnswer} from './scoreEmotion.ts'

export function startEmotionAttempt(): EmotionAttempt {
  const {quizId, schemaVersion, version, questions} = emotionTypeSpec
  return {
    quizId,
    schemaVersion,
    version,
    attemptId: `${Date.now().toString(36)}-${Math.random().toString(36).slice(2, 8)}`,
    selectedOptions: {},
    optionOrderByQuestion: Object.fromEntries(
      questions.map(({id, options}) => [id, shuffle(options.map(option => option.id))]),
    ),
    currentQuestionIndex: 0,
  }
}

/** The options of a question, in the order in which they are shown. */
export const attemptOptions = (
  {optionOrderByQuestion}: EmotionAttempt,
  {id, options}: EmotionQuestion,
) => {
  const order = optionOrderByQuestion[id] ?? []
  const shown = order.flatMap(id => options.find(option => option.id === id) ?? [])
  return shown.length === options.length ? shown : options
}

export const attemptAnswers = ({selectedOptions}: EmotionAttempt): EmotionAnswer[] =>
  emotionTypeSpec.questions.flatMap(({id}) => {
    const optionId = selectedOptions[id]
    return optionId ? {questionId: id, optionId} : []
  })

export const answeredCount = (attempt: EmotionAttempt) => attemptAnswers(attempt).length

export const withAnswer = (
  attempt: EmotionAttempt,
  questionId: string,
  optionId: string,
): EmotionAttempt => ({
  ...attempt,
  selectedOptions: {...attempt.selectedOptions, [questionId]: optionId},
})

export const withIndex = (attempt: EmotionAttempt, index: number): EmotionAttempt => ({
  ...attempt,
  currentQuestionIndex: index,
})
