import {ease} from '../../../platform/curves.ts'
import {keyed} from '../../../platform/values.ts'
import type {DrawContext} from '../../../services/drawing.ts'
import type {Burst} from './makeBurst.ts'

const soapRingFade = keyed([0, 0.25, 1], [0.9, 0.35, 0])
const soapRingGrowth = keyed([0, 0.4, 1], [1.02, 1.3, 1.5])
const ringFade = keyed([0, 0.3, 1], [0.9, 0.5, 0])
const dropFade = keyed([0.7, 1], [1, 0], true)
const shredFade = keyed([0, 0.6, 1], [1, 0.8, 0])
const shredGrowth = keyed([0, 0.5, 1], [0.6, 1, 0.5])

const slowing = ease.out(ease.quad)

/** Paints a burst as it stands at the time `now`, around the middle of its bubble. */
export function paintBurst(context: DrawContext, burst: Burst, now: number, ink: string) {
  const p = slowing(Math.min(1, Math.max(0, (now - burst.startedAt) / burst.ms)))
  if (burst.kind === 'soap') {
    paintRing(
      context,
      burst.size,
      soapRingGrowth(p) * (p ? burst.boost : 1),
      2.5,
      ink,
      soapRingFade(p),
    )
    paintDrops(context, burst, p, ink)
  } else {
    const growth = 0.4 + p * ((1.5 + 0.9 * burst.power) * burst.boost - 0.4)
    paintRing(context, burst.size, growth, 3, burst.color, ringFade(p))
    paintShreds(context, burst, p)
  }
  context.globalAlpha = 1
}

function paintRing(
  context: DrawContext,
  size: number,
  growth: number,
  line: number,
  color: string,
  alpha: number,
) {
  context.globalAlpha = alpha
  context.strokeStyle = color
  context.lineWidth = line * growth
  context.beginPath()
  context.arc(0, 0, ((size - line) / 2) * growth, 0, 2 * Math.PI)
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

/** Bits of skin, in the bubble's colour. */
function paintShreds(context: DrawContext, {dots, color}: Burst, p: number) {
  const growth = shredGrowth(p)
  context.globalAlpha = shredFade(p)
  context.fillStyle = color
  context.beginPath()
  for (const {angle, distance, size} of dots) {
    const [x, y] = [Math.cos(angle) * distance * p, Math.sin(angle) * distance * p]
    const long = (size / 2) * growth
    context.moveTo(x + Math.cos(angle) * long, y + Math.sin(angle) * long)
    context.ellipse(x, y, long, 0.65 * long, angle, 0, 2 * Math.PI)
  }
  context.fill()
}
