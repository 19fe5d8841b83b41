import {makeDeck} from '../toy/decks.ts'

/** The rooms that can be wrecked. */
export type RoomSceneId = 'living' | 'bathroom' | 'kitchen'

/** The rooms that have their pictures. The kitchen's are still missing. */
const DRAWN_SCENES: RoomSceneId[] = ['living', 'bathroom']

export const sceneReady = (id: RoomSceneId) => DRAWN_SCENES.includes(id)

const drawRoomScene = makeDeck(() => DRAWN_SCENES)
let forcedRoom: RoomSceneId | undefined

/** Makes the next pick return this room, if it has its pictures. */
export function forceNextRoom(id: RoomSceneId) {
  forcedRoom = id
}

export function pickRoomScene(): RoomSceneId {
  const forced = forcedRoom
  forcedRoom = undefined
  return forced && sceneReady(forced) ? forced : drawRoomScene()
}
