/**
 * The tape round the toy as SVG paths, in coordinates from the toy's middle. The part of a ring behind the toy isn't
 * drawn.
 */
import {tenth} from '../../../services/pathText.ts'
import {
  across,
  cross,
  dot,
  minus,
  norm,
  type Point,
  plus,
  radians,
  rot,
} from '../../../services/points.ts'
import {type Ball, onStage, TURN, type Vec} from '../body/ball.ts'
import {
  pullStrength,
  ringArc,
  ringDir,
  ringFree,
  ringPt,
  ringTailGeom,
  rootPsi,
  turnOf,
  type Winding,
} from './ringGeometry.ts'

/** Angle between two points of a line. */
const STEP = TURN / 60
/** Width of an ink line. */
export const INK = 2

const line = (points: readonly Point[]) => {
  let d = ''
  for (const {x, y} of points) d += `${d ? 'L' : 'M'}${tenth(x)} ${tenth(y)}`
  return d
}

/** Where a point appears. One behind the toy is moved to its edge. */
function visible([x, y, z]: Vec, {rx, ry}: Ball): Point {
  const far = z < 0 ? Math.hypot(x, y) || 1 : 1
  return {x: (x / far) * rx, y: (y / far) * ry}
}

/** Lines along the band, at these distances from its middle, for each stretch that faces the viewer. */
function linesOf(label: Winding, body: Ball, offsets: readonly number[]) {
  const [at, beside] = [ringPt(label, body), ringPt(label, body, true)]
  const shifts = offsets.map(far => [Math.cos(far / body.rx), Math.sin(far / body.rx)] as const)
  const [from, to] = ringArc(label)
  // A ring without a loose end begins behind the toy, so that its front isn't cut in two.
  const start = label.liftEnd ? from : from - turnOf(label, body)
  const count = Math.max(6, Math.ceil((to - from) / STEP))
  const widest = label.h / 2 / body.rx
  const found: Point[][][] = []
  let open: Point[][] | undefined
  let before: Vec[] | undefined
  for (let i = 0; i <= count; i++) {
    const angle = start + ((to - from) * i) / count
    const p = at(angle)
    if (p[2] < -widest - 0.2) {
      open = before = undefined
      continue
    }
    const m = beside(angle)
    const points = shifts.map(
      ([cos, sin]): Vec => [
        p[0] * cos + m[0] * sin,
        p[1] * cos + m[1] * sin,
        p[2] * cos + m[2] * sin,
      ],
    )
    const shows = Math.abs(m[2]) * widest + p[2] > 0
    if (shows && !open) {
      open = shifts.map(() => [])
      found.push(open)
      if (before) add(open, before)
    }
    if (open) add(open, points)
    if (!shows) open = undefined
    before = points
  }
  return found

  function add(lines: Point[][], points: readonly Vec[]) {
    for (const [i, p] of points.entries()) lines[i]!.push(visible(p, body))
  }
}

type RingPaths = {fill: string; marks: string; edges: string}

/**
 * All of a ring but its words. The cut ends of the band get an ink line too, the loose one only while it lies flat on
 * the toy.
 */
export function ringPaths(label: Winding, body: Ball, striped: boolean, endLiesFlat: boolean) {
  const {h} = label
  const edge = (h - INK) / 2
  const marks = striped ? [-0.36, -0.27, 0.27, 0.36] : [-0.3, -0.17]
  const offsets = [-edge, edge, ...marks.map(part => part * h)]
  const paths: RingPaths = {fill: '', marks: '', edges: endsOf(label, body, endLiesFlat)}
  const strip = (a: Point[], b: Point[]) => `${line([...a, ...[...b].reverse()])}z`
  for (const lines of linesOf(label, body, offsets)) {
    paths.fill += strip(lines[0]!, lines[1]!)
    paths.edges += line(lines[0]!) + line(lines[1]!)
    for (let i = 2; i < lines.length; i += 2) paths.marks += strip(lines[i]!, lines[i + 1]!)
  }
  return paths
}

function endsOf(label: Winding, body: Ball, endLiesFlat: boolean) {
  // Nothing is cut yet: both ends meet.
  if (!label.liftEnd || label.unw < 0.01) return ''
  const [at, beside] = [ringPt(label, body), ringPt(label, body, true)]
  const half = (label.h - INK) / 2 / body.rx
  const fixed = label.lam0 - ringDir(label) * TURN
  let d = ''
  for (const angle of endLiesFlat ? [ringFree(label), fixed] : [fixed]) {
    const [p, m] = [at(angle), beside(angle)]
    if (p[2] <= 0.1) continue
    const [a, b] = [-half, half].map(far => ({
      x: (p[0] + m[0] * far) * body.rx,
      y: (p[1] + m[1] * far) * body.ry,
    }))
    d += line([a!, b!])
  }
  return d
}

/** Where a ring's word appears, up to four times: how it is turned and narrowed there, and how clearly it is seen. */
export function wordPlaces(label: Winding, body: Ball) {
  const at = ringPt(label, body)
  const [from, to] = ringArc(label)
  return [0, 1, 2, 3].map(quarter => {
    let angle = (quarter * TURN) / 4
    while (angle > to) angle -= TURN
    while (angle < from) angle += TURN
    const p = at(angle)
    if (angle < from + 0.35 || angle > to - 0.35 || p[2] < 0.3) return undefined
    const [a, b] = [at(angle - 0.02), at(angle + 0.02)]
    const [dx, dy] = [(b[0] - a[0]) * body.rx, (b[1] - a[1]) * body.ry]
    const whole = Math.hypot(b[0] - a[0], b[1] - a[1], b[2] - a[2]) * body.rx
    return {
      ...onStage(p, body),
      turn: Math.atan2(dy, dx),
      narrow: Math.max(0.05, Math.hypot(dx, dy) / whole),
      opacity: Math.min(1, (p[2] - 0.3) * 4),
    }
  })
}

