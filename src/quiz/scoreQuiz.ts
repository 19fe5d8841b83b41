import type {QuizSpec} from './quizSpec.ts'

/** What the scoring needs to know of a quiz. */
type Rules = Pick<QuizSpec, 'id' | 'tieBreakQuestionIds'> & {
  results: {id: string}[]
  questions: {id: string; options: {result: string}[]}[]
}

/**
 * Returns the id of the result with the most votes. `picks` has the index of each picked option, in the question's own
 * order. A tie is settled by the quiz's tie-break questions, then by the latest answer.
 */
export function scoreQuiz({results, questions, tieBreakQuestionIds = []}: Rules, picks: number[]) {
  const votes = picks.map((pick, i) => questions[i]?.options[pick]?.result)
  const tieVotes = votes.filter((_, i) => tieBreakQuestionIds.includes(questions[i]?.id ?? ''))
  const ids = results.map(({id}) => id)
  const tied = withMost(withMost(ids, votes), tieVotes)
  const latest = votes.filter(vote => vote !== undefined && tied.includes(vote)).at(-1)
  return latest ?? tied[0]!
}

function withMost(ids: string[], votes: (string | undefined)[]) {
  const counts = ids.map(id => votes.filter(vote => vote === id).length)
  const most = Math.max(...counts)
  return ids.filter((_, i) => counts[i] === most)
}

/** If fewer options than this lead to a result, it almost never comes out. */
const LEAST_OPTIONS = 3

/** Returns what is wrong with a quiz, for those who write one. */
export function auditQuiz({id: quiz, results, questions, tieBreakQuestionIds = []}: Rules) {
  const ids = results.map(({id}) => id)
  const options = questions.flatMap(({id, options}) =>
    options.map(({result}) => ({question: id, result})),
  )
  return [
    ...options
      .filter(({result}) => !ids.includes(result))
      .map(({question, result}) => `${quiz}/${question}: 选项指向了不存在的结果 "${result}"`),
    ...ids
      .map(id => ({id, count: options.filter(({result}) => result === id).length}))
      .filter(({count}) => count < LEAST_OPTIONS)
      .map(({id, count}) => `${quiz}: 结果 "${id}" 只被 ${count} 个选项指向，几乎测不出来`),
    ...tieBreakQuestionIds
      .filter(id => !questions.some(question => question.id === id))
      .map(id => `${quiz}: 破平用的关键题 "${id}" 不在题库里`),
  ]
}
