import {memo} from 'react'
import type {Style} from '../../../platform/views.tsx'
import {artFile, ROOM_ART} from './roomArt.ts'

/** Kept, so that whatever a blow uncovers is there in its own frame. */
const loaded: HTMLImageElement[] = []

/** Call while the slab still stands. */
export function loadRoomArt() {
  if (loaded.length) return
  for (const id of Object.keys(ROOM_ART)) {
    const image = new Image()
    image.src = artFile(id)
    image.decode().catch(() => {}) // one that is missing shows nothing
    loaded.push(image)
  }
}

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
