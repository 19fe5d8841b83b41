/*
 * Draws the two hairstyles from discs and bars in the ink of the face. What has to follow the edge
 * of the face is cut with the pen's `disc`, so its shapes can be far larger than the face and
 * still end there. The first is part of an expression, while `drawDuty` adds the second after the
 * gear.
 */
import {radians} from '../../services/points.ts'
import {colors} from '../../theme/theme.ts'
import type {Place} from './Grid.ts'
import type {Pen} from './pen.ts'
import type {Piece} from './pieces.ts'

/** A fringe that sweeps over the brow and down the left side. */
export const coolHair = ({grid, ink, disc}: Pen): Piece => ({
  within: [disc],
  pieces: [grid.disc(ink, -128.2, -179.7, 212.3), grid.disc(ink, -146.2, -82.2, 164.4)],
})

/** Two buns, a fringe, side locks; a jewel, a flower and a tassel. */
export function maidHair({grid, ink, disc}: Pen): Piece[] {
  const {yellow, pink, red} = colors
  const jewel: Place = [28.2, 1, 7.6, 7.6]
  const flower = grid.in([8.3, 4.9, 9.3, 9.3])
  // Zero degrees points straight up. The 2.3 is half a petal, and 2.35 + 2.3 = 4.65 is half the
  // flower, so the petals just fill its place.
  const petals = [0, 72, 144, 216, 288].map(angle => {
    const turn = radians(angle)
    return flower.disc(
      pink,
      4.65 + 2.35 * Math.sin(turn) - 2.3,
      4.65 - 2.35 * Math.cos(turn) - 2.3,
      4.6,
    )
  })
  // The order matters: the fringe covers the lower part of the buns, and the yellow heart the
  // inner ends of the petals.
  return [
    grid.disc(ink, 4.9, -2.4, 17.4),
    grid.disc(ink, 41.7, -2.4, 17.4),
    {
      within: [disc],
      pieces: [
        grid.disc(ink, -7.7, -24.6, 46.4),
        grid.disc(ink, 25.3, -24.6, 46.4),
        grid.fill(ink, [0, 0, 8.7, 39.5], [0, 0, 5, 0]),
        grid.fill(ink, [55.3, 0, 8.7, 39.5], [0, 0, 0, 5]),
      ],
    },
    ...grid.turnedAll(grid.framed(ink, grid.line(0.8, 2), yellow, jewel, 1.5), jewel, 45),
    ...petals,
    flower.disc(yellow, 2.75, 2.75, 3.8),
    grid.fill(red, [56.65, 11.5, 1.2, 5], 0.6, -28),
    ...grid.framed(ink, grid.line(0.5, 1), red, [55.85, 15.3, 5.2, 5.2], 2.6),
    grid.fill(red, [57.1, 20.8, 3.2, 3.4], [1.6, 1.6, 0, 0]),
    grid.fill(red, [56.75, 23.4, 1.1, 5.8], 0.55, 5),
    grid.fill(red, [58.35, 23.4, 1.1, 5.8], 0.55),
    grid.fill(red, [59.95, 23.4, 1.1, 5.8], 0.55, -5),
  ]
}
