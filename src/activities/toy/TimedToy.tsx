import type {ReactNode} from 'react'
import {useStore} from 'zustand'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {useFrames} from '../../platform/frames.ts'
import {ActivityShell} from '../../ui/ActivityShell.tsx'
import type {GameStat} from '../../ui/GameStats.tsx'
import {gameKicker} from '../../ui/gameKicker.ts'
import type {ActivityProps} from '../activityProps.ts'
import type {RoundClock, TimedRound} from './RoundClock.ts'
import {ToyFooter, type ToyFooterCopy} from './ToyFooter.tsx'

type TimedToyCopy = ToyFooterCopy & {kicker: string}

type TimedToyProps = ActivityProps & {
  round: TimedRound
  copy: TimedToyCopy
  /** A row of `GameStats`; `useTimeStat` gives the time. */
  stats: ReactNode
  /** The play area. */
  children: ReactNode
}

/**
 * The frame around a toy that has a time limit. It keeps the round going until the player leaves the toy. The round
 * reports what happens through `Cues`, and whatever needn't be there at once goes into a `Soon`.
 */
export function TimedToy({activity, onDone, onExit, round, copy, stats, children}: TimedToyProps) {
  const lang = useLang()
  const {clock} = round
  const finished = useStore(clock.store, state => state.finished)
  useFrames(now => round.frame(now))
  return (
    <ActivityShell
      activity={activity}
      kicker={gameKicker(lang, copy.kicker, clock.unlimited ? 'unlimited' : clock.seconds)}
      stats={stats}
      footer={
        <ToyFooter
          copy={copy}
          finished={finished}
          onPress={() => (clock.unlimited && !finished ? round.wrapUp() : onDone())}
        />
      }
      onExit={onExit}
    >
      {children}
    </ActivityShell>
  )
}

/** The seconds that are left, for a row of `GameStats`. */
export function useTimeStat({unlimited, store}: RoundClock): GameStat {
  const {timeLabel, unlimitedStat} = useCopy().shell
  const seconds = useStore(store, ({finished, secondsLeft}) => (finished ? 0 : secondsLeft))
  if (unlimited) return {label: unlimitedStat, value: '∞', hot: true}
  return {label: timeLabel, value: `${seconds}s`, hot: true}
}
