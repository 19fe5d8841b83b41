/** What falls off the toy and doesn't stay: labels crumpled into balls, and crumbs of glue. */
import type {Point} from '../../../services/points.ts'
import {nextId} from '../labels/labelKinds.ts'
import type {TearLabel} from '../labels/TearLabel.ts'
import {STAGE_W} from '../places.ts'
import type {TearHost} from '../TearHost.ts'

const MOST_GUMS = 3
/** How long a ball of paper lies on the floor, in ms. */
export const BALL_LIES_MS = 1500

/** How a ball of paper is creased. */
export type CrumpleBall = {r: number; radii: number[]; crease: [number, number]}

type Flight = Point & {vx: number; vy: number; t0: number}

export type FlyingLabel = Flight & {
  label: TearLabel
  a: number
  flip: number
  va: number
  ball: CrumpleBall
  /** When it first fell to the floor. */
  land?: number
}

/** A crumb of glue. */
export type GumBall = Flight & {
  id: number
  r: number
  /** When it fell to the floor. */
  rest?: number
}

function crumple(): CrumpleBall {
  const r = 24
  return {
    r,
    radii: Array.from({length: 4}, () => r * (0.75 + 0.5 * Math.random())),
    crease: [6 * Math.random(), 6 * Math.random()],
  }
}

export class Litter {
  flying: readonly Readonly<FlyingLabel>[] = []
  gums: readonly Readonly<GumBall>[] = []

  constructor(private readonly host: TearHost) {}

  throwAway(thrown: Omit<FlyingLabel, 't0' | 'ball' | 'land'>) {
    this.flying = [...this.flying, {...thrown, t0: this.host.now, ball: crumple()}]
  }

  /** Throws a crumb off glue that is rubbed to and fro. `way` is the direction of the stroke. */
  rollOff({x, y}: Point, way: Point) {
    if (this.gums.length >= MOST_GUMS) return
    const gum: GumBall = {
      id: nextId(),
      x,
      y,
      vx: -60 * way.x + (Math.random() - 0.5) * 80,
      vy: -120 - Math.random() * 60,
      r: 5 + Math.random() * 3,
      t0: this.host.now,
    }
    this.gums = [...this.gums, gum]
  }

  /** Call after the app has slept: whatever flew then is gone. */
  skip() {
    const {now} = this.host
    this.flying = this.flying.filter(({t0}) => now - t0 <= 2500)
    this.gums = this.gums.filter(({t0}) => now - t0 <= 1600)
  }

  get hasLanded() {
    return this.flying.every(({land}) => land !== undefined)
  }

  get isEmpty() {
    return !this.flying.length && !this.gums.length
  }

  /** One display frame. */
  fall(height: number, dt: number) {
    if (this.flying.length)
      this.flying = this.flying.filter(ball => this.dropBall(ball, height, dt))
    if (this.gums.length) this.gums = this.gums.filter(gum => this.dropGum(gum, height, dt))
  }

  /** Returns false once it is gone. */
  private dropBall(ball: FlyingLabel, height: number, dt: number) {
    const {now} = this.host
    ball.vy += 2100 * dt
    ball.x += ball.vx * dt
    ball.y += ball.vy * dt
    ball.a += ball.va * dt
    const {r} = ball.ball
    const floor = height - 12 - r
    if (now - ball.t0 >= 180 && ball.y >= floor) {
      ball.y = floor
      if (ball.vy > 160) {
        ball.vy *= -0.36
        ball.vx *= 0.82
        if (ball.land === undefined) this.host.sound('land')
      } else {
        ball.vy = 0
        ball.vx *= 1 - 2.2 * dt
        ball.va = ball.vx / r
      }
      ball.land ??= now
    }
    const {x, land} = ball
    return x > -60 && x < STAGE_W + 60 && (land === undefined || now - land < BALL_LIES_MS)
  }

  private dropGum(gum: GumBall, height: number, dt: number) {
    const {now} = this.host
    gum.vy += 1600 * dt
    gum.x += gum.vx * dt
    gum.y += gum.vy * dt
    if (gum.y >= height - 12 - gum.r) {
      gum.y = height - 12 - gum.r
      gum.vy *= -0.3
      gum.vx *= 0.7
      gum.rest ??= now
    }
    const {x, rest} = gum
    return x > -20 && x < STAGE_W + 20 && (rest === undefined || now - rest < 900)
  }
}
