import {isReducedMotion} from '../../platform/screen.ts'
import {clamp, eitherSide, smooth} from '../../services/numbers.ts'
import {tenth} from '../../services/pathText.ts'
import {type Point, radians} from '../../services/points.ts'
import {edgeDist, type Polygon, polyDist} from '../../services/polygons.ts'
import {colors} from '../../theme/theme.ts'
import type {BlobMaterial} from './BlobMaterial.ts'
import type {BlobPlace} from './BlobPlace.ts'
import {mix, SHELLS, type ShellKind} from './materials.ts'
import type {SquishClock} from './squishCues.ts'

const CHOC_CHIP = '#4A2816'
const SHINE = 'rgba(255,242,228,0.85)'
const GRAVITY = 2000
const MOST_FLAKES = 14
/** From the sides of the stage. */
const WALL = 14

/** One shape of a flake, from its own middle. */
export type FlakePath = {d: string; fill: string; stroke?: string; width?: number}

type Thrown = Point & {
  vx: number
  vy: number
  /** Turn and how fast it turns; how it flips over, and how fast. */
  a: number
  va: number
  ph: number
  vp: number
  /** How far below the blob's middle it lands, in radii. */
  depth: number
  paths: readonly FlakePath[]
}

export type Flake = Thrown & {
  id: number
  t0: number
  floor: number
  bounces: number
  landed?: number
  /** Drawn so high, and so clearly. */
  flip: number
  op: number
}

/** What has come off the shell, and falls. */
export class Flakes {
  all: readonly Flake[] = []
  private lastId = 0
  private landedAt = -Infinity

  constructor(
    private readonly clock: SquishClock,
    private readonly place: Readonly<BlobPlace>,
    private readonly material: Readonly<BlobMaterial>,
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
    this.all = this.all.filter(flake => {
      if (flyFlake(flake, dt, now, this.place.width) && now - this.landedAt > 70) {
        this.landedAt = now
        this.material.playSnd('crisp', 'land')
      }
      return flake.op > 0.01 && now - flake.t0 <= 3500
    })
  }
}

export const point = ({x, y}: Point) => `${tenth(x)} ${tenth(y)}`
export const closed = (polygon: Polygon) => `M${polygon.map(point).join('L')}z`

const colorsOf = (kind: ShellKind) => {
  const {base, lit} = SHELLS[kind]
  return {base, face: mix(base, lit, 0.2)}
}

/** A thing of some thickness, lit from the upper left. */
function slab(shape: Polygon, radius: number, kind: ShellKind, round = 0): FlakePath[] {
  const {base, face} = colorsOf(kind)
  const ink = Math.max(1.6, 0.024 * radius)
  const lower = shape.map(({x, y}) => ({x: x + 0.016 * radius, y: y + 0.022 * radius}))
  const rim = {stroke: colors.ink, width: 2 * (ink + round)}
  return [
    {d: closed(shape) + closed(lower), fill: colors.ink, ...rim},
    {d: closed(lower), fill: base, stroke: base, width: 2 * round},
    {d: closed(shape), fill: face, stroke: face, width: 2 * round},
  ]
}

type FlakeOf = {
  middle: Point
  radius: number
  kind: ShellKind
  chips: readonly (Point & {r: number})[]
}

/** A whole piece. Its outline is on the stage. */
export function makeFlake(outline: Polygon, {middle, radius, kind, chips}: FlakeOf): Thrown {
  const x = outline.reduce((sum, each) => sum + each.x, 0) / outline.length
  const y = outline.reduce((sum, each) => sum + each.y, 0) / outline.length
  const shape = outline.map(each => ({x: each.x - x, y: each.y - y}))
  const [dx, dy] = [x - middle.x, y - middle.y]
  const far = Math.hypot(dx, dy) + 1
  const spots = chips.map(chip => ({d: disc(chip.x - x, chip.y - y, chip.r), fill: CHOC_CHIP}))
  return {
    x,
    y,
    vx: (dx / far) * (120 + 100 * Math.random()),
    vy: (dy / far) * 80 - 200 - 110 * Math.random(),
    a: 0,
    va: (Math.random() - 0.5) * 7,
    ph: 0,
    vp: 4 + 4 * Math.random(),
    depth: 0.92 + 0.1 * Math.random(),
    paths: [...slab(shape, radius, kind), ...spots, ...shineOn(shape, radius)],
  }
}

