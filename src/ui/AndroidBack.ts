import {useEffect} from 'react'
import {addBack} from '../platform/back.ts'
import {useLatest} from '../platform/latest.ts'

/** Draws nothing. While it is shown, and nothing came after it, the back button is its own. */
export function AndroidBack(props: {onBack: () => void; guard?: string}) {
  const latest = useLatest(props)
  useEffect(() => addBack(() => latest.current), [latest])
  return null
}
