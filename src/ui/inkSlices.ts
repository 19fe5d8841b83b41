/**
 * Lays the pieces of a hand-drawn box out for any size. Corners keep their size. An edge that is too long loses a part
 * of its middle, cut where the line fits together best, and its halves are tilted a little so that the line runs on.
 */
import {getPixelRatio} from '../platform/pixels.ts'
import type {Tone} from '../theme/theme.ts'
import {INK_EDGE_PROFILES} from './inkEdgeProfiles.ts'
import {INK_KINDS, type InkKind, type InkPart, inkPath} from './inkKinds.ts'

/** How far the pictures reach beyond the box. */
const BLEED = 8
/** A smaller step in the line isn't seen. */
const LEAST_GAP = 0.05

const PROFILES: Partial<Record<InkKind, Record<Tone, Record<string, number[]>>>> = INK_EDGE_PROFILES

/** What an SVG `image` takes; 0, 0 is the box's own corner. */
type Slice = {
  name: string
  href: string
  x: number
  y: number
  width: number
  height: number
  /** Cut halves show one end of the picture at its own size; everything else is stretched. */
  preserveAspectRatio: 'none' | 'xMinYMin slice' | 'xMaxYMax slice'
  transform?: string
  /** With any other value, long pieces appear a frame late. */
  decoding: 'sync'
}

type Section = 'start' | 'middle' | 'end' | 'whole'

/** In drawing order: ends and corners lie over what runs between them. */
const NINE: [piece: string, across: Section, down: Section][] = [
  ['c', 'middle', 'middle'],
  ['t', 'middle', 'start'],
  ['b', 'middle', 'end'],
  ['l', 'start', 'middle'],
  ['r', 'end', 'middle'],
  ['tl', 'start', 'start'],
  ['tr', 'end', 'start'],
  ['bl', 'start', 'end'],
  ['br', 'end', 'end'],
]
const THREE: typeof NINE = [
  ['m', 'middle', 'whole'],
  ['l', 'start', 'whole'],
  ['r', 'end', 'whole'],
]

/** In drawing order. */
export function inkSlices(
  kind: InkKind,
  tone: Tone,
  part: InkPart,
  {width, height}: {width: number; height: number},
): Slice[] {
  const {w, h, cap, nine} = INK_KINDS[kind]
  return (nine ? NINE : THREE).flatMap(([piece, across, down]) => {
    if (piece === 'c' && part === 'line') return []
    const [x, right] = ends(across, width, cap)
    const [y, bottom] = ends(down, height, cap)
    const whole: Slice = {
      name: piece,
      href: `${inkPath(kind, tone, part)}${piece}.png`,
      x,
      y,
      width: right - x,
      height: bottom - y,
      preserveAspectRatio: 'none',
      decoding: 'sync',
    }
    if (whole.width <= 0 || whole.height <= 0) return []
    const profile = part === 'line' ? PROFILES[kind]?.[tone][piece] : undefined
    if (nine && across === 'middle' && down !== 'middle')
      return cutEdge(whole, 'lying', w - 2 * cap, profile)
    if (nine && down === 'middle' && across !== 'middle')
      return cutEdge(whole, 'standing', h - 2 * cap, profile)
    return [whole]
  })
}

/** Pieces overlap by one pixel. With less, a tilted box would show gaps; with more, dark stripes. */
const lap = () => 1 / getPixelRatio()

function ends(place: Section, length: number, cap: number): [from: number, to: number] {
  if (place === 'start') return [-BLEED, cap]
  if (place === 'end') return [length - cap, length + BLEED]
  return place === 'middle' ? [cap - lap(), length - cap + lap()] : [-BLEED, length + BLEED]
}

/** `native` is the length at which the edge was drawn. */
function cutEdge(
  edge: Slice,
  way: 'lying' | 'standing',
  native: number,
  profile?: readonly number[],
): Slice[] {
  const lying = way === 'lying'
  const [start, length] = lying ? [edge.x, edge.width] : [edge.y, edge.height]
  if (length >= native) return [edge]
  const {at, gap} = profile
    ? matchCut(profile, native, length)
    : {at: Math.round(length / 2), gap: 0}
  const lean = Math.abs(gap) < LEAST_GAP ? 0 : -gap / length
  const [cut, end] = [start + at, start + length]
  const place = (from: number, to: number) =>
    lying ? {x: from, width: to - from} : {y: from, height: to - from}
  const leanAbout = (point: number) =>
    lying ? `matrix(1 ${lean} 0 1 0 ${-lean * point})` : `matrix(1 0 ${lean} 1 ${-lean * point} 0)`
  return [
    {
      ...edge,
      ...place(start, cut + lap()),
      name: `${edge.name}1`,
      transform: leanAbout(start),
      preserveAspectRatio: 'xMinYMin slice',
    },
    {
      ...edge,
      ...place(cut, end),
      name: `${edge.name}2`,
      transform: leanAbout(end),
      preserveAspectRatio: 'xMaxYMax slice',
    },
  ]
}

/**
 * Returns where to cut an edge of `native` units that has to be `length` long. `profile` says where its line runs, in
 * tenths of a unit; `gap` is how far the line's ends then miss each other, in units.
 */
export function matchCut(profile: readonly number[], native: number, length: number) {
  const lineAt = (place: number) =>
    profile[Math.min(profile.length - 1, Math.max(0, Math.floor(place)))]! / 10
  const cutAt = (at: number) => ({at, gap: lineAt(at - 1) - lineAt(native - length + at)})
  const middle = Math.round(length / 2)
  let best = cutAt(middle)
  for (let at = 2; at <= Math.floor(length) - 2; at++) {
    const cut = cutAt(at)
    const gain = Math.abs(best.gap) - Math.abs(cut.gap)
    const nearer = Math.abs(at - middle) < Math.abs(best.at - middle)
    if (gain > 0.02 || (gain >= -0.02 && nearer)) best = cut
  }
  return best
}
