import {useEffect, useState} from 'react'
import {ease} from '../../platform/curves.ts'
import {
  delay,
  from,
  go,
  keyed,
  loop,
  parallel,
  type Run,
  sequence,
  timing,
  Val,
} from '../../platform/values.ts'
import {Moving, PictureView} from '../../platform/views.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {disc} from '../../ui/styles.ts'

const SIZE = 160
const RING = 56
const HAND = 64
/** How far the hand swipes, in px. */
const TRAVEL = 150

/** The animated values for the hand, and for the ring that spreads from its touch. */
const makeParts = () => ({
  visible: new Val(),
  press: new Val(),
  ring: new Val(),
  travel: new Val(),
  fade: new Val(1),
})
type Parts = ReturnType<typeof makeParts>

const move = (value: Val, to: number, ms: number) => timing(value, to, ms, ease.out(ease.quad))
const put = (value: Val, to: number) => move(value, to, 0)

const GESTURES = {
  hold({visible, press, ring}: Parts) {
    const wave = [move(ring, 1, 700), put(ring, 0)]
    return [
      move(visible, 1, 200),
      move(press, 1, 160),
      ...wave,
      ...wave,
      move(visible, 0, 250),
      put(press, 0),
      delay(450),
    ]
  },
  tap({visible, press, ring}: Parts) {
    const poke = (ms: number) => [
      put(ring, 0),
      parallel(sequence(move(press, 1, 60), move(press, 0, 90)), move(ring, 1, ms)),
    ]
    return [
      move(visible, 1, 150),
      ...[200, 200, 200, 550, 550].flatMap(poke),
      move(visible, 0, 200),
      delay(400),
    ]
  },
  swipe({visible, press, travel}: Parts) {
    const fling = (direction: number) => [
      put(travel, 0),
      move(visible, 1, 180),
      move(press, 1, 120),
      parallel(move(travel, direction, 520), sequence(delay(260), move(visible, 0, 260))),
      put(press, 0),
      delay(300),
    ]
    return [...fling(-1), ...fling(1)]
  },
} satisfies Record<string, (parts: Parts) => Run[]>

/** A hand that shows what to do, until the user does it. */
export function GestureHint({kind, active}: {kind: keyof typeof GESTURES; active: boolean}) {
  const ink = useSkin()(colors.ink)
  const [parts] = useState(makeParts)
  const [moves] = useState(() => {
    const {visible, press, ring, travel, fade} = parts
    return {
      all: {opacity: from([visible, fade], (visible, fade) => visible * fade)},
      ring: {
        opacity: from([ring], keyed([0, 0.15, 1], [0, 0.5, 0])),
        scale: from([ring], ring => 0.4 + 1.4 * ring),
      },
      hand: {
        y: from([travel], travel => TRAVEL * travel),
        scale: from([press], press => 1 - 0.15 * press),
      },
    }
  })
  useEffect(() => go(loop(sequence(...GESTURES[kind](parts)))), [kind, parts])
  useEffect(() => {
    if (!active) return go(timing(parts.fade, 0, 150))
  }, [active, parts])
  return (
    <Moving
      hidden
      untouchable
      move={moves.all}
      style={{
        position: 'absolute',
        left: '50%',
        top: '50%',
        width: SIZE,
        height: SIZE,
        marginLeft: -SIZE / 2,
        marginTop: 16 - SIZE / 2,
      }}
    >
      <Moving
        move={moves.ring}
        style={{
          position: 'absolute',
          left: (SIZE - RING) / 2,
          top: (SIZE - RING) / 2,
          ...disc(RING),
          borderWidth: 4,
          borderColor: ink,
        }}
      />
      {/* The fingertip is at the centre of the ring. */}
      <Moving
        move={moves.hand}
        style={{position: 'absolute', left: SIZE / 2 - 0.45 * HAND, top: SIZE / 2 - 0.12 * HAND}}
      >
        <PictureView from="assets/hint-hand.png" style={{width: HAND, height: HAND}} />
      </Moving>
    </Moving>
  )
}

/** The area around the thing that a step is about, with the hand over it. */
export const STAGE = {flex: 1, alignItems: 'center', justifyContent: 'center'} as const
