/** The kitchen's fixtures, each with the picture for its damage. Those that have no pictures yet don't show. */
import {memo} from 'react'
import {useStore} from 'zustand'
import {Art} from '../room/Art.tsx'
import type {DamageId} from '../room/ids.ts'
import type {Room} from '../room/Room.ts'

type Look = {
  id: DamageId
  art: string
  /** The stage of damage at which it has gone. */
  gone?: number
  /** The first stage of damage that has a picture of its own. */
  from?: number
}

const ON_WALL: Look[] = [
  {id: 'duct', art: 'k-duct', gone: 3},
  {id: 'hood', art: 'k-canopy', gone: 2},
  {id: 'cal', art: 'k-cal', gone: 4},
  {id: 'cereal', art: 'k-cereal', gone: 1},
  {id: 'koutlet', art: 'k-outlet', gone: 3, from: 2},
  {id: 'wshelf', art: 'k-wshelf'},
  {id: 'jar', art: 'k-jar', gone: 1},
  {id: 'basil', art: 'k-basil', gone: 1},
]

const IN_FRONT: Look[] = [
  {id: 'counter2', art: 'k-ctr2', gone: 5},
  {id: 'micro', art: 'k-micro', gone: 5},
  {id: 'water', art: 'k-water', gone: 4},
  {id: 'bucket', art: 'k-bucket', gone: 2},
]

const Fixtures = ({room, looks}: {room: Room; looks: readonly Look[]}) => {
  const damage = useStore(room.view, view => view.damage)
  return looks.map(({id, art, gone = Number.POSITIVE_INFINITY, from = 1}) => {
    const stage = damage[id] ?? 0
    return stage < gone && <Art key={id} id={stage < from ? art : `${art}-${stage}`} />
  })
}

export const KitchenBack = memo(({room}: {room: Room}) => <Fixtures room={room} looks={ON_WALL} />)
export const KitchenFront = memo(({room}: {room: Room}) => (
  <Fixtures room={room} looks={IN_FRONT} />
))
