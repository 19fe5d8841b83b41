/** The shell as it is seen: its holes with their broken edges, and its cracks. All of it in a few paths. */
import {smooth} from '../../services/numbers.ts'
import {closed, polyline, tenth} from '../../services/pathText.ts'
import {type Point, radians} from '../../services/points.ts'
import {mix} from './blobColors.ts'
import {SHELLS, type ShellKind} from './materials.ts'
import type {ShellEdge, ShellPiece} from './shellPieces.ts'
import {limbBetween, projPoly, type Vec} from './sphere.ts'

export type ShellPaths = ReturnType<typeof drawShell>

type ShellView = {turn: (v: Vec) => Vec; radius: number; kind: ShellKind; inner?: string}

/** How far from the middle holes and cracks end at the side of the ball, in radii. The body may bulge there. */
const BEYOND = 1.25
/** How wide a broken edge looks, as a factor. */
const THICK: Record<ShellKind, number> = {choc: 1, caramel: 0.7, cookie: 1.6}

type Run = readonly (Point & {z: number})[]

export function drawShell(
  pieces: readonly ShellPiece[],
  edges: readonly ShellEdge[],
  {turn, radius, kind, inner = '#FFFCF4'}: ShellView,
) {
  const {base, lit} = SHELLS[kind]
  // Rims are the broken edges of holes, some in the shade and some in the light. Between two holes there is only a
  // seam.
  const paths = {holes: '', chips: '', seams: '', rimShade: '', rimLight: '', rims: ''}
  /** Cracks that have just begun are the thinnest. */
  const cracks: [string, string, string] = ['', '', '']
  const large = ({x, y}: Point) => ({x: x * radius, y: y * radius})
  const runs = (line: readonly Vec[]) => seenRuns(line.map(turn), radius)
  for (const {pts, removed, chips, branches} of pieces) {
    if (removed) {
      const hole = projPoly(pts, turn, BEYOND)
      if (hole.length > 2) paths.holes += closed(hole.map(large))
      continue
    }
    for (const {p, r} of chips) paths.chips += chipPath(turn(p), r, radius)
    for (const branch of branches)
      for (const run of runs(branch))
        run.slice(1).forEach((to, i) => {
          cracks[Math.min(2, i)]! += polyline([run[i]!, to])
        })
  }
  for (const {a, b, pts, cracked} of edges) {
    const [one, other] = [pieces[a]!, pieces[b]!]
    if (!one.removed && !other.removed && !cracked) continue
    for (const run of runs(pts)) {
      const line = polyline(run)
      if (one.removed && other.removed) paths.seams += line
      else if (!one.removed && !other.removed) cracks[2] += line
      else {
        const [hole, kept] = one.removed ? [one, other] : [other, one]
        const [hx, hy] = turn(hole.site)
        const [kx, ky] = turn(kept.site)
        const band = bandOf(run, {x: hx - kx, y: hy - ky}, radius * THICK[kind])
        paths.rimShade += band.shade
        paths.rimLight += band.light
        paths.rims += line
      }
    }
  }
  return {
    ...paths,
    cracks,
    /** Colours: of the soft inside, of broken edges, and beside cracks. */
    inner,
    shade: mix(inner, base, 0.32),
    light: mix(base, lit, 0.5),
    glint: mix(base, lit, 0.6),
  }
}

/** The parts of a line that face the viewer. */
function seenRuns(line: readonly Vec[], radius: number): Run[] {
  const runs: (Point & {z: number})[][] = []
  const at = ([x, y, z]: Vec) => ({x: x * radius, y: y * radius, z})
  /** Where a line passes behind the ball, moved out to where holes end. */
  const limb = (from: Vec, to: Vec) => {
    const [x, y] = limbBetween(from, to)
    const out = BEYOND / Math.hypot(x, y)
    return at([x * out, y * out, 0])
  }
  line.forEach((to, i) => {
    const from = line[i - 1]
    const hidden = !from || from[2] < 0
    if (to[2] < 0) {
      if (!hidden) runs.at(-1)!.push(limb(from, to))
      return
    }
    if (hidden) runs.push(from ? [limb(from, to)] : [])
    runs.at(-1)!.push(at(to))
  })
  return runs.filter(run => run.length > 1)
}

/**
 * The edges of a hole, where the thickness of the shell shows. Those that face the lower right are in the shade, those
 * that face the upper left in the light.
 */
function bandOf(run: Run, hole: Point, size: number) {
  const normals = run.slice(1).map((to, i) => {
    const from = run[i]!
    const [dx, dy] = [to.x - from.x, to.y - from.y]
    const length = Math.hypot(dx, dy) || 1
    const normal = {x: -dy / length, y: dx / length}
    return normal.x * hole.x + normal.y * hole.y < 0 ? {x: -normal.x, y: -normal.y} : normal
  })
  /** A point of the edge, moved towards the hole by as much of the thickness as shows there. */
  const moved = (i: number, side: 1 | -1) => {
    const [a, b] = [normals[Math.max(0, i - 1)]!, normals[Math.min(normals.length - 1, i)]!]
    const sum = {x: a.x + b.x, y: a.y + b.y}
    const length = Math.hypot(sum.x, sum.y)
    const way = length < 0.001 ? a : {x: sum.x / length, y: sum.y / length}
    const miter = length < 0.001 ? 1 : 1 / Math.max(0.5, way.x * a.x + way.y * a.y)
    const facing = side * (way.x + way.y) * Math.SQRT1_2
    const {x, y, z} = run[i]!
    const wide = (side > 0 ? 0.06 : 0.034) * size * smooth(0.05, 0.6, facing) * smooth(0.04, 0.4, z)
    return {x: x + way.x * miter * wide, y: y + way.y * miter * wide, wide}
  }
  const band = {shade: '', light: ''}
  normals.forEach((normal, i) => {
    const side = normal.x + normal.y >= 0 ? 1 : -1
    const [from, to] = [moved(i, side), moved(i + 1, side)]
    if (from.wide < 0.3 && to.wide < 0.3) return
    band[side > 0 ? 'shade' : 'light'] += closed([run[i]!, run[i + 1]!, to, from])
  })
  return band
}

/** A chocolate chip, which looks flatter towards the side of the ball. */
function chipPath([x, y, z]: Vec, r: number, radius: number) {
  if (z < 0.12) return ''
  const angle = (Math.atan2(y, x) * 180) / Math.PI + 90
  const [rx, ry] = [tenth(r * radius), tenth(r * radius * Math.max(0.25, z))]
  const turn = radians(angle)
  const [dx, dy] = [r * radius * Math.cos(turn), r * radius * Math.sin(turn)]
  const arc = (tx: number, ty: number) =>
    `A${rx} ${ry} ${angle.toFixed(0)} 1 0 ${tenth(tx)} ${tenth(ty)}`
  const [cx, cy] = [x * radius, y * radius]
  return `M${tenth(cx - dx)} ${tenth(cy - dy)}${arc(cx + dx, cy + dy)}${arc(cx - dx, cy - dy)}z`
}
