import {type ReactNode, useLayoutEffect, useRef, useState} from 'react'
import {playMoves} from '../platform/flights.ts'
import {Playing} from '../platform/Playing.tsx'
import {Box, type Style} from '../platform/views.tsx'
import {useRoot} from '../root/state.ts'
import {FILL} from '../ui/styles.ts'
import {appearMoves, SQUASH} from './gridMoves.ts'

type DayFigureProps = {
  /** Day of the month: the later, the longer it waits. */
  day: number
  /** Days without a stamp are just there. */
  pops: boolean
  selected: boolean
  style: Style
  children: ReactNode
}

/** What stands for a day: it pops up with its page, and wobbles at each pick. */
export function DayFigure({day, pops, selected, style, children}: DayFigureProps) {
  const appeared = useRoot(state => state.calendarPops)
  const element = useRef<HTMLDivElement>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a stamp that comes later is there at once
  useLayoutEffect(() => {
    if (appeared && pops) return playMoves(element.current!, appearMoves(day))
  }, [appeared])
  const pulse = useRoot(state => (selected ? state.calendarPickPulse : 0))
  const [first] = useState(pulse) // merely shown again, it keeps still
  return (
    <Box hidden ref={element} style={style}>
      <Playing key={pulse} moves={pulse && pulse !== first ? SQUASH : undefined} style={FILL}>
        {children}
      </Playing>
    </Box>
  )
}
