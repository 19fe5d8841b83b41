/*
 * Checks the pieces that `drawDiruvi` and `drawDuty` return, without painting them. The helpers
 * draw at one pixel to the unit, so that the expected numbers can be read straight from the
 * drawing code. `outlinesOf` then flattens the pieces, by colour if wanted, and the tests count,
 * measure or compare what is left.
 */
import {expect, test} from 'vitest'
import {colors} from '../../theme/theme.ts'
import {type DiruviExpression, type DiruviInput, drawDiruvi, faceForAnger} from './diruvi.ts'
import {type DutyExpression, type DutyInput, drawDuty} from './duty.ts'
import {dutyFaceColors} from './dutyFaceColors.ts'
import type {DutyGear} from './gear.ts'
import {boundsOf, centreOf, type Outline} from './outline.ts'
import type {Piece} from './pieces.ts'

/**
 * Goes into clipped groups, but leaves out the outlines in `within` that do the clipping, as they
 * aren't painted.
 */
const outlinesOf = (pieces: readonly Piece[], color?: string): Outline[] =>
  pieces.flatMap(piece => {
    if ('within' in piece) return outlinesOf(piece.pieces, color)
    return color === undefined || piece.color === color ? piece.outlines : []
  })

/** Drawn with one pixel to the unit of the grid. */
const diruvi = (input: Partial<DiruviInput>) => drawDiruvi({size: 30, ...input}, 1)
const duty = (input: Partial<DutyInput>) => drawDuty({size: 64, ...input}, 1)

/** Whether an outline has this middle and this size, give or take what a hand-drawn line strays. */
const liesAt = (x: number, y: number, across: number) => (outline: Outline) => {
  const bounds = boundsOf(outline)
  const [cx, cy] = centreOf(bounds)
  const off = [cx - x, cy - y, bounds.width - across, bounds.height - across]
  return off.every(each => Math.abs(each) <= 0.6)
}

// The expected middles follow from corner and diameter: the mascot's eye starts at 10 and is 4
// across, so its middle is at 12; the officer's is at 25.6 + 8 / 2 = 29.6.
test('eyes sit where they belong', () => {
  const mascot = outlinesOf(diruvi({expression: 'flat'}), colors.ink)
  expect([10, 20].map(x => mascot.filter(liesAt(x, 12, 4)).length)).toEqual([1, 1])
  const officer = outlinesOf(duty({expression: 'duty'}), colors.ink)
  expect([19.8, 44.2].map(x => officer.filter(liesAt(x, 29.6, 8)).length)).toEqual([1, 1])
})

// With a border the disc is two pieces, without one it is a single piece, and `features` drops
// these. Only whether `border` is 0 matters: the 4 stands for the border that an officer has by
// default.
test('a line around the disc doesn’t move the features', () => {
  const features = (pieces: Piece[], border: number) => pieces.slice(border ? 2 : 1)
  expect(features(diruvi({expression: 'fret', outline: 4}), 4)).toEqual(
    features(diruvi({expression: 'fret'}), 0),
  )
  expect(features(duty({expression: 'zip', outline: 2}), 2)).toEqual(
    features(duty({expression: 'zip'}), 4),
  )
  expect(duty({expression: 'zip', bare: true})).toEqual(features(duty({expression: 'zip'}), 4))
})

test('an unknown face is a plain disc', () => {
  // The mascot has no line by default, so it needs an `outline` to give two pieces like the
  // officer.
  expect(diruvi({expression: 'smug' as DiruviExpression, outline: 2})).toHaveLength(2)
  expect(duty({expression: 'smug' as DutyExpression})).toHaveLength(2)
})

// Has both sides of each limit. `undefined` becomes 0 by default, while `NaN` fails every
// comparison and so falls through to the calm face.
test.each([
  [100, 'boom', colors.red],
  [90, 'boom', colors.red],
  [89, 'mad', colors.orange],
  [60, 'mad', colors.orange],
  [59, 'flat', colors.yellow],
  [30, 'flat', colors.yellow],
  [29, 'smile', colors.white],
  [undefined, 'smile', colors.white],
  [Number.NaN, 'smile', colors.white],
])('the face for an anger of %s', (score, expression, fill) => {
  expect(faceForAnger(score)).toEqual({expression, fill})
})

test('cheeks can be hidden on every face, even on the television', () => {
  const cheeks = (input: Partial<DutyInput>) => outlinesOf(duty(input), dutyFaceColors.cheek).length
  // The television is drawn without an expression, so the two cheeks found there are its own.
  for (const input of [{expression: 'duty'}, {expression: 'cool'}, {gear: 'tv'}] as const) {
    expect(cheeks(input)).toBe(2)
    expect(cheeks({...input, blush: false})).toBe(0)
  }
})

// A new kind of gear has to be added to this list by hand; the type only rejects names that don't
// exist.
test('only three kinds of gear have more to show on a big portrait', () => {
  const gears: DutyGear[] = [
    'ninja',
    'bubble',
    'hammer',
    'woodfish',
    'bin',
    'tv',
    'magnifier',
    'squeeze',
    'peel',
    'sticky',
  ]
  const richer = gears.filter(gear => {
    const [plain, full] = [false, true].map(full => outlinesOf(duty({gear, full})).length)
    return full! > plain!
  })
  expect(richer).toEqual(['woodfish', 'squeeze', 'peel'])
})

// At size 4 a unit is a sixteenth of a pixel, where lengths come close to nothing. Flattening
// leaves the bare numbers of the outlines, and a single `NaN` or infinity among them fails the
// test.
test('no face breaks at any size', () => {
  for (const size of [4, 11, 24, 200])
    for (const gear of ['bubble', 'hammer', 'sticky', 'tv', undefined] as const) {
      const pieces = drawDuty({size, gear, expression: 'maid', marks: ['zz', 'halo']}, 1)
      expect(outlinesOf(pieces).flat(2).every(Number.isFinite)).toBe(true)
    }
})
