import {useEffect} from 'react'
import {addBack} from '../platform/back.ts'
import {useLatest} from '../platform/latest.ts'

type AndroidBackProps = {onBack: () => void; guard?: string}

/** Draws nothing. While it is shown, and nothing came after it, the back button is its own. */
export function AndroidBack(props: AndroidBackProps) {
  const latest = useLatest(props)
  useEffect(() => addBack(() => latest.current), [latest])
  return null
}
