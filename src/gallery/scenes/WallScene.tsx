import {useEffect, useState} from 'react'
import {LIVING_ROOM} from '../../activities/smash/room/livingRoom.ts'
import {LIVING_RULES} from '../../activities/smash/room/livingRules.ts'
import {Room} from '../../activities/smash/room/Room.ts'
import {World} from '../../activities/smash/room/SmashRoom.tsx'
import {strike} from '../../activities/smash/room/weapons.ts'
import {useFrames} from '../../platform/frames.ts'
import {Val} from '../../platform/values.ts'
import {Box} from '../../platform/views.tsx'

const WORDS = {
  sweepWord: '',
  flipWord: '',
  flipFace: '',
  allWord: '',
  wallDown: '',
  slapWord: '',
}

/** Somebody takes the wall down, with four blows a second. Once it lies there, another one begins. */
export function WallScene() {
  const [room, setRoom] = useState(makeRoom)
  useFrames(now => room.frame(now))
  useEffect(() => {
    let blows = 0
    return room.clock.every(250, () => {
      blows++
      strike(
        room,
        {x: 190 + 14 * (blows % 9), y: 250 + ((blows * 29) % 90)},
        {level: 2, full: true},
      )
      if (room.breach.collapsed) room.clock.after(3000, () => setRoom(makeRoom()))
    })
  }, [room])
  return (
    <Box style={{width: 412, height: 720, overflow: 'hidden'}}>
      <World key={room.clock.now} room={room} wireBroken crateLabel="THROW" />
    </Box>
  )
}

function makeRoom() {
  const room = new Room(LIVING_ROOM, WORDS, LIVING_RULES, new Val(1))
  room.fit(412, 720, {left: 30, top: 100, width: 350, height: 250})
  room.setMode('room')
  return room
}
