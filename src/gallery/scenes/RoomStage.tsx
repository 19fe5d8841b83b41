import {LIVING_ROOM} from '../../activities/smash/living/livingRoom.ts'
import {LivingRules} from '../../activities/smash/living/rules.ts'
import {Room} from '../../activities/smash/room/Room.ts'
import {strike} from '../../activities/smash/room/strike.ts'
import {NO_WORDS} from '../../activities/smash/room/testRoom.ts'
import {World} from '../../activities/smash/room/World.tsx'
import {Val} from '../../platform/values.ts'
import {Box} from '../../platform/views.tsx'

/** The size of the room in all scenes. */
export const STAGE = {width: 412, height: 720}

export const RoomStage = ({room}: {room: Room}) => (
  <Box style={{...STAGE, overflow: 'hidden'}}>
    <World room={room} wireBroken crateLabel="THROW" />
  </Box>
)

export function makeWallRoom() {
  const room = new Room(LIVING_ROOM, NO_WORDS, LivingRules, new Val(1))
  room.fit(STAGE.width, STAGE.height, {left: 30, top: 100, width: 350, height: 250})
  room.setMode('room')
  return room
}

/** Hits the lower wall as hard as possible, each time a little further along. */
export const strikeWall = (room: Room, nth: number) =>
  strike(room, {x: 190 + 14 * (nth % 9), y: 250 + ((nth * 29) % 90)}, {level: 2, full: true})

/** Removes the debris, so that nothing is left to fall. */
export function clearDebris(room: Room) {
  for (const list of ['shards', 'backShards'] as const)
    room.debris.drop(list, new Set(room.view.getState()[list].map(({id}) => id)))
}
