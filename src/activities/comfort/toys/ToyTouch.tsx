import {useRef} from 'react'
import {type Finger, useTouchLayer} from '../../../platform/touch.ts'
import {Box} from '../../../platform/views.tsx'
import {useOnStage} from '../../../ui/GameStage.tsx'
import {FILL} from '../../../ui/styles.ts'
import {useSwipe, type Way} from '../../toy/swipe.ts'
import type {ToyEngine} from './Toy.ts'

type ToyTouchProps = {
  toy: {engine: ToyEngine; hold: (held: boolean) => void}
  /** Turns a place on the stage into the engine's units. By default they are the same. */
  place?: (x: number, y: number) => readonly [x: number, y: number]
  /** What to do, and the swipe that does it, for players who can only press. */
  accessibilityLabel: string
  getWay: () => Way | undefined
  /** Whether the card at the end of the round covers the toy. */
  covered: boolean
}

/** Only the newest finger plays: people don't notice a thumb that rests on the stage. */
export function ToyTouch({
  toy,
  place = (x, y) => [x, y],
  accessibilityLabel,
  getWay,
  covered,
}: ToyTouchProps) {
  const {engine} = toy
  const playing = useRef<number>(undefined)
  const swipe = useSwipe()
  const onStage = useOnStage()
  const at = (finger: Finger) => {
    const {x, y, time} = onStage(finger)
    return [...place(x, y), time] as const
  }
  const ref = useTouchLayer({
    pace: 'drummed',
    start(finger) {
      if (playing.current !== undefined) engine.cancel()
      playing.current = finger.id
      engine.down(...at(finger))
      toy.hold(true)
      return true
    },
    move(finger) {
      if (finger.id === playing.current) engine.move(...at(finger))
    },
    end(finger, lifted) {
      if (finger.id !== playing.current) return
      playing.current = undefined
      if (lifted) engine.up(...at(finger))
      else engine.cancel()
      toy.hold(false)
    },
    click() {
      const way = getWay()
      if (way && playing.current === undefined) swipe(alone, way)
    },
  })
  const alone = {
    down({x, y, time}: Finger) {
      engine.down(x, y, time)
      toy.hold(true)
    },
    move: ({x, y, time}: Finger) => engine.move(x, y, time),
    up({x, y, time}: Finger) {
      engine.up(x, y, time)
      toy.hold(false)
    },
  }
  return (
    <Box
      ref={ref}
      role="button"
      accessibilityLabel={accessibilityLabel}
      covered={covered}
      style={FILL}
      testId="board"
    />
  )
}
