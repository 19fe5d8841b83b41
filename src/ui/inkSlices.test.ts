import {expect, test} from 'vitest'
import {INK_EDGE_PROFILES} from './inkEdgeProfiles.ts'
import {INK_KINDS} from './inkKinds.ts'
import {inkSlices, matchCut} from './inkSlices.ts'

const KINDS = ['hero', 'card', 'label', 'frame'] as const
const EDGES = ['t', 'b', 'l', 'r'] as const

/** How far the line jumps, in units, where the halves of an edge meet. */
function stepAt(kind: (typeof KINDS)[number], edge: (typeof EDGES)[number], side: number) {
  const {w, h, cap} = INK_KINDS[kind]
  const lying = edge === 't' || edge === 'b'
  const native = (lying ? w : h) - 2 * cap
  const size = lying ? {width: side, height: h} : {width: w, height: side}
  const slices = inkSlices(kind, 'girl', 'line', size)
  const [first, last] = [1, 2].map(half => slices.find(slice => slice.name === edge + half))
  if (!first || !last) return 0
  const lineAt = (slice: typeof first, place: number, onPicture: number) => {
    const [, b, c, , e, f] = slice.transform!.match(/-?[\d.]+(e-\d+)?/g)!.map(Number)
    const moved = lying ? b! * place + f! : c! * place + e!
    return INK_EDGE_PROFILES[kind].girl[edge][Math.floor(onPicture)]! / 10 + moved
  }
  const start = lying ? first.x : first.y
  const cut = lying ? last.x : last.y
  const left = lying ? last.width : last.height
  return Math.abs(lineAt(first, cut, cut - start - 1) - lineAt(last, cut, native - left))
}

test.each(KINDS)('the line of a %s runs on through every cut, at any size', kind => {
  const {w, h, cap} = INK_KINDS[kind]
  for (const edge of EDGES) {
    const full = edge === 't' || edge === 'b' ? w : h
    for (let side = 2 * cap + 4; side <= full + 40; side++)
      expect(stepAt(kind, edge, side), `${edge} at ${side}`).toBeLessThan(0.06)
  }
})

test.each([
  // The line climbs evenly: wherever 8 units are taken out, its ends miss each other by as much.
  ['in the middle when all cuts are equal', Array.from({length: 20}, (_, i) => i), 12, 6, -0.9],
  [
    'where the line meets itself',
    [0, 0, 0, 0, 5, 5, 5, 5, 5, 5, 5, 5, 9, 9, 5, 5, 9, 9, 9, 9],
    12,
    6,
    0,
  ],
])('an edge is cut %s', (_, profile, length, at, gap) => {
  const cut = matchCut(profile, 20, length)
  expect(cut.at).toBe(at)
  expect(cut.gap).toBeCloseTo(gap)
})

test('a box too small for edges is made of its corners', () => {
  const names = inkSlices('card', 'boy', 'line', {width: 50, height: 50}).map(slice => slice.name)
  expect(names).toEqual(['tl', 'tr', 'bl', 'br'])
})
