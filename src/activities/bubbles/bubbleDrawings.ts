/** The inked parts of bubbles and puffers. The views put the colours beneath them. */
import {getDrawing} from '../../ui/faces/Drawing.ts'
import {Grid, type Place} from '../../ui/faces/Grid.ts'
import type {Piece} from '../../ui/faces/pieces.ts'

const LINE = 3
const THIN = 2.5

/** A grid over the whole bubble, on which its size is 1. */
const gridOf = (size: number, ratio: number) => new Grid(1, size, ratio)
const WHOLE: Place = [0, 0, 1, 1]

const draw = (key: string, size: number, pieces: (grid: Grid) => Piece[]) => [
  {drawing: getDrawing(`${key} ${size}`, ratio => pieces(gridOf(size, ratio))), x: 0, y: 0},
]

const ring = (grid: Grid, ink: string) => grid.ring(ink, grid.points(LINE), WHOLE, 0.5)

/** A highlight, as one mark of the brush. */
const shine = (
  grid: Grid,
  color: string,
  place: Place,
  round: number,
  turn: number,
  opacity: number,
) => ({...grid.fill(color, place, round, turn), opacity}) as Piece

const shadow = (grid: Grid, ink: string, right: number, down: number) =>
  grid.from(grid.points(right), grid.points(down)).fill(ink, WHOLE, 0.5)

export const candyShadow = (size: number, ink: string) =>
  draw(`candy shadow ${ink}`, size, grid => [shadow(grid, ink, 4, 5)])

export const candyLayers = (size: number, ink: string, white: string) =>
  draw(`candy ${ink}`, size, grid => [
    shine(grid, white, [0.17, 0.12, 0.3, 0.15], 0.075, -32, 0.7),
    ring(grid, ink),
  ])

export const soapLayers = (size: number, ink: string, white: string) =>
  draw(`soap ${ink}`, size, grid => [
    shine(grid, white, [0.2, 0.16, 0.17, 0.17], 0.085, 0, 0.95),
    shine(grid, white, [0.64, 0.77, 0.22, 0.07], 0.035, -38, 0.75),
    ring(grid, ink),
  ])

const SPIKE: Place = [0.405, -0.095, 0.19, 0.19]

/** The spike that stands straight up. */
export const spikeLayers = (size: number, ink: string, color: string) =>
  draw(`spike ${ink} ${color}`, size, grid =>
    grid.turnedAll(grid.framed(ink, grid.points(THIN), color, SPIKE, 3 / size), SPIKE, 45),
  )

export const tailLayers = (size: number, ink: string, color: string) =>
  draw(`tail ${ink} ${color}`, size, grid =>
    grid.framed(ink, grid.points(THIN), color, [0.92, 0.35, 0.28, 0.3], [0.15, 0.06, 0.06, 0.15]),
  )

type PufferInks = {ink: string; white: string; pink: string}

/** Belly, line, a dark look and a mouth. */
export const pufferLayers = (size: number, {ink, white, pink}: PufferInks) =>
  draw(`puffer ${ink}`, size, grid => {
    const thin = grid.points(THIN)
    return [
      {
        within: [grid.inner(WHOLE, 0.5, grid.points(LINE / 2))],
        pieces: [shine(grid, '#FFFAEB', [0.12, 0.58, 0.76, 0.62], 0.31, 0, 0.85)],
      },
      ring(grid, ink),
      ...grid.framed(ink, thin, white, [0.17, 0.25, 0.21, 0.21], 0.105),
      grid.disc(ink, 0.215, 0.32, 0.085),
      grid.fill(ink, [0.13, 0.205, 0.25, 0.05], 0.025, -16),
      ...grid.framed(ink, thin, pink, [-0.06, 0.47, 0.13, 0.13], 0.065),
    ]
  })

export const bossLayers = (size: number, ink: string, red: string) =>
  draw(`boss ${ink} ${red}`, size, grid => [
    shadow(grid, ink, 6, 7),
    ...grid.framed(ink, grid.points(4), red, WHOLE, 0.5),
  ])
