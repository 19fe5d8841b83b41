/** Where things are. All measures are in units of the room: x from its left end, y from the top of the wall down. */
import {clamp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'

export type Bounds = readonly [left: number, top: number, right: number, bottom: number]
export type Oval = readonly [cx: number, cy: number, rx: number, ry: number]

/**
 * A picture's upper left corner and its size. The corner is a point of the room. For pictures that can show anywhere,
 * it is relative to the point where they are placed.
 */
export type ArtPlace = readonly [x: number, y: number, w: number, h: number]

export const ROOM_W = 534
export const WIDE_ROOM_W = 734
/** The lower end of the wall. */
export const WALL_Y = 360
/** Below the skirting board, where the floor begins. */
export const FLOOR_Y = 377
/** The heights between which plaster comes to rest on the floor. */
export const FOOT_BAND = [379, 393] as const
/** The same in the bathroom, where debris must lie in front of the vanity and the tub. */
export const BATH_BAND = [440, 476] as const
/** How far beyond its ends a room can be damaged: neither a pan nor a jolt shows more. */
export const BEYOND = 160
export const WALL_TOP = -80
export const BOTTOM = 705
/** Tall screens show more floor than can be wrecked. */
export const FLOOR_END = BOTTOM + 240

/** What the camera keeps on the screen. */
const CONTENT_TOP = 36
const CONTENT_BOTTOM = 620
/** Where the slab hangs. */
const SLAB_BOX: Bounds = [92, 88, 282, 226]

/** The crate with things to throw is here in every room. */
export const CRATE: Bounds = [10, 512, 112, 616]

/** To the right, or to the left. */
export type Side = 1 | -1
export const sideOf = (dx: number): Side => (dx < 0 ? -1 : 1)

export const inBox = ([left, top, right, bottom]: Bounds, {x, y}: Point, pad = 0) =>
  left - pad <= x && x <= right + pad && top - pad <= y && y <= bottom + pad

export const overlaps = (a: Bounds, b: Bounds) =>
  a[0] < b[2] && b[0] < a[2] && a[1] < b[3] && b[1] < a[3]

/** How large a unit of the room is on the stage, and where the room's upper left corner is. */
export type Framing = {s: number; x: number; y: number}
export type RoomFraming = Framing & {
  /** How far the view can go to the right; 0 when the whole room shows. */
  panMax: number
}

export function roomFraming(width: number, height: number, roomW: number): RoomFraming {
  const s = Math.max(
    0.1,
    Math.min(width / 374, height / 584, (height - 46) / (CONTENT_BOTTOM - 50)),
  )
  const [seenW, seenH] = [width / s, height / s]
  const isWide = seenW >= roomW - 10
  const left = ((isWide ? roomW : 374) - seenW) / 2
  const rest = isWide ? 0 : roomW - (left + seenW)
  const middle = CONTENT_TOP - (seenH - 584) / 2
  const top = Math.max(-80, Math.min(BOTTOM - seenH, middle, 50 - 46 / s))
  return {s, x: -left * s, y: -top * s, panMax: rest < 4 ? 0 : rest}
}

export type SlabRect = {left: number; top: number; width: number; height: number}

/** So close that only the wall around the slab shows. */
export function slabFraming({left, top, width}: SlabRect): Framing {
  const s = width / (SLAB_BOX[2] - SLAB_BOX[0])
  return {s, x: left - SLAB_BOX[0] * s, y: top + 4 - SLAB_BOX[1] * s}
}

/** The whole room at once. */
export function overviewFraming(
  near: Framing,
  width: number,
  height: number,
  roomW: number,
): Framing {
  const s = Math.min(near.s, Math.max(width / roomW, height / 780))
  const middle = (CONTENT_TOP + CONTENT_BOTTOM) / 2
  const y = clamp(near.y + (near.s - s) * middle, height - BOTTOM * s, 80 * s)
  return {s, x: (width - roomW * s) / 2, y}
}

/** Where the hint's finger moves to show how to pull the view down. Debris of the slab keeps out of its way. */
export const pullHint = (width: number, height: number) => ({
  x: width / 2,
  y0: 0.75 * height,
  y1: 0.857 * height,
})
