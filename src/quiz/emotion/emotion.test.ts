import {expect, test} from 'vitest'
import {readEmotionAttempt} from '../../store/emotionAttempt.ts'
import {answeredCount, attemptAnswers, startEmotionAttempt, withAnswer} from './attempt.ts'
import type {TagId} from './emotionShapes.ts'
import {emotionTypeSpec} from './emotionSpec.ts'
import {rankEmotionTypes, scoreEmotionAttempt, type TagScores} from './scoreEmotion.ts'

const {questions, types, version} = emotionTypeSpec

/** What each option stands for, question by question. */
const TAGS = `VOICE ASK LOOP SPACE, ASK BURST SWITCH CREW, ASK LOOP SPACE BURST, VOICE FILE LOOP SWITCH,
  BURST LOOP SPACE SWITCH, ASK VOICE FILE SPACE, CREW SWITCH FILE BURST, VOICE ASK LOOP BURST,
  LOOP SPACE SWITCH CREW, ASK LOOP FILE CREW, LOOP SPACE SWITCH CREW, VOICE ASK SWITCH CREW,
  VOICE FILE SPACE BURST, VOICE ASK SPACE BURST, VOICE ASK BURST FILE, VOICE ASK LOOP SPACE,
  CREW LOOP BURST SPACE, ASK FILE SPACE SWITCH, CREW LOOP FILE SWITCH, VOICE FILE SWITCH BURST,
  SPACE SWITCH FILE BURST, LOOP FILE VOICE SPACE, ASK FILE BURST VOICE, VOICE ASK LOOP SWITCH`

const answersOf = (letter: string) =>
  questions.map(({id}) => ({questionId: id, optionId: `${id}_${letter}`}))

const scores = (values: number[]): TagScores => {
  const ids: TagId[] = ['VOICE', 'ASK', 'LOOP', 'CREW', 'SPACE', 'SWITCH', 'FILE', 'BURST']
  return Object.fromEntries(ids.map((id, i) => [id, values[i]!])) as TagScores
}

test('every option has its tag, and no text is too short or too long', () => {
  const tags = questions.map(({options}) => options.map(({tag}) => tag).join(' ')).join(', ')
  expect(tags).toBe(TAGS.replace(/\s+/g, ' '))
  const off = (texts: string[], least: number, most: number) =>
    texts.filter(text => text.length < least || text.length > most)
  expect(
    off(
      questions.map(({prompt}) => prompt),
      19,
      37,
    ),
  ).toEqual([])
  expect(
    off(
      questions.flatMap(({options}) => options.map(({text}) => text)),
      11,
      33,
    ),
  ).toEqual([])
  expect(questions.filter(({prompt}) => !prompt.endsWith('：'))).toEqual([])
  expect(
    off(
      types.map(({summary}) => summary),
      78,
      92,
    ),
  ).toEqual([])
})

test.each([
  ['a', 'PING', undefined],
  ['c', 'WALK', 'MUTE'],
])('option %s in every question gives %s', (letter, code, shadowCode) => {
  const outcome = scoreEmotionAttempt({version, answers: answersOf(letter)})
  expect(outcome.code).toBe(code)
  expect(outcome.shadowCode).toBe(shadowCode)
})

test.each([
  [[3, 2, 3, 2, 3, 4, 4, 3], 'PUFF', 'RANT'], // equal in everything, so ordered by code
  [[3, 5, 4, 3, 3, 2, 4, 0], 'LOOP', 'RANT'],
  [[3, 1, 7, 1, 1, 4, 0, 7], 'BOOM', 'EDIT'],
])('%s ranks %s before %s', (values, first, second) => {
  const codes = rankEmotionTypes(scores(values)).map(({code}) => code)
  expect(codes.slice(0, 2)).toEqual([first, second])
})

test('answers that don’t fit are refused', () => {
  const answers = answersOf('a')
  const [first] = answers
  const score = (answers: {questionId: string; optionId: string}[], of = version) =>
    scoreEmotionAttempt({version: of, answers})
  expect(() => score(answers, 'older')).toThrow('Quiz version mismatch')
  expect(() => score(answers.slice(1))).toThrow('Exactly 24 answers are required')
  expect(() => score([...answers.slice(1), answers[1]!])).toThrow('Duplicate question answer')
  expect(() => score([{...first!, optionId: 'q02_a'}, ...answers.slice(1)])).toThrow(
    'Option does not belong to this question',
  )
})

test('an attempt can be stored and read again at any point', () => {
  const fresh = startEmotionAttempt()
  expect(answeredCount(fresh)).toBe(0)
  const begun = withAnswer(withAnswer(fresh, 'q01', 'q01_b'), 'q01', 'q01_c')
  expect(attemptAnswers(begun)).toEqual([{questionId: 'q01', optionId: 'q01_c'}])
  expect(readEmotionAttempt(JSON.parse(JSON.stringify(begun)))).toEqual(begun)
})
