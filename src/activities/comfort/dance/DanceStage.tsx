import {memo, useState} from 'react'
import {useStore} from 'zustand'
import {useWindowSize} from '../../../platform/screen.ts'
import {Text} from '../../../text/Text.tsx'
import {colors, space} from '../../../theme/theme.ts'
import {GameStage} from '../../../ui/GameStage.tsx'
import {useIsCompact} from '../../../ui/useIsCompact.ts'
import {BeatPanel} from './BeatPanel.tsx'
import {DanceFloor} from './DanceOfficer.tsx'
import type {DanceRound} from './DanceRound.ts'
import {LightsProvider} from './Dancing.tsx'
import {FloorLights} from './FloorLights.tsx'
import {formatClock} from './formatClock.ts'
import {SongPicker} from './SongPicker.tsx'
import {TrackRow} from './TrackRow.tsx'

type DanceStageProps = {round: DanceRound; words: readonly string[]}

/** The stage of the dance. A change redraws only the parts that show it. */
export const DanceStage = memo(({round, words}: DanceStageProps) => {
  const [picking, setPicking] = useState(false)
  const window = useWindowSize()
  const compact = useIsCompact()
  const low = window.height < 830
  const lampGap = compact ? 12 : low ? 16 : 28
  const [width, setWidth] = useState(window.width - 2 * space.gutter)
  const idle = useStore(round.store, ({phase}) => phase === 'idle')
  const left = useStore(round.store, state => formatClock(state.left))
  return (
    <LightsProvider value={round.lights}>
      <GameStage
        color={colors.purple}
        lineOnTop
        needs={idle ? 410 : 350}
        onLayout={layout => setWidth(layout.width)}
        frameStyle={compact ? {marginBlock: 10} : undefined}
        style={{isolation: 'isolate', alignItems: 'center', justifyContent: 'center', padding: 18}}
      >
        <Text type="cardTitle" color="red" style={{fontVariantNumeric: 'tabular-nums'}}>
          {left}
        </Text>
        <BeatPanel
          round={round}
          words={words}
          width={width - 80}
          gap={compact ? 8 : low ? 12 : 22}
        />
        <DanceFloor gap={lampGap} />
        <FloorLights gap={lampGap} />
        {(!compact || idle) && (
          <TrackRow round={round} stage={width} onPick={() => setPicking(true)} />
        )}
        <SongPicker round={round} visible={picking} onClose={() => setPicking(false)} />
      </GameStage>
    </LightsProvider>
  )
})
