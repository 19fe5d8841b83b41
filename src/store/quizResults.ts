import {phone} from '../platform/phone.ts'
import {serialQueue} from '../services/serialQueue.ts'
import {isRecord, readJson, writeJson} from '../services/storedJson.ts'
import {isNumber, isRecordOf, isText} from './fieldTests.ts'

const QUIZ_IDS = ['job', 'persona', 'attachment', 'weather'] as const
export type QuizId = (typeof QUIZ_IDS)[number]

export type QuizResult = {
  resultId: string
  /** When it was saved, in ms. */
  at: number
  /** Both for the emotion type alone: the quiz changes, and its old results keep their names. */
  version?: string
  label?: string
}

/** The latest result of each quiz. */
export type QuizResults = Partial<Record<QuizId, QuizResult>>

const KEY = 'ombly:quiz'
const inTurn = serialQueue()

const isFilled = (value: unknown): value is string => isText(value) && value !== ''
const isResult = isRecordOf<QuizResult>({resultId: isFilled, at: isNumber})

export async function loadQuizResults() {
  const stored = await readJson(KEY)
  const results: QuizResults = {}
  for (const id of QUIZ_IDS) {
    const result = isRecord(stored) && stored[id]
    if (!isResult(result)) continue
    const {resultId, at, version, label} = result
    results[id] = {
      resultId,
      at,
      version: isFilled(version) ? version : undefined,
      label: isFilled(label) ? label : undefined,
    }
  }
  return results
}

export const saveQuizResult = (
  quizId: QuizId,
  resultId: string,
  extra?: Pick<QuizResult, 'version' | 'label'>,
) =>
  inTurn(async () => {
    const results = {...(await loadQuizResults()), [quizId]: {resultId, at: Date.now(), ...extra}}
    await writeJson(KEY, results)
    return results as QuizResults
  })

export const clearQuizResults = () => inTurn(() => phone.store.remove(KEY))
