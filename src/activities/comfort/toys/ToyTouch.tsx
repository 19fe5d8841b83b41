import {useRef} from 'react'
import {type Finger, useTouchLayer} from '../../../platform/touch.ts'
import {Box} from '../../../platform/views.tsx'
import {useHantText} from '../../../text/Text.tsx'
import {FILL} from '../../../ui/styles.ts'
import {useSwipe, type Way} from '../../toy/swipe.ts'
import type {ToyEngine} from './Toy.ts'

type ToyTouchProps = {
  toy: {engine: ToyEngine; hold: (held: boolean) => void}
  /** From the stage to where the engine reckons. */
  place?: (x: number, y: number) => readonly [x: number, y: number]
  /** What is to be done, and the way a finger would do it, for whoever can only press. */
  label: string
  getWay: () => Way | undefined
}

/** One finger plays. A second one ends its throw: that hand only lies there. */
export function ToyTouch({toy, place = (x, y) => [x, y], label, getWay}: ToyTouchProps) {
  const {engine} = toy
  const hand = useRef({down: 0, playing: undefined as number | undefined})
  const swipe = useSwipe()
  const at = ({x, y, time}: Finger) => [...place(x, y), time] as const
  const ref = useTouchLayer({
    start(finger) {
      if (hand.current.down++) {
        hand.current.playing = undefined
        engine.cancel()
      } else {
        hand.current.playing = finger.id
        engine.down(...at(finger))
      }
      toy.hold(true)
      return true
    },
    move(finger) {
      if (finger.id === hand.current.playing) engine.move(...at(finger))
    },
    end(finger, lifted) {
      hand.current.down--
      if (finger.id === hand.current.playing) {
        hand.current.playing = undefined
        if (lifted) engine.up(...at(finger))
        else engine.cancel()
      }
      toy.hold(hand.current.down > 0)
    },
    click() {
      const way = getWay()
      if (way && !hand.current.down) swipe(alone, way)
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
  return <Box ref={ref} role="button" label={useHantText()(label)} style={FILL} testId="board" />
}
