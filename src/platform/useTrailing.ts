import {useEffect, useRef, useState} from 'react'
import {useLatest} from './latest.ts'
import {time} from './time.ts'

/** Gives a value one frame late, for what is costly to draw and needn't keep up with the finger. */
export function useTrailing<T>(value: T) {
  const [shown, setShown] = useState(value)
  const latest = useLatest(value)
  const waiting = useRef(false)
  useEffect(() => {
    if (waiting.current || value === shown) return
    waiting.current = true
    time.frame(() =>
      // Still within the frame here; a task of its own comes after it.
      setTimeout(() => {
        waiting.current = false
        setShown(latest.current)
      }),
    )
  }, [value, shown, latest])
  return shown
}
