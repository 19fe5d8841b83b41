/** What a worn and broken wall looks like, as paths to be filled and drawn. */
import {clamp, hash, lerp} from '../../../services/numbers.ts'
import {closed, point, polyline, tenth} from '../../../services/pathText.ts'
import type {Point} from '../../../services/points.ts'
import {blendHex} from '../../../theme/theme.ts'
import {type BreachGrid, openingOf, ROWS, ratioOf, T, xOf, yOf} from './breach.ts'
import {BREACH_LOOK} from './breachLook.ts'
import {contour, type Rim, type Spans} from './outline.ts'

/** The vanishing point of the wall's thickness, and how large the wall's back is compared with its front. */
export const VP: Point = {x: 267, y: 60}
export const BACK = 0.972

/** Path texts. They are empty where there is nothing to paint. */
type BreachPaths = {
  open: string
  rings: {d: string; top: string; low: string; fill: string}[]
  grain: string
  stress: {lo: string; hi: string}
  /** The wall's thickness, sorted by how much light falls on it. */
  reveal: {d: string; color: string}[]
  edges: string
}

const SHADES = 6

export function breachPaint(grid: BreachGrid): BreachPaths {
  const {scene, columns, stress} = grid
  const look = BREACH_LOOK[scene]
  const spans = spansOf(grid)
  const torn = tornOf(grid, spans)
  const worn = fieldOf(grid, spans, cell => Math.max(ratioOf(grid, cell), torn[cell]!))
  const rims: Rim[] = []
  const open =
    grid.anyOpen || grid.collapsed
      ? contour({columns, values: fieldOf(grid, spans, cell => edgeOf(grid, cell, torn))}, 1, {
          spans,
          rims,
        })
      : ''
  const rings = T.RINGS.map((level, i) => ({
    d: contour({columns, values: worn}, level, {spans}),
    ...look.ring[i]!,
  }))
  return {
    open,
    rings: rings.filter(({d}) => d),
    grain: grainOf(grid, spans, worn),
    stress: {
      lo: stress.map(({pts}) => polyline(pts)).join(''),
      hi: stress.map(({pts}) => polyline(pts.map(({x, y}) => ({x: x + 0.7, y: y + 1})))).join(''),
    },
    reveal: revealOf(rims, look.face),
    edges: rims.map(({from, to}) => polyline([from, to])).join(''),
  }
}

/**
 * Pieces break off along straight lines, which follows from the rules for what holds a cell. That looks unnatural, so
 * the edge is drawn up to this many cells off the line, and more often inside the hole than outside.
 */
const STRAYS = 3.2
const INWARDS = 1.2
/** How far from such an edge the wall looks torn, in cells. */
const TORN = 6

/** How torn the wall looks around pieces that have fallen out. From 1 on it is open. 0 where no such piece is near. */
function tornOf(grid: BreachGrid, {lo, hi}: Spans) {
  const {columns, gone, dmg, collapsed} = grid
  const torn = new Float32Array(dmg.length)
  if (collapsed) return torn
  const near = new Float32Array(dmg.length).fill(TORN + 1)
  const isWall = (cell: number) => openingOf(grid, cell) < 1
  const isHeld = (cell: number) =>
    isWall(cell - 1) || isWall(cell + 1) || isWall(cell - columns) || isWall(cell + columns)
  for (let row = 0; row < ROWS - 1; row++)
    for (let cell = row * columns + lo[row]!; cell <= row * columns + hi[row]!; cell++) {
      if (!gone[cell] || !isHeld(cell)) continue
      for (let up = -TORN; up <= TORN; up++)
        for (let on = -TORN; on <= TORN; on++) {
          const other = cell + up * columns + on
          near[other] = Math.min(near[other]!, Math.hypot(up, on))
        }
    }
  for (let cell = 0; cell < near.length; cell++) {
    const far = near[cell]!
    if (far > TORN) continue
    const inside = gone[cell] ? far + 0.5 : 0.5 - far
    const stray = STRAYS * roughness(cell % columns, Math.floor(cell / columns)) - INWARDS
    torn[cell] = Math.max(0.01, 1 + 0.3 * (inside + stray))
  }
  return torn
}

