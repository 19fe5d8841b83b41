import {useState} from 'react'
import {useCopy} from '../copy/useCopy.ts'
import {useWindowSize} from '../platform/screen.ts'
import {useLater} from '../platform/useLater.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {finishQuiz, openQuizHub} from '../root/quizzes.ts'
import {hapticSelect} from '../services/haptics.ts'
import {shuffle} from '../services/lists.ts'
import {trackStat} from '../services/usageStats.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors, space} from '../theme/theme.ts'
import {PageHeader} from '../ui/PageHeader.tsx'
import {COLUMN, inkWash} from '../ui/styles.ts'
import {OptionButton} from './OptionButton.tsx'
import {pickMark, quizArt, quizIcon} from './pictures.ts'
import {QuestionCard} from './QuestionCard.tsx'
import {QuizIntroScreen} from './QuizIntroScreen.tsx'
import type {QuizSpec} from './quizSpec.ts'
import {scoreQuiz} from './scoreQuiz.ts'
import {usePictures} from './usePictures.ts'

/** How long the picked option shows before the next question comes. */
const PICK_MS = 150

/** For each question, the indexes of its options in the order in which they are shown. */
const optionOrders = ({questions, shuffleOptions}: QuizSpec) =>
  questions.map(({options}) => {
    const places = options.map((_, place) => place)
    return shuffleOptions ? shuffle(places) : places
  })

/** The pictures of a question and its answers. After the last question, those of all results. */
function picturesAt({questions, results}: QuizSpec, index: number) {
  const question = questions[index]
  if (!question) return results.map(({id}) => quizIcon(id))
  return [question.stage.art, ...question.options.map(({icon}) => icon)].map(quizArt)
}

/** An introduction, then question after question. There is no way back to an earlier one. */
export function QuizRunner({quiz}: {quiz: QuizSpec}) {
  const [started, setStarted] = useState(false)
  const [orders] = useState(() => optionOrders(quiz))
  const [answers, setAnswers] = useState<number[]>([])
  const [picked, setPicked] = useState<number>()
  const later = useLater()

  usePictures([...picturesAt(quiz, started ? answers.length + 1 : 0), pickMark(toneOf(useSkin()))])

  function quit() {
    trackStat(`quiz.${quiz.id}.quit.${started ? answers.length + 1 : 0}`)
    openQuizHub()
  }

  function pick(place: number) {
    if (picked !== undefined) return
    hapticSelect()
    setPicked(place)
    const all = [...answers, place]
    later(PICK_MS, () => {
      if (all.length === quiz.questions.length) return finishQuiz(scoreQuiz(quiz, all))
      setAnswers(all)
      setPicked(undefined)
    })
  }

  if (!started) return <QuizIntroScreen {...quiz} onStart={() => setStarted(true)} onExit={quit} />
  return (
    <RunPage quiz={quiz} index={answers.length} onQuit={quit}>
      {orders[answers.length]!.map((place, shown) => (
        <OptionButton
          key={place}
          {...quiz.questions[answers.length]!.options[place]!}
          letter={'ABCD'[shown]!}
          picked={place === picked}
          onPress={() => pick(place)}
        />
      ))}
    </RunPage>
  )
}

type RunPageProps = {
  quiz: QuizSpec
  index: number
  onQuit: () => void
  children: React.ReactNode
}

/** In px. On lower windows, everything has to move closer together to keep four long answers in sight. */
const ROOM_FOR_ALL = 760

function RunPage({quiz, index, onQuit, children}: RunPageProps) {
  const {runKicker, quitLabel, runFooter} = useCopy().quiz
  const close = useWindowSize().height < ROOM_FOR_ALL
  return (
    <Box style={{...COLUMN, flex: 1, paddingTop: space.gutter}}>
      <Box style={{paddingInline: space.gutter}}>
        <PageHeader
          kicker={runKicker}
          title={quiz.runTitle}
          mark={quiz.runMark}
          closeLabel={quitLabel}
          onClose={onQuit}
        />
        <Progress {...quiz} index={index} />
      </Box>
      <Scroll
        key={index}
        style={{flex: 1}}
        inner={{
          justifyContent: 'center',
          gap: close ? 8 : 12,
          padding: close ? `20px ${space.gutter}px 6px` : `24px ${space.gutter}px 12px`,
        }}
      >
        <QuestionCard {...quiz.questions[index]!} />
        {children}
      </Scroll>
      <Text
        type="tiny"
        color="muted"
        style={{
          paddingBlock: close ? '2px 10px' : '6px 14px',
          paddingInline: space.gutter,
          textAlign: 'center',
        }}
      >
        {runFooter}
      </Text>
    </Box>
  )
}

type ProgressProps = Pick<QuizSpec, 'color' | 'questions'> & {index: number}

function Progress({color, questions, index}: ProgressProps) {
  const sk = useSkin()
  const [before, after] = useCopy().quiz.runCount(questions.length)
  return (
    <Box style={{flexDirection: 'row', alignItems: 'center', gap: 10}}>
      <Text type="small" color="muted" style={{fontVariantNumeric: 'tabular-nums'}}>
        {before}{' '}
        <Text within weight={700} color="red" style={{fontSize: 18}}>
          {index + 1}
        </Text>{' '}
        {after}
      </Text>
      <Box hidden style={{flex: 1, flexDirection: 'row', gap: 4}}>
        {questions.map(({id}, i) => (
          <Box
            key={id}
            style={{
              flex: 1,
              height: 7,
              borderRadius: 4,
              borderWidth: 1,
              borderColor: i < index ? sk(color) : inkWash(toneOf(sk), 0.2),
              backgroundColor: sk(i < index ? color : colors.white),
            }}
          />
        ))}
      </Box>
    </Box>
  )
}
