/** The quiz about how you get angry, with weather as results. It has six things to do instead of questions. */
import {colors} from '../../theme/theme.ts'
import type {ActivityId} from '../../ui/activities.ts'
import type {QuizFrame, QuizIntro, TraitsResult} from '../quizSpec.ts'
import type {SoundId, SparkId, WeatherId} from './scoreWeather.ts'

export type WeatherResult = TraitsResult & {
  /** How this kind of anger goes, and what others see of it. */
  summary: string
  /** Stands above the recommended activities. */
  advice: string
}

export type Choice<Value extends string> = {value: Value; label: string}

type Steps = {
  hold: {title: string; fine: string}
  tap: {title: string; fine: string; bubble: string}
  toss: {title: string; fine: string; note: string; out: string; in: string}
  sound: {title: string; options: Choice<SoundId>[]}
  temp: Record<
    'peakTitle' | 'afterTitle' | 'peakDone' | 'afterDone' | 'peakHint' | 'label' | 'low' | 'high',
    string
  >
  spark: {title: string; options: Choice<SparkId>[]}
}

export type WeatherQuizSpec = {
  emoji: string
  title: string
  cardLine: string
  color: QuizFrame['color']
  intro: QuizIntro
  /** What screen readers call the button that goes back one step. */
  backLabel: string
  steps: Steps
  frame: QuizFrame
  results: WeatherResult[]
}

const RESULTS: {id: WeatherId; emoji: string; recommend: [ActivityId, ActivityId]}[] = [
  {id: 'shower', emoji: '⛈', recommend: ['bubbles', 'swat']},
  {id: 'typhoon', emoji: '🌀', recommend: ['smash', 'woodfish']},
  {id: 'hail', emoji: '🧊', recommend: ['swat', 'smash']},
  {id: 'plum', emoji: '🌧', recommend: ['comfort', 'channel']},
  {id: 'flash', emoji: '\u26A1\uFE0F', recommend: ['woodfish', 'bubbles']},
  {id: 'lowPressure', emoji: '\u2601\uFE0F', recommend: ['retreat', 'smash']},
  {id: 'fog', emoji: '🌫', recommend: ['organize', 'squish']},
  {id: 'damp', emoji: '💧', recommend: ['channel', 'comfort']},
]

type ResultTexts = Pick<
  WeatherResult,
  'name' | 'tagline' | 'summary' | 'traits' | 'marks' | 'advice' | 'wrapKeep'
>

type WeatherQuizTexts = Pick<WeatherQuizSpec, 'title' | 'cardLine' | 'backLabel'> & {
  intro: Omit<QuizIntro, 'art' | 'lock'>
  steps: Omit<Steps, 'sound' | 'spark'> & {
    sound: {title: string; options: Record<SoundId, string>}
    spark: {title: string; options: Record<SparkId, string>}
  }
  frame: Pick<QuizFrame, 'resultKicker' | 'resultLabels'>
  /** The text to share. The result's tagline is added at its end. */
  caption: (weather: string) => string
  results: Record<WeatherId, ResultTexts>
}

const choicesOf = <Value extends string>({
  title,
  options,
}: {
  title: string
  options: Record<Value, string>
}) => ({
  title,
  options: (Object.entries(options) as [Value, string][]).map(([value, label]) => ({value, label})),
})

export const makeWeatherQuiz = ({
  intro,
  steps,
  frame,
  caption,
  results,
  ...texts
}: WeatherQuizTexts): WeatherQuizSpec => ({
  ...texts,
  emoji: '⛈',
  color: colors.blue,
  intro: {...intro, art: {kind: 'swipe'}, lock: true},
  steps: {...steps, sound: choicesOf(steps.sound), spark: choicesOf(steps.spark)},
  frame: {...frame, title: texts.title, color: colors.blue, posterSerial: '01'},
  results: RESULTS.map(result => {
    const said = results[result.id]
    const shareCaption = caption(`${result.emoji} ${said.name}`) + said.tagline
    return {...result, ...said, shareCaption}
  }),
})
