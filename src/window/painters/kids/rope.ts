import type {XY} from '../../../services/points.ts'
import {TAU} from '../../world.ts'
import {type KidPose, kidFig, type Play, shoulder} from './kidFig.ts'

/** Seconds for a turn of the rope. */
const TURN = 0.95
const MIDDLE = 415.2

/** Two children turn a rope, a third one jumps over it. */
export function rope(play: Play) {
  const {context, palette, t} = play
  const [c, s] = [Math.cos((TAU * t) / TURN), Math.sin((TAU * t) / TURN)]
  const turner = (x: number, d: 1 | -1, sh: string) => {
    const pose: KidPose = {x, gy: 420.4, d, lean: 0.25, sh}
    const [u, v] = shoulder(pose)
    const hold = [x + (4.6 + 0.6 * s) * d, MIDDLE + 0.9 * c] as const
    const arm = Math.atan2((hold[0] - u) * d, hold[1] - v)
    return kidFig(play, {...pose, arms: [arm, -0.3]})[0]
  }
  const ends: [XY, XY] = [turner(153, 1, palette.shirt2), turner(199, -1, palette.shirt)]
  const swing = () => {
    const [[x0, y0], [x1, y1]] = ends
    const low = MIDDLE + (c > 0 ? 6 : 8.4) * c
    context.strokeStyle = palette.kite
    context.lineWidth = 0.5
    context.beginPath()
    context.moveTo(x0, y0)
    context.quadraticCurveTo(176, 2 * low - (y0 + y1) / 2, x1, y1)
    context.stroke()
  }
  if (s <= 0) swing()
  const hop = 2.7 * Math.max(0, c) ** 1.6
  const sw = hop > 0.4 ? 0.1 : 0.05
  kidFig(play, {x: 176, gy: 421.2, hop, sw, sh: palette.shirt3, arms: [0.75, -0.75]})
  if (s > 0) swing()
}
