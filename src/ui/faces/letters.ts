import type {XY} from '../../services/points.ts'
import type {Grid} from './Grid.ts'
import {polygon} from './outline.ts'
import type {Piece} from './pieces.ts'

/** The few letters that faces need. Lengths are parts of the font size; heights are measured up from the baseline. */
const LETTERS: Record<string, {width: number; corners: XY[]}> = {
  z: {
    width: 0.56,
    corners: [
      [0.04, 0.55],
      [0.52, 0.55],
      [0.52, 0.41],
      [0.27, 0.15],
      [0.53, 0.15],
      [0.53, 0],
      [0.02, 0],
      [0.02, 0.14],
      [0.27, 0.4],
      [0.04, 0.4],
    ],
  },
  '+': {
    width: 0.54,
    corners: [
      [0.21, 0.61],
      [0.37, 0.61],
      [0.37, 0.43],
      [0.54, 0.43],
      [0.54, 0.28],
      [0.37, 0.28],
      [0.37, 0.1],
      [0.21, 0.1],
      [0.21, 0.28],
      [0.04, 0.28],
      [0.04, 0.43],
      [0.21, 0.43],
    ],
  },
  1: {
    width: 0.38,
    corners: [
      [0.17, 0.72],
      [0.34, 0.72],
      [0.34, 0],
      [0.17, 0],
      [0.17, 0.52],
      [0.02, 0.46],
      [0.02, 0.6],
    ],
  },
}

/** Draws a text by the same hand as the rest. All lengths are in pixels; `size` is the font size. */
export function letters(
  grid: Grid,
  ink: string,
  text: string,
  [left, top]: XY,
  size: number,
  lineHeight: number,
): Piece[] {
  let x = left
  const baseline = top + lineHeight / 2 + size * 0.34
  return [...text].map(letter => {
    const {width, corners} = LETTERS[letter]!
    const outline = polygon(
      corners.map(([cx, cy]) => [x + cx * size, baseline - cy * size, 0.03 * size]),
    )
    x += width * size
    return grid.flat(ink, outline)
  })
}
