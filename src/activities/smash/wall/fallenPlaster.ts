/** Plaster that falls to the foot of the wall and lies there. */
import type {DrawContext} from '../../../services/drawing.ts'
import {clamp} from '../../../services/numbers.ts'
import {radians} from '../../../services/points.ts'
import type {FlyingShard} from '../room/shardFlight.ts'
import type {Flake} from '../room/shards.ts'

/** How long crumbs lie about, and how long they then take to fade, in seconds. */
const CRUMBS_LIE = 1.2
const CRUMBS_FADE = 2.2
const CLEARED_MS = 260

/** Crumbs of plaster that fall to the foot of the wall, each along its own path. */
export class Crumbs {
  private cleared?: {above: number; since: number}

  constructor(
    private readonly crumbs: readonly FlyingShard[],
    private readonly since: number,
  ) {}

  private age = (now: number) => (now - this.since) / 1000
  isOver = (now: number) =>
    this.crumbs.every(({land}) => this.age(now) > land + CRUMBS_LIE + CRUMBS_FADE)
  isFlying = (now: number) => this.crumbs.some(({land}) => this.age(now) < land)

  /** Fades out the crumbs that lie, or would come to lie, higher than this. */
  clear(above: number, now: number) {
    this.cleared ??= {above, since: now}
  }

  private shown({start, land}: FlyingShard, now: number) {
    const {cleared} = this
    const left = clamp(1 - (this.age(now) - land - CRUMBS_LIE) / CRUMBS_FADE, 0, 1)
    if (!cleared || start.floor > cleared.above) return left
    return left * clamp(1 - (now - cleared.since) / CLEARED_MS, 0, 1)
  }

  paint(context: DrawContext, now: number) {
    for (const crumb of this.crumbs) {
      const {start, look, path} = crumb
      const alpha = this.shown(crumb, now)
      if (look.kind !== 'poly' || !alpha) continue
      const at = onWay(path, this.age(now))
      context.save()
      context.translate(start.x + at('x'), start.y + at('y'))
      context.rotate(radians(at('r')))
      context.globalAlpha = alpha
      context.fillStyle = look.color
      const [w, h, cut] = [look.w / 2, look.h / 2, look.corners[0]]
      context.beginPath()
      context.moveTo(cut - w, -h)
      context.lineTo(w, -h)
      context.lineTo(w - look.corners[2], h)
      context.lineTo(-w, h)
      context.lineTo(-w, cut - h)
      context.fill()
      context.restore()
    }
  }
}

/** Where a piece is on its path after `age` seconds. */
function onWay<Name extends string>(path: readonly Record<Name | 'time', number>[], age: number) {
  const next = path.find(({time}) => time >= age) ?? path.at(-1)!
  const last = path[path.indexOf(next) - 1] ?? next
  const part = next === last ? 1 : clamp((age - last.time) / (next.time - last.time), 0, 1)
  return (name: Name) => last[name] + part * (next[name] - last[name])
}

const FADES_MS = 700

/** A flake stays where it fell, until it has to go. */
export class FallenFlake {
  private leaves?: {since: number; ms: number}

  constructor(
    private readonly flake: Flake,
    private readonly since: number,
  ) {}

  private get end() {
    return this.flake.path.at(-1)!
  }

  leave(now: number, ms = FADES_MS) {
    this.leaves ??= {since: now, ms}
  }

  /** Fades out if it lies, or would come to lie, higher than this. */
  clear(above: number, now: number) {
    if (this.end.y <= above) this.leave(now, CLEARED_MS)
  }

  private left(now: number) {
    const {leaves} = this
    return leaves ? clamp(1 - (now - leaves.since) / leaves.ms, 0, 1) : 1
  }

  isOver = (now: number) => !this.left(now)
  isMoving = (now: number) => Boolean(this.leaves) || now - this.since <= 1000 * this.end.time

  paint(context: DrawContext, now: number) {
    const {path, w, h, corners, front, back, edge} = this.flake
    const at = onWay(path, (now - this.since) / 1000)
    const turned = Math.cos(radians(at('flip')))
    context.save()
    context.translate(at('x'), at('y'))
    context.rotate(radians(at('r')))
    context.scale(1, Math.abs(turned))
    context.globalAlpha = this.left(now)
    context.fillStyle = turned > 0 ? front : back
    context.strokeStyle = edge
    context.lineWidth = 1
    const [a, b, c, d] = corners
    const [right, foot] = [(w - 1) / 2, (h - 1) / 2]
    context.beginPath()
    context.moveTo(a - right, -foot)
    context.lineTo(right - b, -foot)
    context.quadraticCurveTo(right, -foot, right, b - foot)
    context.lineTo(right, foot - c)
    context.quadraticCurveTo(right, foot, right - c, foot)
    context.lineTo(d - right, foot)
    context.quadraticCurveTo(-right, foot, -right, foot - d)
    context.lineTo(-right, a - foot)
    context.quadraticCurveTo(-right, -foot, a - right, -foot)
    context.fill()
    context.stroke()
    context.restore()
  }
}
