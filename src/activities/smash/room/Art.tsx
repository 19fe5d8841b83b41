import {memo} from 'react'
import type {Style} from '../../../platform/views.tsx'
import type {Point} from '../../../services/points.ts'
import type {RoomSceneId} from '../sceneArt.ts'
import {artFile, artOf, ROOM_ART} from './roomArt.ts'

/** Kept in memory, so that whatever a blow uncovers shows in the frame of the blow. */
const loaded = new Map<string, HTMLImageElement>()

/** Call this while the slab still hangs there, so that the pictures are ready when the room opens. */
export function loadRoomArt(scene: RoomSceneId) {
  for (const id of artOf(scene)) {
    if (loaded.has(id)) continue
    const image = new Image()
    image.src = artFile(id)
    image.decode().catch(() => {}) // one that is missing shows nothing
    loaded.set(id, image)
  }
}

/** The style of a box at a point of the room. It turns about that point. */
export const pin = (x: number, y: number): Style => ({
  position: 'absolute',
  left: x,
  top: y,
  width: 1,
  height: 1,
  transformOrigin: '0 0',
})

/** The style of a box with its middle at a point. */
export const centred = (width: number, height: number, {x, y}: Point = {x: 0, y: 0}): Style => ({
  position: 'absolute',
  left: x - width / 2,
  top: y - height / 2,
  width,
  height,
})

type ArtProps = {
  id: string
  /** The point of the room at which its parent is. */
  x?: number
  y?: number
  style?: Style
}

/** A picture at its place in the room. */
export const Art = memo(({id, x = 0, y = 0, style}: ArtProps) => {
  const place = ROOM_ART[id]
  if (!place) return null
  const [left, top, width, height] = place
  return (
    <img
      src={artFile(id)}
      alt=""
      draggable={false}
      decoding="sync"
      style={{position: 'absolute', left: left - x, top: top - y, width, height, ...style}}
    />
  )
})
