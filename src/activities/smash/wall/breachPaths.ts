/** What a worn and broken wall looks like, as paths to be filled and drawn. */

import {blendHex} from '../../../ui/theme.ts'
import type {Point} from '../room/geometry.ts'
import {type BreachGrid, openingOf, ROWS, ratioOf, T, xOf, yOf} from './breach.ts'
import {BREACH_LOOK} from './breachLook.ts'
import {contour, num, point, polyD, polyline, type Rim, type Spans} from './outline.ts'

/** Where the wall's thickness recedes to, and how much smaller its back is than its front. */
export const VP: Point = {x: 267, y: 60}
export const BACK = 0.972

/** Texts are empty where there is nothing. */
export type BreachPaths = {
  open: string
  rings: {d: string; top: string; low: string; fill: string}[]
  grain: string
  stress: {lo: string; hi: string}
  /** The wall's thickness, by how much light falls on it. */
  reveal: {d: string; color: string}[]
  edges: string
}

const SHADES = 6

export function breachPaint(grid: BreachGrid): BreachPaths {
  const {scene, columns, stress} = grid
  const look = BREACH_LOOK[scene]
  const spans = spansOf(grid)
  const worn = fieldOf(grid, spans, cell => ratioOf(grid, cell))
  const rims: Rim[] = []
  const open =
    grid.anyOpen || grid.collapsed
      ? contour({columns, values: fieldOf(grid, spans, cell => openingOf(grid, cell))}, 1, {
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

function spansOf({columns, dmg, gone}: BreachGrid): Spans {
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

/** Always the same part of 1 for a number. */
function hash(number: number) {
  const noise = Math.sin(127.1 * number + 311.7) * 43758.5453
  return noise - Math.floor(noise)
}

/** Crumbs on what is about to open. */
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
      const half = `A${num(r)} ${num(r)} 0 1 1 `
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
    const lit = Math.min(1, Math.max(0, (ny + 1) / 2 + 0.06 * nx))
    const shade = Math.floor(SHADES * lit + 0.5)
    const face = polyD([from, to, behind(to), behind(from)])
    shades.set(shade, (shades.get(shade) ?? '') + face)
  }
  return [...shades].map(([shade, d]) => ({d, color: blendHex(dark, light, shade / SHADES)}))
}
