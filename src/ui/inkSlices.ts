/**
 * Lays the pieces of a hand-drawn box out for any size. Corners keep their size. An edge that is too long loses a
 * stretch of its middle, where the line meets itself best, and its two halves lean a little so that the ink runs on.
 */
import type {CSSProperties} from 'react'
import {getPixelRatio} from '../platform/screen.ts'
import {INK_EDGE_PROFILES} from './inkEdgeProfiles.ts'
import {INK_KINDS, type InkKind, type InkPart, inkPath} from './inkKinds.ts'
import type {Tone} from './theme.ts'

/** How far the pictures reach beyond the box. */
const BLEED = 8
/** Pieces lap by one pixel: a tilted box would show gaps, and a wider lap a darker rim. */
const lap = () => 1 / getPixelRatio()
/** A smaller step in the line isn't seen. */
const LEAST_GAP = 0.05

const PROFILES: Partial<Record<InkKind, Record<Tone, Record<string, number[]>>>> = INK_EDGE_PROFILES

type Span = 'start' | 'middle' | 'end' | 'whole'

/** In drawing order: ends and corners lie over what runs between them. */
const NINE: [piece: string, across: Span, down: Span][] = [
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

type Size = {width: number; height: number}

type Slice = {name: string; style: CSSProperties}

/** In drawing order. Until the box has a size, edges stretch. */
export function inkSlices(kind: InkKind, tone: Tone, part: InkPart, size?: Size): Slice[] {
  const {w, h, cap, nine} = INK_KINDS[kind]
  const slices: Slice[] = []
  for (const [piece, across, down] of nine ? NINE : THREE) {
    if (piece === 'c' && part === 'line') continue
    const picture = `url(${inkPath(kind, tone, part)}${piece}.png)`
    const place = {
      ...placeIn(across, cap, 'left', 'right', 'width'),
      ...placeIn(down, cap, 'top', 'bottom', 'height'),
    }
    const standing = down === 'middle'
    const native = (standing ? h : w) - 2 * cap
    const length = size ? (standing ? size.height : size.width) - 2 * cap + 2 * lap() : native
    if (nine && piece.length === 1 && piece !== 'c' && length > 0 && length < native) {
      const profile = part === 'line' ? PROFILES[kind]?.[tone][piece] : undefined
      const [first, last] = halves(picture, place, standing, native, length, profile)
      slices.push({name: `${piece}1`, style: first}, {name: `${piece}2`, style: last})
    } else slices.push({name: piece, style: {...place, background: `${picture} 0 0 / 100% 100%`}})
  }
  return slices
}

function placeIn(
  span: Span,
  cap: number,
  start: 'left' | 'top',
  end: 'right' | 'bottom',
  length: 'width' | 'height',
): CSSProperties {
  if (span === 'start') return {[start]: -BLEED, [length]: cap + BLEED}
  if (span === 'end') return {[end]: -BLEED, [length]: cap + BLEED}
  const inset = span === 'middle' ? cap - lap() : -BLEED
  return {[start]: inset, [end]: inset}
}

/** Each half shows its end of the picture at its own size, and leans about that end. */
function halves(
  picture: string,
  place: CSSProperties,
  standing: boolean,
  native: number,
  length: number,
  profile?: readonly number[],
): [first: CSSProperties, last: CSSProperties] {
  const {at, gap} = profile
    ? matchCut(profile, native, length)
    : {at: Math.round(length / 2), gap: 0}
  const lean = Math.abs(gap) < LEAST_GAP ? 0 : -gap / length
  const half = (origin: string, own: CSSProperties): CSSProperties => ({
    ...place,
    ...own,
    background: `${picture} ${origin} / ${standing ? `100% ${native}px` : `${native}px 100%`}`,
    transformOrigin: origin,
    transform: standing ? `matrix(1,0,${lean},1,0,0)` : `matrix(1,${lean},0,1,0,0)`,
  })
  const [first, last] = [at + lap(), length - at]
  return standing
    ? [
        half('0 0', {bottom: undefined, height: first}),
        half('100% 100%', {top: undefined, height: last}),
      ]
    : [
        half('0 0', {right: undefined, width: first}),
        half('100% 100%', {left: undefined, width: last}),
      ]
}

/**
 * Where to cut an edge of `native` units that has to be `length` long. `profile` says where its line runs, in tenths
 * of a unit; `gap` is how far the line's ends then miss each other, in units.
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
