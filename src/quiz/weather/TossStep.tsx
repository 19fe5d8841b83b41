import {useEffect, useRef, useState} from 'react'
import {ease} from '../../platform/curves.ts'
import {getWindowSize} from '../../platform/screen.ts'
import {useTouchLayer} from '../../platform/touch.ts'
import {go, spring, timing, Val} from '../../platform/values.ts'
import {Box, Moving} from '../../platform/views.tsx'
import {hapticImpact} from '../../services/haptics.ts'
import {Trail} from '../../services/Trail.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {CENTRED, hardShadow, softCard} from '../../ui/styles.ts'
import {GestureHint} from './GestureHint.tsx'
import {StepHeading} from './StepHeading.tsx'
import type {WeatherQuizSpec} from './weatherQuiz.ts'

const FAR = 80
/** In px per second. */
const FAST = 800
const FLIGHT_MS = 260
const BACK = {friction: 7, tension: 40}

type Toss = 'out' | 'in'

type TossStepProps = {
  copy: WeatherQuizSpec['steps']['toss']
  onNext: (moves: {toss: Toss}) => void
}

/** A card with a sentence on it. Tossed up, it is said; tossed down, it is swallowed. */
export function TossStep({copy, onNext}: TossStepProps) {
  const sk = useSkin()
  const [touched, setTouched] = useState(false)
  const [y] = useState(() => new Val())
  const tossed = useRef(false)
  const fingerRef = useRef<{id: number; from: number; trail: Trail}>(undefined)
  const endFlight = useRef<() => void>(undefined)
  // If the user leaves while the card is flying, it doesn't count.
  useEffect(() => () => endFlight.current?.(), [])

  function toss(way: Toss) {
    if (tossed.current) return
    tossed.current = true
    setTouched(true)
    hapticImpact('medium')
    const {height} = getWindowSize()
    const flight = timing(y, way === 'out' ? -height : height, FLIGHT_MS, ease.quad)
    endFlight.current = go(flight, () => onNext({toss: way}))
  }

  const touch = useTouchLayer({
    start(finger) {
      if (tossed.current) return true
      fingerRef.current = {id: finger.id, from: finger.y, trail: new Trail(finger)}
      setTouched(true)
      return true
    },
    move(finger) {
      const held = fingerRef.current
      if (finger.id !== held?.id || tossed.current) return
      held.trail.add(finger)
      y.set(finger.y - held.from)
    },
    end(finger, lifted) {
      const held = fingerRef.current
      if (finger.id !== held?.id) return
      fingerRef.current = undefined
      const way = y.get()
      const speed = held.trail.speed(finger.time).y
      if (lifted && (way < -FAR || speed < -FAST)) toss('out')
      else if (lifted && (way > FAR || speed > FAST)) toss('in')
      else if (!tossed.current) go(spring(y, 0, BACK))
    },
  })

  return (
    <>
      <StepHeading title={copy.title} fine={copy.fine} />
      <Box style={{flex: 1, alignItems: 'center', justifyContent: 'space-between', paddingTop: 20}}>
        <WayButton label={copy.out} onPress={() => toss('out')} />
        <Moving move={{y}} style={{zIndex: 1}}>
          <Box
            ref={touch}
            style={{
              minWidth: 220,
              minHeight: 120,
              ...CENTRED,
              padding: 20,
              borderRadius: 18,
              borderWidth: 3,
              borderColor: sk(colors.ink),
              backgroundColor: sk(colors.yellow),
              ...hardShadow(sk(colors.ink), 4, 4),
              transform: 'rotate(-3deg)',
              touchAction: 'none',
            }}
          >
            <Text type="cardTitle" style={{maxWidth: 210, textAlign: 'center'}}>
              {copy.note}
            </Text>
          </Box>
        </Moving>
        <WayButton label={copy.in} onPress={() => toss('in')} />
        <GestureHint kind="swipe" active={!touched} />
      </Box>
    </>
  )
}

const WayButton = ({label, onPress}: {label: string; onPress: () => void}) => (
  <PlainButton
    onPress={onPress}
    style={{
      ...softCard(useSkin(), 24),
      minWidth: 160,
      minHeight: 48,
      ...CENTRED,
      paddingInline: 20,
    }}
  >
    <Text type="label">{label}</Text>
  </PlainButton>
)
