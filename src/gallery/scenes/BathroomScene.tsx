/*
 * Prepares a damaged room before the first render, then keeps it moving. Each frame advances the
 * room's clock and pans the camera, while a timer on that same clock strikes two fixtures again
 * and again.
 */
import {useEffect, useState} from 'react'
import {BATHROOM, FIXTURES, SPOTS} from '../../activities/smash/bathroom/bathroom.ts'
import {BathRules} from '../../activities/smash/bathroom/rules.ts'
import type {Bounds} from '../../activities/smash/room/geometry.ts'
import {Room} from '../../activities/smash/room/Room.ts'
import {strike} from '../../activities/smash/room/strike.ts'
import {NO_WORDS} from '../../activities/smash/room/testRoom.ts'
import {useFrames} from '../../platform/frames.ts'
import {Val} from '../../platform/values.ts'
import type {Point} from '../../services/points.ts'
import {clearDebris, RoomStage, STAGE} from './RoomStage.tsx'

/**
 * Bounds are edges, not sizes: [10, 20, 30, 60] gives {x: 20, y: 40}.
 */
const middleOf = ([left, top, right, bottom]: Bounds): Point => ({
  x: (left + right) / 2,
  y: (top + bottom) / 2,
})

/** Makes a bathroom that has lost half of its tiles. */
function makeBareRoom() {
  const room = new Room(BATHROOM, NO_WORDS, BathRules, new Val(1))
  room.fit(STAGE.width, STAGE.height, {left: 30, top: 100, width: 350, height: 250})
  room.setMode('room')
  // Seven columns (280 to 520) by five rows (20 to 180) make 35 full blows.
  for (let x = 280; x < 540; x += 40)
    for (let y = 20; y < 220; y += 40) strike(room, {x, y}, {level: 2, full: true})
  // Plays 60 frames of 100 ms at once, so what the blows set off runs its course before the room
  // is shown.
  for (let now = 0; now < 6000; now += 100) room.clock.frame(now)
  clearDebris(room)
  return room
}

/** Somebody looks around while the shower and the washing machine run. */
export function BathroomScene() {
  const [room] = useState(makeBareRoom)
  useFrames(now => {
    room.clock.frame(now)
    // Swings between 0 and panMax.
    room.camera.panTo((room.camera.panMax / 2) * (1 + Math.sin(now / 400)))
  })
  useEffect(() => {
    // Damage goes back to 0 first, so each blow meets an intact fixture however often this has
    // run.
    const run = () => {
      room.setDamage('shower', 0)
      room.setDamage('washer', 0)
      strike(room, middleOf(FIXTURES.shower), {level: 1})
      strike(room, middleOf(SPOTS.washer), {level: 1})
    }
    run()
    // What `every` returns serves as the effect's cleanup.
    return room.clock.every(2700, run)
  }, [room])
  return <RoomStage room={room} />
}
