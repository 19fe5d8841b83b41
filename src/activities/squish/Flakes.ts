import {isReducedMotion} from '../../platform/screen.ts'
import {clamp, smooth} from '../../services/numbers.ts'
import type {BlobMaterial} from './BlobMaterial.ts'
import type {BlobPlace} from './BlobPlace.ts'
import type {Thrown} from './flakeShapes.ts'
import type {SquishClock} from './squishCues.ts'

const GRAVITY = 2000
const MOST_FLAKES = 14
/** How far from the sides of the stage flakes bounce off. */
const WALL = 14

export type Flake = Thrown & {
  id: number
  t0: number
  floor: number
  bounces: number
  landed?: number
  /** A factor for its height as it flips over, and its opacity. */
  flip: number
  op: number
}

/** The pieces and crumbs that have come off the shell, and fall. */
export class Flakes {
  all: readonly Flake[] = []
  private lastId = 0
  private landedAt = -Infinity

  constructor(
    private readonly clock: SquishClock,
    private readonly place: BlobPlace,
    private readonly material: BlobMaterial,
  ) {}

  add(thrown: Thrown) {
    const {middle, radius} = this.place
    if (isReducedMotion()) return
    const flake = {
      ...thrown,
      id: ++this.lastId,
      t0: this.clock.now,
      floor: middle.y + radius * thrown.depth,
      bounces: 0,
      flip: 1,
      op: 1,
    }
    this.all = [...this.all, flake].slice(-MOST_FLAKES)
  }

  frame(dt: number) {
    const {now} = this.clock
    const left = this.all.filter(flake => {
      if (flyFlake(flake, dt, now, this.place.width) && now - this.landedAt > 70) {
        this.landedAt = now
        this.material.playSnd('crisp', 'land')
      }
      return flake.op > 0.01 && now - flake.t0 <= 3500
    })
    if (left.length < this.all.length) this.all = left
  }
}

/** Moves a flake. Returns true when it touches the ground for the first time. */
function flyFlake(flake: Flake, dt: number, now: number, W: number) {
  let lands = false
  if (flake.landed === undefined) {
    flake.vy += GRAVITY * dt
    flake.x += flake.vx * dt
    flake.y += flake.vy * dt
    flake.a += flake.va * dt
    flake.ph += flake.vp * dt
    flake.flip = 0.4 + 0.6 * Math.abs(Math.cos(flake.ph))
    if (flake.x < WALL || flake.x > W - WALL) {
      flake.vx *= -0.5
      flake.x = clamp(flake.x, WALL, W - WALL)
    }
    if (flake.y >= flake.floor && flake.vy > 0) {
      flake.y = flake.floor
      lands = ++flake.bounces === 1
      if (lands) {
        flake.vy *= -0.3
        flake.vx *= 0.5
        flake.va *= 0.4
        flake.vp *= 0.3
      } else flake.landed = now
    }
  }
  flake.op = flake.landed === undefined ? 1 : 1 - smooth(0.25, 0.7, (now - flake.landed) / 1000)
  return lands
}
