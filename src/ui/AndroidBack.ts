import {useEffect} from 'react'
import {addBack} from '../platform/back.ts'
import {useLatest} from '../platform/latest.ts'

/** Draws nothing. While it is the last one on the screen, the back button calls `onBack`. */
export function AndroidBack(props: {onBack: () => void; guard?: string}) {
  const latest = useLatest(props)
  useEffect(() => addBack(() => latest.current), [latest])
  return null
}
