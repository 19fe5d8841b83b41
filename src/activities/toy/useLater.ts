import {useEffect, useState} from 'react'

export type Later = (ms: number, run: () => void) => void

/** For what follows a cue after a moment. It ends with the view. */
export function useLater(): Later {
  const [timers] = useState(() => new Set<ReturnType<typeof setTimeout>>())
  useEffect(
    () => () => {
      for (const timer of timers) clearTimeout(timer)
    },
    [timers],
  )
  const [later] = useState(
    (): Later => (ms, run) => {
      const timer = setTimeout(() => {
        timers.delete(timer)
        run()
      }, ms)
      timers.add(timer)
    },
  )
  return later
}
