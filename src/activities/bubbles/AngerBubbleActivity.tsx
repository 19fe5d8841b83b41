import {useState} from 'react'
import {useStore} from 'zustand'
import {useLang} from '../../copy/useCopy.ts'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {GameStats} from '../../ui/GameStats.tsx'
import {CANDY} from '../../ui/styles.ts'
import type {ActivityProps} from '../activityProps.ts'
import {TimedToy, useTimeStat} from '../toy/TimedToy.tsx'
import {BubbleRound} from './BubbleRound.ts'
import {BubbleStage} from './BubbleStage.tsx'
import {getBubbleCopy} from './bubbleCopy.ts'
import type {BubblePart} from './bubblePart.ts'
import {pickBubbleMat} from './makeBubble.ts'
import {useBubbleFeel} from './useBubbleFeel.ts'

/** Angry words float about; popping them helps. */
export function AngerBubbleActivity(props: ActivityProps) {
  const sk = useSkin()
  const copy = getBubbleCopy(useLang())
  const [round] = useState(
    () =>
      new BubbleRound({
        material: pickBubbleMat(),
        words: copy.bubbleWords,
        fills: CANDY[toneOf(sk)],
      }),
  )
  const part = {round, copy}
  useBubbleFeel(round)
  return (
    <TimedToy {...props} {...part} stats={<Stats {...part} />}>
      <BubbleStage {...part} color={props.activity.color} />
    </TimedToy>
  )
}

function Stats({round, copy}: BubblePart) {
  const popped = useStore(round.store, state => state.popped)
  const boss = useStore(round.store, state => state.boss)
  const time = useTimeStat(round.clock)
  const left = boss && {
    label: copy.bossLeftLabel,
    value: copy.bossTapsLeft(boss.needed - boss.landed),
    hot: true,
  }
  return <GameStats stats={[{label: copy.poppedLabel, value: popped}, left ?? time]} />
}
