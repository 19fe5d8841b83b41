/** Where the glass is: at rest, in full screen, and on its way between the two. */
import {lerp} from '../services/numbers.ts'
import {pullReach} from './curtain.ts'
import {GLASS_H, GLASS_W} from './world.ts'

/** In points of the screen; `r` is the radius of its corners. */
type GlassRect = {x: number; y: number; w: number; h: number; r: number}

const GLASS_R = 29

export const restGlass = (x: number, y: number, scale: number): GlassRect => ({
  x,
  y,
  w: GLASS_W * scale,
  h: GLASS_H * scale,
  r: GLASS_R * scale,
})

/** `k`: points per unit; `vw`: how many units of the land's width are in sight, around its middle. */
export const glassView = ({w, h}: GlassRect) => ({k: h / GLASS_H, vw: (w * GLASS_H) / h})

export const blend = (a: GlassRect, b: GlassRect, part: number): GlassRect => {
  const mix = (key: keyof GlassRect) => lerp(a[key], b[key], part)
  return {x: mix('x'), y: mix('y'), w: mix('w'), h: mix('h'), r: mix('r')}
}

type Area = {width: number; height: number}

/** How far the glass reaches beyond the screen, as something scaled may end a pixel too early. */
const OVER = 0.5

/** Fills a phone to its edges. On anything wider, it is a window in the middle. */
export function fullGlass({width, height}: Area, top: number, bottom: number): GlassRect {
  if (width <= (GLASS_W * height) / GLASS_H + 0.5)
    return {x: -OVER, y: -OVER, w: width + 2 * OVER, h: height + 2 * OVER, r: 0}
  const y = Math.max(28, top + 12)
  const scale = (height - y - Math.max(28, bottom + 12)) / GLASS_H
  return restGlass((width - GLASS_W * scale) / 2, y, scale)
}

export const EXIT = 40

/** Where the button that leaves full screen is: away from the curtain's cord. */
export function exitSpot(screen: GlassRect, {width}: Area) {
  const {k, vw} = glassView(screen)
  const cord = pullReach(vw, 1)
  const left = Math.min(width, screen.x + screen.w) - 16 - EXIT
  const top = Math.max(0, screen.y) + 70
  const crowded = left - 8 - (screen.x + k * cord.x) < 24
  return {left, top: crowded ? Math.max(top, screen.y + k * cord.bottom + 12) : top}
}
