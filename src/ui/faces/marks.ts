import {radians} from '../../services/points.ts'
import {dutyFaceColors} from './dutyFaceColors.ts'
import type {Place} from './Grid.ts'
import {letters} from './letters.ts'
import {hook, polygon} from './outline.ts'
import type {Pen} from './pen.ts'
import {mapPieces, type Piece} from './pieces.ts'

/** What floats around a face. */
export type DutyMark = 'burst' | 'anger' | 'halo' | 'zz' | 'sparkle'

const MARKS: Record<DutyMark, (pen: Pen, burstColor: string) => Piece[]> = {
  burst: ({grid}, color) =>
    [-62, -38, -14].map((angle, i) => {
      const turn = radians(angle)
      const length = i === 1 ? 11 : 9.2
      const [x, y] = [32 + 40 * Math.cos(turn), 32 + 40 * Math.sin(turn)]
      return grid.fill(color, [x - length / 2, y - 1.9, length, 3.8], 1.9, angle)
    }),
  // A swollen vein: four bends whose corners point at (4, 4).
  anger({grid}) {
    const line = grid.line(1.3, 3.4)
    const bend = grid.flat(
      dutyFaceColors.anger,
      hook(grid.rect([-5.8, -5.8, 8.6, 8.6]), grid.px(4.6), line),
    )
    const [x, y] = [grid.px(4), grid.px(4)]
    return [
      [1, 1],
      [-1, 1],
      [1, -1],
      [-1, -1],
    ].flatMap(([sx, sy]) => mapPieces([bend], p => [x + sx! * (p[0] - x), y + sy! * (p[1] - y)]))
  },
  halo({grid}) {
    const place: Place = [42, -7.5, 19, 7.6]
    const ring = grid.ring(dutyFaceColors.halo, grid.line(1.2, 2.4), place, 9.5)
    return [grid.turned(ring, place, -14)]
  },
  zz({grid, ink}) {
    const letter = (left: number, top: number, size: number) =>
      letters(grid, ink, 'z', [grid.px(left), grid.px(top)], size, size + grid.ratio)
    return [...letter(50, -8, grid.line(6, 11)), ...letter(58, -17, grid.line(7, 15))]
  },
  sparkle({grid}) {
    const {left, top, width} = grid.rect([-6.3, -3.5, 15, 15])
    const [half, round] = [width / 2, grid.px(1)]
    const [x, y] = [left + half, top + half]
    const diamond = grid.flat(
      dutyFaceColors.sparkle,
      polygon([
        [x, y - half, round],
        [x + half, y, round],
        [x, y + half, round],
        [x - half, y, round],
      ]),
    )
    return [
      ...mapPieces([diamond], p => [x + 0.34 * (p[0] - x), p[1]]),
      ...mapPieces([diamond], p => [p[0], y + 0.34 * (p[1] - y)]),
    ]
  },
}

export const drawMark = (mark: DutyMark, pen: Pen, burstColor: string): Piece[] =>
  MARKS[mark]?.(pen, burstColor) ?? []
