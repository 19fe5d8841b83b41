import {useEffect, useState} from 'react'
import {useStore} from 'zustand'
import {useLang} from '../../copy/useCopy.ts'
import {ActivityShell} from '../../ui/ActivityShell.tsx'
import {gameKicker} from '../../ui/gameKicker.ts'
import {ScreenKeyboardAvoider} from '../../ui/ScreenKeyboardAvoider.tsx'
import type {SmashProps} from '../activityProps.ts'
import {PickFooter, PickStep} from './PickStep.tsx'
import {useRoomClock} from './room/useRoomClock.ts'
import {SmashFooter} from './SmashFooter.tsx'
import {SmashRound} from './SmashRound.ts'
import {SmashStage} from './SmashStage.tsx'
import {getSmashCopy} from './smashCopy.ts'
import {useSmashFeel} from './useSmashFeel.ts'
import {useSmashSounds} from './useSmashSounds.ts'

/** Write down what made you furious, hang it on the wall, and smash it. */
export function SmashThingActivity({activity, onDone, onExit, startItemId}: SmashProps) {
  const lang = useLang()
  const copy = getSmashCopy(lang)
  const [round] = useState(() => new SmashRound({lang, lines: copy.fortunes}))
  const picking = useStore(round.view, view => view.phase === 'pick')
  const sounds = useSmashSounds(round)
  useSmashFeel(round, sounds)
  useRoomClock(round.clock)
  // biome-ignore lint/correctness/useExhaustiveDependencies: it opens once
  useEffect(() => void round.open(startItemId), [round])
  const part = {round, copy}
  const shell = {
    activity,
    kicker: gameKicker(lang, copy.kicker, round.unlimited ? 'unlimited' : undefined),
    onExit,
  }
  if (picking)
    return (
      <ScreenKeyboardAvoider style={{flex: 1}}>
        <ActivityShell {...shell} footer={<PickFooter {...part} />}>
          <PickStep {...part} />
        </ActivityShell>
      </ScreenKeyboardAvoider>
    )
  return (
    <ActivityShell {...shell} footer={<SmashFooter {...part} onDone={onDone} />}>
      <SmashStage {...part} color={activity.color} players={sounds.players} />
    </ActivityShell>
  )
}
