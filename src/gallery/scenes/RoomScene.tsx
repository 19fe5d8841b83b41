/*
 * Fills a living room with debris and thrown things before the first render, then advances its
 * clock and pans the camera in each frame. The throws renew themselves, so the load does not die
 * down.
 */
import {useState} from 'react'
import {LIVING_ROOM} from '../../activities/smash/living/livingRoom.ts'
import {LivingRules} from '../../activities/smash/living/rules.ts'
import {fly} from '../../activities/smash/room/flights.ts'
import type {ThingId} from '../../activities/smash/room/ids.ts'
import {Room} from '../../activities/smash/room/Room.ts'
import {disc, stick} from '../../activities/smash/room/shards.ts'
import {NO_WORDS} from '../../activities/smash/room/testRoom.ts'
import {useFrames} from '../../platform/frames.ts'
import {Val} from '../../platform/values.ts'
import {RoomStage} from './RoomStage.tsx'

function makeMess() {
  const room = new Room(LIVING_ROOM, NO_WORDS, LivingRules, new Val(1))
  room.fit(412, 720, {left: 30, top: 100, width: 350, height: 250})
  const at = {x: 260, y: 400}
  // Twenty pairs, a disc and a stick each, put 40 pieces of debris at one spot.
  for (let i = 0; i < 20; i++)
    room.debris.add([disc(at, 12, '#F2777A'), stick(at, {w: 40, h: 9, color: '#D6A370'})])
  for (const id of ['vase', 'plateA', 'clock'] as const) toss(room, id)
  return room
}

/** Throws a thing up, and again each time it lands. */
function toss(room: Room, id: ThingId) {
  const item = room.item(id)
  // Starts just above the floor (500 against 510) and goes up at 1000, with a random place from
  // 180 to 360 and a sideways speed between -50 and 50.
  fly(room, item, {
    x: 180 + 180 * Math.random(),
    y: 500,
    vx: 100 * (Math.random() - 0.5),
    vy: -1000,
    vr: 300,
    floor: 510,
    harmless: true,
    // Each landing starts the next flight with new random values, so a thing never stays down.
    land: () => toss(room, id),
  })
}

/** Somebody looks around in the mess while three things are in the air. */
export function RoomScene() {
  const [room] = useState(makeMess)
  useFrames(now => {
    room.clock.frame(now)
    // Swings between 0 and 150, once in about 2.5 seconds.
    room.camera.panTo(75 + 75 * Math.sin(now / 400))
  })
  return <RoomStage room={room} />
}
