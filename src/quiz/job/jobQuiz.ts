/** The quiz about what you do in a fight, with job titles as results. */
import {colors} from '../../theme/theme.ts'
import {
  fillQuestions,
  type JobResult,
  type JobTexts,
  type QuestionPlan,
  type QuestionTexts,
  type QuizIntro,
  type QuizSpec,
} from '../quizSpec.ts'

type JobId = 'evidence' | 'interrogator' | 'fine' | 'exit' | 'pr'

const RESULTS: (Pick<JobResult, 'emoji' | 'recommend'> & {id: JobId})[] = [
  {id: 'evidence', emoji: '📁', recommend: ['retreat', 'smash']},
  {id: 'interrogator', emoji: '❓', recommend: ['channel', 'woodfish']},
  {id: 'fine', emoji: '🙂', recommend: ['smash', 'comfort']},
  {id: 'exit', emoji: '🚪', recommend: ['squish', 'organize']},
  {id: 'pr', emoji: '📣', recommend: ['comfort', 'channel']},
]

const QUESTIONS: QuestionPlan<JobId>[] = [
  {art: 'bag', options: {evidence: 'drive', interrogator: 'cards', fine: 'smile', exit: 'shoe'}},
  {art: 'takeout', options: {fine: 'drumstick', pr: 'phone', exit: 'door', interrogator: 'palm'}},
  {art: 'cat', options: {evidence: 'scroll', pr: 'voice', exit: 'shower', interrogator: 'loop'}},
  {
    art: 'clapper',
    options: {evidence: 'tome', interrogator: 'magnifier', fine: 'dots', pr: 'books'},
  },
  {art: 'bulb', options: {evidence: 'clock', fine: 'candle', exit: 'flashlight', pr: 'phone'}},
  {art: 'record', options: {interrogator: 'timer', fine: 'can', exit: 'reel', pr: 'ringlight'}},
  {art: 'medal', options: {evidence: 'eye', interrogator: 'spiral', fine: 'zip', exit: 'moon'}},
  {art: 'sub', options: {evidence: 'dashcam', interrogator: 'mic', exit: 'keys', pr: 'bff'}},
  {
    art: 'screentime',
    options: {evidence: 'restore', fine: 'photo', pr: 'post', interrogator: 'write'},
  },
  {art: 'cloche', options: {fine: 'salad', exit: 'sizzle', pr: 'potluck', evidence: 'stew'}},
]

type JobQuizTexts = Pick<
  QuizSpec,
  'title' | 'runTitle' | 'runMark' | 'cardLine' | 'resultKicker'
> & {
  intro: Omit<QuizIntro, 'kicker'>
  results: Record<JobId, JobTexts>
  questions: QuestionTexts[]
}

export const makeJobQuiz = ({
  intro,
  results,
  questions,
  ...frame
}: JobQuizTexts): QuizSpec<JobResult> => ({
  ...frame,
  id: 'job',
  emoji: '💼',
  color: colors.purple,
  posterSerial: '02',
  intro: {kicker: frame.cardLine, ...intro},
  results: RESULTS.map(result => ({...result, ...results[result.id]})),
  questions: fillQuestions(QUESTIONS, questions),
})
