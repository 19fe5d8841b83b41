import {cssEase, type Move} from '../../platform/flights.ts'
import {lerp} from '../../services/numbers.ts'

type Rise = {
  height: number
  duration: number
  /** How large it appears, and how large it gets. */
  scale: [first: number, most: number]
  /** It thins out slowly until there, and then goes. */
  fade: {offset: number; opacity: number}
}

/** When it is largest. */
const PEAK = 0.3

/** A word that rises from where something happened. Each key has all values, so that every stretch of the way is even. */
export function rising({height, duration, scale: [first, most], fade}: Rise): Move {
  const way = (offset: number, scale: number, opacity: number) => ({
    offset,
    transform: `translateY(${-height * offset}px) scale(${scale})`,
    opacity,
  })
  const shrunk = lerp(most, 1, (fade.offset - PEAK) / (1 - PEAK))
  return {
    frames: [
      way(0, first, 1),
      way(PEAK, most, lerp(1, fade.opacity, PEAK / fade.offset)),
      way(fade.offset, shrunk, fade.opacity),
      way(1, 1, 0),
    ],
    duration,
    easing: cssEase.outQuad,
  }
}
