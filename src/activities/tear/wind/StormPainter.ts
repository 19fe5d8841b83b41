import {smooth} from '../../../services/numbers.ts'
import type {Area, Context, ThreadPainter} from '../../../services/ThreadPainter.ts'
import {axisX, funnelH, gustAt, radAt, type Tornado} from './funnel.ts'

type StormNews =
  | {scale: number; height: number; ink: string}
  /** `breeze` is how far the gust that shows what to do has gone, from 0 to 1. */
  | {tor: Tornado; breeze: number | undefined; now: number}

const TINTS = [
  [0, 236, 222, 200, 0.16],
  [0.45, 220, 210, 232, 0.34],
  [1, 204, 196, 232, 0.5],
] as const

/** The height of a ring, as a share of its width: the whirlwind is seen from a little above. */
const FLAT = 0.26
const HALF = Math.PI

type Ellipse = {x: number; y: number; rx: number; ry: number}

/** The whirlwind: a veil of dust, rings of ink, and streaks that race round it. */
export class StormPainter implements ThreadPainter<StormNews> {
  private scale = 1
  private height = 0
  private ink = ''
  private tor: Tornado | undefined
  private breeze: number | undefined
  private now = 0

  hear(news: StormNews) {
    Object.assign(this, news)
  }

  paint(context: Context, _: Area) {
    const {tor, scale, ink, breeze} = this
    if (!tor) return false
    context.scale(scale, scale)
    context.strokeStyle = ink
    context.lineCap = 'round'
    if (breeze !== undefined) this.paintBreeze(context, breeze)
    const fade = smooth(0.01, 0.18, tor.P)
    if (!fade) return false
    this.paintVeil(context, tor, fade)
    this.paintRings(context, tor, fade)
    return false
  }

  private paintBreeze(context: Context, part: number) {
    const {angle: head, ...path} = gustAt(part, this.floor)
    const seen = smooth(0, 0.1, part) * (1 - smooth(0.9, 1, part))
    for (const [tail, width] of [
      [1.1, 2],
      [0.7, 3],
      [0.3, 4],
    ] as const)
      arc(context, path, head - tail, head, width, 0.6 * seen)
  }

  /** In seconds. */
  private get t() {
    return this.now / 1000
  }

  private get floor() {
    return this.height - 14
  }

  private heightOf(tor: Tornado, u: number) {
    return this.floor - u * funnelH(tor.P, this.height)
  }

  /** A factor for its width, which makes the outline wave as it turns. */
  private wave({dir, seed}: Tornado, u: number) {
    return 1 + 0.08 * Math.sin(13 * u - 8 * this.t * dir + seed) * smooth(0.08, 0.3, u)
  }

  private paintVeil(context: Context, tor: Tornado, fade: number) {
    const top = this.heightOf(tor, 1)
    const colors = context.createLinearGradient(0, this.floor, 0, top)
    // Three layers are painted over each other, each narrower than the last, to make the sides soft. So each is faint.
    for (const [at, r, g, b, alpha] of TINTS)
      colors.addColorStop(at, `rgba(${r}, ${g}, ${b}, ${(0.42 * alpha).toFixed(3)})`)
    context.fillStyle = colors
    context.globalAlpha = fade
    for (const part of [1, 0.92, 0.8]) {
      const sides = Array.from({length: 25}, (_, i) => {
        const u = i / 24
        const half = radAt(tor.P, u) * this.wave(tor, u) * part
        const x = axisX(tor, u, this.now)
        return {y: this.heightOf(tor, u), left: x - half, right: x + half}
      })
      const last = sides.at(-1)!
      context.beginPath()
      for (const {left, y} of sides) context.lineTo(left, y)
      const rx = (last.right - last.left) / 2
      context.ellipse(last.left + rx, last.y, rx, FLAT * rx, 0, HALF, 2 * HALF)
      for (const {right, y} of sides.reverse()) context.lineTo(right, y)
      context.fill()
    }
  }

  private paintRings(context: Context, tor: Tornado, fade: number) {
    const {t} = this
    const {P, dir, spin} = tor
    const count = Math.round(4 + 7 * P)
    for (let i = 0; i < count; i++) {
      const u = (i + 0.55) / (count - 0.1)
      const rx = radAt(P, u) * this.wave(tor, u) * 1.05
      const x = axisX(tor, u, this.now) + Math.sin(3.1 * t + 1.9 * i) * 0.07 * rx
      const ring = {x, y: this.heightOf(tor, u), rx, ry: FLAT * rx}
      const from = 0.06 * HALF + 0.1 * Math.sin(4 * t + 1.3 * i) - (dir > 0 ? 0.35 : 0)
      const to = 0.94 * HALF - 0.1 * Math.sin(3.4 * t + 2.2 * i) + (dir < 0 ? 0.35 : 0)
      arc(context, ring, HALF + 0.25, 2 * HALF - 0.25, 1.5, 0.22 * fade)
      arc(context, ring, from, to, 2.5, 0.78 * fade)
      const head = spin * (1 + 0.08 * i) + 1.1 * i
      streak(context, ring, head, head + 0.95, 3, fade)
    }
    if (P > 0.25)
      for (const [u, phase] of [
        [0.36, 0],
        [0.62, 2.1],
        [0.86, 4.2],
      ] as const) {
        const rx = 1.34 * radAt(P, u)
        const wide = {x: axisX(tor, u, this.now), y: this.heightOf(tor, u), rx, ry: FLAT * rx}
        const head = 1.25 * spin + phase
        streak(context, wide, head, head + 0.8, 2, 0.65 * fade, true)
      }
    const foot = {x: tor.x, y: this.floor - 2, rx: 2.6 * radAt(P, 0) + 28 * P, ry: 5 + 3 * P}
    for (const phase of [0, HALF]) {
      const head = 1.4 * spin + phase
      streak(context, foot, head, head + 1.7, 2.4, 0.85 * fade)
    }
  }
}

function arc(
  context: Context,
  {x, y, rx, ry}: Ellipse,
  from: number,
  to: number,
  width: number,
  alpha: number,
) {
  context.globalAlpha = alpha
  context.lineWidth = width
  context.beginPath()
  context.ellipse(x, y, rx, ry, 0, from, to)
  context.stroke()
}

/** A streak that runs round the funnel, faint where it is behind it. */
function streak(
  context: Context,
  ring: Ellipse,
  from: number,
  to: number,
  width: number,
  alpha: number,
  nearOnly = false,
) {
  for (let at = from; at < to - 0.0001; ) {
    const half = Math.floor(at / HALF + 1e-9)
    const end = Math.min(to, (half + 1) * HALF)
    if (half % 2 === 0) arc(context, ring, at, end, width, 0.92 * alpha)
    else if (!nearOnly) arc(context, ring, at, end, 1.5, 0.25 * alpha)
    at = end
  }
}
