/** Pieces and crumbs of the shell, as they come off. */
import {eitherSide} from '../../services/numbers.ts'
import {closed, polyline} from '../../services/pathText.ts'
import {minus, type Point, plus, radians, rot} from '../../services/points.ts'
import {edgeDist, type Polygon, polyDist} from '../../services/polygons.ts'
import {colors} from '../../theme/theme.ts'
import {mix} from './blobColors.ts'
import {SHELLS, type ShellKind} from './materials.ts'

const CHOC_CHIP = '#4A2816'
const SHINE = 'rgba(255,242,228,0.85)'

/** One shape of a flake, in coordinates from the flake's middle. */
export type FlakePath = {d: string; fill: string; stroke?: string; width?: number}

export type Thrown = Point & {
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

const colorsOf = (kind: ShellKind) => {
  const {base, lit} = SHELLS[kind]
  return {base, face: mix(base, lit, 0.2)}
}

/** A shape with some thickness, lit from the upper left. */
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

/** A whole piece of the shell. `outline` is in coordinates of the stage. */
export function makeFlake(outline: Polygon, {middle, radius, kind, chips}: FlakeOf): Thrown {
  const x = outline.reduce((sum, each) => sum + each.x, 0) / outline.length
  const y = outline.reduce((sum, each) => sum + each.y, 0) / outline.length
  const shape = outline.map(each => minus(each, {x, y}))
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
      return [{d: polyline([from, to]), fill: 'none', stroke: SHINE, width: wide}]
  }
  return []
}

type CrumbOf = {vx: number; vy: number; size: number; radius: number; kind: ShellKind}

/** A crumb, made of two chunks that stick together. `size` is in radii. */
export function makeCrumb({x, y}: Point, {vx, vy, size, radius, kind}: CrumbOf): Thrown {
  const turn = radians((Math.random() - 0.5) * 70)
  const [w, h] = [size * (1 + 0.15 * Math.random()), size * (0.66 + 0.14 * Math.random())]
  const [ox, oy] = [eitherSide() * 0.3 * w, eitherSide() * 0.26 * h]
  const other = turn + eitherSide() * (0.31 + 0.28 * Math.random())
  const small = size * (0.5 + 0.12 * Math.random())
  const round = 0.035 * radius
  const chunk = (middle: Point, wide: number, high: number, angle: number) => {
    const [dx, dy] = [(wide * radius) / 2 - round, (high * radius) / 2 - round]
    const corners = [
      {x: -dx, y: -dy},
      {x: dx, y: -dy},
      {x: dx, y: dy},
      {x: -dx, y: dy},
    ]
    const outline = corners.map(corner => plus(rot(angle, corner), middle, radius))
    return slab(outline, radius, kind, round)
  }
  const first = chunk({x: 0, y: 0}, w, h, turn)
  const second = chunk(rot(turn, {x: ox, y: oy}), small, 0.85 * small, other)
  return {
    ...{x, y, vx, vy, a: 0, ph: 0},
    va: (Math.random() - 0.5) * 12,
    vp: 7 + 6 * Math.random(),
    depth: 0.9 + 0.14 * Math.random(),
    // All ink is below all colour, so that the two look like one crumb.
    paths: [0, 1, 2].flatMap(layer => [second[layer]!, first[layer]!]),
  }
}
