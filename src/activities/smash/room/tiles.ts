/** A wall's tiles. Columns are counted from the joint `x0`, rows from the wall's foot up. */
import type {Point} from '../../../services/points.ts'
import {type Bounds, WALL_Y} from './geometry.ts'
import type {TileLook} from './scene.ts'

export type Tile = readonly [column: number, row: number]

/** Cracks in a tile that is still on the wall. */
export type TileDent = Point & {
  level: 1 | 2
  cell: Bounds
  /** In degrees. */
  turn: number
  /** The corner that is chipped: 0 is the upper right one, then clockwise in degrees. */
  chip: 0 | 90 | 180 | 270
}

export const tileKey = ([column, row]: Tile) => `${column},${row}`
export const tileOf = (key: string) => key.split(',').map(Number) as [number, number]

export const tileAt = ({tile, x0}: TileLook, {x, y}: Point): Tile => [
  Math.floor((x - x0) / tile),
  Math.floor((WALL_Y - y) / tile),
]

export const tileCell = ({tile, x0}: TileLook, [column, row]: Tile): Bounds => [
  x0 + column * tile,
  WALL_Y - (row + 1) * tile,
  x0 + (column + 1) * tile,
  WALL_Y - row * tile,
]

/** Whether the wall has lost its tile at this point. */
export const isBare = (look: TileLook, gone: ReadonlySet<string>, at: Point) =>
  gone.has(tileKey(tileAt(look, at)))

/** Right, left, up and down. */
export const SIDES = [
  [1, 0],
  [-1, 0],
  [0, 1],
  [0, -1],
] as const
