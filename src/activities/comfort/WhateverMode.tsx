import {useState} from 'react'
import {useLang} from '../../copy/useCopy.ts'
import {go, sequence, spring, Val} from '../../platform/values.ts'
import {Box, Moving} from '../../platform/views.tsx'
import {hapticSelect} from '../../services/haptics.ts'
import type {TypeRampStep} from '../../text/fit.ts'
import {Text} from '../../text/Text.tsx'
import {colors} from '../../theme/theme.ts'
import {GameStage} from '../../ui/GameStage.tsx'
import {CENTRED} from '../../ui/styles.ts'
import {useIsCompact} from '../../ui/useIsCompact.ts'
import {PackSticker} from '../packs/PackSticker.tsx'
import {comfortSequence, packOf} from '../packs/packs.ts'
import {ComfortShell} from './ComfortShell.tsx'
import {getComfortCopy} from './comfortCopy.ts'
import type {ComfortModeProps} from './comfortModes.ts'
import {PeekingOfficer, peekAbove, useOfficerSize} from './PeekingOfficer.tsx'
import {ShrugLine} from './ShrugLine.tsx'

const RAMP: TypeRampStep[] = [
  {fontSize: 48, lineHeight: 58},
  {fontSize: 44, lineHeight: 53},
  {fontSize: 40, lineHeight: 48},
  {fontSize: 36, lineHeight: 44},
]
const BORDER = 5
const PADDING = 22

/** A shrug for each press, until nothing matters any more. */
export function WhateverMode(mode: ComfortModeProps) {
  const lang = useLang()
  const copy = getComfortCopy(lang)
  const [lines] = useState(() => comfortSequence('whatever', lang, copy.whateverLines, 2, 8))
  const [index, setIndex] = useState(0)
  const [width, setWidth] = useState(0)
  const [scale] = useState(() => new Val(1))
  const [move] = useState(() => ({scale}))
  const size = useOfficerSize()
  const compact = useIsCompact()
  const line = lines[index]!
  const over = index === lines.length - 1
  const next = () => {
    hapticSelect()
    setIndex(index + 1)
    go(
      sequence(
        spring(scale, 1.08, {friction: 4, tension: 170}),
        spring(scale, 1, {friction: 5, tension: 140}),
      ),
    )
  }
  return (
    <ComfortShell
      {...mode}
      mode="whatever"
      done={over ? copy.whateverDone : copy.whateverMore}
      onDone={over ? mode.onDone : next}
    >
      <GameStage color={colors.orange} style={{...CENTRED, padding: 18}}>
        <Moving
          move={move}
          onLayout={layout => setWidth(layout.width)}
          style={{
            alignSelf: 'stretch',
            ...CENTRED,
            minHeight: compact ? 240 : 300,
            marginTop: peekAbove(size, BORDER),
            padding: PADDING,
            borderWidth: BORDER,
            borderColor: colors.ink,
            borderRadius: 36,
            backgroundColor: colors.orange,
          }}
        >
          {width > 0 && (
            <ShrugLine line={line} width={width - 2 * (BORDER + PADDING)} ramp={RAMP} />
          )}
          <PeekingOfficer mode="whatever" size={size} right={18} cardBorder={BORDER} />
          <PackSticker pack={packOf(line)} tilt={-5} style={{bottom: -13 - BORDER, left: 18}} />
        </Moving>
        {over && (
          <Box style={{marginTop: 18}}>
            <Text type="cardTitle" color="red" style={{textAlign: 'center'}}>
              {copy.whateverFinish}
            </Text>
          </Box>
        )}
      </GameStage>
    </ComfortShell>
  )
}
