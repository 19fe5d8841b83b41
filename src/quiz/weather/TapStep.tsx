import {useRef, useState} from 'react'
import {ease} from '../../platform/curves.ts'
import {useTouchLayer} from '../../platform/touch.ts'
import {useAway} from '../../platform/useAway.ts'
import {useLater} from '../../platform/useLater.ts'
import {go, spring, timing, Val} from '../../platform/values.ts'
import {Box, Moving} from '../../platform/views.tsx'
import {hapticSelect} from '../../services/haptics.ts'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {CENTRED, disc, inkWash} from '../../ui/styles.ts'
import {GestureHint, STAGE} from './GestureHint.tsx'
import {StepHeading} from './StepHeading.tsx'

const BUBBLE = 120
const WINDOW_MS = 5000
const POP = {friction: 4, tension: 220}

type TapStepProps = {
  title: string
  fine: string
  bubble: string
  onNext: (moves: {taps: number}) => void
}

/** Counts every finger that lands, for five seconds from the first one. */
export function TapStep({title, fine, bubble, onNext}: TapStepProps) {
  const sk = useSkin()
  const [started, setStarted] = useState(false)
  const [{scale, time}] = useState(() => ({scale: new Val(1), time: new Val(1)}))
  const taps = useRef(0)
  const later = useLater()
  const endWait = useRef<() => void>(undefined)
  const done = useRef(false)
  /** Starts again if the user leaves the app, as they can't go on tapping then. */
  useAway(() => {
    if (done.current) return
    endWait.current?.()
    taps.current = 0
    time.set(1)
  })

  const touch = useTouchLayer({
    pace: 'drummed',
    start() {
      if (done.current) return true
      if (!taps.current) {
        setStarted(true)
        go(timing(time, 0, WINDOW_MS, ease.linear))
        endWait.current = later(WINDOW_MS, () => {
          done.current = true
          onNext({taps: taps.current})
        })
      }
      taps.current++
      hapticSelect()
      scale.set(0.86)
      go(spring(scale, 1, POP))
      return true
    },
  })

  return (
    <>
      <StepHeading title={title} fine={fine} />
      <Box
        hidden
        style={{
          height: 10,
          marginTop: 16,
          borderRadius: 5,
          overflow: 'hidden',
          backgroundColor: inkWash(toneOf(sk), 0.09),
        }}
      >
        <Moving
          move={{scaleX: time}}
          style={{height: '100%', transformOrigin: 'left', backgroundColor: sk(colors.blue)}}
        />
      </Box>
      <Box
        ref={touch}
        role="button"
        accessibilityLabel={bubble}
        style={{...STAGE, touchAction: 'none'}}
      >
        <Moving
          move={{scale}}
          style={{
            ...disc(BUBBLE),
            ...CENTRED,
            borderWidth: 4,
            borderColor: sk(colors.ink),
            backgroundColor: sk(colors.blue),
          }}
        >
          <Text type="cardTitle">{bubble}</Text>
        </Moving>
        <GestureHint kind="tap" active={!started} />
      </Box>
    </>
  )
}