const disc = (x: number, y: number, r: number) =>
  `M${(x - r).toFixed(1)} ${y.toFixed(1)}a${r} ${0.8 * r} 0 1 0 ${2 * r} 0a${r} ${0.8 * r} 0 1 0 ${-2 * r} 0z`

/** A short streak near its upper left corner, where there is room for one. */
function shineOn(shape: Polygon, radius: number): FlakePath[] {
  const size = Math.min(
    ...(['x', 'y'] as const).map(axis => {
      const all = shape.map(each => each[axis])
      return Math.max(...all) - Math.min(...all)
    }),
  )
  const corner = shape.reduce((best, each) => (each.x + each.y < best.x + best.y ? each : best))
  const wide = Math.max(1.6, 0.07 * size)
  const inwards = Math.max(1.6, 0.024 * radius) / 2 + 2.5 + wide / 2
  for (let long = 0.34 * size; long >= 4; long /= 2) {
    const at = (along: number) => ({
      x: corner.x + (inwards + 0.2 * long + along * long) * Math.SQRT1_2,
      y: corner.y + (inwards + 0.2 * long - along * long) * Math.SQRT1_2,
    })
    const fits = (each: Point) => !polyDist(shape, each) && edgeDist(shape, each) >= wide / 2 + 1
    const [from, to] = [at(-0.5), at(0.5)]
    if ([from, at(0), to].every(fits))
      return [{d: `M${point(from)}L${point(to)}`, fill: 'none', stroke: SHINE, width: wide}]
  }
  return []
}

type CrumbOf = {vx: number; vy: number; size: number; radius: number; kind: ShellKind}

/** Two chunks that hang together. `size` is in radii. */
export function makeCrumb({x, y}: Point, {vx, vy, size, radius, kind}: CrumbOf): Thrown {
  const turn = radians((Math.random() - 0.5) * 70)
  const [w, h] = [size * (1 + 0.15 * Math.random()), size * (0.66 + 0.14 * Math.random())]
  const [ox, oy] = [eitherSide() * 0.3 * w, eitherSide() * 0.26 * h]
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)]
  const other = turn + eitherSide() * (0.31 + 0.28 * Math.random())
  const small = size * (0.5 + 0.12 * Math.random())
  const round = 0.035 * radius
  const chunk = (cx: number, cy: number, wide: number, high: number, angle: number) => {
    const [dx, dy] = [(wide * radius) / 2 - round, (high * radius) / 2 - round]
    const corners = [
      [-dx, -dy],
      [dx, -dy],
      [dx, dy],
      [-dx, dy],
    ] as const
    return corners.map(([px, py]) => ({
      x: cx * radius + px * Math.cos(angle) - py * Math.sin(angle),
      y: cy * radius + px * Math.sin(angle) + py * Math.cos(angle),
    }))
  }
  const first = slab(chunk(0, 0, w, h, turn), radius, kind, round)
  const second = slab(
    chunk(ox * cos - oy * sin, ox * sin + oy * cos, small, 0.85 * small, other),
    radius,
    kind,
    round,
  )
  return {
    ...{x, y, vx, vy, a: 0, ph: 0},
    va: (Math.random() - 0.5) * 12,
    vp: 7 + 6 * Math.random(),
    depth: 0.9 + 0.14 * Math.random(),
    // All ink lies below all colour, so that they are one crumb.
    paths: [0, 1, 2].flatMap(layer => [second[layer]!, first[layer]!]),
  }
}

/** True when it touches the ground for the first time. */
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
