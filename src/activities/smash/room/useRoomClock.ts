import {useEffect} from 'react'
import {runFrames} from '../../../platform/frames.ts'
import type {RoomClock} from './RoomClock.ts'

/** Timers can't be set for longer. */
const LONGEST_SLEEP = 2 ** 31 - 1

/** Keeps a clock going for as long as a view is there. A room in which nothing moves costs no frames. */
export function useRoomClock(clock: RoomClock) {
  useEffect(() => {
    let rest = () => {}
    let isOver = false
    const go = () => {
      rest()
      if (isOver) return
      rest = runFrames(now => {
        clock.frame(now)
        const ms = clock.fallAsleep(go)
        if (ms === undefined) return
        rest()
        const timer = setTimeout(go, Math.min(ms, LONGEST_SLEEP))
        rest = () => clearTimeout(timer)
      })
    }
    go()
    return () => {
      isOver = true
      rest()
    }
  }, [clock])
}
