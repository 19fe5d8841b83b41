import {hash} from '../../../services/numbers.ts'
import {easeOut, LEAF} from '../../world.ts'
import {leaf, oval} from '../brush.ts'
import {type KidPose, kidFig, type Play} from './kidFig.ts'

const {sin, min, max, PI} = Math

/** In seconds: the whole game, and when the child lands in the pile. */
const ROUND = 8
const LANDS = 2.85

/** One child jumps into a pile of leaves, the other cheers. */
export function leaves(play: Play) {
  const {palette, t} = play
  const c = t % ROUND
  const cheers = c > 2.9 && c < 4.2
  const wave = 0.3 * sin(14 * c)
  kidFig(play, {
    x: 122,
    gy: 420.4,
    hop: cheers ? 2 * Math.abs(sin(5 * (c - 2.9))) : 0,
    sh: palette.shirt2,
    arms: cheers ? [2.6 + wave, 2.6 - wave] : [0.3, -0.3],
  })
  if (c < LANDS) pile(play, c)
  kidFig(play, jumperAt(c))
  if (c < LANDS) return
  pile(play, c)
  flyingLeaves(play, c - LANDS)
}

function jumperAt(c: number): KidPose {
  if (c < 2.2) {
    const swing = 0.6 * sin(12 * c)
    const x = 206 - (48 * c) / 2.2
    return {x, gy: 421.2, d: -1, sw: 1.25 * swing, lean: 0.9, arms: [-swing, swing]}
  }
  if (c < LANDS) {
    const w = (c - 2.2) / 0.65
    const [x, hop] = [158 - 10 * w, 7 * sin(PI * w)]
    return {x, gy: 421.2 + 1.4 * w, d: -1, hop, sw: 0.3, arms: [2.7, 2.4]}
  }
  if (c < 5.3) {
    const wave = 0.4 * sin(9 * c)
    const crouch = c < 4.6 ? 1 : 1 - (c - 4.6) / 0.7
    return {x: 148, gy: 422.6, d: -1, crouch, arms: [2.5 + wave, 2.2 - wave]}
  }
  const w = (c - 5.3) / 2.7
  const swing = sin(8 * c)
  return {
    x: 148 + 58 * w,
    gy: 422.6 - 1.4 * min(1, 4 * w),
    sw: 0.45 * swing,
    arms: [0.4 * swing, -0.4 * swing],
  }
}

/** `dx`, `dy` from the middle of the pile, and the colour. */
const TOP_LEAVES = [
  [-4.5, -1.6, 1],
  [1.5, -2.4, 2],
  [5, -0.9, 1],
  [-1.5, -0.4, 2],
] as const

function pile({context, tod}: Play, c: number) {
  const colors = LEAF[tod]
  const pressed = 0.35 * (c > LANDS && c < 3.3 ? sin((PI * (c - LANDS)) / 0.45) : 0)
  const top = 421.6 - 4.2 * (1 - pressed)
  context.fillStyle = colors[0]
  context.beginPath()
  context.moveTo(136.5, 422.5)
  context.bezierCurveTo(139, top, 152, top, 155.5, 422.5)
  context.fill()
  for (const [dx, dy, color] of TOP_LEAVES)
    oval(context, [146 + dx, 421.6 + dy * (1 - pressed)], [1.5, 0.7], colors[color], 0.4)
}

/** Thrown up as the child lands. */
function flyingLeaves({context, tod}: Play, e: number) {
  if (e > 3.75) return
  const colors = LEAF[tod]
  const rise = easeOut(min(1, e / 0.6))
  const falling = max(0, e - 0.6)
  for (let j = 0; j < 6; j++) {
    const side = j - 2.5
    const drift = 2 * sin(3 * e + j) * min(1, 2 * falling) + 1.1 * side * falling
    const y = 418.6 - (8 + 7 * hash(j)) * rise + 6 * falling
    if (y > 422.1) continue
    const x = 146 + 2.8 * side * rise + drift
    leaf(context, [x, y], 1.8, colors[j % 3]!, e * (3 + j) + j, 4 * e + j)
  }
}
