/** What faces are made of: flat pieces of one colour, laid over each other. */
import type {XY} from '../../services/points.ts'
import type {Outline} from './outline.ts'

/** An outline that runs the other way round, inside another one, is a hole. */
type Flat = {color: string; outlines: readonly Outline[]; opacity?: number}
type Cut = {within: readonly Outline[]; pieces: readonly Piece[]}
export type Piece = Flat | Cut

export const mapOutline = (outline: Outline, move: (point: XY) => XY): Outline => outline.map(move)

/** Reverses an outline, which makes it a hole in the one around it. */
export const asHole = (outline: Outline): Outline => [...outline].reverse()

export const mapPieces = (pieces: readonly Piece[], move: (point: XY) => XY): Piece[] =>
  pieces.map(piece =>
    'within' in piece
      ? {
          within: piece.within.map(outline => mapOutline(outline, move)),
          pieces: mapPieces(piece.pieces, move),
        }
      : {...piece, outlines: piece.outlines.map(outline => mapOutline(outline, move))},
  )

/** Makes one piece of neighbours with the same colour, so that there is less to paint. */
export function merge(pieces: readonly Piece[]): Piece[] {
  const merged: Piece[] = []
  for (const piece of pieces) {
    const last = merged.at(-1)
    if ('within' in piece) merged.push({...piece, pieces: merge(piece.pieces)})
    else if (
      last &&
      'color' in last &&
      last.color === piece.color &&
      last.opacity === piece.opacity
    )
      merged[merged.length - 1] = {...last, outlines: [...last.outlines, ...piece.outlines]}
    else merged.push(piece)
  }
  return merged
}
