/** The quiz about what your mind does when love gets a little shaky. */
import {colors} from '../../theme/theme.ts'
import {
  type AttachmentResult,
  type AttachmentTexts,
  fillQuestions,
  type QuestionPlan,
  type QuestionTexts,
  type QuizIntro,
  type QuizSpec,
} from '../quizSpec.ts'

type StyleId = 'secure' | 'anxious' | 'avoidant' | 'fearful'

const RESULTS: (Pick<AttachmentResult, 'emoji' | 'recommend'> & {id: StyleId})[] = [
  {id: 'secure', emoji: '🫶', recommend: ['smash', 'bubbles']},
  {id: 'anxious', emoji: '🚨', recommend: ['channel', 'woodfish']},
  {id: 'avoidant', emoji: '🚪', recommend: ['organize', 'squish']},
  {id: 'fearful', emoji: '🦔', recommend: ['comfort', 'swat']},
]

const QUESTIONS: QuestionPlan<StyleId>[] = [
  {
    art: 'cobweb',
    options: {secure: 'clock', anxious: 'spam', avoidant: 'sofa', fearful: 'backspace'},
  },
  {
    art: 'hanger',
    options: {secure: 'tea', anxious: 'timer', avoidant: 'headphones', fearful: 'sweat'},
  },
  {
    art: 'crush',
    options: {secure: 'saylove', anxious: 'scale', avoidant: 'magnifier', fearful: 'shoe'},
  },
  {art: 'battery', options: {secure: 'moon', anxious: 'huh', avoidant: 'zip', fearful: 'yarn'}},
  {art: 'ice', options: {secure: 'say', anxious: 'scroll', avoidant: 'shades', fearful: 'bait'}},
  {art: 'buzz', options: {secure: 'honey', anxious: 'glue', avoidant: 'buoy', fearful: 'yoyo'}},
  {
    art: 'diary',
    options: {secure: 'blush', anxious: 'phone', avoidant: 'eraser', fearful: 'keys'},
  },
  {
    art: 'ticket',
    options: {secure: 'bowl', anxious: 'calendar', avoidant: 'popcorn', fearful: 'kettle'},
  },
  {
    art: 'hourglass',
    options: {secure: 'call', anxious: 'eye', avoidant: 'facedown', fearful: 'mute'},
  },
  {
    art: 'cake',
    options: {secure: 'thumb', anxious: 'heartq', avoidant: 'headphones', fearful: 'pop'},
  },
  {
    art: 'bandaid',
    options: {secure: 'openbook', anxious: 'cards', avoidant: 'turtle', fearful: 'tug'},
  },
  {
    art: 'letter',
    options: {secure: 'say', anxious: 'daisy', avoidant: 'palm', fearful: 'hedgehog'},
  },
]

/** Texts on the result page that only this quiz has. */
export type AttachmentUi = {
  lastLeaningLabel: string
  needsHeading: string
  footer: [string, string, string]
  shareButton: string
  shareText: (name: string, title: string) => string
  shareFooter: string
  recommendHeading: string
  recommendNote: string
}

type AttachmentQuizTexts = Pick<
  QuizSpec,
  'title' | 'runTitle' | 'runMark' | 'cardLine' | 'resultKicker'
> & {
  intro: QuizIntro
  /** The heading above the scene of every result. */
  heading: string
  results: Record<StyleId, Omit<AttachmentTexts, 'sections'> & {scene: string[]}>
  questions: QuestionTexts[]
}

export const makeAttachmentQuiz = ({
  heading,
  results,
  questions,
  ...frame
}: AttachmentQuizTexts): QuizSpec<AttachmentResult> => ({
  ...frame,
  id: 'attachment',
  emoji: '💘',
  color: colors.pink,
  posterSerial: '03',
  shuffleOptions: true,
  tieBreakQuestionIds: ['q3', 'q7', 'q12'],
  results: RESULTS.map(result => {
    const {scene, ...texts} = results[result.id]
    return {...result, ...texts, sections: [{heading, lines: scene}]}
  }),
  questions: fillQuestions(QUESTIONS, questions),
})
