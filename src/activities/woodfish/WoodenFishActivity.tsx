import {useState} from 'react'
import {useStore} from 'zustand'
import {forLang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {GameStage} from '../../ui/GameStage.tsx'
import {GameStats} from '../../ui/GameStats.tsx'
import {useIsSplit} from '../../ui/useIsCompact.ts'
import type {ActivityProps} from '../activityProps.ts'
import {TimedToy, useTimeStat} from '../toy/TimedToy.tsx'
import {FishArea} from './FishArea.tsx'
import {MeritLine} from './MeritLine.tsx'
import {Status} from './Status.tsx'
import {useWoodfishFeel} from './useWoodfishFeel.ts'
import {WoodfishRound} from './WoodfishRound.ts'
import {WOODFISH_COPY} from './woodfishCopy.ts'
import type {WoodfishPart} from './woodfishPart.ts'

/** Knock on the fish, and let go of a little more each time. */
export function WoodenFishActivity(props: ActivityProps) {
  const copy = forLang(WOODFISH_COPY, useLang())
  const [round] = useState(() => new WoodfishRound(copy.lines.length))
  const part = {round, copy}
  useWoodfishFeel(round)
  return (
    <TimedToy {...props} {...part} stats={<Stats {...part} />}>
      <GameStage color={props.activity.color} style={{padding: '12px 14px 10px'}}>
        <Status {...part} />
        <Box style={{flex: 1, flexDirection: useIsSplit() ? 'row' : 'column'}}>
          <MeritLine {...part} />
          <FishArea {...part} />
        </Box>
      </GameStage>
    </TimedToy>
  )
}

function Stats({round, copy}: WoodfishPart) {
  const merit = useStore(round.store, state => state.merit)
  const time = useTimeStat(round.clock)
  return <GameStats stats={[{label: copy.meritLabel, value: `+${merit}`}, time]} />
}
