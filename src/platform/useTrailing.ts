import {useEffect, useRef, useState} from 'react'
import {useLatest} from './latest.ts'
import {time} from './time.ts'

/** Returns a value one frame late, for a view that is costly to draw and needn't keep up with the finger. */
export function useTrailing<T>(value: T) {
  const [shown, setShown] = useState(value)
  const latest = useLatest(value)
  const waiting = useRef(false)
  useEffect(() => {
    if (waiting.current || value === shown) return
    waiting.current = true
    time.frame(() =>
      // This still runs before the frame is drawn; the timeout runs after it.
      setTimeout(() => {
        waiting.current = false
        setShown(latest.current)
      }),
    )
  }, [value, shown, latest])
  return shown
}
