import {type ReactNode, useState} from 'react'
import {Playing} from '../platform/Playing.tsx'
import type {Style} from '../platform/views.tsx'
import {useRoot} from '../root/state.ts'
import {SQUASH} from './gridMoves.ts'

type SquashedProps = {selected: boolean; style?: Style; children: ReactNode}

/** Wobbles at each pick of its day, but not when it is merely shown again. */
export function Squashed({selected, style, children}: SquashedProps) {
  const pulse = useRoot(state => (selected ? state.calendarPickPulse : 0))
  const [first] = useState(pulse)
  return (
    <Playing key={pulse} moves={pulse && pulse !== first ? SQUASH : undefined} style={style}>
      {children}
    </Playing>
  )
}
