import {type ReactNode, useRef, useState} from 'react'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {useLater} from '../../platform/useLater.ts'
import {Box, Scroll} from '../../platform/views.tsx'
import {finishQuiz, openQuizHub} from '../../root/quizzes.ts'
import {root} from '../../root/state.ts'
import {trackStat} from '../../services/usageStats.ts'
import {colors, space} from '../../theme/theme.ts'
import {COLUMN} from '../../ui/styles.ts'
import {TextButton} from '../../ui/TextButton.tsx'
import {quizIcon} from '../pictures.ts'
import {QuizIntroScreen} from '../QuizIntroScreen.tsx'
import {weatherQuiz} from '../registry.ts'
import {StepTop} from '../StepTop.tsx'
import {usePictures} from '../usePictures.ts'
import {ChoiceStep} from './ChoiceStep.tsx'
import {HoldStep} from './HoldStep.tsx'
import {scoreWeather, type WeatherMoves} from './scoreWeather.ts'
import {TapStep} from './TapStep.tsx'
import {TempStep} from './TempStep.tsx'
import {TossStep} from './TossStep.tsx'

const STEPS = 6
/** The pause between an answer and the next step. */
const PAUSE_MS = 350

/** Six steps, one on each page. What they measure is never stored, only the resulting weather. */
export function WeatherRunner() {
  const lang = useLang()
  const quiz = weatherQuiz(lang)
  /** -1 is the introduction. */
  const [step, setStep] = useState(-1)
  const answers = useRef<Partial<WeatherMoves>[]>([])
  const later = useLater()
  /** Ends the current pause. Undefined while there is none. */
  const endPause = useRef<() => void>(undefined)

  usePictures(quiz.results.map(({id}) => quizIcon(id)))

  function quit() {
    trackStat(`quiz.weather.quit.${step + 1}`)
    openQuizHub()
  }

  function answer(moves: Partial<WeatherMoves>) {
    if (endPause.current) return
    answers.current[step] = moves
    endPause.current = later(PAUSE_MS, () => {
      endPause.current = undefined
      if (step + 1 < STEPS) return setStep(step + 1)
      const all: WeatherMoves = Object.assign({}, ...answers.current)
      finishQuiz(scoreWeather(all, root.getState().quizResults.weather?.resultId))
    })
  }

  function goBack() {
    endPause.current?.()
    endPause.current = undefined
    answers.current.length = step - 1
    setStep(step - 1)
  }

  if (step < 0) return <QuizIntroScreen {...quiz} onStart={() => setStep(0)} onExit={quit} />
  const {hold, tap, toss, sound, temp, spark} = quiz.steps
  const pages = [
    <HoldStep key="hold" {...hold} onNext={answer} />,
    <TapStep key="tap" {...tap} onNext={answer} />,
    <TossStep key="toss" copy={toss} onNext={answer} />,
    <ChoiceStep key="sound" {...sound} onPick={sound => answer({sound})} />,
    <TempStep key="temp" copy={temp} onNext={answer} />,
    <ChoiceStep key="spark" {...spark} onPick={spark => answer({spark})} />,
  ]
  return (
    <StepPage step={step} onQuit={quit} onBack={step > 0 ? goBack : undefined}>
      {pages[step]}
    </StepPage>
  )
}

type StepPageProps = {
  step: number
  onQuit: () => void
  onBack?: () => void
  children: ReactNode
}

/** The page of a step. It scrolls in a split screen. */
function StepPage({step, onQuit, onBack, children}: StepPageProps) {
  const {common, quiz} = useCopy()
  const {backLabel} = weatherQuiz(useLang())
  return (
    <Scroll inner={{...COLUMN, padding: space.gutter}}>
      <StepTop
        index={step}
        total={STEPS}
        color={colors.blue}
        closeLabel={quiz.quitLabel}
        onClose={onQuit}
      />
      {children}
      <Box style={{height: 48, justifyContent: 'center'}}>
        {onBack && (
          <TextButton
            key={step}
            label={common.back}
            accessibilityLabel={backLabel}
            onPress={onBack}
            style={{height: 44, alignSelf: 'flex-start', paddingInline: 4}}
          />
        )}
      </Box>
    </Scroll>
  )
}
