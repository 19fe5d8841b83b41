import type {Point} from '../../services/points.ts'
import type {SlicePiece} from './flyingPieces.ts'
import type {CutTarget} from './targets.ts'

/** What happens in a round. `strength` runs from 0 to 1. */
export type CutCue =
  | {kind: 'launch'; target: CutTarget}
  /** The board has a new size, and the flights of the targets have been fitted to it. */
  | {kind: 'fit'; targets: readonly CutTarget[]}
  /** A stubborn word withstands a cut. */
  | {kind: 'scar'; target: CutTarget; at: Point; strength: number}
  /** A `quiet` cut isn't the player's: the word falls as the board is cleared. */
  | {
      kind: 'cut'
      target: CutTarget
      pieces: SlicePiece[]
      at: Point
      strength: number
      quiet: boolean
      combo: number
    }
  /** A flying piece is cut in two, or only kicked. */
  | {kind: 'again'; piece: SlicePiece; pieces: SlicePiece[]; strength: number}
  | {kind: 'surprise'; target: CutTarget; at: Point & {tilt: number}; angle: number}
  | {kind: 'tier'; at: number}
  | {kind: 'sweep'; why: 'fever' | 'end' | 'skip'}
  | {kind: 'fever'; on: boolean}
