import {describe, expect, test} from 'vitest'
import {LANGS, type Lang} from '../copy/language.ts'
import {toHant} from '../text/hant.ts'
import {EMOTION_TYPE_VERSION} from './emotion/emotionSpec.ts'
import {lastResultLine, latestResultLine} from './lastResultLine.ts'
import type {QuizSpec} from './quizSpec.ts'
import {getAttachmentQuiz, getJobResult, getQuiz} from './registry.ts'
import {auditQuiz, scoreQuiz} from './scoreQuiz.ts'

const job = getQuiz('job', 'en')!
const attachment = getAttachmentQuiz('en')

/** Turns each letter into the index of an option, in the question's own order. */
const letters = (text: string) => [...text].map(letter => 'ABCD'.indexOf(letter))

test.each([
  ['AAAAAAAAAA', 'evidence'],
  ['BBBBBBBBBB', 'interrogator'],
  ['CCCCCCCCCC', 'exit'],
  ['DDDDDDDDDD', 'pr'],
  ['DADDADCBAB', 'exit'], // two votes each: the last answer decides
  ['CAABAAACBC', 'fine'], // the last answer points to none of the tied ones
  ['', 'evidence'],
])('the job quiz, answered %s', (answers, result) => {
  expect(scoreQuiz(job, letters(answers))).toBe(result)
})

test.each([
  ['AAAAAAAAAAAA', 'secure'],
  ['DDDDDDDDDDDD', 'fearful'],
  ['BBACCCADDDAB', 'secure'], // three votes each: the tie-break questions decide
  ['AAABBBBACCCC', 'avoidant'], // the tie-break questions are tied, too: the last answer decides
  ['AACAABCBBBDC', 'anxious'], // the tie-break answers point to none of the tied ones
  ['', 'secure'],
])('the attachment quiz, answered %s', (answers, result) => {
  expect(scoreQuiz(attachment, letters(answers))).toBe(result)
})

test('auditQuiz reports mistakes in a quiz', () => {
  const option = {result: 'b'}
  const spec = {
    id: 'job' as const,
    results: [{id: 'a'}],
    questions: [{id: 'q1', options: [option, {result: 'a'}]}],
    tieBreakQuestionIds: ['q9'],
  }
  expect(auditQuiz(spec)).toEqual([
    'job/q1: 选项指向了不存在的结果 "b"',
    'job: 结果 "a" 只被 1 个选项指向，几乎测不出来',
    'job: 破平用的关键题 "q9" 不在题库里',
  ])
})

/** The longest question and option that the screens have room for, in characters. */
const LONGEST: Record<string, Record<Lang, [question: number, option: number]>> = {
  job: {zh: [25, 25], en: [66, 62], ja: [24, 15], ko: [28, 20]},
  attachment: {zh: [35, 18], en: [93, 42], ja: [38, 15], ko: [44, 20]},
}

const same = (text: string) => text

/** What is the same in every language. */
const shapeOf = ({results, questions}: QuizSpec) => ({
  results: results.map(({id, recommend}) => [id, recommend]),
  questions: questions.map(({id, stage, options}) => [
    id,
    stage.art,
    stage.notes.length,
    options.map(({result, icon}) => [result, icon]),
  ]),
})

describe.each(['job', 'attachment'])('the texts of %s', id => {
  test.each(LANGS)('%s', lang => {
    const quiz = getQuiz(id, lang)!
    const [question, option] = LONGEST[id]![lang]
    expect(auditQuiz(quiz)).toEqual([])
    expect(shapeOf(quiz)).toEqual(shapeOf(getQuiz(id, 'en')!))
    expect(quiz.runTitle.endsWith(quiz.runMark)).toBe(true)
    const tooLong = quiz.questions.flatMap(({text, options}) => [
      ...(text.length > question ? [text] : []),
      ...options.map(({text}) => text).filter(text => text.length > option),
    ])
    expect(tooLong).toEqual([])
    for (const result of quiz.results) {
      const lines = 'traits' in result ? result.traits : result.sections[0].lines
      for (const change of lang === 'zh' ? [same, toHant] : [same]) {
        const texts = lines.map(change)
        const marked = result.marks
          .map(change)
          .map((mark, i) =>
            ('traits' in result ? [texts[i]!] : texts).some(text => text.includes(mark)),
          )
        expect(marked, `${result.id}: ${result.marks}`).not.toContain(false)
      }
      const shown = 'title' in result ? result.title : result.name
      expect(result.wrapKeep?.join('') ?? shown).toBe(shown)
    }
  })
})

const at = (resultId: string, time: number) => ({resultId, at: time})

test('the last result is summed up in one line', () => {
  expect(lastResultLine('job', at('evidence', 1), 'en')).toEqual({
    label: 'Last time: ',
    name: 'Chief Evidence Officer',
    line: 'Last time: 📁 Chief Evidence Officer',
  })
  expect(lastResultLine('attachment', at('secure', 1), 'zh')?.line).toBe('上次更偏向：稳定型依恋')
  expect(getJobResult('chef', 'en')).toBeUndefined()
  const results = {job: at('pr', 1), attachment: at('lost', 3), weather: at('sunshine', 4)}
  expect(latestResultLine(results, 'ko')).toBe('지난 결과: 📣 단톡방 대변인')
  expect(latestResultLine({}, 'ko')).toBeUndefined()
})

const NOTICE = '这是之前版本的结果，不与本版直接换算。'
test.each([
  ['this version', 'BOOM', {version: EMOTION_TYPE_VERSION, label: 'BOOM · 情绪爆破手'}, undefined],
  ['an older version', 'BOOM', {version: 'old', label: 'BOOM · 小炮仗'}, NOTICE],
  ['the first version', 'grudge', {label: undefined}, NOTICE],
])('the last emotion type, from %s', (_, resultId, named, legacy) => {
  const persona = {...at(resultId, 2), ...named}
  const line = `上次测出来：${named.label ?? '📒 记仇策略家'}`
  expect(lastResultLine('persona', persona, 'zh')).toMatchObject({line, legacy})
  const results = {persona, weather: at('shower', 1)}
  expect(latestResultLine(results, 'zh')).toBe(line)
  expect(latestResultLine(results, 'en')).toBe('Last time: ⛈ Thunderstorm')
})
