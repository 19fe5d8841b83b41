import {createContext, useContext, useEffect} from 'react'
import {useLatest} from './latest.ts'
import {runAlone} from './runAlone.ts'
import {time} from './time.ts'
import {runInFrame} from './values.ts'

type Frame = (now: number) => void

const running = new Set<Frame>()
let frameAsked = false

/** One frame of the phone serves all: each one asked for has its price. */
function askFrame() {
  if (frameAsked || !running.size) return
  frameAsked = true
  time.frame(() => {
    frameAsked = false
    askFrame()
    const now = time.now()
    runInFrame(() => {
      for (const frame of running) if (!runAlone(() => frame(now))) running.delete(frame)
    })
  })
}

/** Calls `frame` once for every picture the screen shows, with the time in ms, until the call that it returns. */
export function runFrames(frame: Frame) {
  running.add(frame)
  askFrame()
  return () => void running.delete(frame)
}

/** Whether the views within stand still, like a toy that is over. */
export const StillContext = createContext(false)

/** The same for as long as a view is there, while `on`. */
export function useFrames(frame: Frame, on = true) {
  const latest = useLatest(frame)
  const runs = !useContext(StillContext) && on
  useEffect(() => (runs ? runFrames(now => latest.current(now)) : undefined), [runs, latest])
}
