/** Places the hammer so that its head comes down on the finger and no part of it leaves the stage. */
import {clamp} from '../../services/numbers.ts'
import {type Point, radians, rot} from '../../services/points.ts'

/** How far it is raised, in degrees from where it strikes: as it appears, fully charged, and after the blow. */
export const HAMMER_RAISED = 70
export const HAMMER_CHARGED = 95
export const HAMMER_RECOIL = 15

/** The distance from the hand to the middle of the head, and half the size of the head. */
const ARM = 125
const HEAD = {w: 45, h: 26}
/** The angle of the handle as it strikes, in degrees from upright. */
export const STRIKE_ANGLE = -78

/** How far the hammer stays away from the stage's edge, and the arc that it stays within at a round corner. */
const MARGIN = 10
const CORNER = {reach: 28, radius: 18}
const LEAST_LIFT = 24

/** `side` is -1 for a hammer that comes from the left, and 1 from the right. */
export type HammerPlace = Point & {side: 1 | -1}

export type HammerPose = HammerPlace & {
  scale: number
  /** The largest lift at which all of it is seen. */
  maxLift: number
}

/** The handle comes in from the farther side. */
export const hammerSideFor = (x: number, width: number) => (x < width / 2 ? 1 : -1)

/** `size` is a factor: 1 is the usual hammer. */
export function hammerPose({side, ...at}: HammerPlace, width: number, size = 1): HammerPose {
  const scale = size * clamp(width / 367, 0.85, 1)
  const [arm, headW, headH] = [ARM * scale, HEAD.w * scale, HEAD.h * scale]
  const face = rot(radians(STRIKE_ANGLE), {x: -headW, y: -arm})
  const hand = {x: at.x - side * face.x, y: at.y - face.y}
  const outline = [
    ...[-1, 1].flatMap(a => [-1, 1].map(b => ({x: a * headW, y: -arm + b * headH}))),
    {x: 0, y: 6 * scale},
  ]
  const fits = (lift: number) =>
    outline.every(point => {
      const {x, y} = rot(radians(STRIKE_ANGLE + lift), point)
      return isInside({x: hand.x + side * x, y: hand.y + y}, width)
    })
  let maxLift = LEAST_LIFT
  while (maxLift < HAMMER_CHARGED && fits(maxLift + 1)) maxLift++
  return {...hand, side, scale, maxLift}
}

function isInside({x, y}: Point, width: number) {
  if (x < MARGIN || x > width - MARGIN || y < MARGIN) return false
  if (y >= CORNER.reach) return true
  const nearest = Math.min(Math.max(x, CORNER.reach), width - CORNER.reach)
  return Math.hypot(x - nearest, y - CORNER.reach) <= CORNER.radius
}
