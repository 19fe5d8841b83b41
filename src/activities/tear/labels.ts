/** Labels, and how their corners lift. */
import {clamp} from '../../services/numbers.ts'
import {
  cross,
  distance,
  dot,
  minus,
  norm,
  type Point,
  plus,
  radians,
  rot,
} from '../../services/points.ts'
import {textWidth} from '../../text/fit.ts'
import {KIND, LABEL_WEIGHT, type LabelKind, nextId} from './labelKinds.ts'
import {textLines} from './labelText.ts'
import type {LabelSpec} from './layouts.ts'
import {type GlueResidue, makeResidue} from './residue.ts'

/** What is folded back looks this much shorter. */
export const FS = 0.45

/**
 * A lifted corner or end, seen from the label's middle. All behind the line that crosses `u` at `s` from `C` is
 * folded back over the rest.
 */
export type PeelState = {
  C: Point
  /** From there into the label, and the way it is peeled. */
  n: Point
  u: Point
  s: number
  /** It lifts that much by itself. */
  s0: number
  /** Where it was last heard. */
  tick: number
}

/** Where something lies on the toy, from its middle, and how it is turned. */
export type Place = Point & {a: number}

export type RingLook = 'silver' | 'candy' | 'caution'

export type TearLabel = Place & {
  id: number
  kind: LabelKind
  text: string
  lines: string[]
  fs: number
  w: number
  h: number
  /** Chooses its colour. */
  fillIdx: number
  peel?: PeelState
  /** Clockwise from the top left. */
  liftCorner?: number
  detached: boolean
  /** A finger has it, or another label is about to cover it. */
  busy: boolean
  /** Of clear tape: how often an end was picked at, which one, and how high. */
  pick: number
  pickEnd: 1 | -1
  pickY: number
  slipAt: number
  /** What super glue leaves. */
  glue?: GlueResidue
  /** The loose end of a strip, or the side of the toy where a ring's end was last pinned. */
  liftEnd: -1 | 0 | 1
  /** Velcro creeps back onto the toy. */
  resticks: boolean
  /** Of a ring: how much is unwound, which way it runs, where its end was at first, and how it is wound. */
  unw: number
  ori: 'h' | 'v'
  lam0: number
  wind: 1 | -1
  look: RingLook
}

/** A sticker or corner that nobody has touched yet curls up this far. */
const CURL = {sticker: 8, strong: 7, film: 12}
const STRIP_CURL = 12

const oneLine = (text: string) => text.replaceAll('|', ' ')

/** The largest type, down to `least`, at which the line has room. */
function fitLine(text: string, fs: number, least: number, room: number) {
  let size = fs
  while (size > least && textWidth(text, size, LABEL_WEIGHT) > room) size--
  return size
}

export function makeLabel(
  spec: LabelSpec,
  R: number,
  rng: () => number,
  word: string,
  fillIdx: number,
): TearLabel {
  const {kind, maxW = 0} = spec
  const {padX, padY} = KIND[kind]
  const text = word.replace(/[‘’]/g, "'")
  const fit = textLines(kind, text, maxW * R - 2 * padX)
  const label: TearLabel = {
    id: nextId(),
    kind,
    text,
    lines: fit.lines,
    fs: fit.fs,
    x: spec.x * R,
    y: spec.y * R,
    a: radians(spec.a + (rng() - 0.5) * 5),
    w: fit.tw + 2 * padX,
    h: fit.lines.length * fit.fs * 1.22 + 2 * padY,
    fillIdx,
    detached: false,
    busy: false,
    pick: 0,
    pickEnd: 1,
    pickY: 0,
    slipAt: -Infinity,
    liftEnd: 0,
    resticks: false,
    unw: 0,
    ori: 'h',
    lam0: 0,
    wind: 1,
    look: 'silver',
  }
  if (kind === 'strong') {
    label.w = Math.max(label.w, 0.6 * R)
    label.y += (fit.lines.length - 1) * fit.fs * 0.61
  }
  if (kind === 'clear') {
    label.w = Math.max(fit.tw + 56, 0.62 * R)
    label.h = Math.round(fit.fs * 1.95)
  }
  if (kind === 'film') {
    label.w = maxW * R
    label.h = 0.88 * label.w
    label.fs = fitLine(oneLine(text), 21, 14, label.w - 2 * padX)
  }
  if (kind === 'velcro') {
    label.w = maxW * R
    label.h = 36
    label.fs = fitLine(oneLine(text), 17, 13, label.w - 2 * padX - 22)
  }
  if (kind === 'wrap') {
    label.w = 2 * Math.sqrt(Math.max(0.05, 1 - spec.y ** 2)) * R * 0.99
    label.h = 38
    label.fs = 15
  }
  if (kind === 'film' || kind === 'velcro' || kind === 'wrap') label.lines = [oneLine(text)]
  if (kind === 'velcro') liftEnd(label, rng() < 0.5 ? -1 : 1)
  if (spec.lift !== undefined) {
    const C = corners(label)[spec.lift]!
    const s = kind === 'strong' || kind === 'film' ? CURL[kind] : CURL.sticker
    label.peel = newPeel(C, norm({x: -C.x, y: -C.y}), s)
    label.liftCorner = spec.lift
  }
  if (kind === 'strong') label.glue = makeResidue(label)
  return label
}

