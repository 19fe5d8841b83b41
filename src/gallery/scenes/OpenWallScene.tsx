import {useEffect, useState} from 'react'
import {strike} from '../../activities/smash/room/strike.ts'
import {useRoomClock} from '../../activities/smash/room/useRoomClock.ts'
import {clearDebris, makeWallRoom, RoomStage} from './RoomStage.tsx'

/** Clouds drift by behind a hole in the wall, and nobody does anything. */
export function OpenWallScene() {
  const [room] = useState(makeWallRoom)
  useRoomClock(room.clock)
  useEffect(() => {
    for (let blows = 0; blows < 12; blows++)
      strike(room, {x: 200 + 3 * blows, y: 150}, {level: 2, full: true})
    for (let now = 0; now < 6000; now += 100) room.clock.frame(now) // until the crumbs have gone
    clearDebris(room)
  }, [room])
  return <RoomStage room={room} />
}
