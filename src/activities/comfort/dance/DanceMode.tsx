import {useLayoutEffect, useState} from 'react'
import {useStore} from 'zustand'
import {useLang} from '../../../copy/useCopy.ts'
import {useStayOn} from '../../../platform/useStayOn.ts'
import {useSaid} from '../../../text/useSaid.tsx'
import {comfortSequence} from '../../packs/packs.ts'
import {ComfortShell} from '../ComfortShell.tsx'
import type {ComfortModeProps} from '../comfortModes.ts'
import {DanceControls} from './DanceControls.tsx'
import {type DancePhase, DanceRound} from './DanceRound.ts'
import {DanceStage} from './DanceStage.tsx'
import {type DanceCopy, getDanceCopy} from './danceCopy.ts'
import {formatClock} from './formatClock.ts'
import {useDanceFeel} from './useDanceFeel.ts'

/** The anger is danced off, one song at a time. */
export function DanceMode(mode: ComfortModeProps) {
  const lang = useLang()
  const copy = getDanceCopy(lang)
  const [words] = useState(() => comfortSequence('dance', lang, copy.danceBeats, 2, 7))
  const [round] = useState(() => new DanceRound(lang, words.length))
  const phase = useStore(round.store, state => state.phase)
  const length = useStore(round.store, ({total}) => formatClock(total))
  useLayoutEffect(() => round.open(), [round])
  useDanceFeel(round)
  useStayOn(phase === 'playing')
  useSaid(phase === 'finished' && words.at(-1)!)
  return (
    <ComfortShell
      {...mode}
      mode="dance"
      duration={length}
      above={<DanceControls round={round} phase={phase} />}
      done={endLabel(copy, phase, round.sound)}
      onDone={() => (phase === 'idle' ? round.start() : mode.onDone())}
    >
      <DanceStage round={round} words={words} />
    </ComfortShell>
  )
}

function endLabel(copy: DanceCopy, phase: DancePhase, sound: boolean) {
  if (phase === 'idle') return sound ? copy.danceStartWithMusic : copy.danceStart
  return phase === 'finished' ? copy.danceBetter : copy.danceStop
}
