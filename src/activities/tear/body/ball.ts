/**
 * The toy as a ball of radius 1, on which its labels are placed. On the stage its radii are `rx` and `ry`; z points at
 * the viewer.
 */
import type {Point} from '../../../services/points.ts'

/** How large the toy is, and how far it is turned. */
export type Ball = Readonly<{
  rx: number
  ry: number
  /** The turn about the vertical axis, and about the horizontal one, in radians. */
  yaw: number
  pitch: number
}>

export type Vec = readonly [x: number, y: number, z: number]

export const TURN = 2 * Math.PI

/** Returns a function that turns a point of the ball along with the toy. */
export function spinPt({yaw, pitch}: Pick<Ball, 'yaw' | 'pitch'>) {
  const [cy, sy, cp, sp] = [Math.cos(yaw), Math.sin(yaw), Math.cos(pitch), Math.sin(pitch)]
  return (x: number, y: number, z: number): Vec => {
    const deep = z * cy - x * sy
    return [x * cy + z * sy, y * cp + deep * sp, deep * cp - y * sp]
  }
}

export const onStage = ([x, y]: Vec, {rx, ry}: Ball): Point => ({x: x * rx, y: y * ry})

/** The same angle, at most half a turn to either side of 0. */
export const wrapped = (angle: number) => angle - TURN * Math.round(angle / TURN)
