import {type ComponentProps, useLayoutEffect, useRef} from 'react'
import {playMoves} from '../platform/flights.ts'
import {Box} from '../platform/views.tsx'
import {useRoot} from '../root/state.ts'
import {appearMoves} from './gridMoves.ts'

type PoppingProps = Omit<ComponentProps<typeof Box>, 'ref'> & {
  /** Day of the month: the later, the longer it waits. */
  day: number
  /** Days without a stamp are just there. */
  stamped: boolean
}

/** Pops up with its page. A stamp that comes later is there at once. */
export function Popping({day, stamped, ...props}: PoppingProps) {
  const pops = useRoot(state => state.calendarPops)
  const element = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the page's own appearing counts
  useLayoutEffect(() => {
    if (pops && stamped) return playMoves(element.current!, appearMoves(day))
  }, [pops])
  return <Box {...props} ref={element} />
}
