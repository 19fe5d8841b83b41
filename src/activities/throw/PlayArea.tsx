import {useRef, useState} from 'react'
import {useStore} from 'zustand'
import {useWindowSize} from '../../platform/screen.ts'
import {useLater} from '../../platform/useLater.ts'
import {Box} from '../../platform/views.tsx'
import {pickLine} from '../../services/pickLine.ts'
import {FitText} from '../../text/FitText.tsx'
import {useSaid} from '../../text/useSaid.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {CENTRED} from '../../ui/styles.ts'
import {useCues} from '../toy/Cues.ts'
import {Bin, LID, MOUTH} from './Bin.tsx'
import {ThoughtCard} from './ThoughtCard.tsx'
import {BIN_HOLDS, type Places} from './ThrowRound.ts'
import type {ThrowPart} from './throwPart.ts'

/** Keeps the thought and the bin from growing too wide on a tablet. */
export const THROW_COLUMN = {width: '100%', maxWidth: 440, alignSelf: 'center'} as const

/** The thought above, the bin below. */
export function PlayArea(part: ThrowPart) {
  const compact = useWindowSize().height < 700
  const ball = compact ? 72 : 86
  const card = useRef<HTMLDivElement>(null)
  const bin = useRef<HTMLDivElement>(null)
  const getPlaces = (): Places => {
    const [{offsetTop, offsetWidth, offsetHeight}, below] = [card.current!, bin.current!]
    return {
      card: {width: offsetWidth, height: offsetHeight, middle: offsetTop + offsetHeight / 2},
      bin: {
        top: below.offsetTop,
        middle: below.offsetTop + below.offsetHeight / 2,
        lid: LID,
        mouth: MOUTH * below.offsetWidth,
      },
      ball,
    }
  }
  return (
    <Box
      style={{
        ...THROW_COLUMN,
        flex: 1,
        ...CENTRED,
        paddingTop: 22,
      }}
    >
      <ThoughtCard {...part} {...{compact, ball, getPlaces}} ref={card} />
      {!compact && <Arrow round={part.round} />}
      <Bin {...part} compact={compact} ref={bin} />
      <Feedback {...part} />
    </Box>
  )
}

/** Points down into the bin, as long as there is room in it. */
function Arrow({round}: Pick<ThrowPart, 'round'>) {
  const ink = useSkin()(colors.ink)
  const full = useStore(round.store, state => state.wads === BIN_HOLDS)
  return (
    <Box
      style={{
        flex: '0.3 1 0',
        justifyContent: 'center',
        minHeight: 50,
        maxHeight: 84,
        paddingTop: 12,
        opacity: full ? 0 : 0.4,
      }}
    >
      <svg aria-hidden width={24} height={38}>
        <path
          d="M12.5 1.5 12 6.5M11.8 12 12.2 17M12.3 22.5 12 29M4.5 27.5Q9 30.5 12 36Q15 30 20 27"
          fill="none"
          stroke={ink}
          strokeWidth={3}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </svg>
    </Box>
  )
}

/** The bin's remark on the last throw. It stays until the next one. */
function Feedback({round, copy}: ThrowPart) {
  const [line, setLine] = useState('')
  const later = useLater()
  useSaid(line)
  useCues(round.cues, cue => {
    if (cue.kind === 'drop')
      setLine(pickFeedback(cue.crumpled ? copy.ballFeedback : copy.dropFeedback))
    if (cue.kind === 'bounce') setLine(cue.why === 'full' ? copy.fullFeedback : copy.tooBig)
    if (cue.kind === 'fling') setLine(pickFeedback(copy.haulFeedback))
    if (cue.kind === 'burp') later(220, () => setLine(copy.burpFeedback))
  })
  return (
    <Box style={{alignSelf: 'stretch', height: 24, marginTop: 10}}>
      <FitText type="rowTitle" minScale={0.8} style={{textAlign: 'center'}}>
        {line}
      </FitText>
    </Box>
  )
}

const pickFeedback = (lines: readonly string[]) => pickLine(lines) ?? ''
