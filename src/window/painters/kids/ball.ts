import {disk, oval} from '../brush.ts'
import {type KidPose, kidFig, type Play} from './kidFig.ts'

const {sin, cos, max} = Math

/** Seconds from kick to kick. */
const TURN = 2

/** Two children kick a ball to and fro; every third time it goes high. */
export function ball(play: Play) {
  const {context, palette, t, tod} = play
  const turn = Math.floor(t / TURN)
  const u = t / TURN - turn
  const high = turn % 3 === 2
  const kick = {sw: 0.9 * max(0, 1 - u / 0.16), lean: 0.7 * max(0, 1 - u / 0.3)}
  const wait = {
    sw: u > 0.82 ? (0.55 * (u - 0.82)) / 0.18 : 0.1 * sin(3 * t),
    hop: high && u > 0.5 && u < 0.76 ? 2.2 * sin((Math.PI * (u - 0.5)) / 0.26) : 0,
  }
  const kids = [
    {x: 138, gy: 420.6, d: 1, sh: palette.shirt2},
    {x: 204, gy: 421.4, d: -1, sh: palette.shirt},
  ] as const
  const [kicker, other] = turn % 2 ? [kids[1], kids[0]] : kids
  for (const kid of kids) {
    const pose: KidPose = {...kid, arms: [0.55, -0.5], ...(kid === kicker ? kick : wait)}
    kidFig(play, pose)
  }
  const w = Math.min(1, u / 0.7)
  const from = kicker.x + 3 * kicker.d
  const x = from + (other.x + 3 * other.d - from) * (1 - (1 - w) ** 1.7)
  const ground = kicker.gy + (other.gy - kicker.gy) * w
  const bounces = 1.5 * (1 - w) * Math.abs(sin(3 * Math.PI * w))
  const y = ground - 0.95 - (high ? 10 * sin(Math.PI * w) : bounces)
  oval(context, [x, ground + 0.2], [0.9, 0.35], `rgba(${palette.sh},${palette.shA})`)
  disk(context, [x, y], 1.1, tod === 'dusk' ? '#F4E2D8' : '#FBF8F0')
  disk(context, [x + 0.42 * cos(1.2 * x), y + 0.42 * sin(1.2 * x)], 0.34, palette.head)
}
