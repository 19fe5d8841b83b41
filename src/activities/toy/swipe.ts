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

/** As long for each piece of the way, however short it is. */
export type Way = {points: readonly Point[]; ms: number}

/** No finger of the phone has it. */
const ID = -1

let underway = false

/** Plays a toy by itself, for whoever has only a key or a screen reader to press with. One swipe at a time. */
export function swipe(toy: Toy, {points, ms}: Way) {
  if (underway) return
  underway = true
  const start = time.now()
  const fingerAt = (now: number): Finger => {
    const way = clamp((now - start) / ms, 0, 1) * (points.length - 1)
    const from = points[Math.floor(way)]!
    const to = points[Math.ceil(way)]!
    return {...plus(from, minus(to, from), way % 1), id: ID, time: now}
  }
  toy.down(fingerAt(start))
  const end = runFrames(now => {
    toy.move(fingerAt(now))
    if (now - start < ms) return
    end()
    underway = false
    toy.up(fingerAt(now))
  })
}
