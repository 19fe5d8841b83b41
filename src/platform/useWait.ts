import {useEffect} from 'react'

/**
 * Calls `run` when `ms` have passed since the view appeared, and again after each change of `since`. A change during
 * the wait restarts it; `false` cancels it.
 */
export function useWait(ms: number | false, run: () => void, ...since: unknown[]) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new function alone changes nothing
  useEffect(() => {
    if (ms === false) return
    const timer = setTimeout(run, ms)
    return () => clearTimeout(timer)
  }, [ms, ...since])
}
