import {useEffect} from 'react'

/**
 * Runs something so many ms after the view has come, and again after each change of `since`; a change in the meantime
 * starts the wait anew. `false` ends it.
 */
export function useWait(ms: number | false, run: () => void, ...since: unknown[]) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new function alone changes nothing
  useEffect(() => {
    if (ms === false) return
    const timer = setTimeout(run, ms)
    return () => clearTimeout(timer)
  }, [ms, ...since])
}
