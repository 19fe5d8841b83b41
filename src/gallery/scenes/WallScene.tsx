import {useEffect, useState} from 'react'
import {useRoomClock} from '../../activities/smash/room/useRoomClock.ts'
import {makeWallRoom, RoomStage, strikeWall} from './RoomStage.tsx'

/** Somebody tears down the wall with four blows a second. Once it has collapsed, there is a new one. */
export function WallScene() {
  const [{room, id}, setRound] = useState(() => ({room: makeWallRoom(), id: 0}))
  useRoomClock(room.clock)
  useEffect(() => {
    let blows = 0
    return room.clock.every(250, () => {
      strikeWall(room, ++blows)
      if (room.wall.breach.collapsed)
        room.clock.after(3000, () => setRound({room: makeWallRoom(), id: id + 1}))
    })
  }, [room, id])
  return <RoomStage key={id} room={room} />
}
