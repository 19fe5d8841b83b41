import type {EmotionOutcome} from '../../store/emotionAttempt.ts'
import type {EmotionOption, EmotionQuestion, EmotionType, TagId} from './emotionShapes.ts'
import {type EmotionTypeSpec, emotionTypeSpec} from './emotionSpec.ts'

export type EmotionAnswer = {questionId: string; optionId: string}
export type TagScores = Record<TagId, number>

type Rank = {code: string; core: number; aux: number; reverse: number}

const countTags = ({tags}: EmotionTypeSpec, options: EmotionOption[]) =>
  Object.fromEntries(
    tags.map(({id}) => [id, options.filter(({tag}) => tag === id).length]),
  ) as TagScores

const gcd = (a: number, b: number): number => (b ? gcd(b, a % b) : a)

/**
 * What a pick of each tag is worth. Tags that are offered less often weigh more. All are whole numbers, so that
 * equal types are exactly equal.
 */
function stepsOf(spec: EmotionTypeSpec) {
  const offers = countTags(
    spec,
    spec.questions.flatMap(({options}) => options),
  )
  const common = Object.values(offers).reduce((all, count) => {
    const weight = count + 4
    return (all * weight) / gcd(all, weight)
  }, 1)
  return Object.fromEntries(
    Object.entries(offers).map(([tag, count]) => [tag, common / (count + 4)]),
  ) as TagScores
}

const STEPS = stepsOf(emotionTypeSpec)
/** If the second type is closer to the first than this, the result mentions it as well. */
const CLOSE_GAP = Math.min(...Object.values(STEPS)) / 2

/** Returns all types, the best match first. */
export function rankEmotionTypes(scores: TagScores): Rank[] {
  const strength = (tag: TagId) => (scores[tag] + 1) * STEPS[tag]
  const both = ([a, b]: [TagId, TagId]) => strength(a) + strength(b)
  return emotionTypeSpec.types
    .map(({code, core, aux, reverse}: EmotionType) => ({
      code,
      core: both(core),
      aux: strength(aux),
      reverse: both(reverse),
    }))
    .sort(
      (a, b) =>
        b.core - a.core || b.aux - a.aux || a.reverse - b.reverse || (a.code < b.code ? -1 : 1),
    )
}

/** Throws when the answers don't belong to the quiz as it is now. */
export function scoreEmotionAttempt({
  version,
  answers,
}: {
  version: string
  answers: EmotionAnswer[]
}): EmotionOutcome {
  const {questions, types} = emotionTypeSpec
  if (version !== emotionTypeSpec.version) throw new Error('Quiz version mismatch')
  if (answers.length !== questions.length)
    throw new Error(`Exactly ${questions.length} answers are required`)
  if (new Set(answers.map(({questionId}) => questionId)).size < answers.length)
    throw new Error('Duplicate question answer')
  const picked = answers.map(({questionId, optionId}) =>
    findOption(
      questions.find(({id}) => id === questionId),
      optionId,
    ),
  )
  const tagScores = countTags(emotionTypeSpec, picked)
  const [first, second] = rankEmotionTypes(tagScores) as [Rank, Rank]
  return {
    version,
    code: first.code,
    name: types.find(({code}) => code === first.code)!.name,
    tagScores,
    ...(first.core - second.core < CLOSE_GAP && {shadowCode: second.code}),
  }
}

function findOption(question: EmotionQuestion | undefined, optionId: string) {
  if (!question) throw new Error('Unknown question')
  const option = question.options.find(({id}) => id === optionId)
  if (!option) throw new Error('Option does not belong to this question')
  return option
}
