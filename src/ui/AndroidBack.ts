import {useEffect} from 'react'
import {useLatest} from '../platform/latest.ts'
import {addBack} from './backStack.ts'

type AndroidBackProps = {onBack: () => void; guard?: string}

/** Draws nothing. While it is shown, and nothing came after it, the back button is its own. */
export function AndroidBack(props: AndroidBackProps) {
  const latest = useLatest(props)
  useEffect(() => addBack(() => latest.current), [latest])
  return null
}
