import {ease} from '../../../platform/curves.ts'
import {keyed} from '../../../platform/values.ts'
import type {DrawContext} from '../../../services/drawing.ts'
import type {Burst} from './makeBurst.ts'

const filmFade = keyed([0, 0.25, 1], [0.9, 0.35, 0])
const filmGrowth = keyed([0, 0.4, 1], [1.02, 1.3, 1.5])
const lineFade = keyed([0, 0.3, 1], [0.9, 0.5, 0])
const dropFade = keyed([0.7, 1], [1, 0], true)
const splashFade = keyed([0, 0.6, 1], [1, 0.8, 0])
const splashGrowth = keyed([0, 0.5, 1], [0.6, 1, 0.5])

const slowing = ease.out(ease.quad)

/** Paints a burst as it stands at the time `now`, around the middle of its bubble. */
export function paintBurst(context: DrawContext, burst: Burst, now: number, ink: string) {
  const gone = Math.max(0, now - burst.startedAt)
  const p = slowing(Math.min(1, gone / burst.ms))
  if (burst.kind === 'soap') {
    paintFilm(context, burst, p, ink)
    paintDrops(context, burst, p, ink)
  } else {
    paintLine(context, burst, p, gone, ink)
    paintSplashes(context, burst, p, ink)
  }
  context.globalAlpha = 1
}

function paintFilm(context: DrawContext, {size, boost}: Burst, p: number, ink: string) {
  const growth = filmGrowth(p) * (p > 0.4 ? boost : 1 + (boost - 1) * (p / 0.4))
  context.globalAlpha = filmFade(p)
  context.strokeStyle = ink
  context.lineWidth = 2.5 * growth
  context.beginPath()
  context.arc(0, 0, (size / 2 - 1.25) * growth, 0, 2 * Math.PI)
  context.stroke()
}

/** The bubble's line, torn where the splashes fly through. Its pieces wear down, they don't get pale. */
function paintLine(context: DrawContext, burst: Burst, p: number, gone: number, ink: string) {
  const {size, scale, power, boost, dots} = burst
  const puff = scale + 0.4 * Math.min(1, gone / 140)
  const growth = Math.max(puff, 0.4 + p * ((1.5 + 0.9 * power) * boost - 0.4))
  const radius = (size / 2 - 1.5) * growth
  const left = lineFade(p)
  const half = (0.7 * left * Math.PI) / dots.length
  context.beginPath()
  dots.forEach(({angle}, i) => {
    const next = dots[i + 1]?.angle ?? dots[0]!.angle + 2 * Math.PI
    const middle = (angle + next) / 2
    context.moveTo(radius * Math.cos(middle - half), radius * Math.sin(middle - half))
    context.arc(0, 0, radius, middle - half, middle + half)
  })
  context.lineCap = 'round'
  context.strokeStyle = ink
  context.lineWidth = 3.5 * Math.min(1, 2 * left)
  context.stroke()
}

/** They fly out first, and fall then. */
function paintDrops(context: DrawContext, {dots, color}: Burst, p: number, ink: string) {
  const out = 1 - (1 - Math.min(1, p / 0.4)) ** 2
  const fall = (70 * Math.max(0, p - 0.3) ** 2) / 0.49
  context.globalAlpha = dropFade(p)
  context.fillStyle = color
  context.strokeStyle = ink
  context.lineWidth = 2
  for (const {angle, distance, size} of dots) {
    context.beginPath()
    const [x, y] = [Math.cos(angle) * distance * out, Math.sin(angle) * distance * out + fall]
    context.arc(x, y, size / 2 - 1, 0, 2 * Math.PI)
    context.fill()
    context.stroke()
  }
}

/** In the bubble's colour: round ahead, pointed behind. */
function paintSplashes(context: DrawContext, {dots, color}: Burst, p: number, ink: string) {
  const growth = splashGrowth(p) * splashFade(p)
  context.beginPath()
  for (const {angle, distance, size} of dots) {
    const [dx, dy] = [Math.cos(angle), Math.sin(angle)]
    const long = size * growth
    const round = 0.325 * long
    const head = distance * p + long / 2 - round
    const tail = distance * p - long / 2
    context.moveTo(tail * dx, tail * dy)
    context.arc(head * dx, head * dy, round, angle - 2, angle + 2)
    context.closePath()
  }
  // Under the colour, so that half of it shows as a line around each.
  context.strokeStyle = ink
  context.lineWidth = 3
  context.lineJoin = 'round'
  context.stroke()
  context.fillStyle = color
  context.fill()
}
