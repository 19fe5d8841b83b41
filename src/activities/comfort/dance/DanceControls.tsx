import {useLang} from '../../../copy/useCopy.ts'
import {Box} from '../../../platform/views.tsx'
import {trackStat} from '../../../services/usageStats.ts'
import {Text} from '../../../text/Text.tsx'
import {colors, space} from '../../../theme/theme.ts'
import {SecondaryButton} from '../../../ui/SecondaryButton.tsx'
import type {DancePhase, DanceRound} from './DanceRound.ts'
import {getDanceCopy} from './danceCopy.ts'

const HALF = {flex: 1, paddingInline: 8} as const

/** The other buttons, above the one that starts or ends the dance. */
export function DanceControls({round, phase}: {round: DanceRound; phase: DancePhase}) {
  const copy = getDanceCopy(useLang())
  if (phase === 'idle') return null
  if (phase === 'finished')
    return <SecondaryButton label={copy.danceNotEnough} onPress={() => round.again()} />
  const playing = phase === 'playing'
  return (
    <Box style={{flexDirection: 'row', gap: space.cardGap}}>
      <SecondaryButton
        pace="once"
        label={playing ? copy.dancePause : copy.danceResume}
        onPress={() => (playing ? round.pause() : round.start())}
        style={HALF}
      />
      {round.sound && (
        <SecondaryButton
          onPress={() => {
            trackStat('dance.skip')
            round.skip()
          }}
          style={HALF}
        >
          <Box style={{flexDirection: 'row', alignItems: 'center', gap: 10}}>
            <SkipGlyph />
            <Text type="secondaryButton">{copy.danceSkip}</Text>
          </Box>
        </SecondaryButton>
      )}
    </Box>
  )
}

const SkipGlyph = () => (
  <svg aria-hidden width={22} height={14} fill={colors.ink}>
    <path d="M0 0L9 7L0 14ZM8 0L17 7L8 14Z" />
    <rect x={19} width={3} height={14} rx={1} />
  </svg>
)
