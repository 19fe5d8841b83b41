/** The rooms that one can wreck. */
export type RoomSceneId = 'living' | 'bathroom' | 'kitchen'

/** The kitchen waits for its pictures. */
const DRAWN_SCENES: RoomSceneId[] = ['living', 'bathroom']

export const sceneReady = (id: RoomSceneId) => DRAWN_SCENES.includes(id)