// The loose end

type TailPaths = {
  /** It hangs behind the toy. */
  behind: boolean
  /** The band as it leaves the toy, with its ink outline and without, and its shine or its stripes. */
  ink: string
  band: string
  marks: string
  /**
   * If the band is folded back over itself: the part up to the crease, and the flap beyond it, which shows its
   * underside.
   */
  end: string
  flap: string
}

const NOTHING = {ink: '', band: '', marks: '', end: '', flap: ''}

/** The tape folds when it is pulled backwards by more than this angle. */
const FOLDS = radians(100)
const BEYOND_FINGER = 7

/** Returns nothing while the end is hidden, or lies flat. */
export function tailPaths(
  label: Winding,
  body: Ball,
  pull: Point | undefined,
  lift: number,
  striped: boolean,
): TailPaths | undefined {
  const tail = ringTailGeom(label, body)
  if (!tail.vis || lift < 0.02) return
  const {e: E, out, dir, len} = tail
  const to = pull ?? plus(E, dir, len * lift)
  const way = Math.hypot(to.x - E.x, to.y - E.y)
  const u = way > 0.001 ? {x: (to.x - E.x) / way, y: (to.y - E.y) / way} : out
  const long = Math.max(label.h / 2, way + (pull ? BEYOND_FINGER : 0))
  const inside = pull && (pull.x / body.rx) ** 2 + (pull.y / body.ry) ** 2 < 0.9
  const before =
    label.wind > 0 ||
    Math.cos(rootPsi(label, body)) > 0.05 ||
    (pull && (pullStrength(tail, pull).c < -0.35 || inside))
  if (!before) {
    const root = plus(E, out, -(label.h / 2 + 2))
    return {
      ...NOTHING,
      behind: true,
      ink: line([root, plus(E, u, long)]),
      band: line([root, plus(E, u, long - INK)]),
    }
  }
  const a = arrival(label, body, E, out)
  const turn = Math.atan2(cross(a, u), dot(a, u))
  if (a !== out && Math.abs(turn) > FOLDS) return folded(E, a, to, turn, label.h / 2)
  const start = a === out ? E : plus(E, a, -5)
  const end = plus(E, u, long - INK)
  const side = ringDir(label) > 0 ? 1 : -1
  const marks = striped ? [-0.315, 0.315] : [-0.24 * side]
  return {
    ...NOTHING,
    behind: false,
    // The ink begins a little later than the colour, or it would show as a line across the band.
    ink: line([plus(start, a, 0.8), E, plus(E, u, long)]),
    band: line([start, E, end]),
    marks: marks.map(at => beside([start, E, end], at * label.h)).join(''),
  }
}

/**
 * The direction in which the band reaches its loose end. If it comes from behind the toy, that is straight outwards.
 */
function arrival(label: Winding, body: Ball, E: Point, out: Point) {
  const at = ringPt(label, body)
  const free = ringFree(label)
  const dir = ringDir(label)
  if (at(free - 0.12 * dir)[2] < 0) return out
  const before = onStage(at(free - 0.4 * dir), body)
  return norm({x: E.x - before.x, y: E.y - before.y})
}

/**
 * A line parallel to a bent one, `far` to its side. Inside a sharp bend it begins only at the bend, or it would double
 * back on itself.
 */
function beside([a, b, c]: [Point, Point, Point], far: number) {
  const second = across(norm(minus(c, b)))
  const first = a === b ? second : across(norm(minus(b, a)))
  const middle = norm(plus(first, second))
  const mitre = far / Math.max(0.4, dot(middle, first))
  const begin = plus(a, first, far)
  const bend = plus(b, middle, mitre)
  const rest = [bend, plus(c, second, far)]
  return line(dot(minus(bend, begin), minus(b, a)) < 0 ? rest : [begin, ...rest])
}

/** The band when it is folded at a crease, so that its underside shows. */
function folded(E: Point, a: Point, to: Point, turn: number, r: number): TailPaths {
  const side = turn < 0 ? -1 : 1
  const pivot = plus(E, across(a), -side * r)
  const half = Math.max(Math.PI * (50 / 180), Math.min(Math.PI / 2, Math.abs(turn) / 2))
  const crease = rot(side * half, a)
  const other = plus(pivot, crease, (2 * r) / Math.sin(half))
  const middle = plus(pivot, crease, r / Math.sin(half))
  const long = Math.max(3.6 * r, Math.hypot(to.x - middle.x, to.y - middle.y) + BEYOND_FINGER)
  const u = rot(2 * side * half, a)
  const ends = [plus(pivot, u, long), plus(other, u, long)]
  return {
    ...NOTHING,
    behind: false,
    end: line([plus(pivot, a, -r), pivot, other, plus(other, a, -r)]),
    flap: `${line([pivot, other, ends[1]!, ends[0]!])}z`,
  }
}
