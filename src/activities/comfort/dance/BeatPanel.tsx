import {useStore} from 'zustand'
import {useLang} from '../../../copy/useCopy.ts'
import {type Move, springing} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {Box} from '../../../platform/views.tsx'
import {FitText} from '../../../text/FitText.tsx'
import {colors} from '../../../theme/theme.ts'
import {useIsCompact} from '../../../ui/useIsCompact.ts'
import {PackSticker} from '../../packs/PackSticker.tsx'
import {packOf} from '../../packs/packs.ts'
import {BIG_WEIGHT} from '../comfortLine.ts'
import {setBeat} from './beatText.ts'
import type {DanceRound} from './DanceRound.ts'
import {getDanceCopy} from './danceCopy.ts'

const BORDER = 4

type BeatPanelProps = {round: DanceRound; words: readonly string[]; width: number; gap: number}

/** Shouts what to do now. */
export function BeatPanel({round, words, width, gap}: BeatPanelProps) {
  const lang = useLang()
  const playing = useStore(round.store, ({phase}) => phase === 'playing')
  const compact = useIsCompact()
  const said = useShout(round, words)
  const set = setBeat(said, lang, width)
  return (
    <Box
      style={{
        alignItems: 'center',
        justifyContent: 'center',
        minWidth: 190,
        minHeight: 118,
        marginBlock: gap,
        paddingInline: 18,
        borderWidth: BORDER,
        borderColor: colors.white,
        borderRadius: 28,
        backgroundColor: colors.red,
      }}
    >
      <Playing key={said} moves={playing ? POPS : undefined}>
        <FitText
          width={width}
          height={110}
          lines={set.lines}
          minScale={0.6}
          tail={0}
          style={{
            ...set.type,
            fontWeight: BIG_WEIGHT,
            color: colors.white,
            textAlign: 'center',
            fontFeatureSettings: '"palt"', // otherwise a full-width "!" would push the word aside
          }}
        >
          {set.text}
        </FitText>
      </Playing>
      {playing && (
        <PackSticker
          pack={packOf(said)}
          lang={lang}
          tilt={5}
          style={{top: (compact ? -9 : -13) - BORDER, right: 12 - BORDER}}
        />
      )}
    </Box>
  )
}

const POPS: Move[] = [
  springing({friction: 5, tension: 220}, part => ({transform: `scale(${0.82 + 0.18 * part})`})),
]

function useShout(round: DanceRound, words: readonly string[]) {
  const copy = getDanceCopy(useLang())
  return useStore(round.store, ({phase, call, word}) => {
    switch (phase) {
      case 'idle':
        return round.sound ? copy.danceAskTrack : copy.danceAskReady
      case 'paused':
        return copy.dancePaused
      case 'finished':
        return words.at(-1)!
      default:
        if (call) return call === 'pick' ? copy.dancePickCue : copy.danceSkipCue
        return words[word]!
    }
  })
}
