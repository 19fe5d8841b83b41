import {hash} from '../../../services/numbers.ts'
import {TAU} from '../../world.ts'
import {disk, line, ring} from '../brush.ts'
import {kidFig, type Play} from './kidFig.ts'

const {sin, cos} = Math

/** Seconds from one breath to the next, and how many bubbles each makes. */
const ROUND = 6
const BUBBLES = 5

/** One child blows soap bubbles, the other jumps for them. */
export function bubbles(play: Play) {
  const {context, palette, t} = play
  const jump = (0.7 * t) % 1
  const hop = jump < 0.36 ? 2.8 * sin((Math.PI * jump) / 0.36) : 0
  kidFig(play, {
    x: 138 + 6 * sin(0.45 * t),
    gy: 418.6,
    hop,
    sw: hop ? 0.12 : 0.18 * sin(5 * t),
    sh: palette.shirt2,
    arms: hop ? [2.7, 2.35] : [0.5, -0.3],
  })
  const since = t % ROUND
  const blows = since < 3.6
  const arm = blows ? 2.25 : 0.55 + 0.25 * sin(4 * since)
  const [[x, y]] = kidFig(play, {x: 182, gy: 421.4, d: -1, arms: [arm, -0.25]})
  const wand = [x - 1.9, y - 1.5 + (blows ? 0.3 * sin(6 * t) : 0)] as const
  line(context, 0.35, palette.legs, [x, y], [wand[0] + 0.6, wand[1] + 0.5])
  ring(context, wand, 0.85, 0.4, 'rgba(255,255,255,.9)')
  const round = Math.floor(t / ROUND)
  for (const k of [round - 1, round])
    for (let j = 0; j < BUBBLES; j++) bubble(play, 7 * k + j, t - (ROUND * k + 0.3 + 0.68 * j))
}

function bubble({context}: Play, id: number, age: number) {
  const life = 3.2 + 1.6 * hash(id)
  if (age < 0 || age > life + 0.2) return
  const x = 177.3 - (4 + 4 * hash(id + 0.3)) * age + 1.5 * sin(1.7 * age + id)
  const y = 410 - (2.4 + 2.2 * hash(id + 0.6)) * age + 0.8 * sin(2.3 * age + id)
  const r = (1.2 + 1.3 * hash(id + 0.9)) * Math.min(1, 0.35 + 2.2 * age)
  if (age > life) {
    const burst = (age - life) / 0.2
    for (let i = 0; i < 6; i++) {
      const [dx, dy] = [cos((i * TAU) / 6), sin((i * TAU) / 6)]
      const [near, far] = [r * (1 + burst), r * (1.5 + burst)]
      const dash = [near, far].map(at => [x + at * dx, y + at * dy] as const)
      line(context, 0.3, 'rgba(255,255,255,.8)', ...dash)
    }
    return
  }
  disk(context, [x, y], r, 'rgba(255,255,255,.14)')
  ring(context, [x, y], r, 0.45, `hsl(${Math.round(53 * id + 60 * age) % 360},80%,90%)`)
  disk(context, [x - 0.38 * r, y - 0.38 * r], Math.max(0.25, 0.22 * r), 'rgba(255,255,255,.85)')
}
