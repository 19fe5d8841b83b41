import {memo, useCallback} from 'react'
import {keyframes, play} from '../../../platform/flights.ts'
import {Box, Moving} from '../../../platform/views.tsx'
import type {Swimmer} from './BubbleRound.ts'
import {floatX, floatY} from './makeBubble.ts'
import {PufferArt} from './PufferArt.tsx'

type PufferSwimProps = {swimmer: Swimmer; onDone: (id: number) => void}

/** A popped puffer loses its air and its way, then its patience. */
export const PufferSwim = memo(({swimmer, onDone}: PufferSwimProps) => {
  const {id, bubble, power} = swimmer
  const ms = 1500 + 300 * power
  const {left, top, size, scale, flip} = bubble

  const swim = useCallback(
    (element: HTMLElement | null) => {
      if (!element) return
      const far = 1 + 0.6 * power
      const [x, y] = [floatX(bubble), floatY(bubble)]
      const at = (dx: number, dy: number, turn: number) =>
        `translate(${x + dx}px, ${y + dy}px) rotate(${turn}deg)`
      const way = keyframes('transform', {
        0: at(0, 0, 0),
        0.12: at(-60 * far, -30 * far, -30 * far),
        0.24: at(50 * far, -10 * far, 40 * far),
        0.36: at(-30 * far, 30 * far, -20 * far),
        0.48: at(10 * far, 10 * far, 0),
        1: at(flip ? 440 : -440, 4 * far, 0),
      })
      return play(element, way, {duration: ms, fill: 'forwards'}, () => onDone(id))
    },
    [id, bubble, power, flip, ms, onDone],
  )
  const soft = useCallback(
    (element: HTMLElement | null) => {
      if (element) return play(element, DEFLATE, {duration: ms})
    },
    [ms],
  )
  const spike = useCallback(
    (element: HTMLElement | null) => {
      if (element) return play(element, SPIKES, {duration: ms})
    },
    [ms],
  )
  return (
    <Box
      ref={swim}
      untouchable
      style={{position: 'absolute', left: `${left}%`, top: `${top}%`, width: size, height: size}}
    >
      <Moving move={{scale}}>
        <PufferArt bubble={bubble} soft={soft} spike={spike} />
      </Moving>
    </Box>
  )
})

const DEFLATE = keyframes('transform', {
  0: 'scale(1, 1)',
  0.05: 'scale(1.08, 1.08)',
  0.24: 'scale(0.86, 0.7)',
  0.48: 'scale(0.78, 0.45)',
  1: 'scale(0.78, 0.45)',
})
const SPIKES = keyframes('transform', {0: 'scale(1)', 0.04: 'scale(1)', 0.2: 'scale(0)'})
