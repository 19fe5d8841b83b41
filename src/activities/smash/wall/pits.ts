/**
 * The pictures of dents: a few pits, and a few bands that join two of them, small and big. They are side by side on
 * sheets, each of which has one layer of all pictures of a size. The pictures are drawn from the outlines in this file.
 */
import type {Crater} from './craters.ts'

export type PitSize = 'small' | 'big'

/** From the back to the front. */
export const PIT_LAYERS = ['lip', 'rim', 'fill', 'floor'] as const
export type PitLayer = (typeof PIT_LAYERS)[number]

/** Paths under `assets/`. */
export const WALL_PIT_SHEET: Record<PitSize, Record<PitLayer, string>> = {
  small: {
    lip: 'room/wall/pit-lip.png',
    rim: 'room/wall/pit-rim.png',
    fill: 'room/wall/pit-fill.png',
    floor: 'room/wall/pit-floor.png',
  },
  big: {
    lip: 'room/wall/pit-big-lip.png',
    rim: 'room/wall/pit-big-rim.png',
    fill: 'room/wall/pit-big-fill.png',
    floor: 'room/wall/pit-big-floor.png',
  },
}

type Size = {w: number; h: number}

/** In units of the room. Pits are in the upper row of a sheet, bands in the lower one. */
type PitGeometry = {
  sheet: Size
  PITS: number
  /** Half the width of a pit in its cell. Its height is less, as with all dents. */
  PIT_R: number
  PIT_CELL: Size
  BANDS: number
  /** Half the width of a band, which is as long as its cell. */
  BAND_H: number
  BAND_CELL: Size
}

export const WALL_PIT_GEO: Record<PitSize, PitGeometry> = {
  small: {
    sheet: {w: 384, h: 106},
    PITS: 6,
    PIT_R: 30,
    PIT_CELL: {w: 64, h: 54},
    BANDS: 3,
    BAND_H: 22,
    BAND_CELL: {w: 64, h: 52},
  },
  big: {
    sheet: {w: 272, h: 218},
    PITS: 2,
    PIT_R: 64,
    PIT_CELL: {w: 136, h: 110},
    BANDS: 2,
    BAND_H: 48,
    BAND_CELL: {w: 96, h: 108},
  },
}

/** The points of a pit with a radius of 1, clockwise from the right. */
type PitOutline = readonly (readonly [x: number, y: number])[]
/** How far a band reaches above and below its middle line, from its start to its end. 1 is half its width. */
type BandProfile = {top: readonly number[]; bottom: readonly number[]}

type PitShapes = {pits: readonly PitOutline[]; bands: readonly BandProfile[]}

/** Small pictures may be enlarged a little. Anything larger uses the big ones. */
const pitSize = (r: number): PitSize => (r > 1.2 * WALL_PIT_GEO.small.PIT_R ? 'big' : 'small')
const bandSize = (half: number): PitSize =>
  half > 1.1 * WALL_PIT_GEO.small.BAND_H ? 'big' : 'small'

/** Which picture a dent has. There are only a few big ones, so these are mirrored, too. */
export function pitOf({r, look}: Pick<Crater, 'r' | 'look'>) {
  const size = pitSize(r)
  const {PITS} = WALL_PIT_GEO[size]
  const mirrored = size === 'big' && Math.floor(look / PITS) % 2 === 1
  return {size, cell: look % PITS, mirrored}
}

export function bandOf(half: number, look: number) {
  const size = bandSize(half)
  return {size, cell: look % WALL_PIT_GEO[size].BANDS}
}

const outline = (points: string): PitOutline =>
  points.split(' ').map(point => point.split(',').map(Number) as [number, number])

