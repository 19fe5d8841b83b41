import {useLang} from '../../../copy/useCopy.ts'
import {Box} from '../../../platform/views.tsx'
import {FitText} from '../../../text/FitText.tsx'
import {Text, useHantText} from '../../../text/Text.tsx'
import {blendHex, colors, withAlpha} from '../../../theme/theme.ts'
import {PlainButton} from '../../../ui/PlainButton.tsx'
import {Bars} from './Bars.tsx'
import {getDanceCopy} from './danceCopy.ts'
import {danceVibe} from './danceShelf.ts'
import type {DanceTrack, Vibe} from './danceTracks.ts'
import {formatClock} from './formatClock.ts'
import {useSongTitle} from './useSongTitle.tsx'

const VIBE_COLORS: Record<Vibe, [fill: string, text: string]> = {
  hot: [withAlpha(colors.red, 0.16), colors.red],
  mid: [withAlpha(colors.purple, 0.13), colors.purple],
  low: [withAlpha(colors.teal, 0.2), blendHex(colors.teal, colors.ink, 0.62)],
}

type SongRowProps = {track: DanceTrack; current: boolean; playing: boolean; onPress: () => void}

/** A song in the list, with its title, mood and length. */
export function SongRow({track, current, playing, onPress}: SongRowProps) {
  const {danceVibes} = getDanceCopy(useLang())
  const hantText = useHantText()
  const {shown} = useSongTitle(track.title)
  const vibe = danceVibe(track)
  const length = formatClock(track.seconds)
  const [fill, ink] = VIBE_COLORS[vibe]
  return (
    <PlainButton
      noHant
      accessibilityLabel={[shown, hantText(danceVibes[vibe]), length].join(', ')}
      selected={current}
      onPress={onPress}
      pressed={{opacity: 0.7}}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        height: 52,
        paddingInline: 10,
        borderRadius: 16,
        backgroundColor: current ? withAlpha(colors.purple, 0.12) : undefined,
      }}
    >
      <Box style={{width: 22, alignItems: 'center'}}>{current && <Bars playing={playing} />}</Box>
      <Box style={{flex: 1}}>
        <FitText
          noHant
          type="rowTitle"
          color={current ? 'purple' : 'ink'}
          lines={2}
          height={40}
          minScale={0.72}
          guess={200}
          style={{textWrap: 'balance'}}
        >
          {shown}
        </FitText>
      </Box>
      <Text
        lines={1}
        style={{
          padding: '2px 8px',
          borderRadius: 10,
          backgroundColor: fill,
          color: ink,
          fontSize: 12,
          lineHeight: 18,
          fontWeight: 700,
        }}
      >
        {danceVibes[vibe]}
      </Text>
      <Text
        type="rowSub"
        color="muted"
        style={{width: 40, textAlign: 'right', fontVariantNumeric: 'tabular-nums'}}
      >
        {length}
      </Text>
    </PlainButton>
  )
}
