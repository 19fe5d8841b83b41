import {type ComponentProps, useState} from 'react'
import {Playing} from '../platform/Playing.tsx'
import {appearMoves} from './gridMoves.ts'

type PoppingProps = Omit<ComponentProps<typeof Playing>, 'moves'> & {
  /** Day of the month: the later, the longer it waits. */
  day: number
  pops: boolean
}

/** Pops up as its page is opened. What changes on the page later is there at once. */
export function Popping({day, pops, ...props}: PoppingProps) {
  const [moves] = useState(() => (pops ? appearMoves(day) : undefined))
  return <Playing moves={moves} {...props} />
}
