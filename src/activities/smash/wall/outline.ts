/** Outlines of areas on a grid of cells, as path text. */
import {point} from '../../../services/pathText.ts'
import type {Point} from '../../../services/points.ts'
import {C, ROWS, xOf, yOf} from './breach.ts'

/** A value for every cell, row by row. */
export type Field = {columns: number; values: Float32Array}

/** One piece of an outline. For shading, `nx` and `ny` say which way is out. */
export type Rim = {from: Point; to: Point; nx: number; ny: number}

/** The first and the last column of each row that can be in the area. In an empty row, `lo` is greater than `hi`. */
export type Spans = {lo: Int32Array; hi: Int32Array}

type Range = {left: number; right: number; top: number; bottom: number}

type Contour = {spans?: Spans; range?: Range; rims?: Rim[]}

/**
 * The area where the values reach `level`. Between two cells, the outline passes where the interpolated value reaches
 * it. Stretches of a row that are wholly inside are one box each. The pieces of the outline are added to `rims`.
 */
export function contour(
  {columns, values}: Field,
  level: number,
  {spans, range, rims}: Contour = {},
) {
  const {left, right, top, bottom} = range ?? {
    left: 0,
    right: columns - 1,
    top: 0,
    bottom: ROWS - 1,
  }
  let text = ''
  for (let row = top; row < bottom; row++) {
    let [first, end] = [left, right]
    if (spans) {
      const last = Math.max(spans.hi[row]!, spans.hi[row + 1]!)
      if (last < 0) continue
      first = Math.max(left, Math.min(spans.lo[row]!, spans.lo[row + 1]!) - 1)
      end = Math.min(right, last + 1)
    }
    const [y, below] = [yOf(row), yOf(row + 1)]
    let full = -1
    const close = (column: number) => {
      if (full < 0) return
      text += `M${xOf(full)} ${y}H${xOf(column)}V${below}H${xOf(full)}Z`
      full = -1
    }
    for (let column = first; column < end; column++) {
      const at = row * columns + column
      const [a, b] = [values[at]!, values[at + 1]!]
      const [d, c] = [values[at + columns]!, values[at + columns + 1]!]
      const inside = +(a >= level) + +(b >= level) + +(c >= level) + +(d >= level)
      if (inside === 4) {
        if (full < 0) full = column
        continue
      }
      close(column)
      if (inside) text += square(column, row, [a, b, c, d], level, rims)
    }
    close(end)
  }
  return text
}

/** The part of the area that is in the square between four cells. */
function square(column: number, row: number, values: number[], level: number, rims?: Rim[]) {
  const [x, y] = [xOf(column), yOf(row)]
  const corners = [
    {x, y},
    {x: x + C, y},
    {x: x + C, y: y + C},
    {x, y: y + C},
  ]
  const way: Point[] = []
  /** Where the way round the square leaves the area and comes back, in turn. The first one may be a return. */
  const crossings: {at: Point; leaves: boolean}[] = []
  for (let i = 0; i < 4; i++) {
    const next = (i + 1) % 4
    const [value, other] = [values[i]!, values[next]!]
    const isInside = value >= level
    if (isInside) way.push(corners[i]!)
    if (isInside === other >= level) continue
    const part = (level - value) / (other - value)
    const [from, to] = [corners[i]!, corners[next]!]
    const at = {x: from.x + part * (to.x - from.x), y: from.y + part * (to.y - from.y)}
    way.push(at)
    crossings.push({at, leaves: isInside})
  }
  if (rims)
    for (const [i, {at: from, leaves}] of crossings.entries()) {
      const {at: to} = crossings[(i + 1) % crossings.length]!
      const [dx, dy] = [to.x - from.x, to.y - from.y]
      const length = Math.hypot(dx, dy)
      if (leaves && length >= 0.05) rims.push({from, to, nx: dy / length, ny: -dx / length})
    }
  return `M${way.map(point).join(' ')}Z`
}
