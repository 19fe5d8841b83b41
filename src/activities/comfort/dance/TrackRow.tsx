import {useStore} from 'zustand'
import {useLang} from '../../../copy/useCopy.ts'
import {Box} from '../../../platform/views.tsx'
import {FitText} from '../../../text/FitText.tsx'
import {Text} from '../../../text/Text.tsx'
import {girlSkin} from '../../../theme/skin.ts'
import {colors} from '../../../theme/theme.ts'
import {PlainButton} from '../../../ui/PlainButton.tsx'
import {softCard} from '../../../ui/styles.ts'
import type {DanceRound} from './DanceRound.ts'
import {getDanceCopy} from './danceCopy.ts'
import type {DanceTrack} from './danceTracks.ts'
import {formatClock} from './formatClock.ts'
import {useSongTitle} from './useSongTitle.tsx'

type TrackRowProps = {round: DanceRound; stage: number; onPick: () => void}

/** The current song. A press opens the list of all songs. */
export function TrackRow({round, ...row}: TrackRowProps) {
  const {danceMuted} = getDanceCopy(useLang())
  const track = useStore(round.store, state => state.track)
  if (track) return <Song {...row} round={round} track={track} />
  return (
    <Text type="small" color="mutedOnColor" style={{marginTop: 14, textAlign: 'center'}}>
      {danceMuted}
    </Text>
  )
}

function Song({round, track, stage, onPick}: TrackRowProps & {track: DanceTrack}) {
  const copy = getDanceCopy(useLang())
  const {shown, spoken} = useSongTitle(track.title)
  const justPlayed = useStore(round.store, ({phase}) => phase === 'finished')
  const length = useStore(round.store, ({total}) => formatClock(total))
  return (
    <PlainButton
      accessibilityHint={copy.dancePickHint}
      noHant
      accessibilityLabel={spoken(title => copy.danceTrackLine(justPlayed, title, length))}
      onPress={onPick}
      reach={4}
      style={{
        ...softCard(girlSkin, 22),
        flexDirection: 'row',
        alignItems: 'center',
        height: 44,
        marginTop: 16,
        paddingLeft: 14,
        paddingRight: 6,
      }}
    >
      <Text type="smallBold" style={{marginRight: 6, color: colors.purple}}>
        ♪
      </Text>
      <FitText noHant type="smallBold" minScale={0.75} width={Math.max(80, stage - 36 - 156)}>
        {shown}
      </FitText>
      <Text type="smallBold" color="muted" style={{fontVariantNumeric: 'tabular-nums'}}>
        {`\u00A0·\u00A0${length}`}
      </Text>
      <Box
        style={{
          justifyContent: 'center',
          height: 32,
          marginLeft: 10,
          paddingInline: 12,
          borderRadius: 16,
          backgroundColor: colors.purple,
        }}
      >
        <Text type="buttonSmall" color="white">
          {`${copy.dancePick} ›`}
        </Text>
      </Box>
    </PlainButton>
  )
}
