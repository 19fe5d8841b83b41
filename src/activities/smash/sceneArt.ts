import {makeDeck} from '../toy/decks.ts'

/** The rooms that one can wreck. */
export type RoomSceneId = 'living' | 'bathroom' | 'kitchen'

/** The kitchen waits for its pictures. */
const DRAWN_SCENES: RoomSceneId[] = ['living', 'bathroom']

export const sceneReady = (id: RoomSceneId) => DRAWN_SCENES.includes(id)

const drawRoomScene = makeDeck(() => DRAWN_SCENES)
let forcedRoom: RoomSceneId | undefined

/** For the next pick only. */
export function forceNextRoom(id: RoomSceneId) {
  forcedRoom = id
}

export function pickRoomScene(): RoomSceneId {
  const forced = forcedRoom
  forcedRoom = undefined
  return forced && sceneReady(forced) ? forced : drawRoomScene()
}
