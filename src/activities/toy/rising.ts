import {cssEase, type Move} from '../../platform/flights.ts'
import {lerp} from '../../services/numbers.ts'

type Rise = {
  height: number
  duration: number
  /** How large it appears, and how large it gets. */
  scale: [first: number, most: number]
  /** It fades slowly to this opacity, and then quickly to nothing. */
  fade: {offset: number; opacity: number}
}

/** When it is largest, as a share of its duration. */
const PEAK = 0.3

/**
 * Makes a word rise from where something happened. Height and scale are one property, so each keyframe has to repeat
 * the height, or the word would rise unevenly.
 */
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
