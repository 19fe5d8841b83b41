/** The parts of a quiz with questions and options. Each quiz has one plan for all languages, and texts for each. */
import type {colors} from '../theme/theme.ts'
import type {ActivityId} from '../ui/activities.ts'
import type {QuizArt} from './pictures.ts'

export type QuizIntro = {
  kicker: string
  lead: string
  cardTitle: string
  cardSub?: string
  art:
    | {kind: 'swipe'}
    | {kind: 'badge'; tag: string; stickers: [string, string, string, string]}
    | {kind: 'replies'; replies: [string, string, string, string]}
  hint: string[]
  /** Shows a padlock beside the hint, as it is a promise. */
  lock?: boolean
  start: string
}

export type QuizStage = {
  /** A label pinned to the question's card. */
  tag: string
  /** A joke beside the picture. */
  aside: string
  art: QuizArt
  /** Small labels on the picture. */
  notes: string[]
}

export type QuizOption = {text: string; result: string; icon: QuizArt}
export type QuizQuestion = {id: string; text: string; stage: QuizStage; options: QuizOption[]}

type ResultPlan = {
  id: string
  emoji: string
  /** Activities offered below the result. */
  recommend: [ActivityId, ActivityId]
  /** The pieces of the name. Lines break only between them. */
  wrapKeep?: string[]
}

export type TraitsResult = ResultPlan & {
  name: string
  tagline: string
  traits: [string, string, string, string]
  /** Phrases to highlight, each in the trait with the same index. */
  marks: string[]
  shareCaption: string
}

export type JobResult = TraitsResult & {
  marks: [string, string, string]
  assessment: Record<'label' | 'value', string>[]
}
export type JobTexts = Omit<JobResult, 'id' | 'emoji' | 'recommend'>

export type AttachmentTexts = {
  name: string
  /** The result's nickname, in large type. */
  title: string
  opening: string[]
  sections: [{heading: string; lines: string[]}]
  /** A phrase to highlight in one of the lines. */
  marks: [string]
  needs: [string, string]
  wrapKeep?: string[]
}
export type AttachmentResult = ResultPlan & AttachmentTexts

/** What a result's page and poster say about their quiz. */
export type QuizFrame = {
  title: string
  color: (typeof colors)[keyof typeof colors]
  posterSerial: string
  resultKicker: string
  /** Headings for a quiz that doesn't use the common ones. */
  resultLabels?: Record<'summary' | 'traits' | 'recommend', string>
}

export type QuizSpec<Result extends ResultPlan = JobResult | AttachmentResult> = QuizFrame & {
  id: 'job' | 'attachment'
  emoji: string
  runTitle: string
  /** The end of `runTitle`, ringed by a marker. */
  runMark: string
  cardLine: string
  shuffleOptions?: boolean
  /** Questions whose answers settle a tie. */
  tieBreakQuestionIds?: string[]
  intro: QuizIntro
  results: Result[]
  questions: QuizQuestion[]
}

/** A question's picture, and the result and the picture of each option, in the order of the options' texts. */
export type QuestionPlan<ResultId extends string> = {
  art: QuizArt
  options: Partial<Record<ResultId, QuizArt>>
}

export type QuestionTexts = {
  text: string
  tag: string
  aside: string
  notes?: string[]
  options: [string, string, string, string]
}

export const fillQuestions = <ResultId extends string>(
  plans: QuestionPlan<ResultId>[],
  texts: QuestionTexts[],
): QuizQuestion[] =>
  plans.map(({art, options: planned}, i) => {
    const {text, tag, aside, notes = [], options} = texts[i]!
    return {
      id: `q${i + 1}`,
      text,
      stage: {tag, aside, art, notes},
      options: Object.entries<QuizArt>(planned as Record<ResultId, QuizArt>).map(
        ([result, icon], place) => ({text: options[place]!, result, icon}),
      ),
    }
  })