/** A fixed random pattern with values from -1 to 1, in lumps of a few cells. */
function roughness(column: number, row: number) {
  const lumps = (size: number) => {
    const [x, y] = [column / size, row / size]
    const [left, top] = [Math.floor(x), Math.floor(y)]
    const knot = (dx: number, dy: number) => hash(left + dx + 191 * (top + dy) + 7 * size)
    return lerp(
      lerp(knot(0, 0), knot(1, 0), x - left),
      lerp(knot(0, 1), knot(1, 1), x - left),
      y - top,
    )
  }
  return 1.4 * lumps(6) + 0.6 * lumps(2) - 1
}

/** How open a cell looks. Around a piece that has fallen out, the edge is rough. */
function edgeOf(grid: BreachGrid, cell: number, torn: Float32Array) {
  const opening = openingOf(grid, cell)
  if (!torn[cell]) return opening
  return grid.gone[cell] ? Math.min(opening, torn[cell]!) : Math.max(opening, torn[cell]!)
}

/** The stretch of each row that is damaged, or so near to damage that it may look torn. */
function spansOf(grid: BreachGrid): Spans {
  const {lo, hi} = touchedOf(grid)
  const wide = {lo: lo.slice(), hi: hi.slice()}
  for (let row = 0; row < ROWS - 1; row++)
    for (let near = Math.max(0, row - TORN); near <= Math.min(ROWS - 2, row + TORN); near++) {
      if (hi[near]! < 0) continue
      wide.lo[row] = Math.min(wide.lo[row]!, Math.max(0, lo[near]! - TORN))
      wide.hi[row] = Math.max(wide.hi[row]!, Math.min(grid.columns - 1, hi[near]! + TORN))
    }
  return wide
}

function touchedOf({columns, dmg, gone}: BreachGrid): Spans {
  const lo = new Int32Array(ROWS).fill(columns)
  const hi = new Int32Array(ROWS).fill(-1)
  for (let row = 0; row < ROWS - 1; row++) {
    const at = row * columns
    const isTouched = (column: number) => dmg[at + column]! > 0 || gone[at + column]! > 0
    let first = 0
    while (first < columns && !isTouched(first)) first++
    if (first === columns) continue
    let last = columns - 1
    while (!isTouched(last)) last--
    lo[row] = first
    hi[row] = last
  }
  return {lo, hi}
}

function fieldOf({columns, dmg}: BreachGrid, {lo, hi}: Spans, value: (cell: number) => number) {
  const values = new Float32Array(dmg.length)
  for (let row = 0; row < ROWS; row++)
    for (let cell = row * columns + lo[row]!; cell <= row * columns + hi[row]!; cell++)
      values[cell] = value(cell)
  return values
}

/** Crumbs on the parts of the wall that are about to open. */
function grainOf(grid: BreachGrid, {lo, hi}: Spans, worn: Float32Array) {
  let text = ''
  for (let row = 0; row < ROWS - 1; row++)
    for (let column = lo[row]!; column <= hi[row]!; column++) {
      const cell = row * grid.columns + column
      const part = hash(cell)
      if (worn[cell]! < T.RINGS[1] || part > 0.16 || openingOf(grid, cell) >= 1) continue
      const x = xOf(column) + (hash(cell + 7) - 0.5) * 3
      const y = yOf(row) + (hash(cell + 13) - 0.5) * 3
      const r = 0.5 + 3.5 * part
      const half = `A${tenth(r)} ${tenth(r)} 0 1 1 `
      const [left, right] = [point({x: x - r, y}), point({x: x + r, y})]
      text += `M${right}${half}${left}${half}${right}Z`
    }
  return text
}

/** Light comes from above, and a little from the left. */
function revealOf(rims: readonly Rim[], [dark, light]: readonly [string, string]) {
  const shades = new Map<number, string>()
  const behind = ({x, y}: Point) => ({x: VP.x + (x - VP.x) * BACK, y: VP.y + (y - VP.y) * BACK})
  for (const {from, to, nx, ny} of rims) {
    const lit = clamp((ny + 1) / 2 + 0.06 * nx, 0, 1)
    const shade = Math.floor(SHADES * lit + 0.5)
    const face = closed([from, to, behind(to), behind(from)])
    shades.set(shade, (shades.get(shade) ?? '') + face)
  }
  return [...shades].map(([shade, d]) => ({d, color: blendHex(dark, light, shade / SHADES)}))
}
