import {useFrames, wakeFrames} from '../../../platform/frames.ts'
import type {RoomClock} from './RoomClock.ts'

/** Keeps a clock going while a view is there. A room in which nothing moves costs no frames. */
export function useRoomClock(clock: RoomClock) {
  useFrames(now => {
    clock.frame(now)
    return clock.fallAsleep(wakeFrames)
  })
}
