import {useEffect} from 'react'
import {useLatest} from './latest.ts'
import {time} from './time.ts'

/** Calls `frame` once for every picture the screen shows, with the time in ms, while `on`. */
export function useFrames(frame: (now: number) => void, on = true) {
  const latest = useLatest(frame)
  useEffect(() => {
    if (!on) return
    let running = true
    const next = () => {
      if (!running) return
      latest.current(time.now())
      time.frame(next)
    }
    time.frame(next)
    return () => {
      running = false
    }
  }, [on, latest])
}