export const newPeel = (C: Point, n: Point, s: number): PeelState => ({
  C,
  n,
  u: n,
  s,
  s0: s,
  tick: s,
})

/** Gives a strip or a ring its loose end. */
export function liftEnd(L: TearLabel, end: 1 | -1) {
  L.liftEnd = end
  if (L.kind !== 'wrap') L.peel = newPeel({x: (end * L.w) / 2, y: 0}, {x: -end, y: 0}, STRIP_CURL)
}

export function corners({w, h}: {w: number; h: number}): Point[] {
  const [x, y] = [w / 2, h / 2]
  return [
    {x: -x, y: -y},
    {x, y: -y},
    {x, y},
    {x: -x, y},
  ]
}

/** The lifted tip, as it is seen. */
export const cornerPos = ({C, u, s}: PeelState) => plus(C, u, (1 + FS) * s)

/** Peeled so far, nothing of it sticks any more. */
export const sDetach = (L: TearLabel, {C, u}: PeelState) =>
  Math.max(...corners(L).map(corner => dot(minus(corner, C), u)))

export const toLabel = (place: Place, point: Point) => rot(-place.a, minus(point, place))
export const fromLabel = (place: Place, point: Point) => plus(place, rot(place.a, point))

export const inRect = ({w, h}: {w: number; h: number}, p: Point, margin = 0) =>
  Math.abs(p.x) <= w / 2 + margin && Math.abs(p.y) <= h / 2 + margin

/** Whether the point lies on what is folded back. */
export function flapHit(L: TearLabel, p: Point) {
  if (!L.peel) return false
  const {C, u, s} = L.peel
  const along = dot(minus(p, C), u)
  return along > s && inRect(L, plus(p, u, -(along - s) * (1 + 1 / FS)), 8)
}

/** The corner or edge at which a finger there begins to peel. */
export function nearestGrab(L: TearLabel, p: Point): {C: Point; n: Point} {
  const corner = corners(L).reduce((a, b) => (distance(b, p) < distance(a, p) ? b : a))
  if (distance(corner, p) <= 26) return {C: corner, n: norm({x: -corner.x, y: -corner.y})}
  const [right, bottom] = [L.w / 2, L.h / 2]
  const x = clamp(p.x, -right, right)
  const y = clamp(p.y, -bottom, bottom)
  const edges = [
    {far: p.x + right, C: {x: -right, y}, n: {x: 1, y: 0}},
    {far: right - p.x, C: {x: right, y}, n: {x: -1, y: 0}},
    {far: p.y + bottom, C: {x, y: -bottom}, n: {x: 0, y: 1}},
    {far: bottom - p.y, C: {x, y: bottom}, n: {x: 0, y: -1}},
  ]
  return edges.reduce((a, b) => (b.far < a.far ? b : a))
}

/** `dir`, held within so many degrees of `n`. */
export function clampDir(dir: Point, n: Point, most = 70): Point {
  const limit = radians(most)
  if (dot(dir, n) >= Math.cos(limit)) return dir
  return rot(cross(n, dir) < 0 ? -limit : limit, n)
}
