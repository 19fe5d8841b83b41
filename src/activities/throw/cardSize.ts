import type {Size} from '../../services/points.ts'

/** How often a thought can be crumpled; then it is a ball. */
export const BALL = 3
/** A thought fits into the bin until it is this many times as wide as a flat one that hasn't swollen. */
const MOUTH = 1.12

/** Size of the paper after `level` crumples, on its way from the flat sheet to a ball as wide as `ball`. */
export function paperSize({width, height}: Size, ball: number, level: number): Size {
  const shrink = (side: number) => side + ((ball - side) * level) / BALL
  return {width: shrink(width), height: shrink(height)}
}

export const isTooBig = (card: Size, ball: number, level: number, swell: number) =>
  card.width > 0 && (swell * paperSize(card, ball, level).width) / card.width > MOUTH
