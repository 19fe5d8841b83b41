/** The rooms that one can wreck. */
export type RoomSceneId = 'living' | 'bathroom' | 'kitchen'

/** The others wait for their pictures. */
const DRAWN_SCENES: RoomSceneId[] = ['living']

export const sceneReady = (id: RoomSceneId) => DRAWN_SCENES.includes(id)
