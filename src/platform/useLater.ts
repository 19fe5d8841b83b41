import {useEffect, useState} from 'react'

export type Later = (ms: number, run: () => void) => void

/** Returns `later`, a timeout that is cancelled when the view goes away, or by the function that `later` returns. */
export function useLater() {
  const [timers] = useState(() => new Set<ReturnType<typeof setTimeout>>())
  useEffect(
    () => () => {
      for (const timer of timers) clearTimeout(timer)
    },
    [timers],
  )
  const [later] = useState(() => (ms: number, run: () => void) => {
    const timer = setTimeout(() => {
      timers.delete(timer)
      run()
    }, ms)
    timers.add(timer)
    return () => {
      clearTimeout(timer)
      timers.delete(timer)
    }
  })
  return later
}
