/** The toy as what sticks to it sees it: a ball of radius 1, made `rx` wide and `ry` high; z points at the viewer. */
import type {Point} from '../../../services/points.ts'

/** How large the toy is, and how far it is turned. */
export type Ball = Readonly<{
  rx: number
  ry: number
  /** About the upright axis, and about the level one. */
  yaw: number
  pitch: number
}>

export type Vec = readonly [x: number, y: number, z: number]

export const TURN = 2 * Math.PI

/** Turned with the toy. */
export function spinPt({yaw, pitch}: Pick<Ball, 'yaw' | 'pitch'>) {
  const [cy, sy, cp, sp] = [Math.cos(yaw), Math.sin(yaw), Math.cos(pitch), Math.sin(pitch)]
  return (x: number, y: number, z: number): Vec => {
    const deep = z * cy - x * sy
    return [x * cy + z * sy, y * cp + deep * sp, deep * cp - y * sp]
  }
}

export const onStage = ([x, y]: Vec, {rx, ry}: Ball): Point => ({x: x * rx, y: y * ry})

/** Within half a turn to either side. */
export const wrapped = (angle: number) => angle - TURN * Math.round(angle / TURN)
