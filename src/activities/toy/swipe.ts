import {useLayoutEffect, useRef} from 'react'
import {runFrames} from '../../platform/frames.ts'
import {time} from '../../platform/time.ts'
import type {Finger} from '../../platform/touch.ts'
import {clamp} from '../../services/numbers.ts'
import {minus, type Point, plus} from '../../services/points.ts'

type Toy = {
  down(finger: Finger): void
  move(finger: Finger): void
  up(finger: Finger): void
}

/** The way of a finger from point to point, all of it in `ms`. Each piece takes equally long, however short it is. */
export type Way = {points: readonly Point[]; ms: number}

export type Swipe = (toy: Toy, way: Way) => void

/** An id that no real finger has. */
const ID = -1

/**
 * Swipes over a toy for players who can only press, with a key or a screen reader. While one swipe is under way, others
 * are ignored.
 */
export function useSwipe(): Swipe {
  const end = useRef<() => void>(undefined)
  // A toy that has closed isn't played any further.
  useLayoutEffect(() => () => end.current?.(), [])
  return (toy, {points, ms}) => {
    if (end.current) return
    const start = time.now()
    const fingerAt = (now: number): Finger => {
      const way = clamp((now - start) / ms, 0, 1) * (points.length - 1)
      const from = points[Math.floor(way)]!
      const to = points[Math.ceil(way)]!
      return {...plus(from, minus(to, from), way % 1), id: ID, time: now}
    }
    toy.down(fingerAt(start))
    const endFrames = runFrames(now => {
      toy.move(fingerAt(now))
      if (now - start < ms) return
      end.current?.()
      toy.up(fingerAt(now))
    })
    end.current = () => {
      endFrames()
      end.current = undefined
    }
  }
}
