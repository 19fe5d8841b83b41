import {memo} from 'react'
import type {Style} from '../../../platform/views.tsx'
import type {Point} from '../../../services/points.ts'
import type {RoomSceneId} from '../sceneArt.ts'
import {artFile, artOf, ROOM_ART} from './roomArt.ts'

/** Kept, so that whatever a blow uncovers is there in its own frame. */
const loaded = new Map<string, HTMLImageElement>()

/** Call while the slab still stands. */
export function loadRoomArt(scene: RoomSceneId) {
  for (const id of artOf(scene)) {
    if (loaded.has(id)) continue
    const image = new Image()
    image.src = artFile(id)
    image.decode().catch(() => {}) // one that is missing shows nothing
    loaded.set(id, image)
  }
}

/** A point of the room that something turns about. */
export const pin = (x: number, y: number): Style => ({
  position: 'absolute',
  left: x,
  top: y,
  width: 1,
  height: 1,
  transformOrigin: '0 0',
})

/** A box about a point. */
export const centred = (width: number, height: number, {x, y}: Point = {x: 0, y: 0}): Style => ({
  position: 'absolute',
  left: x - width / 2,
  top: y - height / 2,
  width,
  height,
})

type ArtProps = {
  id: string
  /** The point of the room that its parent stands on. */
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
