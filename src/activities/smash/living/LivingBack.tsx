import {useState} from 'react'
import {useStore} from 'zustand'
import {Moving} from '../../../platform/views.tsx'
import {Art, pin} from '../room/Art.tsx'
import type {InRoom} from '../room/Room.ts'
import type {LivingRules} from './rules.ts'

/** What hangs on the living room's wall. */
export function LivingBack({room}: InRoom<LivingRules>) {
  const clockNail = useStore(room.view, view => view.clockNail)
  return (
    <>
      {clockNail && <Art id="nail" />}
      <ShelfView shelf={room.rules.shelf} />
    </>
  )
}

function ShelfView({shelf}: {shelf: LivingRules['shelf']}) {
  const {x, y} = useStore(shelf.view, view => view.pivot)
  const inFront = useStore(shelf.view, view => view.inFront)
  const [move] = useState(() => ({y: shelf.drop, rotate: shelf.turn, opacity: shelf.opacity}))
  return (
    <Moving move={move} style={{...pin(x, y), zIndex: inFront ? 20 : undefined}}>
      <Art id="shelf" x={x} y={y} />
    </Moving>
  )
}
