/*
 * Puts a round of bubbles on the screen and surrounds it with its numbers and its button. One
 * `BubbleRound` holds the state in a store; the stage gets the round itself, while the stats and
 * the footer each select what they show, so a changing number doesn't render the whole screen
 * again.
 */
import {useEffect, useState} from 'react'
import {useStore} from 'zustand'
import {useCopy, useLang} from '../../../copy/useCopy.ts'
import {ActivityShell} from '../../../ui/ActivityShell.tsx'
import {GameDoneButton} from '../../../ui/GameDoneButton.tsx'
import {GameStats} from '../../../ui/GameStats.tsx'
import {gameKicker} from '../../../ui/gameKicker.ts'
import {boySkin, toneOf, useSkin} from '../../../ui/skin.ts'
import {CANDY} from '../../../ui/styles.ts'
import {colors} from '../../../ui/theme.ts'
import type {ActivityProps} from '../../activityProps.ts'
import {BubbleRound, ROUND_SECONDS} from './BubbleRound.ts'
import {BubbleStage, type RoundProps} from './BubbleStage.tsx'
import {getBubbleCopy} from './bubbleCopy.ts'
import {useBubbleSounds} from './useBubbleSounds.ts'

/** Angry words float about; popping them helps. */
export function AngerBubbleActivity({activity, onDone, onExit}: ActivityProps) {
  const sk = useSkin()
  const lang = useLang()
  const copy = getBubbleCopy(lang)
  const sound = useBubbleSounds()
  // The initializer runs once, so the round keeps the copy, colors and sounds of the first render.
  const [round] = useState(
    () => new BubbleRound({copy, fills: CANDY[toneOf(sk)], bossColor: sk(colors.red), sound}),
  )
  // What `open()` returns goes to React as the cleanup of the effect.
  useEffect(() => round.open(), [round])
  return (
    <ActivityShell
      activity={activity}
      kicker={gameKicker(lang, copy.kicker, round.unlimited ? 'unlimited' : ROUND_SECONDS)}
      stats={<Stats round={round} copy={copy} />}
      footer={<Footer round={round} copy={copy} onDone={onDone} />}
      onExit={onExit}
    >
      <BubbleStage round={round} copy={copy} color={activity.color} />
    </ActivityShell>
  )
}

function Stats({round, copy}: RoundProps) {
  const {unlimitedStat} = useCopy().shell
  const popped = useStore(round.store, state => state.popped)
  // With 8 taps needed and 3 landed, the boss copy gets 5. The floor of 0 covers surplus taps.
  const second = useStore(round.store, ({boss, tapsNeeded, tapsLanded, secondsLeft}) => {
    if (boss) return copy.bossTapsLeft(Math.max(0, tapsNeeded - tapsLanded))
    return round.unlimited ? '∞' : `${secondsLeft}s`
  })
  const boss = useStore(round.store, state => state.boss)
  const timeLabel = round.unlimited ? unlimitedStat : copy.timeLabel
  return (
    <GameStats
      sk={useSkin()}
      stats={[
        {label: copy.poppedLabel, value: popped},
        {label: boss ? copy.bossLeftLabel : timeLabel, value: second, hot: true},
      ]}
    />
  )
}

function Footer({round, copy, onDone}: RoundProps & {onDone: () => void}) {
  const sk = useSkin()
  const finished = useStore(round.store, state => state.finished)
  // An empty or absent text for the boy skin falls back to the common one.
  const done = (sk === boySkin && copy.footerDoneBoy) || copy.footerDone
  return (
    <GameDoneButton
      sk={sk}
      finished={finished}
      label={finished ? done : copy.footerEarly}
      onPress={() => {
        // `onDone` waits for a truthy answer from `wrapUp()`; otherwise the press leaves the
        // screen open.
        if (round.wrapUp()) onDone()
      }}
    />
  )
}
