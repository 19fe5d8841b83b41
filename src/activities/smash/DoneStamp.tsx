import {useState} from 'react'
import {useStore} from 'zustand'
import {springing} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {Box} from '../../platform/views.tsx'
import {textWidth} from '../../text/fit.ts'
import {keepSegments} from '../../text/glue.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {Kicker} from '../../ui/Kicker.tsx'
import {softCard} from '../../ui/styles.ts'
import type {SmashPart} from './smashPart.ts'

const STAMP_STEPS = [
  {fontSize: 28, lineHeight: 34},
  {fontSize: 24, lineHeight: 30},
  {fontSize: 22, lineHeight: 28},
  {fontSize: 20, lineHeight: 25},
]
const STAMP_BORDER = 4
const STAMP_PADDING = 20
const STAMP_MARGIN = 34
const LANDS = [
  springing({friction: 5, tension: 120}, part => ({
    opacity: part,
    transform: `scale(${0.6 + 0.4 * part})`,
  })),
]

/** The stamp that says that the slab is smashed, and now and then a fortune below it. */
export function DoneStamp({round, copy}: SmashPart) {
  const sk = useSkin()
  const phase = useStore(round.view, view => view.phase)
  const layout = useStore(round.view, view => view.layout)
  const fortune = useStore(round.view, view => view.fortune)
  const [bottom, setBottom] = useState(0)
  if (!layout || phase === 'pick' || phase === 'smash' || phase === 'shattering') return
  const room = layout.width - STAMP_MARGIN - 2 * (STAMP_BORDER + STAMP_PADDING)
  const type =
    STAMP_STEPS.find(({fontSize}) => textWidth(copy.doneTitle, fontSize, 900) <= room) ??
    STAMP_STEPS.at(-1)!
  return (
    <>
      <Box
        onLayout={({y, height}) => setBottom(y + height)}
        style={{position: 'absolute', top: '38%', left: 0, right: 0, alignItems: 'center'}}
      >
        <Playing moves={LANDS}>
          <Box
            role="status"
            style={{
              maxWidth: layout.width - STAMP_MARGIN,
              padding: `12px ${STAMP_PADDING}px`,
              borderWidth: STAMP_BORDER,
              borderColor: sk(colors.ink),
              borderRadius: 20,
              backgroundColor: sk(colors.yellow),
              transform: 'rotate(-4deg)',
            }}
          >
            <Text color="ink" weight={900} tail={4} style={{...type, textAlign: 'center'}}>
              {copy.doneTitle}
            </Text>
          </Box>
        </Playing>
      </Box>
      {fortune && (
        <FortuneCard
          kicker={copy.fortuneKicker}
          fortune={fortune}
          below={bottom}
          stageHeight={layout.height}
        />
      )}
    </>
  )
}

/** If possible, fortunes wrap between sentences: after what to do, and before what not to do. */
const SENTENCE = '. '

type FortuneCardProps = {kicker: string; fortune: string; below: number; stageHeight: number}

const FLUTTER = {friction: 6, tension: 60}
const FLUTTERS = [
  springing(FLUTTER, part => ({
    transform: `translateY(${-80 * (1 - part)}px) rotate(${10 - 13 * part}deg)`,
  })),
  {frames: {opacity: [0, 1]}, duration: 120},
]

function FortuneCard({kicker, fortune, below, stageHeight}: FortuneCardProps) {
  const sk = useSkin()
  const [height, setHeight] = useState(0)
  const top = Math.max(0, Math.min(below + 10, stageHeight - 6 - height - 10))
  return (
    <Box
      onLayout={layout => setHeight(layout.height)}
      style={{position: 'absolute', top, left: 24, right: 24, alignItems: 'center'}}
    >
      <Playing moves={FLUTTERS}>
        <Box
          role="status"
          style={{
            ...softCard(sk, 8),
            alignItems: 'center',
            gap: 4,
            maxWidth: 290,
            padding: '10px 16px',
          }}
        >
          <Kicker>{kicker}</Kicker>
          <Text
            color="ink"
            weight={900}
            tail={4}
            style={{fontSize: 15, lineHeight: 21, textAlign: 'center'}}
          >
            {fortune.includes(SENTENCE) ? keepSegments(fortune, SENTENCE) : fortune}
          </Text>
        </Box>
      </Playing>
    </Box>
  )
}
