import {memo} from 'react'
import {keyframes} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {Moving} from '../../../platform/views.tsx'
import {type Bubble, floatX, floatY} from './makeBubble.ts'
import {PufferArt} from './PufferArt.tsx'

export type Swimmer = {id: number; bubble: Bubble; power: number}

type PufferSwimProps = {swimmer: Swimmer; onDone: (id: number) => void}

/** A popped puffer loses its air and its way, then its patience. */
export const PufferSwim = memo(({swimmer, onDone}: PufferSwimProps) => {
  const {id, bubble, power} = swimmer
  const {left, top, size, scale} = bubble
  const duration = 1500 + 300 * power
  return (
    <Playing
      untouchable
      moves={[{frames: wayOf(swimmer), duration, done: () => onDone(id)}]}
      style={{position: 'absolute', left: `${left}%`, top: `${top}%`, width: size, height: size}}
    >
      <Moving move={{scale}}>
        <PufferArt
          bubble={bubble}
          soft={[{frames: DEFLATE, duration}]}
          spike={[{frames: DRAW_IN, duration}]}
        />
      </Moving>
    </Playing>
  )
})

function wayOf({bubble, power}: Swimmer) {
  const far = 1 + 0.6 * power
  const [x, y] = [floatX(bubble), floatY(bubble)]
  const at = (right: number, down: number, turn: number) =>
    `translate(${x + right}px, ${y + down}px) rotate(${turn}deg)`
  return keyframes('transform', {
    0: at(0, 0, 0),
    0.12: at(-60 * far, -30 * far, -30 * far),
    0.24: at(50 * far, -10 * far, 40 * far),
    0.36: at(-30 * far, 30 * far, -20 * far),
    0.48: at(10 * far, 10 * far, 0),
    1: at(bubble.flip ? 440 : -440, 4 * far, 0),
  })
}

const DEFLATE = keyframes('transform', {
  0: 'scale(1, 1)',
  0.05: 'scale(1.08, 1.08)',
  0.24: 'scale(0.86, 0.7)',
  0.48: 'scale(0.78, 0.45)',
})
const DRAW_IN = keyframes('transform', {0.04: 'scale(1)', 0.2: 'scale(0)'})
