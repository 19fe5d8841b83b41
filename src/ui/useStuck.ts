import {useEffect, useState} from 'react'

export const STUCK_MS = 6000

/** True once nothing has happened for a while; any change of `key` is something happening. */
export function useStuck(active: boolean, key?: unknown, delay = STUCK_MS) {
  const [stuck, setStuck] = useState(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new key starts the wait again
  useEffect(() => {
    if (!active) return
    const timer = setTimeout(() => setStuck(true), delay)
    return () => {
      clearTimeout(timer)
      setStuck(false)
    }
  }, [active, key, delay])
  return active && stuck
}
