import {useState} from 'react'
import {useStore} from 'zustand'
import {Moving} from '../../../platform/views.tsx'
import {Art, pin} from '../room/Art.tsx'
import type {InRoom} from '../room/Room.ts'

/** What hangs on the living room's wall. */
export function LivingBack({room}: InRoom) {
  const clockNail = useStore(room.view, view => view.clockNail)
  return (
    <>
      {clockNail && <Art id="nail" />}
      <Shelf room={room} />
    </>
  )
}

function Shelf({room}: InRoom) {
  const {x, y} = useStore(room.view, view => view.shelfPivot)
  const inFront = useStore(room.view, view => view.shelfFront)
  const [move] = useState(() => ({
    y: room.shelfDrop,
    rotate: room.shelfAngle,
    opacity: room.shelfOpacity,
  }))
  return (
    <Moving move={move} style={{...pin(x, y), zIndex: inFront ? 20 : undefined}}>
      <Art id="shelf" x={x} y={y} />
    </Moving>
  )
}
