/** Places and sizes in the kitchen, in kitchen units: x to the right, y downwards. */
import type {Finger} from '../../platform/touch.ts'

export const KW = 360
export const KH = 560

export const BOARD = {x: 28, y: 92, w: 304, h: 262}
/** The board's handle, at its lower edge. */
export const HANDLE = {x: 150, y: BOARD.y + BOARD.h - 6, w: 60, h: 32}
export type Ellipse = {x: number; y: number; rx: number; ry: number}

/** The wok's mouth. */
export const WOK: Ellipse = {x: 172, y: 458, rx: 104, ry: 50}
/** The plate, once it has come in over the board. */
export const PLATE = {x: 180, y: 214, rx: 118, ry: 70}

/** The size of food in the wok and on the plate, compared with its size on the board. */
export const WOK_SCALE = 0.74
export const PLATE_SCALE = 0.6

/** How food flies to the wok and to the plate: for how long, how high its arc is, and its size before and after. */
export const FLIGHTS = {
  wok: {ms: 380, high: 46, s0: 1, s1: WOK_SCALE},
  plate: {ms: 450, high: 90, s0: WOK_SCALE, s1: PLATE_SCALE},
}

/** Burnt food first turns black, and then shrinks to `k` of its size. Times in ms. */
export const CHAR = {black: 500, shrink: 900, k: 0.82}
/** How long the fire flares up at a toss, and how long the cleaver shows, in ms. */
export const FLAME_MS = 550
export const CLEAVER_MS = {chop: 260, slam: 300}

/** A finger in the kitchen's coordinates. */
export type TouchPoint = Pick<Finger, 'x' | 'y' | 'time'>

/** The time of the last frame, in ms. The kitchen sets it, and shares it with all its parts. */
export type KitchenClock = {readonly now: number}

/** The middle of the board. The camera looks at it. */
const EYE = {x: 180, y: 223}
/** How far down the stage that point is before the kitchen shows. */
const EYE_BEFORE = 280

/** Scale and top left corner that fit the kitchen into a stage. `c0` is the camera's zoom before the kitchen shows. */
export function kitchenLayout(width: number, height: number) {
  const K = Math.min(width / KW, height / KH)
  const ox = (width - KW * K) / 2
  const oy = (height - KH * K) / 2
  const down = BOARD.y + BOARD.h - EYE.y
  const aside = EYE.x - BOARD.x
  const c0 = Math.max(2.2, (EYE_BEFORE + oy / K) / down + 0.02, (KW / 2 + ox / K) / aside + 0.02)
  return {K, ox, oy, c0}
}

/** How the kitchen is scaled and moved on its stage. `cam` is 0 when only the board shows, and 1 for all of it. */
export function cameraAt(width: number, height: number, cam: number) {
  const {K, ox, oy, c0} = kitchenLayout(width, height)
  const zoom = c0 + (1 - c0) * cam
  const eye = EYE_BEFORE + (EYE.y - EYE_BEFORE) * cam
  return {scale: K * zoom, x: ox + K * EYE.x * (1 - zoom), y: oy + K * (eye - EYE.y * zoom)}
}
