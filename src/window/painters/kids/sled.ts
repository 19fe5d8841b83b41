import type {XY} from '../../../services/points.ts'
import {line} from '../brush.ts'
import {type KidPose, kidFig, type Play} from './kidFig.ts'

const {sin, abs, min} = Math

const ROUND = 10
const [TOP, FOOT] = [
  [118, 412.6],
  [234, 425.2],
] as const
/** How far behind the child the sled is, in parts of the slope. */
const ROPE = 7 / 116

const onSlope = (part: number): XY => [
  TOP[0] + (FOOT[0] - TOP[0]) * part,
  TOP[1] + (FOOT[1] - TOP[1]) * part,
]

/** One child sleds down the slope and pulls the sled up again, the other cheers. */
export function sled(play: Play) {
  const {context, palette, t} = play
  const c = t % ROUND
  const cheers = c > 2.8 && c < 4
  kidFig(play, {
    x: 108,
    gy: 411.2,
    hop: cheers ? 2.2 * abs(sin(5 * (c - 2.8))) : 0,
    sh: palette.shirt2,
    arms: cheers ? [2.7, 2.4] : [0.3, -0.3],
  })
  if (c < 3.8) {
    const place = onSlope(min(1, (c / 3) ** 2))
    paintSled(play, place, 1)
    kidFig(play, c < 3 ? rider(place) : rising(place, (c - 3) / 0.8))
    return
  }
  const part = 1 - min(1, (c - 3.8) / 5.6)
  const [x, y] = onSlope(part)
  const place = onSlope(min(1, part + ROPE))
  const swing = sin(7 * c)
  paintSled(play, place, -1)
  const [, hand] = kidFig(play, {
    x: x - 2,
    gy: y,
    d: -1,
    sw: part > 0 ? 0.45 * swing : 0,
    lean: 0.4,
    arms: [0.4 * swing, -0.95],
  })
  line(context, 0.3, palette.legs, hand, [place[0] - 4, place[1] - 1.4])
}

const rider = ([x, y]: XY): KidPose => ({
  x: x - 0.6,
  gy: y + 0.26,
  sit: true,
  crouch: 1,
  lean: -0.3,
  arms: [1.35, 1.1],
})

/** Getting up at the foot of the slope; `w` runs from 0 to 1. */
const rising = ([x, y]: XY, w: number): KidPose => ({
  x: x - 0.6 - 2 * w,
  gy: y + 0.26 * (1 - w),
  sit: w < 0.5,
  crouch: 1 - w,
  arms: [0.4, -0.3],
})

/** `e`: 1 facing right. */
function paintSled({context, palette}: Play, [x, y]: XY, e: 1 | -1) {
  context.strokeStyle = palette.legs
  context.lineWidth = 0.45
  context.beginPath()
  context.moveTo(x - 3.3 * e, y)
  context.lineTo(x + 2.9 * e, y)
  context.quadraticCurveTo(x + 4.3 * e, y, x + 4.1 * e, y - 1.5)
  context.stroke()
  context.fillStyle = palette.kiteD
  context.fillRect(x - 3.2, y - 1.7, 6.2, 1.1)
}
