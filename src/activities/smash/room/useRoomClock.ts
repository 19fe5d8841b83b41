import {useEffect} from 'react'
import {runFrames} from '../../../platform/frames.ts'
import {time} from '../../../platform/time.ts'
import type {RoomClock} from './RoomClock.ts'

/** Timers can't be set for longer. */
const LONGEST_SLEEP = 2 ** 31 - 1

/** Keeps a clock going for as long as a view is there. A room in which nothing moves costs no frames. */
export function useRoomClock(clock: RoomClock) {
  useEffect(() => {
    let isOver = false
    let endFrames: (() => void) | undefined
    let timer: ReturnType<typeof setTimeout> | undefined
    const rest = () => {
      endFrames?.()
      endFrames = undefined
      clearTimeout(timer)
    }
    const tick = (now: number) => {
      clock.frame(now)
      const ms = clock.fallAsleep(go)
      if (ms === undefined) return go()
      rest()
      timer = setTimeout(() => tick(time.now()), Math.min(ms, LONGEST_SLEEP))
    }
    const go = () => {
      if (isOver || endFrames) return
      clearTimeout(timer)
      endFrames = runFrames(tick)
    }
    go()
    return () => {
      isOver = true
      rest()
    }
  }, [clock])
}
