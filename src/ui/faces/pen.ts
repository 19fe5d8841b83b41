import type {Grid, Place} from './Grid.ts'
import type {Outline} from './outline.ts'

/** What every part of an officer is drawn with. */
export type Pen = {
  grid: Grid
  ink: string
  fill: string
  cheek: string
  /** Width of mouths and bent eyes, in pixels. */
  line: number
  /** Width of the line around the disc, in pixels. */
  border: number
  /** Hair and hoods are clipped to this. It runs under the middle of the border, so that the edge stays clean. */
  disc: Outline
  blush: boolean
  /** With the details that only a big portrait has room for. */
  full: boolean
}

/** The square of an officer's face. */
export const WHOLE: Place = [0, 0, 64, 64]
