/**
 * A wall that can be broken through: a grid of small cells, each of a random hardness. A cell that is worn enough
 * opens. The other files here are about how the wall is struck, falls and looks. Measures are those of the room.
 */
import {clamp, lerp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import type {Bounds} from '../room/geometry.ts'
import {BREACH_SCENES, type BreachScene} from './breachLook.ts'

/** The distance from cell to cell. */
export const C = 4
/** Where the first cell is. It never shows. */
const LEFT = -172
const TOP = -84
export const FOOT = 360
/** How many rows there are. The last one is the wall's foot, which never opens. */
export const ROWS = 112

export const T = {
  /** Wear that opens a cell of hardness 1. */
  HOLE: 7.5,
  /** The wear from which on a cell looks slightly, more and badly worn. 1 is a hole. */
  RINGS: [0.42, 0.62, 0.82],
} as const

/** Numbers from 0 to 1, always the same ones for a seed. */
export type Random = () => number

export function rngOf(seed: number): Random {
  let state = seed >>> 0 || 1
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  }
}

type StressLine = {pts: Point[]; w: number}

/** The part of the wall's state that is needed to paint it. */
export type BreachGrid = {
  scene: BreachScene
  columns: number
  /** For every cell, row by row: its wear, how hard it is, and whether it has fallen. */
  dmg: Float32Array
  hard: Float32Array
  gone: Uint8Array
  anyOpen: boolean
  collapsed: boolean
  stress: StressLine[]
}

export type BreachState = BreachGrid & {
  rnd: Random
  hits: number
  /** How much of the wall is cut off from its foot, 0 to 1, and which of the columns in the room are. */
  cut: number
  cols: boolean[]
  /** 0 while the wall stands firm, 1 when it shakes, 2 when it has cracked, 3 when it has fallen. */
  stage: 0 | 1 | 2 | 3
}

export const xOf = (column: number) => LEFT + C * column
export const yOf = (row: number) => TOP + C * row
export const columnAt = (x: number) => (x - LEFT) / C
export const rowAt = (y: number) => (y - TOP) / C

export function createBreach(
  scene: BreachScene,
  seed = Math.floor(Math.random() * 1e9),
): BreachState {
  const columns = (BREACH_SCENES[scene].w + 346) / C + 1
  const cells = columns * ROWS
  return {
    scene,
    columns,
    rnd: rngOf(seed * 31 + 5),
    dmg: new Float32Array(cells),
    hard: makeHard(columns, rngOf(seed * 7 + 3)),
    gone: new Uint8Array(cells),
    hits: 0,
    cut: 0,
    cols: [],
    stage: 0,
    anyOpen: false,
    collapsed: false,
    stress: [],
  }
}

/** The hardness of each cell: soft and hard places, four cells apart, with a little noise on top. */
function makeHard(columns: number, rnd: Random) {
  const width = Math.ceil(columns / 4) + 2
  const knots = Float32Array.from({length: width * 30}, rnd)
  const hard = new Float32Array(columns * ROWS)
  for (let row = 0; row < ROWS; row++) {
    const above = (row >> 2) * width
    for (let column = 0; column < columns; column++) {
      const at = above + (column >> 2)
      const part = (column % 4) / 4
      const noise = lerp(
        lerp(knots[at]!, knots[at + 1]!, part),
        lerp(knots[at + width]!, knots[at + width + 1]!, part),
        (row % 4) / 4,
      )
      hard[row * columns + column] = 0.78 + 0.36 * noise + 0.14 * (rnd() - 0.5)
    }
  }
  return hard
}

/** How worn a cell is. From 1 on it is open. */
export const ratioOf = ({dmg, hard}: BreachGrid, cell: number) =>
  dmg[cell]! / (T.HOLE * hard[cell]!)

/** How open a cell is: from 1 on it is a hole, and far above 1 once it has fallen. */
export function openingOf(grid: BreachGrid, cell: number) {
  if (cell >= grid.dmg.length - grid.columns) return 0
  return grid.gone[cell] ? 9 : ratioOf(grid, cell)
}

export const isOpen = (grid: BreachGrid, cell: number) => openingOf(grid, cell) >= 1

/** Calls `visit` for every cell around a point, row by row, but not for those of the foot. */
export function around(
  {columns}: BreachGrid,
  {x, y}: Point,
  reach: number,
  visit: (cell: number, at: Point, column: number, row: number) => void,
) {
  const end = (value: number, most: number) => clamp(value, 0, most)
  const right = end(Math.ceil(columnAt(x + reach)), columns - 1)
  const bottom = end(Math.ceil(rowAt(y + reach)), ROWS - 2)
  for (let row = end(Math.floor(rowAt(y - reach)), ROWS - 2); row <= bottom; row++)
    for (let column = end(Math.floor(columnAt(x - reach)), columns - 1); column <= right; column++)
      visit(row * columns + column, {x: xOf(column), y: yOf(row)}, column, row)
}

/** How open the wall is at a point, interpolated between the cells. */
export function sample(grid: BreachGrid, {x, y}: Point) {
  const {columns} = grid
  const [u, v] = [clamp(columnAt(x), 0, columns - 1.001), clamp(rowAt(y), 0, ROWS - 1.001)]
  const [column, row] = [Math.floor(u), Math.floor(v)]
  const [right, down] = [u - column, v - row]
  const at = row * columns + column
  const across = (cell: number) =>
    openingOf(grid, cell) * (1 - right) + openingOf(grid, cell + 1) * right
  return across(at) * (1 - down) + across(at + columns) * down
}

/** Whether things fly through the wall at this point. */
export const breachOpen = (grid: BreachGrid, at: Point) =>
  at.y < FOOT && (grid.anyOpen || grid.collapsed) && sample(grid, at) >= 1

const AIM = 40

/** Where a blow aimed at this point lands. Over a hole, it lands on the nearest wall. Undefined if none is near. */
export function breachAim(grid: BreachGrid, at: Point): Point | undefined {
  if (!breachOpen(grid, at)) return at
  let nearest = AIM
  let found: Point | undefined
  around(grid, at, AIM, (cell, point) => {
    const distance = Math.hypot(point.x - at.x, point.y - at.y)
    if (point.y > 354 || distance > nearest || openingOf(grid, cell) >= 0.9) return
    if (found && distance === nearest) return
    nearest = distance
    found = point
  })
  return found
}

/** The share of the wall between `left` and `right` that is open. */
export function breachOpenFrac(grid: BreachGrid, left: number, right: number) {
  if (grid.collapsed) return 1
  if (!grid.anyOpen) return 0
  const {columns} = grid
  let [open, all] = [0, 0]
  for (let row = 22; row < ROWS - 1; row += 2)
    for (let column = 0; column < columns; column += 2) {
      if (xOf(column) < left || xOf(column) > right) continue
      all++
      if (isOpen(grid, row * columns + column)) open++
    }
  return all && open / all
}

/** Whether any cell in the box is worn to this level or more. */
export function breachDeep(grid: BreachState, [left, top, right, bottom]: Bounds, level: number) {
  if (!grid.hits && !grid.anyOpen) return false
  const {columns} = grid
  const first = Math.max(0, Math.ceil(columnAt(left)))
  const last = Math.min(columns - 1, Math.floor(columnAt(right)))
  for (
    let row = Math.max(0, Math.ceil(rowAt(top)));
    row <= Math.min(ROWS - 2, rowAt(bottom));
    row++
  )
    for (let column = first; column <= last; column++)
      if (openingOf(grid, row * columns + column) >= level) return true
  return false
}
