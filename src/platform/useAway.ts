import {useEffect} from 'react'
import {useLatest} from './latest.ts'
import {phone} from './phone.ts'

/** Calls `run` when the app is put away. */
export function useAway(run: () => void) {
  const latest = useLatest(run)
  useEffect(() => phone.on('state', state => state === 'background' && latest.current()), [latest])
}
