import type {Context} from '../../../services/ThreadPainter.ts'
import {disk, ring} from '../brush.ts'
import {type KidPose, kidFig, type Play} from './kidFig.ts'

const {sin, cos, PI} = Math

/** Seconds for a throw. */
const TURN = 3.2
const SNOW = '#F2F6FD'

/** Two children throw snowballs at each other, and duck every third one. */
export function snow(play: Play) {
  const {context, palette, t} = play
  const turn = Math.floor(t / TURN)
  const u = t - TURN * turn
  const ducks = turn % 3 === 1
  const kids = [
    {x: 142, gy: 420.8, d: 1, sh: palette.shirt2},
    {x: 204, gy: 421.2, d: -1, sh: palette.shirt},
  ] as const
  const [thrower, target] = turn % 2 ? [kids[1], kids[0]] : kids
  for (const kid of kids)
    kidFig(play, {
      ...kid,
      arms: [0.35, -0.3],
      ...(kid === thrower ? throwAt(u) : ducks ? duckAt(u) : recoilAt(u)),
    })
  const from = [thrower.x + 2 * thrower.d, thrower.gy - 12] as const
  const to = ducks
    ? ([target.x - 11 * target.d, target.gy - 0.9] as const)
    : ([target.x, target.gy - 8] as const)
  const lands = ducks ? 2.35 : 2.2
  const q = (u - 1.3) / (lands - 1.3)
  if (q >= 1) return puff(context, to[0], to[1], (u - lands) / 0.4)
  if (q < 0) return
  const at = [
    from[0] + (to[0] - from[0]) * q,
    from[1] + (to[1] - from[1]) * q - 9 * sin(PI * q),
  ] as const
  disk(context, at, 1.15, SNOW)
  ring(context, at, 1.15, 0.4, 'rgba(78,90,140,.8)')
}

function throwAt(u: number): Partial<KidPose> {
  if (u < 0.9) return {crouch: 0.9 * sin((PI * u) / 0.9), arms: [0.9, 0.6]}
  if (u < 1.3) return {arms: [-2.4, 0.3]}
  return u < 1.6 ? {arms: [1.9 - 2.5 * (u - 1.3), -0.3], lean: 0.5} : {}
}

const duckAt = (u: number): Partial<KidPose> =>
  u > 1.55 && u < 2.4 ? {crouch: sin((PI * (u - 1.55)) / 0.85)} : {}

const recoilAt = (u: number): Partial<KidPose> =>
  u > 2.2 && u < 2.7 ? {lean: -0.8 * sin((PI * (u - 2.2)) / 0.5)} : {}

/** A snowball bursts; `p` runs from 0 to 1. */
function puff(context: Context, x: number, y: number, p: number) {
  if (p >= 1) return
  context.save()
  context.globalAlpha *= 1 - p
  for (let i = 0; i < 5; i++) {
    const angle = -PI * (0.1 + 0.2 * i)
    const far = 0.6 + 3.4 * p
    const crumb = [x + cos(angle) * far, y + 0.8 * sin(angle) * far] as const
    disk(context, crumb, 0.75 - 0.3 * p, SNOW)
    ring(context, crumb, 0.75 - 0.3 * p, 0.25, 'rgba(78,90,140,.8)')
  }
  context.restore()
}