export const WALL_PIT_SHAPES: Record<PitSize, PitShapes> = {
  small: {
    pits: [
      outline(
        '0.862,-0.058 0.792,0.383 0.49,0.911 -0.019,1.005 -0.467,0.75 -0.684,0.457 -0.92,-0.023 -0.801,-0.535 -0.446,-0.793 0.055,-1.032 0.474,-0.811 0.814,-0.517',
      ),
      outline(
        '0.86,-0.042 0.788,0.428 0.399,0.754 -0.043,0.919 -0.464,0.781 -0.871,0.476 -0.886,-0.046 -0.826,-0.454 -0.456,-0.787 -0.017,-0.958 0.414,-0.805 0.878,-0.549',
      ),
      outline(
        '0.888,0.021 0.873,0.542 0.417,0.772 0.039,0.843 -0.397,0.774 -0.875,0.499 -0.919,-0.032 -0.799,-0.525 -0.443,-0.829 0.012,-0.951 0.415,-0.738 0.834,-0.51',
      ),
      outline(
        '0.833,0.009 0.909,0.465 0.425,0.799 -0.01,0.887 -0.439,0.713 -0.806,0.489 -0.857,-0.009 -0.825,-0.493 -0.454,-0.857 -0.042,-1.005 0.47,-0.732 0.794,-0.435',
      ),
      outline(
        '0.879,-0.043 0.849,0.446 0.463,0.709 -0.007,0.92 -0.463,0.822 -0.843,0.473 -0.815,0.015 -0.847,-0.432 -0.445,-0.865 -0.025,-1.013 0.475,-0.768 0.812,-0.523',
      ),
      outline(
        '0.92,0.051 0.872,0.464 0.434,0.696 -0.008,0.847 -0.468,0.743 -0.866,0.476 -0.873,0.015 -0.833,-0.544 -0.432,-0.845 0.003,-0.932 0.444,-0.696 0.831,-0.488',
      ),
    ],
    bands: [
      {
        top: [0.919, 0.73, 0.67, 0.833, 0.805, 0.844],
        bottom: [1.091, 0.835, 0.777, 0.795, 0.877, 0.816],
      },
      {
        top: [0.861, 0.781, 0.846, 0.765, 0.793, 0.797],
        bottom: [0.802, 0.794, 0.98, 0.947, 0.881, 0.973],
      },
      {
        top: [0.802, 0.949, 0.993, 0.97, 0.803, 0.883],
        bottom: [0.803, 0.899, 0.879, 0.964, 0.945, 0.742],
      },
    ],
  },
  big: {
    pits: [
      outline(
        '0.939,0.013 0.948,0.306 0.783,0.502 0.624,0.682 0.369,0.815 0.132,0.94 -0.14,0.879 -0.372,0.865 -0.609,0.708 -0.805,0.495 -0.846,0.222 -0.948,0.005 -0.864,-0.272 -0.772,-0.52 -0.587,-0.719 -0.418,-0.912 -0.115,-0.906 0.147,-0.927 0.379,-0.809 0.591,-0.696 0.705,-0.473 0.928,-0.279',
      ),
      outline(
        '1.008,-0.015 0.918,0.245 0.842,0.538 0.613,0.704 0.383,0.819 0.118,0.836 -0.121,0.94 -0.391,0.797 -0.595,0.69 -0.773,0.495 -0.925,0.301 -0.887,0.021 -0.936,-0.3 -0.811,-0.525 -0.645,-0.748 -0.388,-0.819 -0.105,-0.939 0.124,-0.852 0.332,-0.788 0.569,-0.635 0.813,-0.523 0.897,-0.287',
      ),
    ],
    bands: [
      {
        top: [0.875, 0.781, 0.891, 0.772, 0.91, 0.859, 0.845, 0.929, 0.937, 0.844],
        bottom: [0.909, 0.724, 0.898, 0.848, 0.771, 0.788, 0.916, 0.846, 0.808, 0.818],
      },
      {
        top: [0.948, 0.91, 0.946, 0.788, 0.824, 0.745, 0.929, 0.851, 0.783, 0.787],
        bottom: [1.02, 0.725, 0.847, 0.879, 0.866, 0.808, 0.881, 0.797, 0.808, 0.733],
      },
    ],
  },
}
