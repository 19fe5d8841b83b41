/** How the wall comes down: in which pieces, and what they leave. */
import {clamp} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {type BreachState, openingOf, type Random} from './breach.ts'
import {BREACH_SCENES} from './breachLook.ts'
import type {Field} from './outline.ts'

/** Where rubble comes into the room. */
export type RubbleSpot = Point & {big: boolean}

export type CollapsePiece = {
  pts: Point[]
  /** The `x` of its middle, and the `y` of its lower end. */
  cx: number
  by: number
  /** How long it waits before it falls, in ms. */
  delay: number
  /** How far it turns, in degrees, how fast it drifts, in units per second, and how fast it tips over. */
  rot: number
  drift: number
  tilt: number
}

/** `tone` is its place among the colours of the rubble. */
type HeapLump = {pts: Point[]; tone: number; paper: boolean}

export type RubbleHeap = {mound: Point[]; lumps: HeapLump[]}

export type Collapse = {
  /** How open each cell was before. */
  pre: Field
  pieces: CollapsePiece[]
  heap: RubbleHeap
  inward: RubbleSpot[]
}

/** The height of an edge at any `x`. */
type Edge = (x: number) => number

const STUB_STEP = 22
const STUB_LEFT = -194

/** `stub`: the upper edge of what stays standing. */
export function collapse(state: BreachState, stub: Edge, viewLeft: number): Collapse {
  const {rnd, columns} = state
  const {w, cols, lumps} = BREACH_SCENES[state.scene]
  const spread = (width: number) => (rnd() - 0.5) * width
  const pre = {columns, values: state.dmg.map((_, cell) => openingOf(state, cell))}
  const cut = state.cols.flatMap((isCut, i) => (isCut ? [4 * i] : []))
  const centre = cut.length ? cut.reduce((sum, x) => sum + x, 0) / cut.length : viewLeft + 187
  const pieces = cutUp(cols, stub, rnd).map(({pts, band}): CollapsePiece => {
    const xs = pts.map(({x}) => x)
    const cx = (Math.min(...xs) + Math.max(...xs)) / 2
    return {
      pts,
      cx,
      by: Math.max(...pts.map(({y}) => y)),
      delay: 30 + 0.28 * Math.abs(cx - centre) + 25 * (3 - band) + 50 * rnd(),
      rot: spread(16),
      drift: spread(18),
      tilt: 0.25 + 0.35 * rnd(),
    }
  })
  const heap = makeHeap(w, lumps, rnd)
  const inward = [
    [60, 300],
    [205, 318],
    [300, 306],
  ].map(([x, y]) => ({x: viewLeft + x! + spread(50), y: y!, big: true}))
  return {pre, pieces, heap, inward}
}

/** The upper edge of what stays standing. */
export function stubOf({scene, rnd}: BreachState): Edge {
  const {w} = BREACH_SCENES[scene]
  const heights: number[] = []
  for (let x = STUB_LEFT; x <= w + 196; x += STUB_STEP) heights.push(322 + (rnd() - 0.5) * 30)
  return (x: number) => {
    const at = (x - STUB_LEFT) / STUB_STEP
    const i = clamp(Math.floor(at), 0, heights.length - 2)
    return heights[i]! + (heights[i + 1]! - heights[i]!) * (at - i)
  }
}

/** Cuts the wall into strips and bands with jagged edges, which neighbours share. */
function cutUp(cols: readonly number[], stub: Edge, rnd: Random) {
  const spread = (width: number) => (rnd() - 0.5) * width
  const last = cols.length - 1
  const lines = cols.map((x, i) => (i && i < last ? x + spread(30) : x))
  const nodes = lines.map(x =>
    [-90, 36 + spread(24), 136 + spread(24), 230 + spread(20), stub(x)].map((y): Point => ({x, y})),
  )
  const bands = [0, 1, 2, 3]
  const strips = lines.slice(1).map((_, i) => i)

  const jagged = (from: Point, to: Point, steps: number, size: number) => {
    const [dx, dy] = [to.x - from.x, to.y - from.y]
    const length = Math.hypot(dx, dy) || 1
    let side = rnd() < 0.5 ? 1 : -1
    const edge = [from]
    for (let i = 1; i < steps; i++) {
      const part = i / steps + spread(0.08)
      const off = (side * size * (0.4 + 0.6 * rnd())) / length
      side = -side
      edge.push({x: from.x + part * dx - off * dy, y: from.y + part * dy + off * dx})
    }
    return [...edge, to]
  }
  const sides = nodes.map((line, i) =>
    bands.map(band => {
      const [from, to] = [line[band]!, line[band + 1]!]
      return i && i < last ? jagged(from, to, 5, 7) : [from, to]
    }),
  )
  const crossings = [...bands, 4].map(row =>
    strips.map(strip => {
      const [from, to] = [nodes[strip]![row]!, nodes[strip + 1]![row]!]
      if (!row) return [from, to]
      if (row < 4) return jagged(from, to, 6, 6)
      const edge: Point[] = []
      for (let {x} = from; x < to.x; x += 6) edge.push({x, y: stub(x)})
      return [...edge, to]
    }),
  )
  return bands.flatMap(band =>
    strips.map(strip => ({
      band,
      pts: [
        ...crossings[band]![strip]!,
        ...sides[strip + 1]![band]!.slice(1),
        ...[...crossings[band + 1]![strip]!].reverse().slice(1),
        ...[...sides[strip]![band]!].reverse().slice(1, -1),
      ],
    })),
  )
}

function makeHeap(w: number, count: number, rnd: Random): RubbleHeap {
  const mound: Point[] = []
  for (let x = -190; x <= w + 196; x += 14)
    mound.push({x, y: 340 + (rnd() - 0.5) * 12 - 4 * Math.sin(x / 47)})
  const lumps = Array.from({length: count}, (_, i): HeapLump => {
    const x = -180 + 26 * i + (rnd() - 0.5) * 16
    const half = {x: (16 + 18 * rnd()) / 2, y: (9 + 9 * rnd()) / 2}
    const y = 352 - 12 * rnd()
    const pts = Array.from({length: 6}, (_, k) => {
      const angle = (2 * Math.PI * k) / 6 + 0.5 * rnd()
      return {
        x: x + Math.cos(angle) * half.x * (0.75 + 0.35 * rnd()),
        y: y + Math.sin(angle) * half.y * (0.75 + 0.35 * rnd()),
      }
    })
    return {pts, tone: Math.floor(4 * rnd()), paper: rnd() < 0.3}
  })
  return {mound, lumps}
}
