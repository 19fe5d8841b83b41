import {useState} from 'react'
import type {Move} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {useReducedMotion} from '../../../platform/screen.ts'
import {from, keyed, type Val} from '../../../platform/values.ts'
import {Box, Moving} from '../../../platform/views.tsx'
import {Text} from '../../../text/Text.tsx'
import {useSkin} from '../../../ui/skin.ts'
import {FILL} from '../../../ui/styles.ts'
import {colors, withAlpha} from '../../../ui/theme.ts'
import {pullHint} from './geometry.ts'

const fadesWithPull = keyed([0, 0.45], [1, 0], true)
const APPEARS: Move[] = [{frames: {opacity: [0, 1]}, delay: 420, duration: 260}]

type PullHintProps = {pull: Val; width: number; height: number; label: string}

/** A finger shows how to pull the view down. */
export function PullHint({pull, width, height, label}: PullHintProps) {
  const sk = useSkin()
  const calm = useReducedMotion()
  const {x, y0, y1} = pullHint(width, height)
  const [fade] = useState(() => ({opacity: from([pull], fadesWithPull)}))
  const ink = sk(colors.ink)
  const down: Move[] = [
    {
      frames: [
        {opacity: 0, transform: 'none'},
        {offset: 0.2, opacity: 1, transform: 'none'},
        {offset: 0.75, opacity: 1, transform: `translateY(${y1 - y0}px)`},
        {opacity: 0, transform: `translateY(${y1 - y0}px)`},
      ],
      duration: 1800,
      iterations: Number.POSITIVE_INFINITY,
    },
  ]
  return (
    <Moving move={fade} untouchable style={FILL}>
      <Playing moves={APPEARS} style={FILL}>
        {[0, 1, 2, 3, 4, 5, 6, 7].map(i => (
          <Box
            key={i}
            style={{
              position: 'absolute',
              left: x - 1.5,
              top: y0 + (i * (y1 + 10 - y0)) / 8,
              width: 3,
              height: 3,
              borderRadius: 1.5,
              backgroundColor: withAlpha(ink, 0.3),
            }}
          />
        ))}
        {[45, -45].map(turn => (
          <Box
            key={turn}
            style={{
              position: 'absolute',
              left: turn > 0 ? x - 10 : x - 1,
              top: y1 + 4,
              width: 12,
              height: 3,
              borderRadius: 1.5,
              backgroundColor: withAlpha(ink, 0.45),
              transform: `rotate(${turn}deg)`,
            }}
          />
        ))}
        <Playing
          moves={calm ? undefined : down}
          style={{
            position: 'absolute',
            left: x - 15,
            top: y0 - 15,
            width: 30,
            height: 30,
            borderRadius: 15,
            borderWidth: 3,
            borderColor: ink,
            backgroundColor: sk(colors.white),
          }}
        />
        <Text
          type="chip"
          weight={700}
          color="muted"
          style={{
            position: 'absolute',
            left: 16,
            right: 16,
            top: height - 36,
            textAlign: 'center',
          }}
        >
          {label}
        </Text>
      </Playing>
    </Moving>
  )
}
