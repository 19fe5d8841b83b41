import {useState} from 'react'
import {useStore} from 'zustand'
import {forLang, type Lang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {time} from '../../platform/time.ts'
import {pickFresh} from '../../services/recentContent.ts'
import {GameStage} from '../../ui/GameStage.tsx'
import {GameStats} from '../../ui/GameStats.tsx'
import type {ActivityProps} from '../activityProps.ts'
import {TimedToy, useTimeStat} from '../toy/TimedToy.tsx'
import {Hint} from './Hint.tsx'
import {OwnThoughts} from './OwnThoughts.tsx'
import {PlayArea} from './PlayArea.tsx'
import {Result} from './Result.tsx'
import {ThrowRound} from './ThrowRound.ts'
import {THOUGHTS} from './thoughts.ts'
import {THROW_COPY} from './throwCopy.ts'
import type {ThrowPart} from './throwPart.ts'
import {useThrowFeel} from './useThrowFeel.ts'

const BATCH = 10

const drawThoughts = (lang: Lang) =>
  pickFresh(`retreat-${lang}`, forLang(THOUGHTS, lang), text => text, BATCH, 0.8)

/** One thought after the other is thrown away, before it grows too big for the bin. */
export function ThrowThoughtActivity(props: ActivityProps) {
  const lang = useLang()
  const copy = forLang(THROW_COPY, lang)
  const [round] = useState(() => new ThrowRound(() => drawThoughts(lang), time.now()))
  const part = {round, copy}
  const finished = useStore(round.clock.store, state => state.finished)
  useThrowFeel(round)
  return (
    <TimedToy {...props} {...part} stats={<Stats {...part} />}>
      <GameStage
        color={props.activity.color}
        lineOnTop
        needs={finished ? 380 : 330}
        style={{padding: 18}}
      >
        {finished ? (
          <Result {...part} />
        ) : (
          <>
            <Hint {...part} />
            <PlayArea {...part} />
          </>
        )}
        <OwnThoughts {...part} />
      </GameStage>
    </TimedToy>
  )
}

function Stats({round, copy}: ThrowPart) {
  const thrown = useStore(round.store, state => state.thrown)
  const time = useTimeStat(round.clock)
  return <GameStats stats={[{label: copy.trashedLabel, value: thrown}, time]} />
}
