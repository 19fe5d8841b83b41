/** The inked parts of the bin. The views put the colours beneath them. */
import type {Size} from '../../services/points.ts'
import {Grid} from '../../ui/faces/Grid.ts'
import type {Piece} from '../../ui/faces/pieces.ts'
import {BALL} from './cardSize.ts'
import {creaseLayers, onlyLayer, sheetLayers} from './paperDrawings.ts'

const LINE = 3

const draw = (key: string, width: number, pieces: (grid: Grid) => Piece[]) =>
  onlyLayer(`bin ${key}`, {width, height: width}, ratio => pieces(new Grid(width, width, ratio)))

/** The line round a box. */
export const ringLayers = (
  {width, height}: Size,
  round: readonly [number, number, number, number],
  ink: string,
) =>
  draw(`${height} ${ink}`, width, grid => [
    grid.ring(ink, grid.points(LINE), [0, 0, width, height], round),
  ])

/** A thought that lies in the bin. */
export function wadLayers(across: number, ink: string, white: string) {
  const size = {width: across, height: across}
  return [...sheetLayers(BALL, size, ink, white), ...creaseLayers(BALL, size, ink)]
}

/** The sticking plaster on the bin. It has had worse days. */
export const plasterLayers = (across: number, ink: string) =>
  draw(`plaster ${ink}`, across, grid => [
    ...grid.framed(ink, grid.points(1.8), '#FFD9B8', [0, 0, across, across * 0.42], across * 0.2),
    grid.fill('#F5B98F', [across * 0.34, across * 0.07, across * 0.32, across * 0.28], 1.5),
    ...[0.42, 0.54].flatMap(x =>
      [0.13, 0.23].map(y => grid.disc(ink, across * x, across * y, across * 0.045)),
    ),
  ])
