import {useLang} from '../../copy/useCopy.ts'
import {Box, PictureView} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {GameStage} from '../../ui/GameStage.tsx'
import {COMFORT_ART, colors, type ThemeColor} from '../../ui/theme.ts'
import {ComfortShell} from './ComfortShell.tsx'
import {type ComfortModeId, getComfortCopy} from './comfortCopy.ts'
import type {ComfortModeProps} from './comfortModes.ts'

type LaterModeProps = ComfortModeProps & {mode: ComfortModeId; color: ThemeColor}

/** Stands in for a comfort that isn't built yet. */
export function LaterMode({color, ...props}: LaterModeProps) {
  const {modes, doneLabel} = getComfortCopy(useLang())
  return (
    <ComfortShell {...props} done={doneLabel}>
      <GameStage
        color={colors[color]}
        style={{alignItems: 'center', justifyContent: 'center', gap: 16, padding: 28}}
      >
        <Box style={{transform: 'rotate(-6deg)'}}>
          <PictureView from={COMFORT_ART[props.mode]} style={{width: 132, height: 132}} />
        </Box>
        <Text type="body" style={{textAlign: 'center'}}>
          {modes[props.mode].subtitle}
        </Text>
      </GameStage>
    </ComfortShell>
  )
}
