import {emotionTypeSpec} from '../../../src/quiz/emotion/emotionSpec.ts'
import {emotionTypeUi} from '../../../src/quiz/emotion/emotionUi.ts'
import {
  getAttachmentQuiz,
  getAttachmentUi,
  getJobQuiz,
  weatherQuiz,
} from '../../../src/quiz/registry.ts'
import {middleOf, PAUSE} from '../../../tests/phone.ts'
import {type Guest, PHONE_NAMES} from '../guest.ts'
import {letGo} from '../playing.ts'
import {BOTH, type Road} from '../road.ts'
import {share} from '../share.ts'
import {QUIZ_LEFT, QUIZZES_TAKEN} from '../usedForAYear.ts'

async function openHub({openTab, press, copy}: Guest) {
  await openTab(2)
  await press(copy.quiz.mineShortcut.name)
}

type GetQuiz = typeof getJobQuiz | typeof getAttachmentQuiz

/** Goes through a quiz and picks the last option each time. */
const questionsOf = (getQuiz: GetQuiz, shareLabel: (guest: Guest) => string): Road => ({
  on: PHONE_NAMES,
  steps: {
    introduction: async guest => {
      await openHub(guest)
      await guest.press(getQuiz(guest.lang).title)
    },
    'first question': ({press, lang}) => press(getQuiz(lang).intro.start),
    'last question': async ({press, lang}) => {
      for (const {options} of getQuiz(lang).questions.slice(0, -1))
        await press(options.at(-1)!.text)
    },
    result: ({press, lang}) => press(getQuiz(lang).questions.at(-1)!.options.at(-1)!.text),
    shared: guest => share(guest, shareLabel(guest)),
  },
})

const weather = ({lang}: Guest) => weatherQuiz(lang)
const moves = (guest: Guest) => weather(guest).steps

async function touchButton(guest: Guest, label: string) {
  await guest.touch.down(1, ...(await middleOf(guest.button(label))))
  await guest.pass(100)
}

/** Drags the sentence up or down. It lies halfway between the two buttons that say where it can go. */
async function dragSentence(guest: Guest, by: number) {
  const {out, in: back} = moves(guest).toss
  const [x, above] = await middleOf(guest.button(out))
  const [, below] = await middleOf(guest.button(back))
  const y = (above + below) / 2
  await guest.touch.down(1, x, y)
  await guest.pass(100)
  await guest.touch.move(1, x, y + by)
  await guest.pass(100)
}

async function setTemperature({phone, pass}: Guest, x: number) {
  await pass(PAUSE)
  await phone.getByRole('slider').tap({position: {x, y: 20}})
  await pass(100)
}

export default {
  quizzes: {on: BOTH, steps: {list: openHub}},
  'quizzes, all taken': {on: PHONE_NAMES, start: {stored: QUIZZES_TAKEN}, steps: {list: openHub}},
  'fight job': questionsOf(getJobQuiz, ({copy}) => copy.quiz.share),
  attachment: questionsOf(getAttachmentQuiz, ({lang}) => getAttachmentUi(lang).shareButton),
  'anger weather': {
    on: BOTH,
    steps: {
      introduction: async guest => {
        await openHub(guest)
        await guest.press(weather(guest).title)
      },
      fire: guest => guest.press(weather(guest).intro.start),
      'fire held': async guest => {
        await touchButton(guest, moves(guest).hold.title)
        await guest.pass(3000)
      },
      bubble: async guest => {
        await letGo(guest)
        await touchButton(guest, moves(guest).hold.title) // a resize loses the first touch
        await letGo(guest, 1000)
      },
      'bubble tapped': guest => touchButton(guest, moves(guest).tap.bubble),
      sentence: async guest => {
        await letGo(guest)
        await guest.pass(7000)
      },
      'sentence held': guest => dragSentence(guest, -60),
      sounds: async guest => {
        await letGo(guest)
        await guest.press(moves(guest).toss.out)
        await guest.pass(300)
      },
      temperature: guest => guest.press(moves(guest).sound.options[0]!.label),
      'a day later': async guest => {
        await setTemperature(guest, 270)
        await guest.press(moves(guest).temp.peakDone)
      },
      sparks: async guest => {
        await setTemperature(guest, 60)
        await guest.press(moves(guest).temp.afterDone)
      },
      result: guest => guest.press(moves(guest).spark.options[0]!.label),
      'result, further down': ({scroll}) => scroll(520),
      shared: guest => share(guest, guest.copy.quiz.share),
    },
  },
  character: {
    on: ['zh'],
    start: {path: 'page=Emotion', stored: QUIZ_LEFT},
    steps: {
      'left at its end': ({pass}) => pass(600),
      'last question': ({press, copy}) => press(copy.quiz.typeResume),
      result: ({press}) => press(emotionTypeSpec.questions.at(-1)!.options[2]!.text),
      'result, end': ({scroll}) => scroll(5000),
      'taken again': ({press}) => press(emotionTypeUi.retakeButton),
      'first question': ({press, copy}) => press(copy.quiz.typeStart),
    },
  },
} satisfies Record<string, Road>
